/*
 * Shows a question on a sheet above a full-size veil and reports a yes through an event. OnCreate
 * wires the three buttons and starts the opening animation; each button ends in Leave, which
 * animates the popup away and then destroys it.
 */
namespace Tumbrix.Engine;

internal sealed class SamplePopup : Component
{
    private Button m_Cancel = null!,
        m_Ok = null!,
        m_Close = null!;
    private Node m_Sheet = null!,
        m_Veil = null!;

    /// <summary>
    /// Raised by the "Yes" button alone; "No" and the close button leave without it.
    /// </summary>
    public event Action? Confirmed;

    protected internal override void Build(Builder b) =>
        b.Child(out m_Veil, v => v.Fill().Panel("veil"))
            .Child(out m_Sheet, s =>
                s.Size(860, 620)
                    .Panel("popup")
                    .Column(
                        c =>
                            c.Text("paper-title", "Take a reward?")
                                .Image("icons/chest", size: new(200, 200))
                                .Text("body", "Five hundred coins fly to your counter, and there is confetti.")
                                .Row(r => r.Button(out m_Cancel, "cancel", "No").Button(out m_Ok, "confirm", "Yes", "icons/coin"), gap: 32),
                        gap: 28,
                        pad: new Edges(60, 48)
                    )
                    .Button(out m_Close, "close", icon: "icons/close", at: new(24, 24), pin: Align.TopRight)
            );

    protected override void OnCreate()
    {
        m_Cancel.Clicked += Leave;
        m_Close.Clicked += Leave;
        m_Ok.Clicked += () =>
        {
            // Leave only starts the closing animation, so listeners run while the popup still
            // exists.
            Leave();
            Confirmed?.Invoke();
        };
        // The starting scale is set before the tween, which grows the sheet from 0.82 to 1.
        m_Sheet.Scale = new(0.82f);
        m_Sheet.ScaleTo(1, 0.38f).Ease(Ease.OutBack).On(Clock.Real);
        Group.SetAlpha(m_Veil, 0);
        m_Veil.FadeTo(1, 0.2f).On(Clock.Real);
    }

    private void Leave()
    {
        m_Sheet.ScaleTo(0.9f, 0.12f).On(Clock.Real);
        // Destroy waits for the fade, which lasts as long as the shrinking: 0.12.
        this.FadeTo(0, 0.12f).On(Clock.Real).Then(Destroy);
    }
}
