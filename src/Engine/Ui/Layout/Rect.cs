namespace Tumbrix.Engine;

/// <summary>
/// The rectangle of an interface node. Its place hangs on two anchors, which are fractions of the parent's rectangle; apart from
/// each other they stretch it. Whoever reads a size or a place gets it up to date, also in the call that created the node.
/// </summary>
public sealed class Rect : IPlacement
{
    private static readonly Vector2 s_Middle = new(0.5f);

    private Vector2 m_AnchorMin = s_Middle,
        m_AnchorMax = s_Middle,
        m_Pivot = s_Middle,
        m_Anchored,
        m_SizeDelta,
        m_Size;
    private Vector2 m_Min = -Vector2.One,
        m_Preferred = -Vector2.One,
        m_Flexible = -Vector2.One;
    private Axes m_HasOwnSize,
        m_Fit;
    private bool m_Ignore;

    // What the next layout has to look at. Wishes are kept until something below changes.
    private readonly Want[] m_Wants = new Want[2];
    private Axes m_KnownWants;
    private bool m_IsDirty,
        m_HasDirtyBelow;

    private Rect(Node node)
    {
        Node = node;
        m_Anchored = new(node.RawPosition.X, node.RawPosition.Y);
        node.Placement = this;
    }

    public Node Node { get; }

    // What the node carries, so that drawing and layout need not search for it.
    internal Canvas? Canvas { get; set; }
    internal LayoutGroup? Layout { get; set; }
    internal IMeasured? Content { get; set; }
    internal Graphic? Graphics { get; set; }
    internal Group? Group { get; set; }
    internal bool CutsChildren { get; set; }
    internal bool IsGrey { get; set; }

    /// <summary>How deep a pressed button has sunk, 0 to 1. Only drawing knows of it, so that it disturbs neither layout nor tweens.</summary>
    public float Sink { get; internal set; }

    /// <summary>How far a greyed button swings aside; only drawn, too.</summary>
    public float Sway { get; internal set; }

    internal Rect? Parent => Canvas is { IsRoot: true } ? null : Node.ParentNode?.Placement as Rect;

    /// <summary>The canvas in whose space it stands.</summary>
    internal Canvas? Root
    {
        get
        {
            for (var r = this; r is not null; r = r.Node.ParentNode?.Placement as Rect)
                if (r.Canvas is { IsRoot: true } canvas)
                    return canvas;
            return null;
        }
    }

    /// <summary>The canvas that draws it: the nearest one, which may stand in another and have an order of its own.</summary>
    internal Canvas? Drawer
    {
        get
        {
            for (var r = this; r is not null; r = r.Node.ParentNode?.Placement as Rect)
                if (r.Canvas is not null)
                    return r.Canvas;
            return null;
        }
    }

    /// <summary>The node's rectangle; a node outside the interface joins it, with what is around it.</summary>
    internal static Rect Of(Node node, Canvas? canvas = null)
    {
        if (node.Placement is Rect known)
        {
            if (canvas is not null)
                known.Canvas = canvas;
            return known;
        }
        var rect = new Rect(node) { Canvas = canvas };
        if (canvas is null && node.ParentNode is { IsRoot: false, Placement: null } parent)
        {
            // Otherwise a label would pull the things of the world onto the screen.
            if (parent.Get<Visual>() is null)
                Of(parent);
            else
                Log.Error($"{node} is interface and stands in the world: it needs a canvas in between.", node);
        }
        foreach (var child in node.ChildNodes)
            rect.AdoptQuietly(child);
        rect.MarkDirty();
        return rect;
    }

    // Place and size

    public Vector2 AnchorMin
    {
        get => m_AnchorMin;
        set
        {
            m_AnchorMin = value;
            MarkPlaced();
        }
    }

    public Vector2 AnchorMax
    {
        get => m_AnchorMax;
        set
        {
            m_AnchorMax = value;
            MarkPlaced();
        }
    }

