namespace Tumbrix.Meta;

/// <summary>One building of a diorama in the world: it rises as bricks arrive, tells how many are missing, and celebrates when it is done.</summary>
public sealed class DioramaVisualSegment : Component
{
    private const float Reached = 1e-5f,
        SecondsAfterRepair = 2;

    // Set by the diorama before anything else
    public BaseModel Model = null!;
    public int SegmentIndex;

    /// <summary>Moves its sign's place in the window off whatever it must not cover.</summary>
    public Func<Vector3, Camera, Vector3>? SignDetour;

    public Vector3 HudOffset = new(0, 0.9f, 0),
        DamageOffset = new(0, -0.3f, -1.7f);
    public float HudScaleIntroDuration = 0.4f,
        HudScaleOutroDuration = 0.2f,
        HideHudDelay = 0.5f;

    /// <summary>How much a building swells at each brick, and how long, when it is just begun and when it is nearly done.</summary>
    public Vector2 BuildingShakeScalePower = new(0.05f, 0.07f),
        BuildingShakeDuration = new(0.5f, 0.3f);
    public float BuildingJumpHeight = 1,
        BuildingJumpDuration = 0.5f,
        BuildingStretchPower = 1.2f;
    public float SurroundsPopupDelay = 0.12f;

    /// <summary>From how high the newest bricks come down, in metres, and how long the last ones take.</summary>
    public float BrickDrop = 1.6f,
        LastBrickDuration = 0.28f;
    public string JumpSound = "buildingHop",
        LastBrickSound = "lastBrick",
        CompleteSound = "buildingDone",
        RepairSound = "buildingHop";

    private Particles m_InProgress = null!,
        m_Complete = null!,
        m_Damage = null!;
    private SegmentHud? m_Hud;
    private float m_TargetProgress,
        m_CurrentProgress,
        m_Velocity,
        m_Acceleration = 0.001f,
        m_MaxSpeed = 0.3f,
        m_Drop;
    private int m_RemainingResources;
    private bool m_IsProgressing;

    /// <summary>0 to 1: how far it is shown.</summary>
    public float CurrentProgress => m_CurrentProgress;

    /// <summary>Where bricks fly to.</summary>
    public Vector3 ParticleTargetPosition => Model.WorkPlace(SegmentIndex, m_CurrentProgress);

    protected override void Build(Builder b) =>
        b.Particles(out m_InProgress, "fx/base-building").Particles(out m_Complete, "fx/base-done").Particles(out m_Damage, "fx/base-damage");

    // Showing

    public void InitProgress(float progress, int remainingResources, bool isDamaged, bool shouldShowHud, bool shouldAnimate)
    {
        m_CurrentProgress = m_TargetProgress = progress;
        m_RemainingResources = remainingResources;
        m_Drop = 0;
        ShowFill();
        if (progress > 0 && shouldAnimate)
            PopSurroundings();
        if (shouldShowHud && progress is > 0 and < 1)
            ShowHud(shouldAnimate);
        else
            HideHud(shouldAnimate);
        ShowDamage(isDamaged);
    }

    public void ShowHud(bool shouldAnimate)
    {
        m_Hud ??= Create<SegmentHud>(this);
        m_Hud.Remaining = m_RemainingResources;
        m_Hud.Show(shouldAnimate ? HudScaleIntroDuration : 0);
        PlaceHud();
    }

    public void HideHud(bool shouldAnimate) => m_Hud?.Hide(shouldAnimate ? HudScaleOutroDuration : 0);

    public void ShowDamage(bool show)
    {
        if (show == m_Damage.IsPlaying)
            return;
        // Before the building, whose ghost would hide the smoke.
        m_Damage.Position = Model.WorkPlace(SegmentIndex, m_CurrentProgress) + DamageOffset;
        if (show)
            m_Damage.Play();
        else
            m_Damage.Stop();
    }

    // Building

    public void SetHudSettings(float hideDelay, float acceleration, float maxSpeed)
    {
        HideHudDelay = hideDelay;
        m_Acceleration = acceleration;
        m_MaxSpeed = maxSpeed;
        m_Velocity = 0;
    }

    public void StartRefresh()
    {
        if (m_CurrentProgress <= 0)
        {
            // Just enough for the first brick, so that its surroundings come.
            m_CurrentProgress = 0.001f;
            ShowFill();
            PopSurroundings();
            Sound.Post(JumpSound, this);
        }
        m_Drop = BrickDrop;
        m_IsProgressing = true;
        ShowHud(shouldAnimate: true);
        m_InProgress.Play();
    }

