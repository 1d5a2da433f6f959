using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Sees the world from its node's place, along its node's z. Virtual cameras drive the main one.</summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> s_Enabled = [];

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView = 50;

    public float Near = 0.5f,
        Far = 400;

    /// <summary>The layers it sees, as a bit mask.</summary>
    public int Layers = ~(1 << Stage3D.Layer3D);

    /// <summary>Shows the scene's sky behind the world, else <see cref="Background"/>.</summary>
    public bool ShowsSky = true;

    public Rgba Background = new(0.65f, 0.91f, 0.98f);

    /// <summary>One that only draws when it is told to is never the main camera.</summary>
    public bool OnlyOnDemand;

    /// <summary>The enabled camera that came last.</summary>
    public static Camera? Main => s_Enabled.Count > 0 ? s_Enabled[^1] : null;

    public int PixelWidth => PixelSize?.Width ?? Screen.Width;

    public int PixelHeight => PixelSize?.Height ?? Screen.Height;

    /// <summary>The size of the picture that it draws into; null for the window.</summary>
    internal (int Width, int Height)? PixelSize { get; set; }

    public float Aspect => (float)PixelWidth / PixelHeight;

    /// <summary>What shakes moved it by; it is drawn there, but stands where it stood.</summary>
    internal Vector3 Shaken { get; set; }

    /// <summary>From the world to the picture, -1 to 1 on each axis.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            var place = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(Rotation));
            place.Translation = Position + Shaken;
            Matrix4x4.Invert(place, out var view);
            float t = 1 / MathF.Tan(FieldOfView * MathF.PI / 360),
                d = Far - Near;
            return view * new Matrix4x4(t / Aspect, 0, 0, 0, 0, t, 0, 0, 0, 0, (Far + Near) / d, 1, 0, 0, -2 * Far * Near / d, 0);
        }
    }

    public Frustum Planes => new(ViewProjection);

    /// <summary>The window pixel, from the lower left, where a point is seen; z is its depth in metres, negative behind the camera.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var view = ToView(point);
        return new(view.X * PixelWidth, view.Y * PixelHeight, view.Z);
    }

    /// <summary>The same in parts of the picture, 0 to 1.</summary>
    public Vector3 ToView(Vector3 point)
    {
        var p = Vector4.Transform(new Vector4(point, 1), ViewProjection);
        float w = MathF.Abs(p.W) < 1e-6f ? 1e-6f : p.W;
        return new(p.X / w * 0.5f + 0.5f, p.Y / w * 0.5f + 0.5f, p.W);
    }

    /// <summary>From the camera through a window pixel.</summary>
    public Maths.Ray Ray(Vector2 screenPoint)
    {
        float t = MathF.Tan(FieldOfView * MathF.PI / 360);
        var p = new Vector2(screenPoint.X / PixelWidth * 2 - 1, screenPoint.Y / PixelHeight * 2 - 1);
        return new(Position, Vector3.Normalize(Vector3.Transform(new Vector3(p.X * t * Aspect, p.Y * t, 1), Rotation)));
    }

    /// <summary>Draws once, now. New nodes get their OnStart and their layout first.</summary>
    public void Render(RenderTarget target)
    {
        Updates.RunStarts();
        Ui.Layout();
        PixelSize = (target.Width, target.Height);
        try
        {
            Renderer.DrawInto(target, 0, 0, this, Air.Current, null);
        }
        finally
        {
            PixelSize = null;
        }
    }

    /// <summary>What a picture taken now would draw, in how many calls. Needs no window; the list is good until the next one.</summary>
    public DrawList Gather() => Renderer.Gather(this, Air.Current);

    protected override void OnEnable()
    {
        if (!OnlyOnDemand)
            s_Enabled.Add(this);
    }

    protected override void OnDisable() => s_Enabled.Remove(this);

    // Shaking

    /// <summary>Shakes the main camera as a blow at that place would; it fades with the distance.</summary>
    public static void Shake(ShakeShape shape, Vector3 place, Vector3 velocity) => CameraShakes.Add(shape, place, velocity);

    internal static void Reset() => s_Enabled.Clear();
}

public sealed partial class Builder
{
    public Builder Camera(out Camera camera, Action<Camera>? values = null, [CallerArgumentExpression(nameof(camera))] string name = "") =>
        AddChild(out camera, name, values);

    public Builder Camera(Action<Camera>? values = null) => Camera(out _, values, "");
}
