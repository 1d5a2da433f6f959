namespace Tumbrix.Engine;

/// <summary>
/// The rectangle of an interface node. Its place hangs on two anchors, which are fractions of the parent's rectangle; apart from
/// each other they stretch it. Whoever reads a size or a place gets it up to date, also in the call that created the node.
/// </summary>
public sealed partial class Rect : IPlacement
{
    private static readonly Vector2 s_Middle = new(0.5f);

    private Vector2 m_AnchorMin = s_Middle,
        m_AnchorMax = s_Middle,
        m_Pivot = s_Middle,
        m_Anchored,
        m_SizeDelta,
        m_Size;
    private Vector2 m_Min = -Vector2.One,
        m_Flexible = -Vector2.One;
    private Axes m_HasOwnSize,
        m_Fit;
    private bool m_Ignore;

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
        m_AnchorMin = Vector2.Zero;
        m_AnchorMax = Vector2.One;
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
        m_AnchorMin[along] = 0;
        m_AnchorMax[along] = 1;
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

    // For drawing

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
