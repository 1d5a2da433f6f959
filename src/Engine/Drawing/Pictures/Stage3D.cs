using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>
/// Models shown on a canvas, by a camera and a light of their own. The picture is painted once and is then as cheap as an icon.
/// </summary>
public sealed class Stage3D : Graphic
{
    /// <summary>No other camera sees this layer.</summary>
    internal const int Layer3D = 31;

    private const float Sharpness = 2;
    private static readonly List<Stage3D> s_Shown = [];

    private Sprite? m_Picture;
    private StagePages.Place m_Place;
    private Camera m_Camera = null!;
    private Air m_Air = null!;
    private Vector2 m_PaintedSize;
    private bool m_IsDue = true,
        m_IsFitted;

    /// <summary>Painted in every frame.</summary>
    public bool Live;

    /// <summary>From where it is seen: 180 shows its face, and a smaller pitch looks from further below.</summary>
    public float Yaw = 205,
        Pitch = 14;

    public float FieldOfView = 24;

    /// <summary>How much of the rectangle the models fill.</summary>
    public float Fill = 0.92f;

    /// <summary>Its models stand below this node, in metres.</summary>
    public Node Content { get; private set; } = null!;

    /// <summary>Moves when the models don't have to fit by themselves.</summary>
    public Camera Camera => m_Camera;

    /// <summary>Off: the camera stays where it is put.</summary>
    public bool FitsModels = true;

    public Air Air => m_Air;

    internal override void OnAdded()
    {
        base.OnAdded();
        Rect.HoldsWorld = true;
    }

    protected internal override void Build(Builder b) => b.Child("Stage", c =>
        {
            Content = c.Node;
            Content.IgnoresParents = true;
            Content.OwnLayer = Layer3D;
            c.Camera(out m_Camera, x =>
                {
                    x.OnlyOnDemand = true;
                    x.ShowsSky = false;
                    x.Background = Rgba.Clear;
                    x.Layers = 1 << Layer3D;
                })
                .With(out m_Air, a =>
                {
                    a.Fog = FogKind.None;
                    a.SkyOn = false;
                    a.IsForStage = true;
                });
        });

    /// <summary>Paints it again, once, after its models changed.</summary>
    public new void Redraw()
    {
        m_IsDue = true;
        m_IsFitted = false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        s_Shown.Add(this);
        m_IsDue = true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        s_Shown.Remove(this);
        Free();
    }

    internal override void Paint(ref Brush brush)
    {
        if (m_Picture is null)
            return;
        var (min, max) = Rect.Bounds;
        brush.Picture(m_Picture, min, max, new(0, 0, 1, 1), Color, Color, 0, 1);
    }

    /// <summary>Before the canvases are drawn.</summary>
    internal static void PaintAll()
    {
        for (int i = 0; i < s_Shown.Count; i++)
            if (s_Shown[i] is var stage && (stage.m_IsDue || stage.Live || stage.ShownSize != stage.m_PaintedSize))
                stage.PaintModels();
    }

    /// <summary>In window pixels.</summary>
    private Vector2 ShownSize => Rect.Size * (Rect.Root?.PixelsPerUnit ?? 1);

    private void PaintModels()
    {
        m_IsDue = false;
        var size = ShownSize;
        int width = (int)(size.X * Sharpness),
            height = (int)(size.Y * Sharpness);
        if (width < 2 || height < 2)
            return;
        if (m_PaintedSize != size || m_Picture is null)
        {
            Free();
            m_PaintedSize = size;
            m_Place = StagePages.Take(width, height);
            m_Picture = new Sprite("stage", m_Place.Target.Texture, m_Place.Area);
            base.Redraw();
        }
        m_Camera.PixelSize = (m_Place.Width, m_Place.Height);
        // The camera is not fitted anew in each frame, or whatever moves on the stage would make it zoom in and out.
        if (FitsModels && !(Live && m_IsFitted))
            FitCamera();
        m_IsFitted = true;
        Renderer.DrawInto(m_Place.Target, m_Place.X, m_Place.Y, m_Camera, m_Air, Content);
    }

    /// <summary>Steps back just so far that the models fill the picture.</summary>
    private void FitCamera()
    {
        m_Camera.FieldOfView = FieldOfView;
        m_Camera.Euler = new(Pitch, Yaw, 0);
        // In the camera's own axes: x to its right, y up, z away from it.
        var axes = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(m_Camera.Rotation));
        if (!Renderer.Measure(Content, axes, out var min, out var max))
            return;
        Vector3 middle = (min + max) / 2,
            half = (max - min) / 2;
        float upright = MathF.Tan(FieldOfView * MathF.PI / 360) * Fill,
            across = upright * m_Camera.Aspect;
        float away = MathF.Max(half.X / across, half.Y / upright) + half.Z * 0.5f;
        m_Camera.Position = Vector3.Transform(middle - new Vector3(0, 0, away), m_Camera.Rotation);
        m_Camera.Near = MathF.Max(0.05f, away - half.Z * 2);
        m_Camera.Far = away + half.Z * 2 + 0.1f;
    }

    private void Free()
    {
        if (m_Picture is null)
            return;
        StagePages.Return(m_Place);
        m_Picture = null;
    }

    internal static void Reset()
    {
        s_Shown.Clear();
        StagePages.Reset();
    }
}

public sealed partial class Builder
{
    /// <summary>The contents stand on the stage, in metres; they face z.</summary>
    public Builder Stage3D(
        out Stage3D stage,
        Action<Builder> contents,
        Action<Stage3D>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(stage))] string name = ""
    )
    {
        stage = AddPlaced(name, values, size, at, pin);
        contents(new Builder(stage.Content, Making));
        return this;
    }

    public Builder Stage3D(Action<Builder> contents, Action<Stage3D>? values = null, Vector2? size = null, Vector2? at = null, Align? pin = null) =>
        Stage3D(out _, contents, values, size, at, pin, "");
}
