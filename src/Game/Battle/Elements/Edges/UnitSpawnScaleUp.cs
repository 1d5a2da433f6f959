namespace Tumbrix.Battle;

/// <summary>A unit that comes out of a muzzle or a gate pops up to its size. Hundreds do so at once, so this makes no garbage.</summary>
public sealed class UnitSpawnScaleUp : Component
{
    public float StartScale = 0.4f,
        EndScale = 1;

    /// <summary>Seconds.</summary>
    public float Time = 0.2f,
        Delay;
    public Ease Ease = Ease.OutBack;

    /// <summary>None: its own node.</summary>
    public Node? ScaleTarget;

    private float m_Elapsed;

    protected override void OnEnable()
    {
        m_Elapsed = -Delay;
        Show(StartScale);
    }

    protected override void OnUpdate()
    {
        if (m_Elapsed >= Time)
            return;
        m_Elapsed += Engine.Time.Delta;
        if (m_Elapsed > 0)
            Show(Num.Lerp(StartScale, EndScale, Ease.At(Num.Clamp01(m_Elapsed / Time))));
    }

    private void Show(float scale) => (ScaleTarget ?? Node).Scale = new(scale);
}
