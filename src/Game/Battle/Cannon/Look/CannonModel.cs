namespace Tumbrix.Battle;

/// <summary>A cannon of one model: it leans back to travel, recoils, and changes its material for power-ups.</summary>
public sealed class CannonModel : Component, ICannonModel
{
    /// <summary>A model with the nodes barrel, key and muzzle and the clips shoot and key.</summary>
    public string File = "cannon-popper";
    public float Size = 1.85f;

    /// <summary>One for each number of barrels.</summary>
    public string MuzzleGlow = "muzzle-glow-1";
    public float RotateDuration = 1;

    /// <summary>The body while it travels; the barrel keeps its direction.</summary>
    public Vector3 RotationOffset;

    /// <summary>The first one wins where several are shown.</summary>
    public List<ModifiableRenderer> Materials = [];

    /// <summary>What plays between which fractions of the champion charge.</summary>
    public List<FXActivation> FXActivations = [];

    private Model m_Body = null!;
    private ShootAnimator m_ShootAnimator = null!;
    private MaterialSwitcher m_MaterialSwitcher = null!;
    private ShootFeverVisual m_ShootFeverVisual = null!;
    private FeverPowerUpVisual m_FeverPowerUpVisual = null!;
    private Node? m_Pivot;
    private Tween? m_BodyRotation,
        m_PivotRotation;

    public bool ShouldMoveOnIntro => true;

    protected override void Build(Builder b) =>
        b.Model(out m_Body, File, m =>
            {
                m.Scale = new(Size);
                m.Shadow = 1;
            })
            .With(out m_ShootAnimator, a => a.Model = m_Body)
            .With<SteeringLean>()
            .With<WheelsController>(w => w.Body = m_Body)
            .With(out m_MaterialSwitcher, s => (s.Renderer, s.ModifiableRenderersByType) = (m_Body, Materials))
            .Particles(out var fastCharge, "fx/fast-charge")
            .With(out m_FeverPowerUpVisual, v => v.Objects.Add(fastCharge))
            .With(out m_ShootFeverVisual, v =>
            {
                v.Body = m_Body;
                v.FXActivations = FXActivations;
                v.MuzzleGlow = MuzzleGlow;
            });

    protected override void OnCreate() => m_Pivot = m_Body.Find("cannon/barrel");

    public void Init(Shooter shooter, ShootFever shootFever, bool fever)
    {
        shooter.OnFireUnits += m_ShootAnimator.PlayFireUnitsAnimation;
        m_ShootFeverVisual.SetShootFever(shootFever, fever);
    }

    public void ShowFeverPowerUp(bool show) => m_FeverPowerUpVisual.Show(show);

    public void ApplyVisuals(bool show, MaterialType type)
    {
        if (show)
            m_MaterialSwitcher.Show(type);
        else
            m_MaterialSwitcher.Hide(type);
    }

    public void ShowIntro() { }

    public IEnumerator<Wait> StartChunk() => Rotate(RotationOffset);

    public IEnumerator<Wait> FinishChunk() => Rotate(default);

    private IEnumerator<Wait> Rotate(Vector3 offset)
    {
        m_PivotRotation?.Kill();
        m_PivotRotation = m_Pivot?.LocalTurnTo(-offset, RotateDuration).Ease(Ease.InOutSine);
        m_BodyRotation?.Kill();
        m_BodyRotation = m_Body.LocalTurnTo(offset, RotateDuration).Ease(Ease.InOutSine);
        yield return Wait.Seconds(RotateDuration);
    }
}
