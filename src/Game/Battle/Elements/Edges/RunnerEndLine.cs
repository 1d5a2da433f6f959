namespace Tumbrix.Battle;

/// <summary>A line across a part of the road that notices who runs over it first, and nobody after him.</summary>
public sealed class RunnerEndLine : Component, ITrigger, ICheckedContent
{
    private const float ModelWidth = 4,
        Depth = 0.6f;

    public float Width = 4;
    public string Effect = "confetti",
        CrossedSound = "star";

    [Inject]
    private EffectPools m_Effects = null!;

    private bool m_Flag;

    /// <summary>No code listens: a chunk's file can wire something to it.</summary>
    public event Action? Crossed;

    public void OnEnter(Thing other)
    {
        if (m_Flag)
            return;
        m_Flag = true;
        m_Effects.Play(Effect, Position);
        Sound.Post(CrossedSound, this);
        Crossed?.Invoke();
    }

    protected override void Build(Builder b) =>
        b.With<GroundShape>(shape => (shape.Size, shape.Solid) = (new(Width, Depth), false))
            .Model("finish-line", m => m.Scale = new(Width / ModelWidth, 1, 1));

    protected override void OnEnable() => m_Flag = false;

    public IEnumerable<string> Validate()
    {
        if (Width <= 0)
            yield return "needs a Width";
        foreach (string problem in Arena.CheckReach(this, Width / 2))
            yield return problem;
    }
}
