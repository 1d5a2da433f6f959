namespace Tumbrix.UI;

/// <summary>Pages side by side. A drag that is long enough turns exactly one of them, however far it went.</summary>
public sealed class HorizontalSnapScrollRect : Component, IDragStart, IDragEnd
{
    private const float Arrived = 1;

    /// <summary>Each child that it adds is a page.</summary>
    public Action<Builder>? Pages;

    /// <summary>From one page to the next; 0: the window's width. With less the neighbours peek in.</summary>
    public float PageWidth;
    public float SnapSpeed = 12,
        MinViewportNormalizedDistance = 0.3f;
    public SelectionDots? Dots;

    private Scroll m_Scroll = null!;
    private float m_InitialPosition,
        m_ViewportWidth;
    private int m_TargetElement;
    private bool m_Snapping;

    public event Action<int>? OnItemChange;

    public int CurrentElement { get; private set; }

    /// <summary>The parent of the pages; call <see cref="Refresh"/> after adding one.</summary>
    public Node Content => m_Scroll.Content;

    /// <summary>False: it stays on its page, and a drag goes to whatever it lies on.</summary>
    public bool Turns
    {
        get => m_Scroll.Enabled;
        set => m_Scroll.Enabled = Enabled = value;
    }

    private float Step => PageWidth > 0 ? PageWidth : m_ViewportWidth;

    private int Last => Math.Max(0, Content.Children.Count - 1);

    protected override void Build(Builder b)
    {
        b.With(out m_Scroll, s =>
        {
            s.Axes = Axes.Horizontal;
            s.Inertia = false;
            // It would leave the window between two pages.
            s.TakesWheel = false;
        });
        Content.Rect.Fit = Axes.None;
        Pages?.Invoke(b);
        foreach (var page in Children.Where(child => child != Content).ToArray())
            page.SetParent(Content);
    }

    protected override void OnCreate() => Refresh();

    protected override void OnUpdate()
    {
        if (Rect.Width != m_ViewportWidth)
            Arrange();
        if (!m_Snapping)
            return;
        float target = Step * m_TargetElement;
        m_Scroll.Offset = new(Num.Lerp(m_Scroll.Offset.X, target, SnapSpeed * Engine.Time.Delta), 0);
        if (MathF.Abs(m_Scroll.Offset.X - target) < Arrived)
            SetItemAndNotify(m_TargetElement);
    }

    public void Refresh()
    {
        Dots?.Init(Content.Children.Count, SetItemAndNotify);
        Arrange();
    }

    public void SetItem(int item)
    {
        m_Snapping = false;
        m_TargetElement = CurrentElement = Math.Clamp(item, 0, Last);
        m_Scroll.Offset = new(Step * CurrentElement, 0);
        Dots?.SetDot(CurrentElement);
    }

    public void SetItemAndNotify(int item)
    {
        SetItem(item);
        OnItemChange?.Invoke(CurrentElement);
    }

    /// <summary>Glides there, and tells when it has arrived.</summary>
    public void SnapTo(int item)
    {
        m_TargetElement = Math.Clamp(item, 0, Last);
        m_Snapping = true;
    }

    void IDragStart.OnDragStart(Pointer pointer)
    {
        m_Snapping = false;
        m_InitialPosition = m_Scroll.Offset.X;
    }

    // A second swipe may come before the first has settled, so it counts from the page that was aimed at.
    void IDragEnd.OnDragEnd(Pointer pointer)
    {
        float moved = m_Scroll.Offset.X - m_InitialPosition;
        SnapTo(m_TargetElement + (MathF.Abs(moved) >= m_ViewportWidth * MinViewportNormalizedDistance ? MathF.Sign(moved) : 0));
    }

    private void Arrange()
    {
        m_ViewportWidth = Rect.Width;
        Content.Rect.SizeDelta = new(m_ViewportWidth + Step * Last, 0);
        for (int i = 0; i < Content.Children.Count; i++)
        {
            var page = Content.Children[i].Rect;
            page.Pivot = new(0.5f);
            page.AnchorMin = new(0, 0);
            page.AnchorMax = new(0, 1);
            page.SizeDelta = new(Step, 0);
            page.Anchored = new(m_ViewportWidth / 2 + Step * i, 0);
        }
        SetItem(m_TargetElement);
    }
}
