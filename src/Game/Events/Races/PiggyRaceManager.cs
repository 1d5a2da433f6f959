/*
 * Answers the screens' questions about the race from the saved data, the configuration, the
 * server's last answer and the clock, and carries out the player's joining and claiming.
 * Initialize resumes the lifecycle before it raises OnManagerInitialized; ticks and syncs go
 * straight on to the lifecycle, whose Race and signals are exposed here unchanged.
 * ClaimRaceRewards writes the state into the shared data itself, so it also has to raise
 * OnStateChanged itself.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The race as its screens read it, with the player's own steps: he joins, collects and claims. The rest is its <see cref="PiggyRaceLifecycle"/>.</summary>
public sealed class PiggyRaceManager(
    PiggyRaceData data,
    ConfigurationProvider<PiggyRaceConfiguration> config,
    PiggyRaceBackendManager backend,
    PiggyRaceLifecycle lifecycle,
    PiggyRaceTracking tracker,
    RewardsManager rewards,
    TaskSignals signals,
    IPlayerStanding standing,
    IDateTimeProvider clock
) : IPiggyRaceManager
{
    public Signal OnManagerInitialized { get; } = new();
    public Signal OnPlayerJoinedEvent => lifecycle.OnPlayerJoinedEvent;
    public Signal OnStateChanged => lifecycle.OnStateChanged;

    public PiggyRaceRace Race => lifecycle.Race;
    public PiggyRaceConfiguration Settings => config.Config;
    public EventState EventState => data.State;
    public PiggyRaceType PiggyRaceType => data.RaceType;
    public PiggyRaceCategory SelectedCategory => data.Category;
    public bool IsInitialized { get; private set; }
    public bool IsEarlyAccess => false;
    public bool IsAnticipationPeriod => data.State == EventState.AnticipationTime;
    public bool ExistNonJoinedEvent => data.State == EventState.EventRunningWithoutPlayer;
    public bool IsPendingPeriod => data.State == EventState.MatchMaking;
    public bool IsPlayerOnEvent => data.State == EventState.PlayerInEvent;
    public bool ExistNonClaimedReward => data.IsClaimable;
    public bool HasEventBeenPresented => data.HasEventBeenPresented;
    /// <summary>
    /// The state is checked first because Race's answer needs a loaded player; outside the event
    /// Race is not asked at all.
    /// </summary>
    public bool HasPlayerProgressedTier => IsPlayerOnEvent && Race.HasPlayerProgressedTier;
    public bool ShowCategorySelection => standing.LeagueId >= Settings.MinLeagueIdForDifficultyCategory;
    public bool LastSyncTooLongAgo => backend.LastSyncTooLongAgo;
    public bool MustUpdateToJoinEvent => backend.ServerData?.MustUpdate ?? false;
    /// <summary>
    /// At least 1, so a stored prize of 0 reads as 1.
    /// </summary>
    public int ExpectedPrize => Math.Max(1, data.ExpectedPrize);
    /// <summary>
    /// Turns negative once the start has passed, unlike RemainingTime, which stops at zero.
    /// </summary>
    public TimeSpan AnticipationTime => data.StartingTime - clock.Now;
    public TimeSpan PendingMaxTime => data.PendingTime - clock.Now;
    public TimeSpan RemainingTime => data.EndingTime > clock.Now ? data.EndingTime - clock.Now : TimeSpan.Zero;

    public void Initialize()
    {
        lifecycle.Resume();
        IsInitialized = true;
        OnManagerInitialized.Invoke();
    }

    public void Tick() => lifecycle.Tick();

    public void Dispose() => Race.Dispose();

    /// <summary>
    /// Only PRO can be locked, and a league equal to the minimum already opens it.
    /// </summary>
    public bool IsLocked(PiggyRaceCategory category) => category == PiggyRaceCategory.PRO && standing.LeagueId < Settings.MinLeagueIdForPro;

    public void SyncRace() => lifecycle.SyncRace();

    public void SyncAtOnce() => lifecycle.SyncAtOnce();

    public void OnEventPresented() => data.HasEventBeenPresented = true;

    public void TrackEventImpression() => tracker.TrackEventImpression();

    public void TrackLaunchScreenClosed()
    {
        // Closing the same screen means two things: before the start it is reported with the time
        // left to wait, afterwards as a start that was not accepted.
        if (IsAnticipationPeriod)
            tracker.TrackEventScreenShown(AnticipationTime);
        else
            tracker.TrackEventStart(accept: false, data.OtherParticipants.Count);
    }

    /// <summary>Whose first answer was lost is in the race that he chose then, whatever he asks for now.</summary>
    public async Task<bool> JoinToCategory(PiggyRaceCategory category)
    {
        // Stored before the request and kept if the join fails, so the last choice stays selected.
        data.Category = category;
        if (!await backend.JoinRace(category))
            return false;
        // The server's category wins over the requested one; without server data the request
        // stands.
        data.Category = backend.ServerData?.RaceCategory ?? category;
        return true;
    }

    /// <summary>Pays once, with or without the server; that hears of it as soon as it can.</summary>
    public void ClaimRaceRewards()
    {
        if (!data.IsClaimable)
            return;
        // Position and prize are read before the state changes, so payout, tracking and the win
        // signal rest on the same result.
        int position = Race.PlayerPosition;
        var prize = Race.PlayerReward;
        // Set before rewards and signals go out, so whatever reacts to them already reads Claimed.
        data.State = EventState.Claimed;
        rewards.GiveReward(new(Content.Get<RewardTypeDefinition>("rewards/coins"), prize.Coins), EGameLocation.piggy_race_prize);
        rewards.GiveReward(new(Content.Get<RewardTypeDefinition>("rewards/stars"), prize.Stars), EGameLocation.piggy_race_prize);
        // Reports the player's own coins against the coins of the whole pot; stars are left out.
        tracker.TrackEventFinish(position, prize.Coins, Race.CurrentPot.Coins);
        signals.Report(CounterType.CompletePiggyRace);
        if (position == 1)
            signals.Report(CounterType.WinPiggyRace);
        OnStateChanged.Invoke();
        backend.EndRace();
    }
}
