/*
 * Holds a season's daily, weekly and seasonal mission pools, each with its own rotation rules and
 * reward. GetConfigForType picks a pool by type, and Validate goes through it for every enum
 * value. WithRewards builds a new asset with other reward amounts and leaves this one as it was.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The three pools that a season draws its missions from.</summary>
public sealed class SeasonConfigMissions : Asset
{
    public SeasonsConfigMissionsContainer DailyMissionsPool = new();
    public SeasonsConfigMissionsContainer WeeklyMissionsPool = new();
    public SeasonsConfigMissionsContainer SeasonalMissionsPool = new();

    /// <summary>
    /// A new enum value needs an arm here, or Validate throws as well.
    /// </summary>
    public SeasonsConfigMissionsContainer GetConfigForType(SeasonMissionsContainerType containerType) =>
        containerType switch
        {
            SeasonMissionsContainerType.Daily => DailyMissionsPool,
            SeasonMissionsContainerType.Weekly => WeeklyMissionsPool,
            SeasonMissionsContainerType.Seasonal => SeasonalMissionsPool,
            _ => throw new ArgumentOutOfRangeException(nameof(containerType)),
        };

    /// <summary>
    /// The copied pools still share their Missions lists with this asset, so those must not be
    /// changed through the copy.
    /// </summary>
    public SeasonConfigMissions WithRewards(int daily, int weekly, int seasonal) =>
        new()
        {
            DailyMissionsPool = DailyMissionsPool with { RewardAmount = daily },
            WeeklyMissionsPool = WeeklyMissionsPool with { RewardAmount = weekly },
            SeasonalMissionsPool = SeasonalMissionsPool with { RewardAmount = seasonal },
        };

    public override IEnumerable<string> Validate() =>
        Enum.GetValues<SeasonMissionsContainerType>().SelectMany(type => GetConfigForType(type).Validate().Select(problem => $"{type}: {problem}"));
}

/// <summary>
/// A record, so that WithRewards can copy it with another amount.
/// </summary>
public sealed record SeasonsConfigMissionsContainer
{
    /// <summary>Takes the place of the amount that each mission names.</summary>
    public int RewardAmount;

    public bool CanMissionBeSkipped;
    public int AmountOfMissionsPerRotation;
    public bool ShouldMissionsRotate;
    public float RotationInDays = 1;

    /// <summary>Who joins early keeps his first missions until a whole rotation after the start.</summary>
    public bool ExtraTimeToCompleteInEarlyAccess;

    public List<MissionSetting> Missions = [];

    /// <summary>
    /// With 3 per rotation but 2 missions in the pool, 2 are shown.
    /// </summary>
    public int ShownCount => Math.Min(AmountOfMissionsPerRotation, Missions.Count);

    public IEnumerable<string> Validate()
    {
        // With 3 per rotation, 3 missions are reported and 4 pass: the fourth is what a skip can
        // bring in.
        if (Missions.Count <= AmountOfMissionsPerRotation)
            yield return "a skip needs one mission more than are shown";
        if (RotationInDays <= 0)
            yield return "the RotationInDays must be above 0";
        foreach (string problem in MissionSetting.Validate(Missions))
            yield return problem;
    }
}
