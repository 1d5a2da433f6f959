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

/// <summary>
/// What the player sees of a mob: one instance of a crowd model, short animations when something happens to it,
/// and a look for as long as a modifier acts on it. Whole crowds animate at once, so an idle unit costs one test a frame.
/// </summary>
public sealed class UnitAnimator3D : Component
{
    /// <summary>The crowd model of the player's side, and of all others. The sides differ in shape, not only in colour.</summary>
    public string AllyModel = "mob-blue", EnemyModel = "mob-red";
    public UnitAnimationSet Animations = null!;
    public float ModelScale = 1;

    // Hits come faster than their animation ends, and only the newest of a kind can be seen: one place for each.
    private readonly float[] m_Elapsed = new float[Enum.GetValues<EAnimType>().Length];
    private readonly int[] m_Modifiers = new int[Enum.GetValues<EModifierType>().Length];
    private CrowdUnit m_Crowd = null!;
    private Rgba m_OriginalColor = Rgba.Black, m_TeamColor = new(0, 1, 0);
    private Vector3 m_AnimationScale = Vector3.One, m_ModifierScale = Vector3.One;
    private int m_Running, m_LookIndex = -1;
    private float m_LookElapsed, m_Rage, m_RageTarget, m_RageDuration, m_RageSpeed = 1;
    private EUnitAnimationState? m_State;

    /// <summary>Makes the instance; its model depends on the side.</summary>
    public void Show(int teamId)
    {
        m_Crowd = Create<CrowdUnit>(this);
        m_Crowd.Show(teamId == 0 ? AllyModel : EnemyModel);
        m_Crowd.Scale = new(ModelScale);
        if (m_State is { } state) PlayAnimationState(state);
    }

    public void PlayAnimationState(EUnitAnimationState state)
    {
        m_State = state;
        m_Crowd?.Play(state == EUnitAnimationState.Run ? "run" : "idle");
    }

    public void Play(EAnimType type)
    {
        if (Animations.Find(type) is null) return;
        m_Elapsed[(int)type] = 0;
        m_Running |= 1 << (int)type;
    }

    public void Play(EModifierType type)
    {
        if (++m_Modifiers[(int)type] == 1 && Animations.Find(type) is { UseRageColor: true } look) AnimateRageTo(1, look.AnimationSpeed, look.RageDurationIn);
    }

    public void Stop(EModifierType type)
    {
        if (m_Modifiers[(int)type] == 0) return;
        if (--m_Modifiers[(int)type] == 0 && Animations.Find(type) is { UseRageColor: true } look) AnimateRageTo(0, look.AnimationSpeed, look.RageDurationOut);
    }

    public void SetOriginalColor(Rgba color, Rgba teamColor)
    {
        m_OriginalColor = color;
        m_TeamColor = teamColor;
        m_Crowd.TeamColor = teamColor;
    }

    public void SetShadowVisibility(bool isVisible) => m_Crowd.HasShadow = isVisible;

    /// <summary>Clean for the next life.</summary>
    public void Reset()
    {
        m_Crowd.Tint = Rgba.Clear;
        (m_Rage, m_RageTarget, m_RageDuration) = (0, 0, 0);
        m_Crowd.Rage = 0;
        m_Crowd.Speed = 1;
    }

    protected override void OnDisable()
    {
        m_Running = 0;
        m_LookIndex = -1;
        Array.Clear(m_Modifiers);
        m_AnimationScale = m_ModifierScale = Vector3.One;
        if (m_Crowd is null) return;
        m_Crowd.TeamColor = m_TeamColor;
        m_Crowd.Scale = new(ModelScale);
    }

    protected override void OnUpdate()
    {
        if (m_Running != 0) RunAnimations();
        if (m_LookIndex >= 0 || HasModifier()) RunLooks();
        if (m_Rage != m_RageTarget) RunRage();
    }

    private void RunAnimations()
    {
        for (int i = 0; i < m_Elapsed.Length; i++)
        {
            if ((m_Running & 1 << i) == 0) continue;
            var animation = Animations.Find((EAnimType)i)!;
            // What the last step showed stays: the curves end where the unit is at rest.
            if (m_Elapsed[i] >= animation.Duration) { m_Running &= ~(1 << i); continue; }
            m_Elapsed[i] += Time.Delta;
            float t = m_Elapsed[i] / animation.Duration;
            m_AnimationScale = ScaleAt(animation, t);
            if (!animation.UseColor) continue;
            if (animation.UseTintInsteadOfTeamColor) m_Crowd.Tint = Rgba.Lerp(m_OriginalColor, animation.TargetColor, Num.Clamp01(animation.ColorCurve.At(t)));
            else m_Crowd.TeamColor = Rgba.Lerp(m_TeamColor, animation.TargetColor, animation.ColorCurve.At(t));
        }
        ApplyScale();
    }

    /// <summary>Looks take turns, one full animation each, while their modifiers last.</summary>
    private void RunLooks()
    {
        if (m_LookIndex < 0) NextLook();
        if (m_LookIndex < 0) return;
        var look = Animations.Find((EModifierType)m_LookIndex)!;
        if (m_LookElapsed >= look.Duration)
        {
            NextLook();
            if (m_LookIndex < 0)
            {
                m_Crowd.TeamColor = m_TeamColor;
                m_ModifierScale = Vector3.One;
                ApplyScale();
                return;
            }
            look = Animations.Find((EModifierType)m_LookIndex)!;
        }
        m_LookElapsed += Time.Delta;
        float t = m_LookElapsed / look.Duration;
        m_ModifierScale = ScaleAt(look, t);
        if (look.UseColor) m_Crowd.TeamColor = Rgba.Lerp(m_TeamColor, look.TargetColor, look.ColorCurve.At(t));
        ApplyScale();
    }

    private void NextLook()
    {
        m_LookElapsed = 0;
        int from = m_LookIndex;
        m_LookIndex = -1;
        for (int step = 1; step <= m_Modifiers.Length; step++)
        {
            int i = (from + step + m_Modifiers.Length) % m_Modifiers.Length;
            if (m_Modifiers[i] == 0 || Animations.Find((EModifierType)i) is null) continue;
            m_LookIndex = i;
            return;
        }
    }

    private bool HasModifier()
    {
        foreach (int amount in m_Modifiers) if (amount > 0) return true;
        return false;
    }

    private void AnimateRageTo(float target, float speedAtMaxRage, float duration) => (m_RageTarget, m_RageSpeed, m_RageDuration) = (target, speedAtMaxRage, duration);

    private void RunRage()
    {
        m_Rage = m_RageDuration <= 0 ? m_RageTarget : Num.Towards(m_Rage, m_RageTarget, Time.Delta / m_RageDuration);
        m_Crowd.Rage = m_Rage;
        m_Crowd.Speed = 1 + m_Rage * (m_RageSpeed - 1);
    }

    private void ApplyScale() => m_Crowd.Scale = m_AnimationScale * m_ModifierScale * ModelScale;

    private static Vector3 ScaleAt(UnitAnimation a, float t) => new(a.ScaleXCurve.At(t), a.ScaleYCurve.At(t), a.ScaleZCurve.At(t));
}
