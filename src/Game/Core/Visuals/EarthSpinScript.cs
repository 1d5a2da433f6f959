namespace Tumbrix.Core;

/// <summary>Turns its node about the world's upright axis for ever. It is only for the eye: what must move a crowd is a Spinner.</summary>
public sealed class EarthSpinScript : Component
{
    /// <summary>Degrees a second.</summary>
    public float Speed = 10;

    protected override void OnUpdate() => Rotation = Quaternion.Normalize(Maths.Euler.Yaw(Speed * Time.Delta) * Rotation);
}
