using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>What happens where the content ends: it goes on, it stops, or it gives way and comes back.</summary>
public enum ScrollEnds
{
    Elastic,
    Clamped,
    Free,
}

/// <summary>A window on larger content, which the finger pulls along.</summary>
public sealed class Scroll : Component, IDragStart, IDrag, IDragEnd
{
    // What is left of the speed after a second; how soon the elastic ends pull back.
    private const float Friction = 0.135f,
        PullBack = 0.1f,
        Give = 0.55f,
        WheelStep = 140;

    private static readonly List<Scroll> s_Scrolls = [];

    private Vector2 m_Offset,
        m_Velocity,
        m_DragFrom,
        m_Told = new(float.NaN),
        m_Last;
    private bool m_IsDragged;

    /// <summary>Once a frame, whoever moved the content.</summary>
    public event Action? Changed;

    /// <summary>What moves; its parent, this node, is the window on it.</summary>
    public Node Content { get; private set; } = null!;

    public Axes Axes { get; set; } = Axes.Vertical;

    public ScrollEnds Ends { get; set; }

    /// <summary>Glides on after the finger left.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>False: the mouse wheel moves the list in which this one stands.</summary>
    public bool TakesWheel = true;

    /// <summary>What the mouse wheel does instead of moving the content; positive is away from the player.</summary>
    public Action<float>? Turned;

    /// <summary>Canvas units a second, towards the end of the content: to the right and down.</summary>
    public Vector2 Velocity
    {
        get => m_Velocity;
        set => m_Velocity = value;
    }

    /// <summary>Vertical 1 is the top, horizontal 0 the left; these two when nothing can scroll.</summary>
    public Vector2 Fraction
    {
        get
        {
            var (o, most) = (Offset, Most);
            return new(most.X > 0 ? o.X / most.X : 0, most.Y > 0 ? 1 - o.Y / most.Y : 1);
        }
        set
        {
            var most = Most;
            Offset = new(value.X * most.X, (1 - value.Y) * most.Y);
            m_Velocity = default;
        }
    }

    /// <summary>How far the content has moved from its start, in canvas units.</summary>
    public Vector2 Offset
    {
        get
        {
            var a = Content.Rect.Anchored;
            return new(-a.X, a.Y);
        }
        set =>
            Content.Rect.Anchored = new(
                (Axes & Axes.Horizontal) != 0 ? -value.X : Content.Rect.Anchored.X,
                (Axes & Axes.Vertical) != 0 ? value.Y : Content.Rect.Anchored.Y
            );
    }

    private Vector2 Most => Vector2.Max(Content.Rect.Size - Rect.Size, Vector2.Zero);

    protected internal override void Build(Builder b)
    {
        b.With<Mask>().With<HitArea>();
        Content = new Node("Content", Node) { Layer = Node.Layer };
        var rect = Content.Rect;
        rect.AnchorMin = new(0, (Axes & Axes.Vertical) != 0 ? 1 : 0);
        rect.AnchorMax = new((Axes & Axes.Horizontal) != 0 ? 0 : 1, 1);
        rect.Pivot = new(0, 1);
        rect.SizeDelta = default;
        rect.Fit = Axes;
    }

    protected override void OnEnable() => s_Scrolls.Add(this);

    protected override void OnDisable()
    {
        s_Scrolls.Remove(this);
        m_Velocity = default;
        m_IsDragged = false;
    }

    // The finger

    /// <summary>A finger lies on it: it stands still.</summary>
    internal void Catch() => m_Velocity = default;

    internal void Turn(float wheel)
    {
        if (Turned is not null)
        {
            Turned(wheel);
            return;
        }
        var step = new Vector2(Axes == Axes.Horizontal ? -wheel : 0, -wheel) * WheelStep;
        Offset = Vector2.Clamp(Offset + step, Vector2.Zero, Most);
        m_Velocity = default;
    }

    void IDragStart.OnDragStart(Pointer pointer)
    {
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        bool isAcross = Axes == Axes.Vertical ? way.X > way.Y : Axes == Axes.Horizontal && way.Y > way.X;
        if (isAcross && Ui.TakerOf(PointerEvent.Drag, Parent) is { } above)
        {
            pointer.GiveTo(above);
            return;
        }
        m_IsDragged = true;
        m_Offset = m_DragFrom = m_Last = Offset;
    }

