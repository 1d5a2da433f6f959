namespace Tumbrix.Battle;

/// <summary>A lane up the whole road. The width of the screen stands for the width of the road.</summary>
public sealed class MechUltimateBattlefieldSelector : UltimateBattlefieldSelectorBase
{
    /// <summary>The share of the lane's length that the marker covers.</summary>
    private const float ShownPart = 0.94f;

    public float Width = 3.5f;

    /// <summary>0 at the left kerb, 1 at the right one.</summary>
    public void UpdatePosition(float selectorFactor) => LocalPosition = LocalPosition with { X = (selectorFactor - 0.5f) * 2 * Arena.HalfWidth };

    protected override void Init()
    {
        UpdatePosition(0.5f);
        var (length, offset) = MechaUltimate.CalculatePlatformHeightAndInitialOffset(this, Level);
        SetShape(new(Width, length * ShownPart), cornerRadius: 1, ahead: offset + length / 2);
    }

    protected override void UpdatePositionInternal(Vector2 pixelPosition) => UpdatePosition(Num.Clamp01(pixelPosition.X / Screen.Width));
}
