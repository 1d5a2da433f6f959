/*
 * Holds the names of the level data, progression type and first level type as text, and turns the
 * two types into enums on each read.
 */
namespace Tumbrix.Battle;

public enum LevelProgressionType
{
    Vanilla = 0,
    VanillaPlusCastleRaid = 1,
}

public enum FirstLevelType
{
    Vanilla = 0,
    CastleRaid = 1,
}

/// <summary>Remote record: which level data the game uses.</summary>
public sealed class LevelDatasConfig
{
    public string levelDatasName = "LevelDatas_FixedProgression";
    public string levelProgressionType = nameof(Battle.LevelProgressionType.Vanilla);
    public string firstLevelType = nameof(Battle.FirstLevelType.Vanilla);

    /// <summary>
    /// Derived from the text, so it is not stored. Text that doesn't parse, a name in the wrong
    /// case included, gives Vanilla.
    /// </summary>
    [Newtonsoft.Json.JsonIgnore]
    public LevelProgressionType LevelProgressionType =>
        Enum.TryParse(levelProgressionType, out LevelProgressionType type) ? type : LevelProgressionType.Vanilla;

    [Newtonsoft.Json.JsonIgnore]
    public FirstLevelType FirstLevelType => Enum.TryParse(firstLevelType, out FirstLevelType type) ? type : FirstLevelType.Vanilla;
}