    /// <summary>The point that is placed, and about which the node turns and grows: 0, 0 is its lower left corner.</summary>
    public Vector2 Pivot
    {
        get => m_Pivot;
        set
        {
            m_Pivot = value;
            MarkPlaced();
        }
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 Anchored
    {
        get
        {
            Refresh();
            return m_Anchored;
        }
        set
        {
            if (m_Anchored == value)
                return;
            m_Anchored = value;
            if (Ui.IsLayoutDue)
                MarkPlaced();
            else
            {
                Settle(0);
                Settle(1);
            }
        }
    }

    /// <summary>The size; where the anchors stretch it, what it has more than they span.</summary>
    public Vector2 SizeDelta
    {
        get
        {
            Refresh();
            return m_Size - ParentSize * (m_AnchorMax - m_AnchorMin);
        }
        set
        {
            m_HasOwnSize = Axes.Both;
            if (m_SizeDelta == value)
                return;
            m_SizeDelta = value;
            MarkPlaced();
        }
    }

    public Vector2 Size
    {
        get
        {
            Refresh();
            return m_Size;
        }
        set => SizeDelta = value - StretchedBy;
    }

    /// <summary>Its middle in the world: window pixels on a screen canvas.</summary>
    public Vector3 Center => Node.ToWorld(new((new Vector2(0.5f) - m_Pivot) * Size, 0));

    public float Width
    {
        get => Size.X;
        set
        {
            m_HasOwnSize |= Axes.Horizontal;
            m_SizeDelta.X = value - StretchedBy.X;
            MarkPlaced();
        }
    }

    public float Height
    {
        get => Size.Y;
        set
        {
            m_HasOwnSize |= Axes.Vertical;
            m_SizeDelta.Y = value - StretchedBy.Y;
            MarkPlaced();
        }
    }

    private Vector2 StretchedBy =>
        m_AnchorMin == m_AnchorMax ? Vector2.Zero
        : Parent is { } parent ? parent.Size * (m_AnchorMax - m_AnchorMin)
        : Vector2.Zero;

    private Vector2 ParentSize => Parent?.m_Size ?? Vector2.Zero;

    /// <summary>Holds on to one point of the parent, with the same point of its own.</summary>
    public void Pin(Align to)
    {
        m_AnchorMin = m_AnchorMax = m_Pivot = to.Point();
        MarkPlaced();
    }

    /// <summary>Covers the parent but for a margin.</summary>
    public void Fill(Edges margin = default)
    {
        (m_AnchorMin, m_AnchorMax) = (Vector2.Zero, Vector2.One);
        m_HasOwnSize = Axes.Both;
        m_SizeDelta = new(-margin.Both(0), -margin.Both(1));
        m_Anchored = new(margin.Left * (1 - m_Pivot.X) - margin.Right * m_Pivot.X, margin.Bottom * (1 - m_Pivot.Y) - margin.Top * m_Pivot.Y);
        MarkPlaced();
    }

    /// <summary>
    /// Lies along the whole parent: at its top or bottom as wide as it, at its left, middle or right as high. It may leave room at
    /// its start (left, bottom) and end.
    /// </summary>
    public void Strip(Align at, float thickness, float start = 0, float end = 0)
    {
        int along = at is Align.Top or Align.Bottom ? 0 : 1;
        Pin(at);
        (m_AnchorMin[along], m_AnchorMax[along]) = (0, 1);
        m_HasOwnSize = Axes.Both;
        m_SizeDelta[along] = -start - end;
        m_SizeDelta[1 - along] = thickness;
        m_Anchored[along] = start * (1 - m_Pivot[along]) - end * m_Pivot[along];
        MarkPlaced();
    }

    // Wishes in a layout; below 0 the contents decide

    /// <summary>The axes on which it is as large as its contents.</summary>
    public Axes Fit
    {
        get => m_Fit;
        set
        {
            m_Fit = value;
            MarkDirty();
        }
    }

    public Vector2 Min
    {
        get => m_Min;
        set
        {
            m_Min = value;
            MarkDirty();
        }
    }

    public Vector2 Preferred
    {
        get => m_Preferred;
        set
        {
            m_Preferred = value;
            MarkDirty();
        }
    }

    /// <summary>Its share of the room that is left over.</summary>
    public Vector2 Flexible
    {
        get => m_Flexible;
        set
        {
            m_Flexible = value;
            MarkDirty();
        }
    }

    /// <summary>Anchors stretch it no further; it then stays at its pivot.</summary>
    public float MostWidth
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    } = float.MaxValue;

