namespace Tumbrix.Minigames;

/// <summary>Turns the body of its node, which pushes whatever is in its way.</summary>
public sealed class ObstacleRotator : Component
{
    public float DegreesPerSecond;

    protected override void OnStep() =>
        LocalRotation = Quaternion.Normalize(LocalRotation * Maths.Euler.ToRotation(new(0, 0, DegreesPerSecond * Time.Delta)));
}
