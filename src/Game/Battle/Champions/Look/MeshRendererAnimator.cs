namespace Tumbrix.Battle;

/// <summary>Shows on a champion's model what happens to him.</summary>
public sealed class MeshRendererAnimator : UnitAnimator
{
    private static readonly ShaderValue s_StateTint = new("_StateTint");

    public Model Renderer = null!;
    public bool UseColorAnimations = true;

    private float m_Shadow;

    public void SetShadowVisibility(bool isVisible) => Renderer.Shadow = isVisible ? m_Shadow : 0;

    /// <summary>Clean for the next life.</summary>
    public void Reset()
    {
        if (UseColorAnimations)
            Renderer.Set(s_StateTint, Rgba.Clear);
    }

    protected override void OnCreate() => m_Shadow = Renderer.Shadow;

    protected override void OnDisable()
    {
        base.OnDisable();
        Renderer.Scale = new(ModelScale);
    }

    protected override void ShowScale(Vector3 scale) => Renderer.Scale = scale;

    protected override void ShowColor(UnitAnimation animation, float blend, bool isModifier)
    {
        if (UseColorAnimations && !isModifier)
            Renderer.Set(s_StateTint, Rgba.Lerp(Rgba.Black, animation.TargetColor, Num.Clamp01(blend)));
    }
}
