using System.Globalization;
using Tumbrix.Progression;

namespace Tumbrix.Events;

public enum EChallengeSize
{
    Small = 0,
    Medium = 1,
    Large = 2,
}

/// <summary>One day's collect challenge: what is collected, how much of it, and for what.</summary>
public sealed class ChallengeSettings : Asset
{
    private const int Sizes = 3;

    public string Id = "";

    public string TitleKey = "",
        ChallengeNameKey = "",
        RewardNameKey = "",
        ResourceNameKey = "";

    /// <summary>A table. Its first line has the rewards, three for each league; then come three lines of targets for each league.</summary>
    public string EventConfig = "";

    /// <summary>Copies of any one card stand for copies of a card drawn by lot.</summary>
    public RewardTypeDefinition RewardType = null!;

    public Sprite? Icon;

    /// <summary>The look that the information screen wears.</summary>
    public string Look = "mint";

    /// <summary>The widget's upper and lower colour.</summary>
    public Rgba Gradient1,
        Gradient2;

    private int[][] Lines => field ??= [.. (Content.Text(EventConfig) ?? "").TrimEnd().Split('\n').Select(Numbers)];

    public int GetReward(int leagueId, EChallengeSize size) => Lines[0][Column(leagueId, size)];

    /// <param name="wins">Challenges that were before it today. The last target holds for all further ones.</param>
    public int GetTarget(int leagueId, EChallengeSize size, int wins)
    {
        int[] targets = Lines[1 + Column(leagueId, size)];
        return targets[Math.Clamp(wins, 0, targets.Length - 1)];
    }

    public override IEnumerable<string> Validate()
    {
        if (RewardType is null || Icon is null)
            yield return "needs a RewardType and an Icon";
        if (Lines[0].Length % Sizes != 0 || Lines.Length != 1 + Lines[0].Length)
            yield return "the table needs three rewards and three lines of targets for each league";
        if (Lines.Any(line => line.Any(number => number <= 0)))
            yield return "the table's numbers are 1 at least";
    }

    private static int[] Numbers(string line) => Array.ConvertAll(line.Split(','), cell => int.Parse(cell, CultureInfo.InvariantCulture));

    private int Column(int leagueId, EChallengeSize size) => Math.Clamp(leagueId, 0, Lines[0].Length / Sizes - 1) * Sizes + (int)size;
}
