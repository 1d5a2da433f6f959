/*
 * Draws the running race as rockets in fixed lanes over a scrolling list of planets, by filling in
 * the steps that the base calls. On opening, BuildTiers makes the formation and the rows, and the
 * base then picks, creates and orders the views. In each frame OnUpdate moves the replay and the
 * window, after which the base places and poses the views near the window. FocusOf turns a height
 * in tiers into one in the list, and placing and following both rest on it.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The space race: rockets climb from the sun, planet by planet.</summary>
public sealed class SpaceRaceMainScreen : RaceScreenBase<SpaceRaceMainScreenTier, SpaceRacePlayerRocket>
{
    private const int RowsAboveTheLeader = 5;
    private const float PlayerLane = 108,
        GlideSeconds = 0.6f;

    /// <summary>
    /// Sideways offsets from the middle, indexed by Squad.Lane; their number is the number of lanes
    /// that the formation may fill. PlayerLane is none of them, as the player gets no squad.
    /// </summary>
    private static readonly float[] s_Lanes = [362, -60, 250, -168, 472];

    private SpaceRaceFormation m_Formation = null!;
    private SpaceRaceSky m_Sky = null!;
    private TimerChip m_Timer = null!;
    private Button m_Info = null!,
        m_Close = null!,
        m_Results = null!,
        m_ToPlayer = null!;

    protected override RaceTheme Theme => RaceTheme.Space;
    protected override TimerChip Timer => m_Timer;
    protected override float DelayPerRank => 0;
    protected override float RunSeconds => 2;

    private float PlayerFocus => FocusOf(m_Replay.Player.Height);

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Use(out m_Sky)
            .Use(out m_Tiers, x =>
            {
                x.FromEnd = true;
                x.SlotsSpacing = 0;
                x.ContentOffset = new(0, -200, 0, 300);
                x.Rect.Fill();
            })
            .Image("pictures/race/glow", i => Decorate(i, Palette.Of("brick")), size: new(2600, 1100), at: new(0, -500), pin: Align.Bottom)
            .Child("Sun", c => c.Size(2400, 2400).Pin(Align.Bottom).At(0, -2200).Panel("race-sun"))
            .Child("Dusk", c => c.Strip(Align.Top, 190).At(0, -190).Panel("race-dusk"))
            .Child("Dark", c => c.Strip(Align.Top, 491).At(0, 300).Panel("race-dark"))
            .Child("Page", BuildPage);

    protected override void OnCreated()
    {
        m_Info.OnClick(OpenInfoScreen);
        m_Close.OnClick(UI_Close);
        m_Results.OnClick(OpenRaceResults);
        m_ToPlayer.OnClick(MoveToPlayer);
    }

    protected override void OnUpdate()
    {
        // The base may centre the list on the player, so the window is read after it and the sky
        // keeps level with this frame's position.
        base.OnUpdate();
        var (low, high) = m_Tiers.Window();
        m_Sky.Travel = low;
        m_ToPlayer.Active = PlayerFocus < low || PlayerFocus > high;
    }

    protected override void BuildTiers()
    {
        // IsShown and PlaceOf look rivals up in the formation, so it must stand before the base
        // makes the views.
        m_Formation = new(m_Replay.Runners, s_Lanes.Length);
        var visuals = SpaceRaceVisualConfig.Shipped;
        int rows = Math.Max(m_Replay.TopTier + RowsAboveTheLeader, visuals.TiersCount);
        m_Tiers.Init(rows, (slot, row) => slot.Init(visuals.GetVisualsForTier(row, includeEmptyTiers: true)));
    }

    protected override ITemplate<SpaceRacePlayerRocket> ViewFor(bool isPlayer) => new Template<SpaceRacePlayerRocket>(x => x.IsPlayer = isPlayer);

    /// <summary>
    /// A planet marks the end of its tier, hence the - 1: at height 3 the tiers 0 to 2 are done,
    /// and the racer is level with the row of tier 2, the one that AnimateTierCompletion(2)
    /// bounces.
    /// </summary>
    protected override float FocusOf(float height) => m_Tiers.MiddleOf(height + SpaceRaceVisualConfig.AddedEmptyTiers - 1);

    protected override Vector2 PlaceOf(RaceReplay.Runner runner) =>
        new(runner.IsPlayer ? PlayerLane : s_Lanes[m_Formation.Of(runner).Lane], FocusOf(runner.Height));

    /// <summary>
    /// The player is tested first because he has no squad, and Of would throw for him.
    /// </summary>
    protected override bool IsShown(RaceReplay.Runner runner) => runner.IsPlayer || m_Formation.Of(runner).Leader == runner;

    protected override void ShowPlace(SpaceRacePlayerRocket view, RaceReplay.Runner runner)
    {
        var squad = runner.IsPlayer ? null : m_Formation.Of(runner);
        // Squads are formed by where the rivals end up, so the shared sign waits until the leader
        // has arrived; until then he shows his own rank.
        if (squad is { IsAlone: false } && runner.Height == runner.To)
            view.ShowPlaces(squad.First, squad.Last);
        else
            view.ShowPlaces(runner.Rank, runner.Rank);
    }

    /// <summary>
    /// The thrust swells and fades with the run: 0 at the start, 1 halfway, 0 on arrival.
    /// </summary>
    protected override void Pose(SpaceRacePlayerRocket view, RaceReplay.Runner runner) =>
        view.Fly(runner.IsRunning ? MathF.Sin(MathF.PI * runner.Done) : 0);

    /// <summary>Who follows flies over the tail of the one ahead, which would hide his place.</summary>
    protected override void OrderViews(IReadOnlyList<SpaceRacePlayerRocket> views)
    {
        // Each ToFront covers those before it, so the reversed order leaves the worst rival in
        // front of the better ones, and the player, appended last, in front of all.
        foreach (var view in views.SkipLast(1).Reverse().Append(views[^1]))
            view.Node.ToFront();
    }

    protected override Vector2 PlaceOfAdded(int tier) =>
        SpaceRaceMainScreenTier.PlaceOfAdded + new Vector2(0, m_Tiers.MiddleOf(tier + SpaceRaceVisualConfig.AddedEmptyTiers));

    protected override void AnimateTierCompletion(int tier) =>
        m_Tiers.GetSlotFromIndex(tier + SpaceRaceVisualConfig.AddedEmptyTiers).AnimateTierCompletion();

    private static void Decorate(Image image, Rgba color)
    {
        image.Color = color;
        image.KeepsShape = false;
        image.CatchesHits = false;
    }

    private void MoveToPlayer()
    {
        var (low, high) = m_Tiers.Window();
        // A scroll that is still rolling would pull against the glide.
        m_Tiers.Scroll.Velocity = default;
        // CentreOn takes the height for the window's middle, so the glide starts from there.
        // PlayerFocus is read once, at the press.
        Tween.Value((low + high) / 2, PlayerFocus, GlideSeconds, m_Tiers.CentreOn, owner: this).Ease(Ease.OutCubic);
    }

    private void BuildPage(Builder b) =>
        b.Strip(Align.Center, 1080)
            .Label("page-title", Theme.TitleKey, size: new(720, 130), at: new(0, -51), pin: Align.Top)
            .TimerChip(out m_Timer, at: new(6, -176), pin: Align.Top)
            .Piece(out m_Pot, at: new(0, -262), pin: Align.Top)
            .Piece(out PiggyRaceOfflineIndicator offline, at: new(40, -220), pin: Align.TopLeft)
            .Piece(out RaceCategoryIndicator category, at: new(-36, -196), pin: Align.TopRight)
            .Button(out m_Info, "square", "i", values: x => x.TextStyle = "action", at: new(FeatureFrame.Margin, -72), pin: Align.TopLeft)
            .Button(out m_Close, "close", icon: "icons/close", at: new(-FeatureFrame.Margin, -72), pin: Align.TopRight)
            .Button(out m_ToPlayer, "square", icon: "icons/rocket", at: new(-FeatureFrame.Margin, 40), pin: Align.BottomRight)
            .Button(
                out m_Results,
                "neutral",
                Localization.GetTranslation("Race_Results"),
                "icons/trophy",
                size: new(420, 116),
                at: new(0, 40),
                pin: Align.Bottom
            );
}
