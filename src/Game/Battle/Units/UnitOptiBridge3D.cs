using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Gives a unit its model in the colours of its side, and passes on what it should show.</summary>
public sealed class UnitOptiBridge3D : Component
{
    private const string Colors = "units/team-colors";

    private UnitAnimator3D? m_Animator;
    private UnitType? m_PaintedAs;

    public bool IsSetup => m_Animator is not null;

    /// <summary>Where a giant carries its flag. Few do, so it is made when it is asked for.</summary>
    public Node FlagRoot => Find("Flag") ?? new Node("Flag", this) { LocalPosition = new(0, 1, 0) };

    public void SetData(int teamId, UnitType unitType, Thing visuals3dRoot, UnitVisualDefinition visualDefinition, EUnitAnimationState defaultAnim)
    {
        m_Animator = Create(visualDefinition.UnitAnimator3DResource.Load()!, visuals3dRoot);
        m_Animator.Show(teamId);
        m_PaintedAs = null;
        m_Animator.PlayAnimationState(defaultAnim);
        Paint(teamId, unitType);
        if (unitType == UnitType.GIANT && visualDefinition.UseEquippedMob)
            visuals3dRoot.Scale = visualDefinition.GiantScale3D;
    }

    /// <summary>Normal and stronger mobs share their pool, so a model may have to change its colour between two lives.</summary>
    public void Paint(int teamId, UnitType unitType)
    {
        if (unitType == m_PaintedAs)
            return;
        m_PaintedAs = unitType;
        m_Animator!.SetOriginalColor(Rgba.Black, Content.Get<UnitsVisual2dData>(Colors)!.GetTeamColor(teamId, unitType));
    }

    public void PlayAnimationState(EUnitAnimationState state) => m_Animator?.PlayAnimationState(state);

    public void PlayUnitAnimation(EAnimType type) => m_Animator?.Play(type);

    public void PlayUnitModifierAnimation(EModifierType type) => m_Animator?.Play(type);

    public void StopUnitModifierAnimation(EModifierType type) => m_Animator?.Stop(type);

    public void DropFrom(float height) => m_Animator?.DropFrom(height);

    public void Leap(float height) => m_Animator?.Leap(height);

    public void Hop(float height, float after) => m_Animator?.Hop(height, after);

    public void Tumble(float seconds) => m_Animator?.Tumble(seconds);

    public void SetShadowVisibility(bool isVisible) => m_Animator?.SetShadowVisibility(isVisible);

    public void Reset() => m_Animator?.Reset();
}
