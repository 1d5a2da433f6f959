namespace Tumbrix.Engine;

/// <summary>Keeps its node turned to the main camera, at the place of the node above it.</summary>
public sealed class Billboard : Component
{
    private Vector3 m_Scale;

    /// <summary>What stands up to so many metres before it doesn't hide it.</summary>
    public float Over = 2.5f;

    protected override void OnCreate() => m_Scale = Scale;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera || Parent is not { } owner)
            return;
        // Nearer to the eye and smaller by as much, it looks the same and is drawn before its neighbours.
        var away = owner.DrawnWorld.Translation - camera.Position;
        float distance = away.Length(),
            part = distance > Over * 2 ? 1 - Over / distance : 1;
        Position = camera.Position + away * part;
        Rotation = camera.Rotation;
        Scale = m_Scale * part;
    }
}
