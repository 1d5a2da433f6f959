using Tumbrix.Data;

namespace Tumbrix.Progression;

/// <summary>The player's core counters. Every change saves itself.</summary>
public sealed class PlayerData : BaseData
{
    private const int StartingCoins = 1500;

    private int m_Coins, m_CumulativeCoins, m_Level, m_BonusLevel, m_ExoticLevel, m_Stars, m_ChargeSpeedPercentageLevel;
    private int m_HighestCoinsLootRecord, m_WinStreak, m_AllTimeWinStreakRecord, m_TierStreak;
    private bool m_Ftue, m_WonLastGame;
    private DateTime m_LastActiveGameDate = DateTime.Now;

    public int Coins { get => m_Coins; set => Set(ref m_Coins, value); }
    public int CumulativeCoins { get => m_CumulativeCoins; set => Set(ref m_CumulativeCoins, value); }
    public int Level { get => m_Level; set => Set(ref m_Level, value); }
    public int BonusLevel { get => m_BonusLevel; set => Set(ref m_BonusLevel, value); }
    public int ExoticLevel { get => m_ExoticLevel; set => Set(ref m_ExoticLevel, value); }
    public int Stars { get => m_Stars; set => Set(ref m_Stars, value); }
    public bool IsFTUE { get => m_Ftue; set => Set(ref m_Ftue, value); }
    public int ChargeSpeedPercentageLevel { get => m_ChargeSpeedPercentageLevel; set => Set(ref m_ChargeSpeedPercentageLevel, value); }
    public int HighestCoinsLootRecord { get => m_HighestCoinsLootRecord; set => Set(ref m_HighestCoinsLootRecord, value); }
    public int WinStreak { get => m_WinStreak; set => Set(ref m_WinStreak, value); }
    public int AllTimeWinStreaksRecord { get => m_AllTimeWinStreakRecord; set => Set(ref m_AllTimeWinStreakRecord, value); }
    public bool WonLastGame { get => m_WonLastGame; set => Set(ref m_WonLastGame, value); }
    public int TierStreak { get => m_TierStreak; set => Set(ref m_TierStreak, value); }
    public DateTime LastActiveGameDate { get => m_LastActiveGameDate; set => Set(ref m_LastActiveGameDate, value); }

    public override void InitFromDefaults()
    {
        m_Stars = m_Level = m_BonusLevel = m_ExoticLevel = m_ChargeSpeedPercentageLevel = 0;
        m_Ftue = true;
        m_Coins = m_CumulativeCoins = StartingCoins;
        EconomyTracking.TrackSeeding(StartingCoins);
        TierStreak = HighestCoinsLootRecord = WinStreak = AllTimeWinStreaksRecord = 0;
        WonLastGame = false;
        LastActiveGameDate = DateTime.Now;
    }

    /// <summary>Repairs a negative balance that an older game may have stored.</summary>
    public override void OnLoaded()
    {
        if (Coins < 0 && Coins != int.MinValue) Coins = -Coins;
    }

    public override void MergeWith(BaseData other)
    {
        var o = (PlayerData)other;
        Coins = Math.Max(Coins, o.Coins);
        CumulativeCoins = Math.Max(CumulativeCoins, o.CumulativeCoins);
        Level = Math.Max(Level, o.Level);
        BonusLevel = Math.Max(BonusLevel, o.BonusLevel);
        ExoticLevel = Math.Max(ExoticLevel, o.ExoticLevel);
        Stars = Math.Max(Stars, o.Stars);
        IsFTUE &= o.IsFTUE;
        ChargeSpeedPercentageLevel = Math.Max(ChargeSpeedPercentageLevel, o.ChargeSpeedPercentageLevel);
        HighestCoinsLootRecord = Math.Max(HighestCoinsLootRecord, o.HighestCoinsLootRecord);
        WinStreak = Math.Max(WinStreak, o.WinStreak);
        AllTimeWinStreaksRecord = Math.Max(AllTimeWinStreaksRecord, o.AllTimeWinStreaksRecord);
        WonLastGame |= o.WonLastGame;
        if (o.LastActiveGameDate > LastActiveGameDate) LastActiveGameDate = o.LastActiveGameDate;
        TierStreak = Math.Max(TierStreak, o.TierStreak);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Save();
    }
}
