using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>On the way to the next chunk: how many of the level's chunks are won.</summary>
public sealed class RoundDisplay : Component
{
    private const int MostChunks = 6;

    public float FillDuration = 0.5f,
        FillDelay = 0.3f;
    public string FillBarSound = "star";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private LevelManager m_LevelManager = null!;

    [Inject]
    private ProgressionManager m_ProgressionManager = null!;

    private readonly Panel[] m_Gauges = new Panel[MostChunks];
    private Node m_Display = null!;
    private RivalProfile m_RivalInfo = null!;
    private Text m_RoundText = null!;
    private Routine? m_Fill;
    private bool m_StartChunkFlag = true;

    protected override void Build(Builder b)
    {
        b.Size(900, 150)
            .Child(out m_Display, d =>
                d.Size(900, 150)
                    .Use(out m_RivalInfo, x => x.Rect.Anchored = new(0, 208))
                    .Text(out m_RoundText, "heading", size: new(900, 70), at: new(0, 28))
                    .Row(Gauges, gap: 16, size: new(900, 44), at: new(0, -34))
            );

        void Gauges(Builder row)
        {
            for (int i = 0; i < MostChunks; i++)
            {
                int place = i;
                row.Child($"Gauge{i}", c =>
                    c.Size(104, 40)
                        .Panel("bar", p => p.Radius = 20)
                        .Child("In", x => x.Fill(6).Panel(out m_Gauges[place], "bar-fill", p => (p.Face, p.Fill) = (Palette.Of("sun"), 0)))
                );
            }
        }
    }

    protected override void OnCreate()
    {
        m_Display.Active = false;
        m_GameEventsDispatcher.onGameSubPhaseChanged += OnSubPhaseChanged;
        m_GameEventsDispatcher.onGamePhaseChanged += OnPhaseChanged;
    }

    protected override void OnDestroy()
    {
        m_GameEventsDispatcher.onGameSubPhaseChanged -= OnSubPhaseChanged;
        m_GameEventsDispatcher.onGamePhaseChanged -= OnPhaseChanged;
    }

    private void OnPhaseChanged(GamePhase phase)
    {
        // The first way leads to the first chunk: nothing is won yet.
        if (phase == GamePhase.GAME)
            m_StartChunkFlag = true;
        if (phase != GamePhase.MAIN_MENU)
            return;
        m_Fill?.Stop();
        foreach (var gauge in m_Gauges)
            gauge.Fill = 0;
    }

    private void OnSubPhaseChanged(GameSubPhase phase)
    {
        m_Fill?.Stop();
        m_Display.Active = false;
        if (phase == GameSubPhase.ROUND_TRANSITION)
            EnterNextRound(m_LevelManager.CurrentLevel!);
    }

    private void EnterNextRound(Level level)
    {
        if (m_ProgressionManager.IsFTUE)
            return;
        if (m_StartChunkFlag && level.Round == 0)
        {
            m_StartChunkFlag = false;
            return;
        }
        int total = level.ChunkCount,
            round = level.Round;
        if (total <= 1 || round >= total)
            return;
        m_Display.Active = true;
        m_RivalInfo.Active = !level.IsBonusLevel && !level.IsBossLevel;
        for (int i = 0; i < MostChunks; i++)
        {
            m_Gauges[i].Parent!.Active = i < total;
            m_Gauges[i].Fill = i < round - 1 ? 1 : 0;
        }
        m_Fill = Run(FillGauge(round - 1, total));
    }

    private IEnumerator<Wait> FillGauge(int round, int total)
    {
        Sound.Post(FillBarSound, this);
        round = Math.Clamp(round, 0, total);
        Write(round, total);
        m_Display.Scale = default;
        m_Display.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
        yield return Wait.Seconds(FillDelay);
        yield return m_Gauges[round].FillTo(1, FillDuration);
        m_Gauges[round].Parent!.PunchScale(new(0.2f), 0.25f, 1);
        Write(Math.Min(round + 1, total), total);
    }

    private void Write(int round, int total) => m_RoundText.Value = Localization.GetFormattedTranslation("Round", round, total);
}
