namespace Tumbrix.Engine;

// A change marks the way to the top of its tree; the next layout walks only the marked branches.
public sealed partial class Rect
{
    // What the next layout has to look at. Wishes are kept until something below changes.
    private readonly Want[] m_Wants = new Want[2];
    private Axes m_KnownWants;
    private bool m_IsDirty,
        m_HasDirtyBelow,
        m_WasResized;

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
        if (Has(m_Fit, axis))
            return WantOn(axis).Best;
        if (span != 0)
            return MathF.Min(room * span + m_SizeDelta[axis], axis == 0 ? MostWidth : float.MaxValue);
        if (Has(m_HasOwnSize, axis))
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
        if (Has(m_KnownWants, axis))
            return m_Wants[axis];
        var natural = NaturalWant(axis);
        float min = m_Min[axis] >= 0 ? m_Min[axis] : natural.Min;
        float flexible = m_Flexible[axis] >= 0 ? m_Flexible[axis] : natural.Flexible;
        m_KnownWants |= Only(axis);
        m_Wants[axis] = new(min, MathF.Max(min, natural.Best), flexible);
        return m_Wants[axis];
    }

    /// <summary>What its own size or its contents ask for, before the wishes that were set by hand.</summary>
    private Want NaturalWant(int axis)
    {
        if (Has(m_HasOwnSize, axis) && !Has(m_Fit, axis))
        {
            bool isStretched = m_AnchorMin[axis] != m_AnchorMax[axis];
            return isStretched ? new(0, 0, 1) : new(m_SizeDelta[axis], m_SizeDelta[axis]);
        }
        if (Layout is { IsArranging: true })
            return Layout.Measure(axis);
        if (Content is not null)
            return Content.Measure(axis);
        var most = default(Want);
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            var want = child.WantOn(axis);
            most = new(MathF.Max(most.Min, want.Min), MathF.Max(most.Best, want.Best), MathF.Max(most.Flexible, want.Flexible));
        }
        return most;
    }

    private static bool Has(Axes axes, int axis) => (axes & Only(axis)) != 0;

    private static Axes Only(int axis) => (Axes)(1 << axis);
}