    /// <summary>Bricks have arrived; the building follows at its own pace.</summary>
    public void ApplyProgress(float progress, int remainingResources)
    {
        m_TargetProgress = progress;
        m_RemainingResources = remainingResources;
        m_Hud?.Bump();
        Shake();
    }

    public void StopProgress()
    {
        m_InProgress.Stop();
        m_IsProgressing = false;
        if (m_TargetProgress < 1 - Reached)
            Settle();
        else
            m_CurrentProgress = 1;
    }

    /// <summary>The last bricks come down and click on; then the building shows off.</summary>
    public IEnumerator<Wait> CompleteSegmentWithDelay()
    {
        yield return Wait.Until(() => m_CurrentProgress >= 1 - Reached);
        yield return Settle();
        Sound.Post(LastBrickSound, this);
        Haptics.Play(Haptic.Light);
        Model.HolderOf(SegmentIndex)?.PunchScale(new(0.06f, -0.1f, 0.06f), 0.3f, 1);
        yield return Wait.Seconds(HideHudDelay);
        m_Complete.Position = Model.WorkPlace(SegmentIndex, 0.75f);
        m_Complete.Play();
        Sound.Post(CompleteSound, this);
        Jump();
        HideHud(shouldAnimate: true);
    }

    public IEnumerator<Wait> Repair()
    {
        yield return Wait.Seconds(0.5f);
        ShowDamage(false);
        m_Complete.Position = Model.WorkPlace(SegmentIndex, m_CurrentProgress);
        m_Complete.Play();
        Sound.Post(RepairSound, this);
        Jump();
        yield return Wait.Seconds(SecondsAfterRepair);
    }

    /// <summary>A hop with a stretch, back to where it stood.</summary>
    public void Jump()
    {
        if (Model.HolderOf(SegmentIndex) is not { IsTweening: false } building)
            return;
        building.Jump(BuildingJumpHeight, 1, BuildingJumpDuration);
        building.ScaleTo(building.Scale.Y * BuildingStretchPower, BuildingJumpDuration / 2, Axis.Y).Ease(Ease.OutQuad).Loops(2, back: true);
    }

    protected override void OnUpdate()
    {
        if (!m_IsProgressing)
            return;
        m_Velocity = Math.Clamp(m_Velocity + m_Acceleration * Time.Delta, 0, m_MaxSpeed);
        m_CurrentProgress = Math.Clamp(m_CurrentProgress + m_Velocity * Time.Delta, 0, MathF.Max(m_TargetProgress, m_CurrentProgress));
        m_InProgress.Position = ParticleTargetPosition;
        ShowFill();
        if (m_Hud is null)
            return;
        m_Hud.Remaining = m_RemainingResources;
        if (m_RemainingResources == 0)
            HideHud(shouldAnimate: true);
    }

    protected override void OnLateUpdate() => PlaceHud();

    private void PlaceHud()
    {
        if (m_Hud is not { Active: true } || Camera.Main is not { } camera)
            return;
        var place = camera.ToScreen(ParticleTargetPosition + HudOffset);
        m_Hud.Place(SignDetour?.Invoke(place, camera) ?? place);
    }

    private void ShowFill() => Model.SetFill(SegmentIndex, m_CurrentProgress, m_Drop);

    /// <summary>What is still in the air comes down.</summary>
    private Tween Settle() =>
        Tween
            .Value(
                m_Drop,
                0,
                LastBrickDuration,
                drop =>
                {
                    m_Drop = drop;
                    ShowFill();
                },
                owner: this
            )
            .Ease(Ease.InQuad);

    private void PopSurroundings()
    {
        float delay = SurroundsPopupDelay;
        foreach (var prop in Model.PropsOf(SegmentIndex))
        {
            prop.Scale = default;
            prop.ScaleTo(1, Rng.Float(0.5f, 1)).Ease(Ease.OutBounce).After(delay);
            delay += SurroundsPopupDelay;
        }
        Jump();
    }

    private void Shake()
    {
        if (Model.HolderOf(SegmentIndex) is not { IsTweening: false } building)
            return;
        float power = Num.Lerp(BuildingShakeScalePower.X, BuildingShakeScalePower.Y, m_CurrentProgress);
        building.PunchScale(new(power, 0, power), Num.Lerp(BuildingShakeDuration.X, BuildingShakeDuration.Y, m_CurrentProgress), 1, 0);
    }
}
