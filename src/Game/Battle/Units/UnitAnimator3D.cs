namespace Tumbrix.Battle;

public sealed record AnimDef
{
    public EAnimType Type;
    public UnitAnimation Animation = null!;
}

public sealed record ModifierDef
{
    public EModifierType Type;
    public UnitAnimation Animation = null!;
}

/// <summary>What the player sees of a mob: one instance of a crowd model. Whole crowds animate at once.</summary>
public sealed class UnitAnimator3D : UnitAnimator, ICheckedContent
{
    /// <summary>The crowd model of the player's side, and of all others. The sides differ in shape, not only in colour.</summary>
    public string AllyModel = "mob-blue",
        EnemyModel = "mob-red";

    /// <summary>How long a unit falls from the muzzle to the ground.</summary>
    private const float DropSeconds = 0.2f;

    /// <summary>Up and down again: the lowest leap, and each root of a metre more.</summary>
    private const float LeapSeconds = 0.26f,
        LeapSecondsByHeight = 0.22f;

    /// <summary>Short, so that a wave of hops is a narrow ring and doesn't lift the whole crowd.</summary>
    private const float HopSeconds = 0.3f;

    /// <summary>A toy in the air shines, the more the higher it is, or nobody would see it against its crowd.</summary>
    private const float ShinePerMetre = 1.3f,
        MostShine = 2.6f;

    /// <summary>Radians: heels over head, and not quite round.</summary>
    private const float Somersault = -5.2f;

    private CrowdUnit m_Crowd = null!;

    // No tweens: hundreds begin in a second, and each would be garbage.
    private float m_DropHeight,
        m_DropLeft,
        m_LeapHeight,
        m_LeapSeconds,
        m_LeapLeft,
        m_TumbleSeconds,
        m_TumbleLeft;
    private Rgba m_OriginalColor = Rgba.Black,
        m_TeamColor = new(0, 1, 0);
    private float m_Rage,
        m_RageTarget,
        m_RageDuration,
        m_RageSpeed = 1;
    private EUnitAnimationState? m_State;

    public IEnumerable<string> Validate()
    {
        foreach (string model in new[] { AllyModel, EnemyModel })
            if (!Content.Exists($"models/{model}.toy"))
                yield return $"there is no model '{model}'";
    }

    /// <summary>Makes the instance; its model depends on the side.</summary>
    public void Show(int teamId)
    {
        m_Crowd = Create<CrowdUnit>(this);
        m_Crowd.Show(teamId == 0 ? AllyModel : EnemyModel);
        m_Crowd.StandOut();
        m_Crowd.Scale = new(ModelScale);
        if (m_State is { } state)
            PlayAnimationState(state);
    }

    public void PlayAnimationState(EUnitAnimationState state)
    {
        m_State = state;
        m_Crowd?.Play(state == EUnitAnimationState.Run ? "run" : "idle");
    }

    public void SetOriginalColor(Rgba color, Rgba teamColor)
    {
        m_OriginalColor = color;
        m_TeamColor = teamColor;
        m_Crowd.TeamColor = teamColor;
    }

    public void SetShadowVisibility(bool isVisible) => m_Crowd.HasShadow = isVisible;

    public void DropFrom(float height)
    {
        m_DropHeight = height;
        m_DropLeft = DropSeconds;
        LocalPosition = new(0, height, 0);
    }

    /// <summary>Out of a gate.</summary>
    public void Leap(float height)
    {
        m_LeapHeight = height;
        m_LeapLeft = m_LeapSeconds = LeapSeconds + LeapSecondsByHeight * MathF.Sqrt(height);
    }

    /// <summary>Who is in the air feels no blow on the road.</summary>
    public void Hop(float height, float after)
    {
        if (m_LeapLeft > 0)
            return;
        m_LeapHeight = height;
        m_LeapSeconds = HopSeconds;
        m_LeapLeft = HopSeconds + after;
    }

    public void Tumble(float seconds) => m_TumbleLeft = m_TumbleSeconds = seconds;

    /// <summary>Clean for the next life.</summary>
    public void Reset()
    {
        m_DropLeft = m_LeapLeft = m_TumbleLeft = 0;
        LocalPosition = default;
        LocalRotation = Quaternion.Identity;
        m_Crowd.Tint = Rgba.Clear;
        m_Crowd.Lift = 0;
        m_Crowd.Shine(0);
        m_Rage = 0;
        m_RageTarget = 0;
        m_RageDuration = 0;
        m_Crowd.Rage = 0;
        m_Crowd.Speed = 1;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (m_Crowd is null)
            return;
        m_Crowd.TeamColor = m_TeamColor;
        m_Crowd.Scale = new(ModelScale);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_Rage != m_RageTarget)
            RunRage();
        if (m_DropLeft > 0)
            RunDrop();
        if (m_LeapLeft > 0)
            RunLeap();
        if (m_TumbleLeft > 0)
            RunTumble();
    }

    protected override void ShowScale(Vector3 scale) => m_Crowd.Scale = scale;

    protected override void ShowColor(UnitAnimation animation, float blend, bool isModifier)
    {
        if (!animation.UseColor)
            return;
        if (!isModifier && animation.UseTintInsteadOfTeamColor)
            m_Crowd.Tint = Rgba.Lerp(m_OriginalColor, animation.TargetColor, Num.Clamp01(blend));
        else
            m_Crowd.TeamColor = Rgba.Lerp(m_TeamColor, animation.TargetColor, blend);
    }

    protected override void RestoreColor() => m_Crowd.TeamColor = m_TeamColor;

    protected override void OnModifierBegins(UnitAnimation look)
    {
        if (look.UseRageColor)
            AnimateRageTo(1, look.AnimationSpeed, look.RageDurationIn);
    }

    protected override void OnModifierEnds(UnitAnimation look)
    {
        if (look.UseRageColor)
            AnimateRageTo(0, look.AnimationSpeed, look.RageDurationOut);
    }

    private void AnimateRageTo(float target, float speedAtMaxRage, float duration)
    {
        m_RageTarget = target;
        m_RageSpeed = speedAtMaxRage;
        m_RageDuration = duration;
    }

    private void RunDrop()
    {
        m_DropLeft = MathF.Max(m_DropLeft - Time.Delta, 0);
        float done = 1 - m_DropLeft / DropSeconds;
        LocalPosition = new(0, m_DropHeight * (1 - done * done), 0);
    }

    private void RunLeap()
    {
        m_LeapLeft = MathF.Max(m_LeapLeft - Time.Delta, 0);
        float left = MathF.Min(m_LeapLeft / m_LeapSeconds, 1);
        m_Crowd.Lift = 4 * m_LeapHeight * left * (1 - left);
        m_Crowd.Shine(MathF.Min(m_Crowd.Lift * ShinePerMetre, MostShine));
    }

    private void RunTumble()
    {
        m_TumbleLeft = MathF.Max(m_TumbleLeft - Time.Delta, 0);
        float left = m_TumbleLeft / m_TumbleSeconds;
        LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Somersault * (1 - left * left));
    }

    private void RunRage()
    {
        m_Rage = m_RageDuration <= 0 ? m_RageTarget : Num.Towards(m_Rage, m_RageTarget, Time.Delta / m_RageDuration);
        m_Crowd.Rage = m_Rage;
        m_Crowd.Speed = 1 + m_Rage * (m_RageSpeed - 1);
    }
}
