namespace Tumbrix.Engine;

/// <summary>Places the children of its node. Inactive ones take no room. Switched off, it leaves them where they are.</summary>
public abstract class LayoutGroup : Component
{
    private Edges m_Pad;
    private Vector2 m_Gap;
    private Align m_Align;
    private bool m_Reverse;

    // The axes on which the children take all the room, in equal shares.
    private Axes m_Stretch;

    public Edges Pad
    {
        get => m_Pad;
        set
        {
            m_Pad = value;
            Changed();
        }
    }

    /// <summary>Between two neighbours.</summary>
    public float Gap
    {
        get => m_Gap.X;
        set
        {
            m_Gap = new(value);
            Changed();
        }
    }

    /// <summary>Where the children gather when there is more room than they need.</summary>
    public Align Align
    {
        get => m_Align;
        set
        {
            m_Align = value;
            Changed();
        }
    }

    /// <summary>The last child comes first.</summary>
    public bool Reverse
    {
        get => m_Reverse;
        set
        {
            m_Reverse = value;
            Changed();
        }
    }

    internal bool IsArranging => Enabled;

    protected Vector2 Gaps
    {
        get => m_Gap;
        set
        {
            m_Gap = value;
            Changed();
        }
    }

    internal abstract Want Measure(int axis);

    internal abstract void Arrange(int axis);

    internal override void OnAdded() => Rect.Layout = this;

    protected override void OnEnable() => Changed();

    protected override void OnDisable()
    {
        if (Enabled || !Alive)
            return;
        foreach (var node in Node.ChildNodes)
            if (node.Placement is Rect { IsInLayout: true } child)
                child.KeepSize();
    }

    protected void Changed() => Node.Placement?.ChildrenChanged();

    protected bool Stretches(int axis) => (m_Stretch & (Axes)(1 << axis)) != 0;

    internal static void SetUp(LayoutGroup group, float gap, Edges pad, Align align, bool reverse, Axes stretch)
    {
        group.m_Gap = new(gap);
        group.m_Pad = pad;
        group.m_Align = align;
        group.m_Reverse = reverse;
        group.m_Stretch = stretch;
    }
}
