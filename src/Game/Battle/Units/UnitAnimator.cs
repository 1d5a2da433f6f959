namespace Tumbrix.Battle;

/// <summary>Short animations when something happens to a unit, and a look for as long as a modifier acts on it. An idle unit costs one test a frame.</summary>
public abstract class UnitAnimator : Component
{
    public UnitAnimationSet Animations = null!;
    public float ModelScale = 1;

    // Hits come faster than their animation ends, and only the newest of a kind can be seen: one place for each.
    private readonly float[] m_Elapsed = new float[UnitAnimationSet.MostAnimations];
    private readonly int[] m_Modifiers = new int[Enum.GetValues<EModifierType>().Length];
    private Vector3 m_AnimationScale = Vector3.One,
        m_ModifierScale = Vector3.One;
    private int m_Running,
        m_ModifierAmount,
        m_LookIndex = -1;
    private float m_LookElapsed;

    public void Play(EAnimType type)
    {
        for (int i = 0; i < Animations.AnimationDefs.Count; i++)
        {
            if (Animations.AnimationDefs[i].Type != type)
                continue;
            m_Elapsed[i] = 0;
            m_Running |= 1 << i;
        }
    }

    public void Play(EModifierType type)
    {
        m_ModifierAmount++;
        if (++m_Modifiers[(int)type] == 1 && Animations.Find(type) is { } look)
            OnModifierBegins(look);
    }

    public void Stop(EModifierType type)
    {
        if (m_Modifiers[(int)type] == 0)
            return;
        m_ModifierAmount--;
        if (--m_Modifiers[(int)type] == 0 && Animations.Find(type) is { } look)
            OnModifierEnds(look);
    }

    protected abstract void ShowScale(Vector3 scale);

    /// <summary>How far an animation or a look has blended to its colour.</summary>
    protected abstract void ShowColor(UnitAnimation animation, float blend, bool isModifier);

    /// <summary>No modifier is left to be seen.</summary>
    protected virtual void RestoreColor() { }

    protected virtual void OnModifierBegins(UnitAnimation look) { }

    protected virtual void OnModifierEnds(UnitAnimation look) { }

    protected override void OnDisable()
    {
        m_Running = m_ModifierAmount = 0;
        m_LookIndex = -1;
        Array.Clear(m_Modifiers);
        m_AnimationScale = m_ModifierScale = Vector3.One;
    }

    protected override void OnUpdate()
    {
        if (m_Running != 0)
            RunAnimations();
        if (m_LookIndex >= 0 || m_ModifierAmount > 0)
            RunLooks();
    }

    private void RunAnimations()
    {
        for (int i = 0; i < Animations.AnimationDefs.Count; i++)
        {
            if ((m_Running & 1 << i) == 0)
                continue;
            var animation = Animations.AnimationDefs[i].Animation;
            // What the last step showed stays: the curves end where the unit is at rest.
            if (m_Elapsed[i] >= animation.Duration)
            {
                m_Running &= ~(1 << i);
                continue;
            }
            m_Elapsed[i] += Time.Delta;
            float t = m_Elapsed[i] / animation.Duration;
            m_AnimationScale = ScaleAt(animation, t);
            ShowColor(animation, animation.ColorCurve.At(t), isModifier: false);
        }
        ApplyScale();
    }

    /// <summary>Looks take turns, one full animation each, while their modifiers last.</summary>
    private void RunLooks()
    {
        if (m_LookIndex < 0)
            NextLook();
        if (m_LookIndex < 0)
            return;
        var look = Animations.Find((EModifierType)m_LookIndex)!;
        if (m_LookElapsed >= look.Duration)
        {
            NextLook();
            if (m_LookIndex < 0)
            {
                RestoreColor();
                m_ModifierScale = Vector3.One;
                ApplyScale();
                return;
            }
            look = Animations.Find((EModifierType)m_LookIndex)!;
        }
        m_LookElapsed += Time.Delta;
        float t = m_LookElapsed / look.Duration;
        m_ModifierScale = ScaleAt(look, t);
        ShowColor(look, look.ColorCurve.At(t), isModifier: true);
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
            if (m_Modifiers[i] == 0 || Animations.Find((EModifierType)i) is null)
                continue;
            m_LookIndex = i;
            return;
        }
    }

    private void ApplyScale() => ShowScale(m_AnimationScale * m_ModifierScale * ModelScale);

    private static Vector3 ScaleAt(UnitAnimation a, float t) => new(a.ScaleXCurve.At(t), a.ScaleYCurve.At(t), a.ScaleZCurve.At(t));
}