    /// <summary>The layout of its parent leaves it where it is.</summary>
    public bool Ignore
    {
        get => m_Ignore;
        set
        {
            m_Ignore = value;
            MarkDirty();
        }
    }

    // Screen

    /// <summary>Window pixels; for a canvas in the world, where the main camera sees it.</summary>
    public bool Contains(Vector2 screenPoint) => Root is { } canvas && canvas.FromScreen(screenPoint, out var at) && Holds(ToOwn(canvas, at));

    internal bool Holds(Vector2 local)
    {
        var p = local + m_Pivot * m_Size;
        return p.X >= 0 && p.Y >= 0 && p.X <= m_Size.X && p.Y <= m_Size.Y;
    }

    /// <summary>Is the window pixel within a rectangle of at least that size? Inside is the nearest one that is really its own.</summary>
    internal bool TryNear(Vector2 pixel, float least, out Vector2 inside)
    {
        inside = pixel;
        if (Root is not { InWorld: false } canvas || !canvas.FromScreen(pixel, out var at) || !TryReach(canvas, ref at))
            return false;
        var (min, max) = Bounds;
        var margin = Vector2.Max((new Vector2(least) - m_Size) / 2, Vector2.Zero);
        if (at.X < min.X - margin.X || at.Y < min.Y - margin.Y || at.X > max.X + margin.X || at.Y > max.Y + margin.Y)
            return false;
        var own = Vector2.Clamp(at, min + Vector2.One, max - Vector2.One);
        var place = Vector3.Transform(new Vector3(own, 0), Node.WorldMatrix);
        inside = new(place.X, place.Y);
        return true;
    }

    /// <summary>From the space of the canvas at the top to its own. False where it is scaled to nothing.</summary>
    internal bool TryReach(Canvas canvas, ref Vector2 at)
    {
        at = ToOwn(canvas, at);
        return !float.IsNaN(at.X);
    }

    private Vector2 ToOwn(Canvas canvas, Vector2 at)
    {
        var matrix = Matrix3x2.Identity;
        for (var r = this; r is not null && r.Canvas != canvas; r = r.Parent)
            matrix *= r.Matrix;
        return Matrix3x2.Invert(matrix, out var back) ? Vector2.Transform(at, back) : new(float.NaN);
    }

    /// <summary>From the node's space to its parent's, seen from the front.</summary>
    internal Matrix3x2 Matrix
    {
        get
        {
            var (p, s, q) = (Node.RawPosition, Node.OwnScale, Node.OwnRotation);
            if (q.IsIdentity)
                return new(s.X, 0, 0, s.Y, p.X, p.Y);
            float xx = q.X * q.X,
                yy = q.Y * q.Y,
                zz = q.Z * q.Z,
                xy = q.X * q.Y,
                wz = q.W * q.Z;
            return new(s.X * (1 - 2 * (yy + zz)), s.X * 2 * (xy + wz), s.Y * 2 * (xy - wz), s.Y * (1 - 2 * (xx + zz)), p.X, p.Y);
        }
    }

    /// <summary>Lower left and upper right corner in the node's own space. Only for drawing and layout: it doesn't ask for a layout.</summary>
    internal (Vector2 Min, Vector2 Max) Bounds => (-m_Pivot * m_Size, (Vector2.One - m_Pivot) * m_Size);

    internal Vector2 SizeNow => m_Size;

    // Layout

