namespace Tumbrix.UI;

/// <summary>
/// A screen that came unasked and only tells something doesn't wait for a tap: this bar runs out at the window's foot, and the screen closes.
/// A player who touches the screen wants to look at it, and keeps it.
/// </summary>
public sealed class LeavingBar : Component
{
    internal UIScreenBase Screen = null!;
    internal float Seconds;

    [Inject]
    private UIFrame m_Frame = null!;

    private Panel m_Fill = null!;
    private Group m_Group = null!;
    private float m_Passed;

    private bool IsInFront => Screen.State == ScreenState.Opened && m_Frame.TakesInput && (m_Frame.GetTopPopup() ?? m_Frame.GetTopScreen()) == Screen;

    protected override void Build(Builder b) =>
        b.Size(360, 22)
            .Ignore()
            .Group(out m_Group)
            .Panel("bar", p => p.Radius = 11)
            .Child("Fill", c => c.Fill(4).Panel(out m_Fill, "bar-fill", p => p.Radius = 7));

    protected override void OnCreate()
    {
        m_Group.CatchesHits = false;
        m_Group.Alpha = 0;
        m_Fill.Face = Palette.Of("paper");
    }

    protected override void OnDisable() => Destroy();

    protected override void OnLateUpdate()
    {
        const float AboveFoot = 30,
            FadeSeconds = 0.3f;
        if (!IsInFront)
            return;
        if (Input.Pointer.Pressed || Input.Wheel != 0)
        {
            Destroy();
            return;
        }
        m_Passed += Time.Delta;
        m_Fill.Fill = 1 - m_Passed / Seconds;
        m_Group.Alpha = Num.Clamp01(m_Passed / FadeSeconds);
        // A popup is smaller than the window, and may move: the place counts from its layer.
        var layer = Screen.Parent!;
        Position = layer.ToWorld(new(0, AboveFoot - layer.Rect.Height / 2, 0));
        if (m_Passed < Seconds)
            return;
        Destroy();
        Screen.UI_Close();
    }
}