    void IDrag.OnDrag(Pointer pointer)
    {
        if (!m_IsDragged || Rect.Root is not { } canvas)
            return;
        var by = pointer.Delta / canvas.PixelsPerUnit;
        m_DragFrom += new Vector2(-by.X, by.Y);
        var within = Vector2.Clamp(m_DragFrom, Vector2.Zero, Most);
        var beyond = m_DragFrom - within;
        m_Offset = Ends switch
        {
            ScrollEnds.Free => m_DragFrom,
            ScrollEnds.Clamped => within,
            _ => within + new Vector2(Resist(beyond.X, Rect.Width), Resist(beyond.Y, Rect.Height)),
        };
        if (Ends == ScrollEnds.Clamped)
            m_DragFrom = within;
        Offset = m_Offset;
    }

    void IDragEnd.OnDragEnd(Pointer pointer)
    {
        m_IsDragged = false;
        if (!Inertia)
            m_Velocity = default;
    }

    private static float Resist(float beyond, float room) =>
        room <= 0 ? 0 : MathF.Sign(beyond) * room * (1 - 1 / (MathF.Abs(beyond) * Give / room + 1));

    // Gliding

    /// <summary>Moves what glides, and tells whose content has moved.</summary>
    internal static void Run()
    {
        for (int i = 0; i < s_Scrolls.Count; i++)
        {
            var scroll = s_Scrolls[i];
            scroll.Glide(Time.RealDelta);
            var at = scroll.Offset;
            if (scroll.m_Told == at)
                continue;
            bool isFirst = float.IsNaN(scroll.m_Told.X);
            scroll.m_Told = at;
            if (isFirst || scroll.Changed is not { } changed)
                continue;
            try
            {
                changed();
            }
            catch (Exception e)
            {
                Log.Exception(e, scroll);
            }
        }
    }

    private void Glide(float seconds)
    {
        if (seconds <= 0)
            return;
        var at = Offset;
        if (m_IsDragged)
        {
            m_Velocity = Vector2.Lerp(m_Velocity, (at - m_Last) / seconds, Math.Min(1, seconds * 12));
            m_Last = at;
            return;
        }
        var within = Ends == ScrollEnds.Free ? at : Vector2.Clamp(at, Vector2.Zero, Most);
        if (m_Velocity == default && (Ends != ScrollEnds.Elastic || at == within))
            return;
        var next = new Vector2(Along(at.X, within.X, ref m_Velocity.X), Along(at.Y, within.Y, ref m_Velocity.Y));
        if (Ends == ScrollEnds.Clamped)
        {
            var most = Most;
            if (next.X < 0 || next.X > most.X)
                m_Velocity.X = 0;
            if (next.Y < 0 || next.Y > most.Y)
                m_Velocity.Y = 0;
            next = Vector2.Clamp(next, Vector2.Zero, most);
        }
        Offset = next;

        float Along(float value, float target, ref float velocity)
        {
            if (Ends == ScrollEnds.Elastic && value != target)
            {
                float back = Spring.Follow(value, target, ref velocity, PullBack, seconds);
                if (MathF.Abs(back - target) > 0.5f || MathF.Abs(velocity) > 20)
                    return back;
                velocity = 0;
                return target;
            }
            velocity *= MathF.Pow(Friction, seconds);
            if (MathF.Abs(velocity) < 4)
                velocity = 0;
            return value + velocity * seconds;
        }
    }

    internal static void Reset() => s_Scrolls.Clear();
}

public sealed partial class Builder
{
    /// <summary>Without a size it covers the node in hand.</summary>
    public Builder Scroll(
        out Scroll scroll,
        Action<Builder> contents,
        Axes axes = Axes.Vertical,
        ScrollEnds ends = ScrollEnds.Elastic,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(scroll))] string name = ""
    )
    {
        scroll = AddPlaced<Scroll>(name, s => (s.Axes, s.Ends) = (axes, ends), size, at, pin);
        contents(new Builder(scroll.Content, Making));
        return this;
    }
}
