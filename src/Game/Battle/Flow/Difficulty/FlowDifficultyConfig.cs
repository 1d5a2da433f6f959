namespace Tumbrix.Battle;

/// <summary>Remote record: how the game hardens while the player wins.</summary>
public sealed class FlowDifficultyConfig
{
    /// <summary>Levels whose number is below this count no wins.</summary>
    public int MinimumLevel = 15;
    public int WinsPerStep = 3;

    /// <summary>0 or less: a defeat takes all of them.</summary>
    public int StepsLostAfterDefeat = 2;

    // What each step adds to the strength of the enemy's waves
    public float NormalMultiplier = 0.2f,
        HardMultiplier = 0.3f,
        SuperHardMultiplier = 0.4f;

    public bool IsLevelLabelingEnabled;
    public int HardWinsPerStep = 3,
        SuperHardWinsPerStep = 9;

    // Levels of the rivals' cards, counted from the player's own
    public int OpponentCardLevelOffset = -2;
    public float OpponentCardLevelMultiplier = 0.25f;
    public int OpponentCardLevelNormalMin = -2,
        OpponentCardLevelNormalMax = 2;
    public int OpponentCardLevelHardMin = 2,
        OpponentCardLevelHardMax = 4;
    public int OpponentCardLevelSuperHardMin = 4,
        OpponentCardLevelSuperHardMax = 6;
    public int CapForOpponentCardLevelNormalMin = 0,
        CapForOpponentCardLevelNormalMax = 15;
    public int CapForOpponentCardLevelHardMin = 4,
        CapForOpponentCardLevelHardMax = 15;
    public int CapForOpponentCardLevelSuperHardMin = 8,
        CapForOpponentCardLevelSuperHardMax = 15;
}
