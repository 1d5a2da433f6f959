namespace Tumbrix.Events;

public sealed class MobWarsVisualTeamConfig : Asset
{
    /// <summary>What the server sends as a team's icon.</summary>
    public string Id = "";

    /// <summary>Blue armies look to the right, red ones to the left.</summary>
    public Sprite? Icon;
    public string NameKey = "",
        SpecialNameKey = "";
}
