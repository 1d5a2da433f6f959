namespace Tumbrix.Engine;

public enum Axis
{
    All,
    X,
    Y,
    Z,
}

/// <summary>A value of a node or component that can be moved. Each is one line here, and then serves tweens and clips alike.</summary>
internal sealed class Property(Func<Thing, Vector4> read, Action<Thing, Vector4> write)
{
    public static readonly Property Position = Of3(t => t.Position, (t, v) => t.Position = v),
        LocalPosition = Of3(t => t.LocalPosition, (t, v) => t.LocalPosition = v),
        Scale = Of3(t => t.Scale, (t, v) => t.Scale = v),
        Rotation = new(t => t.Rotation.AsVector4(), (t, v) => t.Rotation = v.AsQuaternion()) { IsRotation = true },
        LocalRotation = new(t => t.LocalRotation.AsVector4(), (t, v) => t.LocalRotation = v.AsQuaternion()) { IsRotation = true },
        LocalAngles = Of3(t => t.LocalEuler, (t, v) => t.LocalEuler = v, isAngles: true);

    // Of the interface
    public static readonly Property Anchored = new(t => new(t.Rect.Anchored, 0, 0), (t, v) => t.Rect.Anchored = new(v.X, v.Y)),
        Size = new(t => new(t.Rect.Size, 0, 0), (t, v) => t.Rect.Size = new(v.X, v.Y)),
        Color =
            new(
                t => t.Node.Get<IColored>() is { Color: var c } ? new(c.R, c.G, c.B, c.A) : default,
                (t, v) =>
                {
                    if (t.Node.Get<IColored>() is { } colored)
                        colored.Color = new(v.X, v.Y, v.Z, v.W);
                }
            ),
        Fade = new(t => new(Group.AlphaOf(t.Node)), (t, v) => Group.SetAlpha(t.Node, v.X)),
        Fill =
            new(
                t => new(t.Node.Get<IFilled>()?.Fill ?? 0),
                (t, v) =>
                {
                    if (t.Node.Get<IFilled>() is { } filled)
                        filled.Fill = v.X;
                }
            );

    /// <summary>A quaternion: goes the shortest way.</summary>
    public bool IsRotation { get; private init; }

    /// <summary>Angles of which one is moved; the others stay as they were at the start, since reading them back may give another form.</summary>
    public bool IsAngles { get; private init; }

    public Vector4 Read(Thing target) => read(target);

    public void Write(Thing target, Vector4 value) => write(target, value);

    private static Property Of3(Func<Thing, Vector3> read, Action<Thing, Vector3> write, bool isAngles = false) =>
        new(t => new(read(t), 0), (t, v) => write(t, v.AsVector3())) { IsAngles = isAngles };
}
