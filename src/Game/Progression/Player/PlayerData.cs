/*
 * Holds the player's coins, levels, stars and streaks, with each setter passing its backing field
 * through Change. ProgressionManager and StarsManager do the arithmetic and write the results
 * here. InitFromDefaults sets the starting values, OnLoaded mends the balance, and MergeWith joins
 * two copies field by field. A new counter therefore needs its own line in both InitFromDefaults
 * and MergeWith.
 */
using Tumbrix.Data;

namespace Tumbrix.Progression;

/// <summary>The player's core counters. Every change saves itself.</summary>
public sealed class PlayerData : BaseData
{
    private const int StartingCoins = 1500;

    public int Coins
    {
        get;
        set => Change(ref field, value);
    }
    public int CumulativeCoins
    {
        get;
        set => Change(ref field, value);
    }
    public int Level
    {
        get;
        set => Change(ref field, value);
    }
    public int BonusLevel
    {
        get;
        set => Change(ref field, value);
    }
    /// <summary>
    /// ProgressionManager subtracts this from Level to find the place among ordinary levels: level
    /// 12 with 2 exotic ones gives 10.
    /// </summary>
    public int ExoticLevel
    {
        get;
        set => Change(ref field, value);
    }
    public int Stars
    {
        get;
        set => Change(ref field, value);
    }
    /// <summary>
    /// True from the defaults until IncreaseLevel clears it, whichever kind of level was finished.
    /// </summary>
    public bool IsFTUE
    {
        get;
        set => Change(ref field, value);
    }
    public int ChargeSpeedPercentageLevel
    {
        get;
        set => Change(ref field, value);
    }
    public int HighestCoinsLootRecord
    {
        get;
        set => Change(ref field, value);
    }
    public int WinStreak
    {
        get;
        set => Change(ref field, value);
    }
    public int AllTimeWinStreaksRecord
    {
        get;
        set => Change(ref field, value);
    }
    public bool WonLastGame
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The won flag stays clear until the next win; this says that the streak has already paid for that.</summary>
    public bool WinStreakLossTaken
    {
        get;
        set => Change(ref field, value);
    }
    /// <summary>
    /// Falls to 0 at a loss, whereas WinStreak drops only by the amount handed to HandleGameLoss.
    /// </summary>
    public int TierStreak
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// The initializer fills the backing field directly, so constructing the record does not run
    /// Change.
    /// </summary>
    public DateTime LastActiveGameDate
    {
        get;
        set => Change(ref field, value);
    } = Time.Utc.ToLocalTime();

    public override void InitFromDefaults()
    {
        Stars = Level = BonusLevel = ExoticLevel = ChargeSpeedPercentageLevel = 0;
        IsFTUE = true;
        // The starting coins count as collected, so both totals begin at 1500.
        Coins = CumulativeCoins = StartingCoins;
        EconomyTracking.TrackSeeding(StartingCoins);
        TierStreak = HighestCoinsLootRecord = WinStreak = AllTimeWinStreaksRecord = 0;
        WonLastGame = WinStreakLossTaken = false;
        LastActiveGameDate = Time.Utc.ToLocalTime();
    }

    /// <summary>Repairs a negative balance that an older game may have stored.</summary>
    public override void OnLoaded()
    {
        // A stored -250 becomes 250. int.MinValue has no positive counterpart in an int, so it is
        // passed over.
        if (Coins < 0 && Coins != int.MinValue)
            Coins = -Coins;
    }

    public override void MergeWith(BaseData other)
    {
        var o = (PlayerData)other;
        // Counters take the larger value, not the sum: 900 and 1200 give 1200.
        Coins = Math.Max(Coins, o.Coins);
        CumulativeCoins = Math.Max(CumulativeCoins, o.CumulativeCoins);
        Level = Math.Max(Level, o.Level);
        BonusLevel = Math.Max(BonusLevel, o.BonusLevel);
        ExoticLevel = Math.Max(ExoticLevel, o.ExoticLevel);
        Stars = Math.Max(Stars, o.Stars);
        // Stays true only if both copies still have it set, so progress on either one ends it.
        IsFTUE &= o.IsFTUE;
        ChargeSpeedPercentageLevel = Math.Max(ChargeSpeedPercentageLevel, o.ChargeSpeedPercentageLevel);
        HighestCoinsLootRecord = Math.Max(HighestCoinsLootRecord, o.HighestCoinsLootRecord);
        WinStreak = Math.Max(WinStreak, o.WinStreak);
        AllTimeWinStreaksRecord = Math.Max(AllTimeWinStreaksRecord, o.AllTimeWinStreaksRecord);
        WonLastGame |= o.WonLastGame;
        WinStreakLossTaken |= o.WinStreakLossTaken;
        if (o.LastActiveGameDate > LastActiveGameDate)
            LastActiveGameDate = o.LastActiveGameDate;
        TierStreak = Math.Max(TierStreak, o.TierStreak);
    }
}
