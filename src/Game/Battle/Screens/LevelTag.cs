namespace Tumbrix.Battle;

/// <summary>What a level's free text tells the revive offer: entries between commas, such as ReviveCost:KEY:5 and Resources:1200.</summary>
/// <param name="Resources">What is left to a player who has paid for the level with them.</param>
public readonly record struct LevelTag(string? ReviveKey, string ReviveArgument, int? Resources)
{
    /// <summary>An entry that is cut short is left out.</summary>
    public static LevelTag Read(string? text)
    {
        var tag = new LevelTag(null, "", null);
        foreach (string entry in (text ?? "").Split(','))
        {
            string[] parts = entry.Split(':');
            if (parts is ["ReviveCost", var key, var argument, ..])
                tag = tag with { ReviveKey = key, ReviveArgument = argument };
            if (parts is ["Resources", var amount, ..] && int.TryParse(amount, out int resources))
                tag = tag with { Resources = resources };
        }
        return tag;
    }
}
