using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Events;

/// <summary>Two teams collect points by duels; the server keeps the times and the score. This is what the war's screens talk to.</summary>
public sealed class MobWarsManager(
    MobWarsSettings settings,
    MobWarsDataManager data,
    MobWarsServerManager server,
    MobWarsDuelsManager duels,
    MobWarsLifeTimeManager lifeTime,
    MobWarsRewardsManager rewards,
    MobWarsWidgetsManager widgets,
    MobWarsTracker tracker,
    MobWarsDuelResultSequence duelResultSequence,
    MetaManager meta,
    DioramaManager bricks,
    IDateTimeProvider clock,
    Lifetime lifetime
) : IInitialize, ITick
{
    /// <summary>The next war is announced also to who plays on for days and never looks away.</summary>
    private static readonly TimeSpan s_LongestSilence = TimeSpan.FromHours(1);

    private DateTime m_LastAsked;

    public MobWarsSettings Settings => settings;
    public MobWarsDuelsManager DuelsManager => duels;
    public MobWarsRewardsManager RewardsManager => rewards;
    public MobWarsDuelResultSequence DuelResultSequence => duelResultSequence;
    public MobWarsTracker MobWarsTracker => tracker;
    public UIData LastSeenData => data.LastSeenData;
    public EEventState State => data.State;
    public bool MustUpdateToJoinEvent => data.MobWarsEventData.MustUpdateToJoinEvent;
    public int TotalParticipants => data.TotalParticipants;

    public void Initialize()
    {
        duels.DuelFinished += OnDuelFinished;
        duels.InitBot();
        // The game was closed when all was built in, and before the bar could show what that had earned.
        if (bricks.Resources == 0)
            duels.FinishSite();
        meta.OnResourcesSpent.Listen(lifetime, duels.AddBricks);
        Sync();
        App.FocusChanged.Listen(lifetime, OnFocusChanged);
    }

    public void Tick()
    {
        // The duel comes first: one whose time ran out while the player was away counts, even if the war is over by now.
        duels.UpdateState();
        lifeTime.UpdateState();
        widgets.UpdateState();
        widgets.UpdateBattleButton();
        if ((clock.Now - m_LastAsked).Duration() > s_LongestSilence)
            Sync();
    }

    public TimeSpan GetTimeToStart() => data.GetTimeToStart();

    public TimeSpan GetEventRemainingTime() => data.GetEventRemainingTime();

    public ETeam GetWinnerTeam() => data.MobWarsEventData.GetWinnerTeam();

    public MobWarsVisualTeamConfig GetVisualDataForTeam(ETeam team)
    {
        var war = data.MobWarsEventData;
        return settings.GetVisualSettings((team == ETeam.Blue ? war.BlueTeam : war.RedTeam).Icon)
            ?? settings.GetVisualSettings(war.EventSequence).GetTeam(team);
    }

    public void SelectTeam(ETeam team) => data.SelectTeam(team);

    /// <summary>Joins the team that was selected.</summary>
    public Task JoinAsync(Action? onSuccessCallback, Action<Exception>? onErrorCallback) =>
        server.AsyncJoin(
            () =>
            {
                // The answer may as well have told that the war is over.
                if (State == EEventState.NoJoined)
                    data.SetState(EEventState.Joined);
                data.UpdateLastSeenData();
                tracker.TrackPlayerJoin();
                onSuccessCallback?.Invoke();
            },
            onErrorCallback
        );

    public void UpdateLastSeenData()
    {
        data.UpdateLastSeenData();
        server.SyncState();
    }

    /// <summary>The server mostly answers while the screen that asked is still opening.</summary>
    public void LookAgain() => data.UpdateLastSeenData();

    public void CollectRewards()
    {
        if (State != EEventState.Finished)
            return;
        rewards.CollectRewards();
        tracker.TrackEventFinish();
        data.SetEventCollected();
        server.ClaimEvent();
    }

    private void OnDuelFinished()
    {
        server.SyncState(forced: true);
        tracker.TrackDuelFinished();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            Sync();
    }

    private void Sync()
    {
        m_LastAsked = clock.Now;
        server.SyncState();
    }
}
