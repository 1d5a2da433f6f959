namespace Tumbrix.Engine;

/// <summary>Turns its node freely, as if it hung in the air.</summary>
public sealed class Spin : Component
{
    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Drag = 0.05f;

    /// <summary>About the axes of the world, in degrees a second.</summary>
    public Vector3 Velocity;

    protected override void OnEnable() => Node.Stepped = true;

    /// <summary>Speeds it up for the length of one step.</summary>
    public void Push(Vector3 torque) => Velocity += torque * Time.Step;

    protected override void OnStep()
    {
        Velocity *= MathF.Max(1 - Drag * Time.Delta, 0);
        float angle = Velocity.Length() * Time.Delta;
        if (angle < 1e-5f)
            return;
        Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.Normalize(Velocity), angle * MathF.PI / 180) * Rotation);
    }
}
