namespace Tumbrix.Battle;

/// <summary>A force that grows from its least to its most while a requirement does.</summary>
public struct MinMaxValueBasedOnRequirement
{
    public Vector2 MinMaxForce,
        MinMaxRequirement;
    public Curve? Curve;

    public readonly float GetPercent(float requirement) =>
        Num.Clamp01((requirement - MinMaxRequirement.X) / (MinMaxRequirement.Y - MinMaxRequirement.X));

    public readonly float GetForce(float requirement)
    {
        float percent = GetPercent(requirement);
        return MinMaxForce.X + (MinMaxForce.Y - MinMaxForce.X) * Num.Clamp01(Curve?.At(percent) ?? percent);
    }
}
