namespace Tumbrix.Events;

/// <summary>A chest for each day on which the player comes, in weeks of seven.</summary>
public interface IDailyBonusManager
{
    /// <summary>Raised in every frame until somebody calls <see cref="MarkAsNotified"/>, or the chest is claimed.</summary>
    Signal OnClaimableDayAvailable { get; }

    bool IsFeatureEnable { get; }
    Template<ChestOpeningSequencePopup>? OpenChestsPopupForTheDay { get; }
    ChestRewardsConfig? RewardConfigsForTheDay { get; }

    /// <summary>1 to 7.</summary>
    int DayCounter { get; }

    /// <summary>Counted from 1.</summary>
    int WeekCounter { get; }

    bool IsClaimAvailable { get; }

    void MarkTodayAsClaimed();

    void MarkAsNotified();

    void CHEAT_DebugInfo();
}

public sealed class NullDailyBonusManager : IDailyBonusManager
{
    public Signal OnClaimableDayAvailable { get; } = new();

    public bool IsFeatureEnable => false;
    public Template<ChestOpeningSequencePopup>? OpenChestsPopupForTheDay => null;
    public ChestRewardsConfig? RewardConfigsForTheDay => null;
    public int DayCounter => 0;
    public int WeekCounter => 0;
    public bool IsClaimAvailable => false;

    public void MarkTodayAsClaimed() { }

    public void MarkAsNotified() { }

    public void CHEAT_DebugInfo() => Log.Error($"DailyBonusManager:\n IsFeatureEnable = {IsFeatureEnable}");
}
