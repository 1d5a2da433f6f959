namespace Tumbrix.Core;

public interface IDirectionControlsReceiver
{
    void OnTouchDown();

    void OnDrag(Vector2 direction);

    void OnTouchUp();
}

/// <summary>Tells a receiver on its node how one finger moves, in parts of the window.</summary>
public sealed class DirectionControls : Component
{
    /// <summary>The click that brings the window to the front is not meant for the game.</summary>
    private const float DeafSeconds = 1;

    public Vector2 Sensitivity = new(100, 100);

    /// <summary>Listens only to the first two fingers, and only within the rectangle: left, bottom, width, height, in parts of the window.</summary>
    public bool FilterTouchByPosition;
    public Vector4 ViewportRect = new(0, 0, 1, 1);

    private IDirectionControlsReceiver? m_Receiver;
    private Vector2? m_HeldAt;
    private double m_DeafUntil;

    private static Vector2 Window => new(Screen.Width, Screen.Height);

    protected override void OnCreate()
    {
        m_Receiver = Get<IDirectionControlsReceiver>();
        App.FocusChanged.Listen(this, OnFocusChanged);
    }

    protected override void OnUpdate()
    {
        if (Time.RealNow < m_DeafUntil || Finger() is not { } touch)
            return;
        if (touch.Phase == TouchPhase.Began)
            m_Receiver?.OnTouchDown();
        else if (touch.Phase == TouchPhase.Ended)
            m_Receiver?.OnTouchUp();
        else if (m_HeldAt is { } before)
            m_Receiver?.OnDrag((touch.Position - before) / Window * Sensitivity);
        m_HeldAt = touch.Phase == TouchPhase.Ended ? null : touch.Position;
    }

    protected override void OnDisable() => m_HeldAt = null;

    private void OnFocusChanged(bool hasFocus)
    {
        m_DeafUntil = Time.RealNow + DeafSeconds;
        m_HeldAt = null;
    }

    private Touch? Finger()
    {
        for (int i = 0; i < Math.Min(Input.TouchCount, FilterTouchByPosition ? 2 : 1); i++)
        {
            var at = Input.Touch(i).Position / Window - new Vector2(ViewportRect.X, ViewportRect.Y);
            if (!FilterTouchByPosition || (at.X >= 0 && at.Y >= 0 && at.X <= ViewportRect.Z && at.Y <= ViewportRect.W))
                return Input.Touch(i);
        }
        return null;
    }
}