    /// <summary>What it shows has another size now. Where that size doesn't count, nothing has to move.</summary>
    internal void ContentChanged()
    {
        if (m_HasOwnSize != Axes.Both || m_Fit != Axes.None)
            MarkDirty();
        Disturb();
    }

    /// <summary>Its wishes or its children changed. Those above whose size or order depends on them are looked at again, too.</summary>
    internal void MarkDirty()
    {
        m_IsDirty = true;
        m_KnownWants = Axes.None;
        var at = this;
        while (at.Parent is { } up)
        {
            if (up.m_HasDirtyBelow && (up.m_IsDirty || !up.DependsOnContent))
            {
                Ui.AskForLayout();
                return;
            }
            up.m_HasDirtyBelow = true;
            if (up.DependsOnContent)
            {
                up.m_IsDirty = true;
                up.m_KnownWants = Axes.None;
            }
            at = up;
        }
        Ui.AskForLayout(at);
    }

    private void MarkPlaced()
    {
        MarkDirty();
        Disturb();
    }

    private bool DependsOnContent => Layout is not null || m_Fit != Axes.None || m_HasOwnSize != Axes.Both;

    /// <summary>From the top of a tree down: all widths first, because heights may follow from them.</summary>
    internal void ArrangeTree()
    {
        if (Canvas is { IsRoot: true } canvas)
        {
            if (canvas.Cover(out var size))
            {
                SetSize(0, size.X);
                SetSize(1, size.Y);
                m_IsDirty = true;
            }
        }
        else
        {
            SetSize(0, FreeSize(0, Vector2.Zero));
            SetSize(1, FreeSize(1, Vector2.Zero));
        }
        Arrange(0, m_IsDirty);
        Arrange(1, m_IsDirty);
    }

