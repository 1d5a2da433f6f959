using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Counts levels won in a row, and turns them into special levels. A loss, or a long time without a level, takes some of them away.</summary>
public sealed class WinStreakManager(
    WinStreakSettings settings,
    WinStreakConfiguration config,
    ProgressionManager progression,
    IDateTimeProvider clock,
    IPlayerStanding standing,
    ChampionsLeagueManager league,
    Lifetime lifetime
) : IWinStreak, IInitialize, ITick
{
    private readonly Lifetime m_UntilUnlocked = new(lifetime);
    private WinStreakPlace? m_Place;
    private WinStreakWidget? m_Widget;
    private int m_PreviousTier;
    private bool m_IsInactivePlayer;

    /// <summary>The player has reached the league from which there is a streak.</summary>
    public Signal OnFeatureEnabled { get; } = new();

    public bool IsFeatureEnabled => config.Enabled && standing.LeagueId >= config.MinLeagueId;
    public GameMode GameModeForCurrentWinStreak => Place.Row.NextLevel(UsesFallback);
    public int MinLevelForCastleRaid => config.MinLevelForCastleRaid;
    public bool WonLastGame => progression.WonLastGame;

    /// <summary>The tier is another than the one last shown.</summary>
    public bool HasNews => Place.Tier != m_PreviousTier;

    public WinStreakPlace Place => m_Place ??= settings.GetSettingsForCurrentTier(progression.WinStreak);

    private bool UsesFallback => progression.Level < config.MinLevelForCastleRaid;

    public void Initialize()
    {
        m_PreviousTier = Place.Tier;
        progression.OnWinStreakUpdate.Listen(lifetime, ForgetPlace);
        if (!config.Enabled || IsFeatureEnabled)
            return;
        league.OnPromoted.Listen(m_UntilUnlocked, OnLeagueChanged);
        // On a new device the league is not known yet, and comes without a promotion.
        league.OnCacheUpdated.Listen(m_UntilUnlocked, OnLeagueChanged);
    }

    public void Tick()
    {
        if (!IsFeatureEnabled || (clock.Now - progression.LastActiveGameDate).Duration().TotalSeconds < config.InactivityLimitInSeconds)
            return;
        m_IsInactivePlayer = true;
        ResetWinStreak();
        // He may be looking at the home page all the time.
        if (m_Widget.IsAlive())
            m_Widget.RefreshWinStreaksLights(Place, UsesFallback);
    }

    public void RequestFlagReset(bool supportWinStreak)
    {
        if (!IsFeatureEnabled)
            return;
        progression.RefreshLastActiveGameDate(clock.Now);
        if (!supportWinStreak)
            return;
        progression.ResetWinFlag();
    }

    public void HandleGameWin(bool supportWinStreak)
    {
        if (!IsFeatureEnabled)
            return;
        progression.MarkGameAsWon();
        if (supportWinStreak)
            progression.IncreaseWinStreak();
    }

    public void ResetWinStreakByGameLoss()
    {
        if (IsFeatureEnabled && !WonLastGame && !progression.WinStreakLossTaken)
            ResetWinStreak();
    }

    public void CreateWidget(Component root)
    {
        if (!config.Enabled || m_Widget.IsAlive())
            return;
        m_Widget = root.Instantiator.Create<WinStreakWidget>(root);
        m_Widget.RefreshWinStreaksLights(Place, UsesFallback);
    }

    /// <summary>Shows what has become of the streak since it was last shown.</summary>
    public void RefreshVisuals()
    {
        var place = Place;
        if (place.Tier > m_PreviousTier)
        {
            progression.IncreaseTierStreak();
            m_Widget?.TierUpAnimation();
            m_Widget?.SetFireFx(progression.TierStreak == 1, progression.TierStreak > 1 && !place.IsMaxTier, place.IsMaxTier);
        }
        else if (place.Tier < m_PreviousTier)
        {
            m_Widget?.TierDownAnimation(m_IsInactivePlayer);
            m_Widget?.TurnOffFireFx();
        }
        m_IsInactivePlayer = false;
        m_PreviousTier = place.Tier;
        m_Widget?.RefreshWinStreaksLights(place, UsesFallback);
    }

    private void ResetWinStreak()
    {
        var row = Place.Row;
        if (Place.IsMaxTier)
            progression.SetWinStreaks(row.WinStreak);
        progression.HandleGameLoss(clock.Now, Math.Min(row.StreaksToRemove, progression.WinStreak));
    }

    private void ForgetPlace() => m_Place = null;

    private void OnLeagueChanged()
    {
        if (!IsFeatureEnabled)
            return;
        m_UntilUnlocked.Dispose();
        OnFeatureEnabled.Invoke();
        RefreshVisuals();
    }
}
