using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>
/// A surface of interface. It is drawn over the world, or stands in it; places on a screen canvas are window pixels, and what is
/// above it doesn't count. One inside another can have an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    private static long s_Created;

    private readonly long m_Number = s_Created++;
    private Vector2 m_Reference = new(Screen.CanvasWidth, Screen.CanvasHeight);
    private string m_Layer = "Default";
    private int m_Order;
    private bool m_World;

    internal QuadList Quads { get; } = new();

    internal bool NeedsDrawing { get; private set; } = true;

    /// <summary>The window for which sizes are meant.</summary>
    public Vector2 Reference
    {
        get => m_Reference;
        set
        {
            m_Reference = value;
            Rect.MarkDirty();
        }
    }

    public string SortingLayer
    {
        get => m_Layer;
        set
        {
            m_Layer = value;
            Ui.SortCanvases();
        }
    }

    public int Order
    {
        get => m_Order;
        set
        {
            m_Order = value;
            Ui.SortCanvases();
        }
    }

    /// <summary>It stands in the 3D scene, where its node is.</summary>
    public bool InWorld
    {
        get => m_World;
        set
        {
            m_World = value;
            Node.IgnoresParents = IsRoot && !value;
            Rect.MarkDirty();
        }
    }

    /// <summary>Window pixels for each unit.</summary>
    public float PixelsPerUnit => InWorld ? 1 : MathF.Min(Screen.Width / m_Reference.X, Screen.Height / m_Reference.Y);

    internal bool IsRoot => Node.ParentNode?.Placement is not Engine.Rect;

    internal override void OnAdded()
    {
        Engine.Rect.Of(Node, this);
        if (!IsRoot)
            Rect.Fill();
    }

    protected override void OnEnable()
    {
        Ui.Add(this);
        AskForDrawing();
    }

    protected override void OnDisable() => Ui.Remove(this);

    internal void AskForDrawing()
    {
        if (NeedsDrawing)
            return;
        NeedsDrawing = true;
        // Canvases inside follow its fades and cuts.
        foreach (var other in Ui.Canvases)
            if (other != this && !other.NeedsDrawing && other.Node.IsBelow(Node))
                other.AskForDrawing();
    }

    /// <summary>Lower ones are drawn first.</summary>
    internal static int Compare(Canvas a, Canvas b)
    {
        int by = SortingLayers.Number(a.m_Layer).CompareTo(SortingLayers.Number(b.m_Layer));
        if (by == 0)
            by = a.m_Order.CompareTo(b.m_Order);
        return by != 0 ? by : a.m_Number.CompareTo(b.m_Number);
    }

    /// <summary>Covers the window. False when nothing changed.</summary>
    internal bool Cover(out Vector2 size)
    {
        size = Rect.SizeNow;
        Node.IgnoresParents = !m_World;
        if (m_World)
            return false;
        float unit = PixelsPerUnit;
        var window = new Vector2(Screen.Width, Screen.Height);
        Node.OwnScale = new(unit, unit, unit);
        Node.Place(new(window / 2, 0));
        if (size == window / unit)
            return false;
        size = window / unit;
        return true;
    }

    // Places

    /// <summary>From window pixels to its own space. False where the main camera doesn't see a canvas in the world.</summary>
    internal bool FromScreen(Vector2 pixels, out Vector2 own)
    {
        if (!m_World)
        {
            own = (pixels - new Vector2(Screen.Width, Screen.Height) / 2) / PixelsPerUnit;
            return true;
        }
        own = default;
        if (Camera.Main is not { } camera)
            return false;
        var ray = camera.Ray(pixels);
        var from = Node.FromWorld(ray.From);
        var to = Node.FromWorld(ray.From + ray.Direction);
        float slope = to.Z - from.Z;
        if (MathF.Abs(slope) < 1e-9f)
            return false;
        float distance = -from.Z / slope;
        var hit = from + (to - from) * distance;
        own = new(hit.X, hit.Y);
        return distance >= 0;
    }

    // Drawing

    /// <summary>Writes its list of quads anew, if anything in it changed since.</summary>
    internal void Paint()
    {
        if (!NeedsDrawing)
            return;
        NeedsDrawing = false;
        Quads.Clear();
        var brush = new Brush(Quads, InWorld ? 0 : PixelsPerUnit);
        // One that stands in another takes over what holds there.
        var above = Lists<Rect>.Take();
        for (var r = IsRoot ? null : Node.ParentNode!.Placement as Rect; r is not null; r = r.Node.ParentNode?.Placement as Rect)
            above.Add(r);
        for (int i = above.Count - 1; i >= 0; i--)
        {
            brush.Enter(above[i]);
            brush.Cut(above[i]);
        }
        Lists<Rect>.Return(above);
        PaintNode(Rect, brush, isTop: true);
    }

    internal void AskForLetters() => AskForLetters(Rect);

    private void AskForLetters(Rect rect)
    {
        for (var graphic = rect.Graphics; graphic is not null; graphic = graphic.NextOnNode)
            if (graphic is Text text)
                text.AskForPictures();
        foreach (var node in rect.Node.ChildNodes)
            if (node.OwnActive && node.Placement is Rect { Canvas: null } child)
                AskForLetters(child);
    }

    private void PaintNode(Rect rect, Brush brush, bool isTop = false)
    {
        if (!isTop && rect.Canvas is not null)
            return;
        brush.Enter(rect);
        if (brush.Alpha <= 0.002f)
            return;
        for (var graphic = rect.Graphics; graphic is not null; graphic = graphic.NextOnNode)
            if (graphic.IsOn)
                graphic.Paint(ref brush);
        brush.Cut(rect);
        // In a long list most lie outside of what can be seen.
        bool culls = brush.IsCut && rect.Node.ChildNodes.Count > 12;
        foreach (var node in rect.Node.ChildNodes)
            if (node.OwnActive && node.Placement is Rect child && (!culls || brush.Sees(child)))
                PaintNode(child, brush);
    }
}

public sealed partial class Builder
{
    public Builder Canvas(Action<Builder> contents, string layer = "Default", int order = 0, bool world = false) =>
        Canvas(out _, contents, layer, order, world, "");

    public Builder Canvas(
        out Canvas canvas,
        Action<Builder> contents,
        string layer = "Default",
        int order = 0,
        bool world = false,
        [CallerArgumentExpression(nameof(canvas))] string name = ""
    )
    {
        AddChild(out canvas, name, (Canvas c) =>
        {
            c.SortingLayer = layer;
            c.Order = order;
            c.InWorld = world;
        });
        contents(new Builder(canvas.Node, Making));
        return this;
    }
}
