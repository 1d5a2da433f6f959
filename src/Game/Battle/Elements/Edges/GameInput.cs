namespace Tumbrix.Battle;

/// <summary>The one finger of the battle: press, hold and release with their places on the screen. It lies below everything else that can be pressed.</summary>
public sealed class GameInput : Component, IPointerDown, IPointerUp
{
    /// <summary>Ending a drag by switching the input off counts as a release.</summary>
    public bool InvokeUpOnDisable = true;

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

    public void OnPointerDown(Pointer pointer)
    {
        if (IsDisabled)
            return;
        m_IsDragging = true;
        m_LastPosition = new(pointer.Position, 0);
        OnInputDown.Invoke(m_LastPosition);
    }

    public void OnPointerUp(Pointer pointer)
    {
        if (IsDisabled || !m_IsDragging)
            return;
        m_IsDragging = false;
        OnInputUp.Invoke(new(pointer.Position, 0));
    }

    protected override void Build(Builder b) => b.Fill().HitArea(out _, a => a.Node.Rect.Fill());

    protected override void OnUpdate()
    {
        if (IsDisabled || !m_IsDragging)
            return;
        m_LastPosition = new(Input.Pointer.Position, 0);
        OnInputStay.Invoke(m_LastPosition);
    }

    protected override void OnDisable() => EndDrag();

    private void EndDrag()
    {
        if (!m_IsDragging)
            return;
        m_IsDragging = false;
        if (InvokeUpOnDisable)
            OnInputUp.Invoke(m_LastPosition);
    }
}
