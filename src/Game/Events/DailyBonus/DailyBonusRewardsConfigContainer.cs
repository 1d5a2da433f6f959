namespace Tumbrix.Events;

/// <summary>The chests of a week.</summary>
public sealed class DailyBonusRewardsConfigContainer : Asset
{
    /// <summary>From day 1 on.</summary>
    public List<ChestRewardsConfig> RewardConfigsByDays = [];

    /// <summary>How the chests of the first six days look, and that of the seventh.</summary>
    public Template<ChestOpeningSequencePopup> DayChest = ChestOpeningSequencePopup.Wooden;
    public Template<ChestOpeningSequencePopup> WeekChest = ChestOpeningSequencePopup.Gold;

    public override IEnumerable<string> Validate()
    {
        if (RewardConfigsByDays.Count != DailyBonusManager.DaysInWeek)
            yield return "needs a chest for each day of the week";
    }
}
