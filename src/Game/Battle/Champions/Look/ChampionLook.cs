/*
 * Keeps a champion's figures, one of them shown, with the bars above and the leap that brings him
 * in. Build makes all the figures beforehand, so a change of shape is just a call of Show. Spawn
 * starts a life with the first figure and begins the leap, whose timeline calls Land when he
 * touches the ground.
 */
namespace Tumbrix.Battle;

/// <summary>What is seen of a champion: one of his figures, and the bars over it.</summary>
public sealed class ChampionLook : Component
{
    /// <summary>He leaves the cannon as the first.</summary>
    public List<Template<ChampionFigure>> FigureTemplates = [];

    /// <summary>Metres above the ground.</summary>
    public float BarHeight = 2.6f;

    private static readonly ShakeShape s_Landing = new()
    {
        Strength = 0.14f,
        Sustain = 0.05f,
        Decay = 0.25f,
    };

    [Inject]
    private EffectPools m_Effects = null!;

    [Inject]
    private CrowdWaves m_Waves = null!;

    private readonly List<ChampionFigure> m_Figures = [];
    private ChampionUiController m_Bars = null!;
    private Timeline m_Spawn = null!;

    public IReadOnlyList<ChampionFigure> Figures => m_Figures;

    public ChampionFigure Shown { get; private set; } = null!;

    public ChampionUiController Bars => m_Bars;

    /// <summary>
    /// Belongs to the figure shown now, so a kept reference is out of date after Show.
    /// </summary>
    public MeshRendererAnimator Animator => Shown.Animator;

    protected override void Build(Builder b)
    {
        foreach (var template in FigureTemplates)
        {
            b.Use(out ChampionFigure figure, template);
            m_Figures.Add(figure);
        }
        // Needs at least one template; an empty list throws here.
        Shown = m_Figures[0];
        b.Use(out m_Bars, bars => bars.LocalPosition = new(0, BarHeight, 0))
            .Timeline(out m_Spawn, 0.75f, k =>
                k.Jump("", 2.6f, seconds: 0.55f)
                    .ScaleTo(1, Ease.OutBack, from: 0.3f, seconds: 0.35f)
                    .At(0.55f, Land)
                    .PunchScale("", new(0.25f, -0.35f, 0.25f), 1, 0.3f, at: 0.55f, seconds: 0.2f)
            );
    }

    /// <summary>Leaps out of the cannon.</summary>
    public void Spawn()
    {
        // A leap cut short may have left him in the air or small, so it is stopped before his
        // place and scale are put back.
        m_Spawn.Stop();
        LocalPosition = Vector3.Zero;
        Scale = Vector3.One;
        Show(m_Figures[0]);
        m_Spawn.Begin();
    }

    public void Show(ChampionFigure figure)
    {
        Shown = figure;
        foreach (var each in m_Figures)
            each.Active = each == figure;
        // The figure may have toppled or shrunk when last shown.
        figure.Reset();
    }

    /// <summary>
    /// Runs at 0.55 seconds, as the jump ends and the squash begins.
    /// </summary>
    private void Land()
    {
        Camera.Shake(s_Landing, Position, -Vector3.UnitY);
        m_Waves.Send(Position, reach: 8, height: 1.6f);
        m_Effects.Play("champion-landing", Position);
        Sound.Post("championLand", this);
    }
}
