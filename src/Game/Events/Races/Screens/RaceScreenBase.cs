using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>
/// The running race, on roads or in space: it replays what has happened since the last look, and the window goes with the player.
/// Each racer has one view that moves from tier to tier, and only what is near the window is drawn.
/// </summary>
public abstract class RaceScreenBase<TTier, TView> : UIScreen
    where TTier : Component
    where TView : RacerView
{
    private const float BeyondWindow = 320;

    [Inject]
    protected PiggyRaceManager m_Manager = null!;
    protected InfiniteScrollContent<TTier> m_Tiers = null!;
    protected RacePotPlate m_Pot = null!;
    protected RaceReplay m_Replay = null!;

    [Inject]
    private UIFrame m_Frame = null!;
    private readonly List<RaceReplay.Runner> m_Shown = [];
    private readonly List<TView> m_Views = [];
    private readonly Dictionary<int, PiggyRaceTierCompletionCoinAnimation> m_Added = [];
    private Node m_Racers = null!;
    private int m_PlayerRank;
    private bool m_FollowsPlayer = true;

    protected abstract RaceTheme Theme { get; }
    protected abstract TimerChip Timer { get; }
    protected abstract float DelayPerRank { get; }
    protected virtual float RunSeconds => 1.5f;

    /// <summary>From the coins down to the stars.</summary>
    protected virtual float HeightOfAdded => 100;

    protected abstract void BuildTiers();
    protected abstract ITemplate<TView> ViewFor(bool isPlayer);

    /// <summary>From the middle of the list's lower end.</summary>
    protected abstract Vector2 PlaceOf(RaceReplay.Runner runner);
    protected abstract void Pose(TView view, RaceReplay.Runner runner);

    /// <summary>Asked once, when the tiers stand.</summary>
    protected virtual bool IsShown(RaceReplay.Runner runner) => true;

    protected virtual void ShowPlace(TView view, RaceReplay.Runner runner) => view.Rank.Show(runner.Rank);

    /// <summary>The height that the window looks at while the player is so high.</summary>
    protected abstract float FocusOf(float height);

    /// <summary>Where it shows what a tier has added to the pot, in front of the racers.</summary>
    protected abstract Vector2 PlaceOfAdded(int tier);

    /// <summary>They come with the better over the worse, and the player over all.</summary>
    protected virtual void OrderViews(IReadOnlyList<TView> views) { }

    /// <summary>Only called for tiers that are near the window.</summary>
    protected abstract void AnimateTierCompletion(int tier);

    protected override void OnOpening()
    {
        var race = m_Manager.Race;
        m_Manager.SyncRace();
        race.UpdateParticipants();
        m_Pot.Show(race.PreviousPot);
        m_Replay = new(race.Participants, RunSeconds, DelayPerRank);
        m_Replay.TierCompleted += OnTierCompleted;
        m_PlayerRank = m_Replay.Player.Rank;
        race.SetProgressAsPrevious();
        Timer.FinishedKey = "PiggyRaceWidgetFinished";
        Timer.CountDown(() => m_Manager.RemainingTime);
        BuildTiers();
        m_Racers = new Node("Racers", m_Tiers.Scroll.Content);
        m_Racers.Rect.Pin(Align.Bottom);
        m_Racers.Rect.Size = default;
        m_Shown.AddRange(m_Replay.Runners.Where(IsShown));
        foreach (var runner in m_Shown)
        {
            m_Views.Add(Create(ViewFor(runner.IsPlayer), m_Racers));
            m_Views[^1].Show(runner.Participant.Avatar);
        }
        m_Views[^1].Node.Name = "Player";
        OrderViews(m_Views);
        Sound.Post("raceOpen", this);
    }

    protected override void OnClosing() => Sound.Post("raceClose", this);

    protected override void OnUpdate()
    {
        m_Replay.Advance(Time.Delta);
        var player = m_Replay.Player;
        if (m_FollowsPlayer)
            m_Tiers.CentreOn(FocusOf(player.Height));
        m_FollowsPlayer = player.Done < 1 && (player.From != player.To || player.Done == 0);
        if (player.IsRunning)
            Sound.Post("raceRun", this);
        if (player.Rank < m_PlayerRank)
        {
            Sound.Post("raceOvertake", this);
            m_Views[^1].Rank.Bounce(0.6f);
        }
        m_PlayerRank = player.Rank;
        if (m_Manager.ExistNonClaimedReward && m_Replay.IsOver && m_Frame.GetTopPopup() == this)
            OpenRaceResults();
    }

    protected override void OnLateUpdate()
    {
        // A window that grows gets more tiers, which would cover the racers.
        if (m_Racers.Index != m_Racers.Parent!.Children.Count - 1)
            m_Racers.ToFront();
        var (low, high) = m_Tiers.Window();
        bool isOffline = m_Manager.LastSyncTooLongAgo;
        for (int i = 0; i < m_Views.Count; i++)
        {
            var (view, runner) = (m_Views[i], m_Shown[i]);
            var place = PlaceOf(runner);
            view.Active = place.Y > low - BeyondWindow && place.Y < high + BeyondWindow;
            if (!view.Active)
                continue;
            view.Rect.Anchored = place;
            ShowPlace(view, runner);
            view.SetOfflineOverlay(isOffline && !runner.IsPlayer);
            Pose(view, runner);
        }
    }

    protected virtual void OnTierCompleted(RaceReplay.Runner runner, int tier)
    {
        var added = m_Manager.Race.AddedForTier(tier);
        m_Pot.Add(added);
        var (low, high) = m_Tiers.Window();
        float height = FocusOf(tier + 0.999f);
        if (height < low - m_Tiers.SlotSize / 2 || height > high + m_Tiers.SlotSize / 2)
            return;
        if (!m_Added.TryGetValue(tier, out var sum))
            sum = m_Added[tier] = Create<PiggyRaceTierCompletionCoinAnimation>(m_Racers);
        sum.Rect.Anchored = PlaceOfAdded(tier);
        sum.Rect.Height = HeightOfAdded;
        sum.Show(added);
        AnimateTierCompletion(tier);
        Sound.Post(runner.IsPlayer ? "raceTier" : "raceRivalTier", this);
    }

    protected void OpenRaceResults() => m_Frame.Open(Theme.ResultScreen, new PiggyRaceResultScreenProperties(claimCallback: UI_Close));

    protected void OpenInfoScreen() => m_Frame.Open(Theme.InfoScreen);
}
