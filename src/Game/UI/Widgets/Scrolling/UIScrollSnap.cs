/*
 * Rests a scroll view on one panel at a time by moving its content directly. Initialize has to run
 * first, and again after panels were added: it lays them out, centres the starting one and hooks
 * up the wheel and the buttons. Buttons, wheel and the end of a drag only choose TargetPanel,
 * through GoBy and GoToPanel; OnUpdate then glides there with Snap, unless a pointer is down, and
 * CurrentPanel follows when the target is nearly in the middle. With InfinitelyScroll, Wrap also
 * moves panels round the ring on each update.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>Which panel a flick ends on: the nearest, the one that it came from, or the one that it heads for.</summary>
public enum SnapTarget
{
    Nearest = 0,
    Previous = 1,
    Next = 2,
}

/// <summary>Makes the scroll view beside it come to rest with one panel in its middle. The panels run to the right or upwards, and may form a ring.</summary>
public sealed class UIScrollSnap : Component, IPointerDown, IPointerUp, IDragStart, IDrag, IDragEnd
{
    private const string LogTag = "ScrollSnap";

    public Vector2 ContentItemSize = new(400, 250);
    public bool InfinitelyScroll,
        UseUnscaledTime;
    public Button? PreviousButton,
        NextButton;
    public SnapTarget SnapTarget = SnapTarget.Next;
    public float SnappingSpeed = 10;

    private readonly List<Node> m_Panels = [];
    private bool m_Dragging,
        m_Pressing;
    private float m_Turned;

    public event Action? OnPanelSelecting,
        OnPanelSelected,
        OnPanelChanging,
        OnPanelChanged;

    public IReadOnlyList<Node> Panels => m_Panels;

    /// <summary>
    /// Counts the content's children as they are now, so after Add it is ahead of Panels until
    /// Initialize runs again.
    /// </summary>
    public int NumberOfPanels => Scroll.Content.Children.Count;

    public int CurrentPanel { get; private set; }

    public int TargetPanel { get; private set; }

    public int NearestPanel
    {
        get
        {
            // Also the answer when there are no panels; of two equally near, the lower index wins.
            int nearest = 0;
            for (int i = 1; i < m_Panels.Count; i++)
                if (MathF.Abs(Displacement(i)) < MathF.Abs(Displacement(nearest)))
                    nearest = i;
            return nearest;
        }
    }

    private Scroll Scroll => field ??= Get<Scroll>()!;

    private int Along => Scroll.Axes == Axes.Horizontal ? 0 : 1;

    private Vector2 Way => Along == 0 ? Vector2.UnitX : Vector2.UnitY;

    /// <summary>Takes the content's children as its panels, also those that were added since the last time.</summary>
    public void Initialize(int startingIndex)
    {
        m_Panels.Clear();
        m_Panels.AddRange(Scroll.Content.Children);
        if (m_Panels.Count == 0)
            return;
        Scroll.Ends = ScrollEnds.Free;
        Scroll.Inertia = false;
        Scroll.Content.Rect.Fit = Axes.None;
        for (int i = 0; i < m_Panels.Count; i++)
        {
            var panel = m_Panels[i].Rect;
            panel.Pin(Along == 0 ? Align.Left : Align.Top);
            panel.Pivot = new(0.5f);
            panel.SizeDelta = ContentItemSize;
            panel.Anchored = Way * ContentItemSize * (i + 0.5f);
        }
        CurrentPanel = TargetPanel = Math.Clamp(startingIndex, 0, m_Panels.Count - 1);
        Scroll.Content.Rect.Anchored -= Way * Displacement(TargetPanel);
        Wrap();
        Scroll.Turned = Turn;
        PreviousButton?.OnClick(GoToPreviousPanel);
        NextButton?.OnClick(GoToNextPanel);
    }

    protected override void OnUpdate()
    {
        if (m_Panels.Count == 0)
            return;
        if (!m_Dragging && !m_Pressing)
            Snap();
        Wrap();
    }

    /// <summary>
    /// A press or drag cut short here would otherwise keep Snap from running once the component is
    /// enabled again.
    /// </summary>
    protected override void OnDisable() => m_Dragging = m_Pressing = false;

    public void GoToPanel(int panelNumber)
    {
        TargetPanel = Math.Clamp(panelNumber, 0, Math.Max(0, m_Panels.Count - 1));
        OnPanelSelected?.Invoke();
    }

    public void GoToNextPanel() => GoBy(1);

    public void GoToPreviousPanel() => GoBy(-1);

    public T? Add<T>(ITemplate<T> panel, int index)
        where T : Component
    {
        // An empty scroll view takes any index; a negative one becomes 0 below.
        if (NumberOfPanels > 0 && (index < 0 || index > NumberOfPanels))
        {
            GameLog.LogError(LogTag, $"Index must be an integer from 0 to {NumberOfPanels}.", this);
            return null;
        }
        var added = Create(panel, Scroll.Content);
        added.Index = Math.Max(0, index);
        return added;
    }

    public T? AddToFront<T>(ITemplate<T> panel)
        where T : Component => Add(panel, 0);

    public T? AddToBack<T>(ITemplate<T> panel)
        where T : Component => Add(panel, NumberOfPanels);

    public void Remove(int index)
    {
        if (NumberOfPanels == 0)
            GameLog.LogError(LogTag, "There are no panels to remove.", this);
        else if (index < 0 || index >= NumberOfPanels)
            GameLog.LogError(LogTag, $"Index must be an integer from 0 to {NumberOfPanels - 1}.", this);
        else
        {
            var panel = Scroll.Content.Children[index];
            m_Panels.Remove(panel);
            panel.DestroyNow();
            TargetPanel = Math.Min(TargetPanel, Math.Max(0, m_Panels.Count - 1));
        }
    }

    public void RemoveFromFront() => Remove(0);

    public void RemoveFromBack() => Remove(NumberOfPanels - 1);

    void IPointerDown.OnPointerDown(Pointer pointer) => m_Pressing = true;

    void IPointerUp.OnPointerUp(Pointer pointer) => m_Pressing = false;

    void IDragStart.OnDragStart(Pointer pointer)
    {
        m_Dragging = true;
        // The scroll view forgets its speed at the release unless it may glide.
        Scroll.Inertia = true;
    }

    void IDrag.OnDrag(Pointer pointer) => OnPanelSelecting?.Invoke();

    void IDragEnd.OnDragEnd(Pointer pointer)
    {
        // The way the panels travel, 1 for right or up. It has to be read before the speed is
        // cleared below.
        int heading = MathF.Sign(Along == 0 ? -Scroll.Velocity.X : Scroll.Velocity.Y);
        m_Dragging = Scroll.Inertia = false;
        Scroll.Velocity = default;
        if (m_Panels.Count == 0)
            return;
        // Positive when the nearest panel has already passed the middle. Panels moving left
        // (heading -1) with panel 2 nearest and 50 left of the middle give 50, so Next goes on by
        // 1 to panel 3, while Previous stays on 2.
        float beyondMiddle = heading * Displacement(NearestPanel);
        GoBy(
            SnapTarget switch
            {
                SnapTarget.Next when beyondMiddle > 0 => -heading,
                SnapTarget.Previous when beyondMiddle < 0 => heading,
                _ => 0,
            }
        );
    }

    /// <summary>One panel for each notch of the mouse wheel; a touchpad sends parts of one.</summary>
    private void Turn(float wheel)
    {
        // Three turns of 0.4 add up to 1.2: one notch counts and 0.2 is kept.
        m_Turned += Along == 0 ? -wheel : wheel;
        int notches = (int)m_Turned;
        m_Turned -= notches;
        // Counted from the target, so that quick notches add up while the content still glides.
        if (notches != 0)
            GoBy(notches, TargetPanel);
    }

    private void GoBy(int step) => GoBy(step, NearestPanel);

    private void GoBy(int step, int from)
    {
        int panel = from + step,
            count = m_Panels.Count;
        // Adding the count brings negatives back onto the ring: with 5 panels, -1 becomes 4.
        // Without a ring GoToPanel clamps instead.
        GoToPanel(InfinitelyScroll && count > 0 ? (panel % count + count) % count : panel);
    }

    /// <summary>From the window's middle, to the right or upwards.</summary>
    private float Displacement(int panel) =>
        (m_Panels[panel].Rect.Anchored + Scroll.Content.Rect.Anchored - Rect.Size * new Vector2(0.5f, -0.5f))[Along];

    private void Snap()
    {
        float seconds = UseUnscaledTime ? Engine.Time.RealDelta : Engine.Time.Delta;
        // Covers a share of what is left, a sixth at 60 frames a second and speed 10; the clamp
        // keeps a long frame from overshooting. It comes before the return, so a panel that is
        // already current is still pulled back to the middle after a small drag.
        Scroll.Content.Rect.Anchored -= Way * Displacement(TargetPanel) * Num.Clamp01(seconds * SnappingSpeed);
        if (CurrentPanel == TargetPanel)
            return;
        if (MathF.Abs(Displacement(TargetPanel)) < Rect.Width / 10)
        {
            CurrentPanel = TargetPanel;
            OnPanelChanged?.Invoke();
        }
        else
            OnPanelChanging?.Invoke();
    }

    /// <summary>Each panel takes that of its places on the ring which is nearest to the middle.</summary>
    private void Wrap()
    {
        if (!InfinitelyScroll)
            return;
        float ring = ContentItemSize[Along] * m_Panels.Count;
        // Whole rings are taken off so that the panel lies within half a ring of the middle: with
        // 5 panels of 400 the ring is 2000, and one at 1200 goes to -800. The glide thus takes the
        // shorter way round.
        for (int i = 0; i < m_Panels.Count; i++)
            m_Panels[i].Rect.Anchored -= Way * ring * MathF.Round(Displacement(i) / ring);
    }
}