    /// <summary>Places the children on one axis. True when a size below changed.</summary>
    private bool Arrange(int axis, bool resized)
    {
        bool all = resized || m_IsDirty,
            touched = false;
        var layout = Layout is { IsArranging: true } ? Layout : null;
        if (all)
            layout?.Arrange(axis);
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect child || child.Canvas is { IsRoot: true })
                continue;
            bool isDriven = layout is not null && child.IsInLayout;
            if (!isDriven && (all || child.m_IsDirty))
                child.PlaceFreely(axis);
            bool changed = child.m_WasResized;
            child.m_WasResized = false;
            if (!changed && !child.m_IsDirty && !child.m_HasDirtyBelow)
                continue;
            changed |= child.Arrange(axis, changed);
            if (axis == 0 && changed)
            {
                // Its height may follow from the width.
                child.m_IsDirty = true;
                child.m_KnownWants &= ~Axes.Vertical;
                touched = true;
            }
        }
        if (axis == 1)
        {
            m_IsDirty = m_HasDirtyBelow = false;
            return touched;
        }
        if (touched)
        {
            m_HasDirtyBelow = true;
            m_KnownWants &= ~Axes.Vertical;
            m_IsDirty |= DependsOnContent;
        }
        return touched;
    }

    private bool m_WasResized;

    internal bool IsInLayout => Node.OwnActive && !m_Ignore;

    internal void SetSize(int axis, float size)
    {
        size = MathF.Max(size, 0);
        ref float own = ref axis == 0 ? ref m_Size.X : ref m_Size.Y;
        if (own == size)
            return;
        own = size;
        m_WasResized = true;
        Disturb();
    }

    private void PlaceFreely(int axis)
    {
        SetSize(axis, FreeSize(axis, ParentSize));
        Settle(axis);
    }

    private float FreeSize(int axis, Vector2 around)
    {
        float span = (m_AnchorMax - m_AnchorMin)[axis],
            room = around[axis];
        if ((m_Fit & (Axes)(1 << axis)) != 0)
            return WantOn(axis).Best;
        if (span != 0)
            return MathF.Min(room * span + m_SizeDelta[axis], axis == 0 ? MostWidth : float.MaxValue);
        if ((m_HasOwnSize & (Axes)(1 << axis)) != 0)
            return m_SizeDelta[axis];
        if (Content is null)
            return room;
        float best = WantOn(axis).Best;
        return axis == 0 && room > 0 ? MathF.Min(best, room) : best;
    }

    /// <summary>Moves the node to where anchors and pivot say.</summary>
    private void Settle(int axis)
    {
        var at = Node.RawPosition;
        at[axis] = Reference(axis) + m_Anchored[axis];
        Node.Place(at);
    }

    /// <summary>The anchors' point in the parent's space.</summary>
    private float Reference(int axis)
    {
        if (Parent is not { } parent)
            return 0;
        float anchor = m_AnchorMin[axis] + (m_AnchorMax[axis] - m_AnchorMin[axis]) * m_Pivot[axis];
        return parent.m_Size[axis] * (anchor - parent.m_Pivot[axis]);
    }

    /// <summary>The parent's layout decides: where it begins in the parent, counted from the lower left, and how large it is.</summary>
    internal void PlaceInLayout(int axis, float start, float size)
    {
        SetSize(axis, size);
        float local = start + m_Pivot[axis] * size - (Parent is { } parent ? parent.m_Pivot[axis] * parent.m_Size[axis] : 0);
        m_Anchored[axis] = local - Reference(axis);
        var at = Node.RawPosition;
        at[axis] = local;
        Node.Place(at);
    }

    /// <summary>Its layout is switched off: what that decided stays.</summary>
    internal void KeepSize()
    {
        m_SizeDelta = m_Size - ParentSize * (m_AnchorMax - m_AnchorMin);
        m_HasOwnSize = Axes.Both;
    }

    internal Want WantOn(int axis)
    {
        var bit = (Axes)(1 << axis);
        if ((m_KnownWants & bit) != 0)
            return m_Wants[axis];
        var want = default(Want);
        bool isStretched = m_AnchorMin[axis] != m_AnchorMax[axis];
        if ((m_HasOwnSize & bit) != 0 && (m_Fit & bit) == 0)
            want = isStretched ? new(0, 0, 1) : new(m_SizeDelta[axis], m_SizeDelta[axis]);
        else if (Layout is { IsArranging: true })
            want = Layout.Measure(axis);
        else if (Content is not null)
            want = Content.Measure(axis);
        else
        {
            foreach (var node in Node.ChildNodes)
                if (node.Placement is Rect { IsInLayout: true } child && child.WantOn(axis) is var w)
                    want = new(MathF.Max(want.Min, w.Min), MathF.Max(want.Best, w.Best), MathF.Max(want.Flexible, w.Flexible));
        }
        float min = m_Min[axis] >= 0 ? m_Min[axis] : want.Min,
            best = m_Preferred[axis] >= 0 ? m_Preferred[axis] : want.Best;
        m_KnownWants |= bit;
        return m_Wants[axis] = new(
            MathF.Min(min, MathF.Max(min, best)),
            MathF.Max(min, best),
            m_Flexible[axis] >= 0 ? m_Flexible[axis] : want.Flexible
        );
    }

    // What the node tells

    public void Refresh() => Ui.RefreshLayout();

    void IPlacement.Moved()
    {
        var written = Node.RawPosition;
        Refresh();
        m_Anchored = new(written.X - Reference(0), written.Y - Reference(1));
        Node.Place(written);
    }

    public void Disturb() => Drawer?.AskForDrawing();

    // What a canvas shows stays the same when the canvas itself moves.
    void IPlacement.Disturb()
    {
        if (Canvas is not { IsRoot: true })
            Disturb();
    }

    void IPlacement.ChildrenChanged() => MarkPlaced();

    void IPlacement.Adopt(Node child)
    {
        AdoptQuietly(child);
        if (child.Placement is Rect rect)
            rect.MarkPlaced();
    }

    private void AdoptQuietly(Node child)
    {
        if (!HoldsWorld && child.Placement is null)
            Of(child);
    }

    /// <summary>Nodes below are things of the world, as on a stage: they get no rectangle.</summary>
    internal bool HoldsWorld { get; set; }
}
