namespace Tumbrix.Engine;

/// <summary>What can be seen or hit on a canvas.</summary>
public abstract class Graphic : Component, IColored
{
    private Rgba m_Color = Rgba.White;

    /// <summary>Multiplies with what it shows.</summary>
    public Rgba Color
    {
        get => m_Color;
        set => ChangeLook(ref m_Color, value);
    }

    public float Alpha
    {
        get => m_Color.A;
        set => Color = m_Color.WithAlpha(value);
    }

    /// <summary>The finger meets it; otherwise what lies behind.</summary>
    public bool CatchesHits { get; set; } = true;

    /// <summary>False for what is only there to catch the finger.</summary>
    internal virtual bool IsSeen => Alpha > 0;

    /// <summary>The next graphic of the same node, drawn over this one.</summary>
    internal Graphic? NextOnNode { get; private set; }

    internal override void OnAdded()
    {
        var rect = Rect;
        if (rect.Graphics is not { } last)
        {
            rect.Graphics = this;
            return;
        }
        while (last.NextOnNode is not null)
            last = last.NextOnNode;
        last.NextOnNode = this;
    }

    protected override void OnEnable() => Redraw();

    protected override void OnDisable() => Redraw();

    internal abstract void Paint(ref Brush brush);

    /// <summary>For a setting that changes what is drawn, but no size.</summary>
    private protected void ChangeLook<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;
        setting = value;
        Redraw();
    }

    private protected void Redraw() => (Node?.Placement as Rect)?.Disturb();
}
