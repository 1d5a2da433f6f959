namespace Tumbrix.Battle;

/// <summary>The one finger of the battle: press, hold and release with their places on the screen. It lies below everything else that can be pressed.</summary>
public sealed class GameInput : Component, IPointerDown, IPointerUp
{
    /// <summary>Ending a drag by switching the input off counts as a release.</summary>
    public bool InvokeUpOnDisable = true;

    private readonly List<Graphic> m_UnderFinger = [];
    private bool m_IsDragging;
    private Vector3 m_LastPosition;

    /// <summary>Screen pixels, z = 0.</summary>
    public static Signal<Vector3> OnInputDown { get; } = new();

    public static Signal<Vector3> OnInputStay { get; } = new();

    public static Signal<Vector3> OnInputUp { get; } = new();

    public bool IsDisabled { get; set; } = true;

    public void Enable() => IsDisabled = false;

    public void Disable()
    {
        IsDisabled = true;
        EndDrag();
    }

    /// <summary>A finger that lies here since before, when something else covered the road, counts as if it had come down now.</summary>
    /// <param name="fromMiddle">
    /// Or as if it had come down in the middle, where the cannon stands at first, and gone to its place: held at an edge, it would have no room left to steer
    /// that way.
    /// </param>
    public void TakeHeldFinger(bool fromMiddle)
    {
        if (IsDisabled || m_IsDragging || !Input.Pointer.Held)
            return;
        m_UnderFinger.Clear();
        if (Ui.Hits(Input.Pointer.Position, m_UnderFinger) is [var top, ..] && top.Above<GameInput>() == this)
            StartDrag(fromMiddle ? Input.Pointer.Position with { X = Screen.Width / 2f } : Input.Pointer.Position);
    }

    public void OnPointerDown(Pointer pointer)
    {
        if (!IsDisabled)
            StartDrag(pointer.Position);
    }

    public void OnPointerUp(Pointer pointer)
    {
        if (!IsDisabled && m_IsDragging)
            Release(new(pointer.Position, 0));
    }

    protected override void Build(Builder b) => b.Fill().HitArea(out _, a => a.Node.Rect.Fill());

    protected override void OnUpdate()
    {
        if (IsDisabled || !m_IsDragging)
            return;
        m_LastPosition = new(Input.Pointer.Position, 0);
        if (Input.Pointer.Held)
            OnInputStay.Invoke(m_LastPosition);
        else
            // One that came down on something else is not announced here when it leaves.
            Release(m_LastPosition);
    }

    protected override void OnDisable() => EndDrag();

    private void StartDrag(Vector2 position)
    {
        m_IsDragging = true;
        m_LastPosition = new(position, 0);
        OnInputDown.Invoke(m_LastPosition);
    }

    private void Release(Vector3 position)
    {
        m_IsDragging = false;
        OnInputUp.Invoke(position);
    }

    private void EndDrag()
    {
        if (!m_IsDragging)
            return;
        m_IsDragging = false;
        if (InvokeUpOnDisable)
            OnInputUp.Invoke(m_LastPosition);
    }
}
