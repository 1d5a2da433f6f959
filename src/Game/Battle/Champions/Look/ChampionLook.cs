namespace Tumbrix.Battle;

/// <summary>What is seen of a champion: his model, and a timeline for each thing he does.</summary>
public sealed class ChampionLook : Component
{
    /// <summary>A model with the clips run, idle, attack and win. It strikes in the middle of its attack.</summary>
    public string File = "";
    public float Size = 1;

    /// <summary>Metres above the ground.</summary>
    public float BarHeight = 2.6f;
    public UnitAnimationSet Animations = null!;

    private static readonly ShakeShape s_Landing =
            new()
            {
                Strength = 0.14f,
                Sustain = 0.05f,
                Decay = 0.25f,
            },
        s_Fall = new() { Strength = 0.22f, Decay = 0.4f };

    [Inject]
    private EffectPools m_Effects = null!;

    private Model m_Body = null!;
    private MeshRendererAnimator m_Animator = null!;
    private ChampionUiController m_Bars = null!;
    private Timeline m_Spawn = null!;

    public ChampionUiController Bars => m_Bars;

    public MeshRendererAnimator Animator => m_Animator;

    public PlayableDirectorController Idle { get; private set; } = null!;
    public PlayableDirectorController Walk { get; private set; } = null!;
    public PlayableDirectorController Attack { get; private set; } = null!;
    public PlayableDirectorController Death { get; private set; } = null!;
    public PlayableDirectorController Disappear { get; private set; } = null!;

    /// <summary>The moment of the attack, and of the fall, at which his weapons go off.</summary>
    public event Action? Strikes;

    protected override void Build(Builder b)
    {
        b.Model(out m_Body, File, m =>
            {
                m.Shadow = 0.8f;
                m.Scale = new(Size);
            })
            .With(out m_Animator, a => (a.Renderer, a.Animations, a.ModelScale) = (m_Body, Animations, Size))
            .Use(out m_Bars, bars => bars.LocalPosition = new(0, BarHeight, 0));
        float idle = LengthOf("idle"),
            run = LengthOf("run"),
            attack = LengthOf("attack");
        b.Timeline(out m_Spawn, 0.75f, k =>
                k.Jump("", 2.6f, seconds: 0.55f)
                    .ScaleTo(1, Ease.OutBack, from: 0.3f, seconds: 0.35f)
                    .At(0.55f, Land)
                    .PunchScale("", new(0.25f, -0.35f, 0.25f), 1, 0.3f, at: 0.55f, seconds: 0.2f)
            )
            .Timeline(out var idling, idle, k => k.Animate("Body", "idle").Loop())
            .Timeline(out var walking, run, k => k.Animate("Body", "run").At(0, Step).At(run / 2, Step).Loop())
            .Timeline(out var attacking, attack, k => k.Animate("Body", "attack").At(attack / 2, () => Strikes?.Invoke()))
            .Timeline(out var dying, 0.9f, k =>
                k.LocalTurnTo(-80, Axis.X, Ease.InCubic, from: 0, seconds: 0.45f)
                    .At(0.45f, Fall)
                    .At(0.45f, () => Strikes?.Invoke())
                    .ScaleTo(0, Ease.InBack, at: 0.6f)
            )
            .Timeline(out var vanishing, 0.3f, k => k.ScaleTo(0, Ease.InBack));
        (Idle, Walk, Attack, Death, Disappear) = (new(idling), new(walking), new(attacking), new(dying), new(vanishing));
    }

    /// <summary>Leaps out of the cannon, upright and whole.</summary>
    public void Spawn()
    {
        LocalRotation = Quaternion.Identity;
        (LocalPosition, Scale) = (Vector3.Zero, Vector3.One);
        m_Animator.Reset();
        m_Spawn.Stop();
        m_Spawn.Play();
    }

    public void Preload()
    {
        foreach (var timeline in new[] { Idle, Walk, Attack, Death, Disappear })
            timeline.Preload();
    }

    private void Land()
    {
        Camera.Shake(s_Landing, Position, -Vector3.UnitY);
        m_Effects.Play("champion-landing", Position);
        Sound.Post("championLand", this);
    }

    /// <summary>At both ends of his rocking he is heavy on the ground.</summary>
    private void Step()
    {
        m_Effects.Play("champion-step", Position);
        Sound.Post("championStep", this);
    }

    private void Fall()
    {
        Camera.Shake(s_Fall, Position, -Vector3.UnitY);
        m_Effects.Play("champion-fall", Position);
        Sound.Post("championFall", this);
    }

    private float LengthOf(string clip) => m_Body.Clips.FirstOrDefault(c => c.Name == clip)?.Length ?? 1;
}
