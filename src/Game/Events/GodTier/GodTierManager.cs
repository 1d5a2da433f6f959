/*
 * Answers the game's questions about the season from the state in GodTierDataManager and hands
 * every request to GodTierServerManager, whose replies change that state. Initialize sets up the
 * listeners and asks for the first state; after that, collected stars, regained focus and the
 * opened leaderboard tab lead to further requests. Tick waits until the player takes part and the
 * home page exists, then attaches the upper floor. Screens and sequences see only IGodTierManager.
 */
using BackendHttp;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Seasons of several weeks for the strongest players. The server owns all of it; nothing is saved here.</summary>
public sealed class GodTierManager(
    GodTierDataManager data,
    GodTierServerManager server,
    GodTierTracking tracking,
    StarsManager stars,
    UIFrame frame,
    Instantiator instantiator,
    Lifetime lifetime
) : IGodTierManager, IInitialize, ITick
{
    /// <summary>
    /// Set once and never cleared here, so one manager attaches the floor at most once, even if the
    /// player's state changes later.
    /// </summary>
    private bool m_HasHomeView;

    public Signal OnResultsAvailable { get; } = new();

    public bool IsFeatureEnabled => true;
    public bool IsEventEnabled => data.State is not (GodTierState.DISABLED or GodTierState.NOT_AVAILABLE);
    public ITemplate<Component>? LeagueTab { get; } = new Template<GodTierTabViewSelector>();
    public bool IsInAnticipationTime => data.State == GodTierState.ANTICIPATION;
    public bool IsUserInvitedToJoin => data.State == GodTierState.INVITED && !server.TryingToJoin;
    public bool MustUpdateToJoinEvent => data.MustUpdateToJoinEvent;
    public bool UserDeclinedInvitation => data.State == GodTierState.DECLINED;
    public bool IsUserSpectating => data.State == GodTierState.SPECTATOR;
    public bool IsUserParticipating => data.State == GodTierState.JOINED;
    public bool IsEventFinished => data.State == GodTierState.FINISHED;
    /// <summary>
    /// ClaimRewardsWithRetry turns this false at once. ClaimRewards raises no flag, so there it
    /// stays true until new data has come.
    /// </summary>
    public bool AreResultsAvailable => data.HasResults && !server.TryingToAckResults;
    public TimeSpan EventAnticipationTime => data.EventAnticipationTime;
    public TimeSpan EventRemainingTime => data.EventRemainingTime;
    public TimeSpan WeekRemainingTime => data.WeekRemainingTime;
    public int CurrentWeekIndex => data.CurrentWeekIndex;
    public int TotalWeeks => data.TotalWeeks;
    public int TotalInvitedPlayers => data.TotalInvitedPlayers;
    public int TopPercentagePlayersGettingBadge => data.TopPercentagePlayersGettingBadge;
    public GodTierProgressData? WeekProgress => data.Week?.ProgressData;
    public GodTierProgressData? PrevWeekProgress => data.Week?.PrevProgressData;
    public List<GodTierWeekRecapData> WeekRecapDatas => data.WeeksRecapData;
    public GodTierProgressData? EventResult => data.EventProgressData;

    public void Initialize()
    {
        // The listeners stand before the first request goes out, so its reply can already announce
        // results.
        data.OnResults += TriggerOnResultsAvailableIfNeeded;
        stars.onStarsCollected.Listen(lifetime, (_, _) => SyncIfNeeded());
        App.FocusChanged.Listen(lifetime, OnFocusChanged);
        server.SyncState();
    }

    /// <summary>Only a member's home page gets its upper floor.</summary>
    public void Tick()
    {
        // While the main menu or its home page is missing, the pattern fails and the next tick
        // tries again.
        if (m_HasHomeView || !IsUserParticipating || frame.GetScreen<MainMenuScreen>()?.HomeScreen is not { } page)
            return;
        m_HasHomeView = true;
        page.SetGodTierHomeScreen(instantiator.Create<GodTierHomeScreenController>(page));
    }

    public void Join(bool accepted, Action onSuccess, Action onApiFail, Action onGenericFail) =>
        server.Join(accepted, onSuccess, onApiFail, onGenericFail);

    public void JoinWithRetry(bool accepted) => server.JoinWithRetry(accepted);

    public void ClaimRewards(Action onSuccess, Action onApiFail, Action onGenericFail) => server.AckRewards(onSuccess, onApiFail, onGenericFail);

    public void ClaimRewardsWithRetry() => server.AckRewardsWithRetry();

    public void SyncIfNeeded() => server.SyncIfNeeded();

    public void MarkProgressAsShown() => data.UpdatePrevProgress();

    public void OnJoinScreenShown() => tracking.TrackScreenShown(data.EventId);

    /// <summary>Nothing else keeps the ranking fresh for those who only watch.</summary>
    public void OnTabLeaderboardShown()
    {
        // SyncIfNeeded sends only for finished or joined seasons and would do nothing in these two
        // states, so the request is made directly.
        if (UserDeclinedInvitation || IsUserSpectating)
            server.SyncState();
        else
            SyncIfNeeded();
    }

    private void TriggerOnResultsAvailableIfNeeded()
    {
        // While an acknowledgement with retry is under way, the results it answers must not be
        // announced again.
        if (AreResultsAvailable)
            OnResultsAvailable.Invoke();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            server.SyncState();
    }
}
