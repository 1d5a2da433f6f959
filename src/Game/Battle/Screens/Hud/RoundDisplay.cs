/*
 * Shows the progress through a level's chunks between two of them. Each change of sub-phase ends
 * the running display; a round transition then sets up the gauges in EnterNextRound and starts the
 * routine FillGauge, which fills the newest one, raises the number and hides it all again. The
 * gauges are kept and used again for later levels.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>On the way to the next chunk: how many of the level's chunks are won.</summary>
public sealed class RoundDisplay : Component
{
    private const float Width = 900,
        GaugeWidth = 104,
        NarrowestPlate = 300,
        Gap = 16;

    public float FillDuration = 0.3f,
        FillDelay = 0.1f,
        ReadingTime = 1.4f;
    public string FillBarSound = "star";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private LevelManager m_LevelManager = null!;

    [Inject]
    private ProgressionManager m_ProgressionManager = null!;

    /// <summary>
    /// The fills of the gauges, from left to right. The list only grows; those a shorter level
    /// doesn't need are switched off.
    /// </summary>
    private readonly List<Panel> m_Gauges = [];
    private Node m_Display = null!,
        m_Plate = null!;
    private Row m_Row = null!;
    private RivalProfile m_RivalInfo = null!;
    private Text m_RoundText = null!;
    private Routine? m_Fill;

    protected override void Build(Builder b) =>
        b.Size(Width, 150)
            .Child(out m_Display, d =>
                d.Size(Width, 150)
                    .Child(out m_Plate, p => p.At(0, -2).Panel("chip", chip => (chip.Face, chip.Radius) = (Palette.Of("blue"), 44)))
                    .Use(out m_RivalInfo, x => x.Rect.Anchored = new(0, 226))
                    .Text(out m_RoundText, "heading", size: new(Width, 70), at: new(0, 28))
                    .Row(out m_Row, _ => { }, gap: Gap, size: new(Width, 44), at: new(0, -34))
            );

    protected override void OnCreate()
    {
        // Hides only the child: this component stays on, to hear the phases and run the routine.
        m_Display.Active = false;
        m_GameEventsDispatcher.onGameSubPhaseChanged.Listen(this, OnSubPhaseChanged);
    }

    private void OnSubPhaseChanged(GameSubPhase phase)
    {
        m_Fill?.Stop();
        // A stopped routine doesn't reach its own last line, so the display is hidden here.
        m_Display.Active = false;
        if (phase == GameSubPhase.ROUND_TRANSITION)
            EnterNextRound(m_LevelManager.CurrentLevel!);
    }

    private void EnterNextRound(Level level)
    {
        int total = level.ChunkCount,
            round = level.Round;
        // The first way leads to the first chunk: nothing is won yet.
        if (m_ProgressionManager.IsFTUE || round == 0)
            return;
        m_Display.Active = true;
        m_RivalInfo.Active = !level.IsBonusLevel && !level.IsBossLevel;
        while (m_Gauges.Count < total)
            m_Gauges.Add(Create<Gauge>(m_Row).Filling);
        for (int i = 0; i < m_Gauges.Count; i++)
        {
            m_Gauges[i].Parent!.Active = i < total;
            // The gauges shrink when they would overrun the row: 5 chunks allow 900 / 5 - 16 =
            // 164, so they keep 104, while 10 chunks leave 74 each.
            m_Gauges[i].Parent!.Rect.Size = new(MathF.Min(GaugeWidth, Width / total - Gap), 40);
            // At round 3 the first two are full at once. The third starts empty, for the routine
            // fills it before the player's eyes.
            m_Gauges[i].Fill = i < round - 1 ? 1 : 0;
        }
        // The numbers of the next chunk roll past behind it.
        m_Plate.Rect.Size = new(Math.Clamp(total * (GaugeWidth + Gap), NarrowestPlate, Width) + 2 * Gap, 152);
        // Passes the index of the gauge to fill, which is also the number of chunks won before it:
        // 2 at round 3.
        m_Fill = Run(FillGauge(round - 1, total));
    }

    private IEnumerator<Wait> FillGauge(int round, int total)
    {
        Sound.Post(FillBarSound, this);
        Write(round, total);
        m_Display.Scale = default;
        // Isn't waited for: the fill begins after FillDelay, while the display still grows.
        m_Display.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
        yield return Wait.Seconds(FillDelay);
        yield return m_Gauges[round].FillTo(1, FillDuration);
        m_Gauges[round].Parent!.PunchScale(new(0.2f), 0.25f, 1);
        // The number rises only when the gauge is full, as from 2 to 3 of 5.
        Write(round + 1, total);
        yield return Wait.Seconds(ReadingTime);
        // The next chunk's towers come into view where it stands.
        yield return m_Display.ScaleTo(0, 0.2f).Ease(Ease.InBack);
        m_Display.Active = false;
    }

    private void Write(int round, int total) => m_RoundText.Value = Localization.GetFormattedTranslation("Round", round, total);

    private sealed class Gauge : Component
    {
        /// <summary>
        /// Open to the outer class, which keeps this fill and reaches the whole gauge through its
        /// parent.
        /// </summary>
        public Panel Filling = null!;

        protected override void Build(Builder b) =>
            b.Size(GaugeWidth, 40)
                .Panel("bar", p => p.Radius = 20)
                .Child("In", x => x.Fill(6).Panel(out Filling, "bar-fill", p => (p.Face, p.Fill) = (Palette.Of("sun"), 0)));
    }
}
