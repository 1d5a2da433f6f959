/*
 * Plays one notice as a coroutine: in from above, a stay, out again, and then it destroys itself.
 * Slides and stay run on real time, so a halted game clock does not hold them up. The stay ends
 * early when Frame gets a top popup or toast other than the one it had at the start. The fields
 * must be set before the build, which copies the texts.
 */
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>In place of the system's notification: it slides in from above and goes again. The finger passes through it.</summary>
public sealed class NotificationLine : Component
{
    /// <summary>
    /// Offsets from the top edge: 240 lifts the line, 190 high, out of view, and -30 rests it just
    /// below the edge.
    /// </summary>
    private const float Away = 240,
        Down = -30,
        SlideSeconds = 0.35f;

    public string Title = "",
        Message = "";
    public float Seconds = 4;

    /// <summary>The line makes way when a popup or a toast opens in this.</summary>
    public UIFrame? Frame;

    private Node m_Line = null!;

    protected override void Build(Builder b) =>
        b.Canvas(
            c =>
                c.With<Group>(g => g.CatchesHits = false)
                    .Child(out m_Line, l =>
                        l.Size(1000, 190)
                            .Pin(Align.Top)
                            .At(0, Away)
                            .Panel("tile")
                            .Image("icons/mail", size: new(124, 124), at: new(32, 4), pin: Align.Left)
                            .Text(out _, "paper-heading", t => Write(t, Title), size: new(780, 52), at: new(184, -24), pin: Align.TopLeft)
                            .Text(out _, "label", t => Write(t, Message), size: new(780, 84), at: new(184, -74), pin: Align.TopLeft)
                    ),
            order: StandInScreens.Order
        );

    private static void Write(Text text, string value)
    {
        text.Value = value;
        text.Align = Align.Left;
        text.Shrink = 0.7f;
        // It may name another player.
        text.Rich = false;
    }

    protected override void OnStart() => Run(Pass());

    private IEnumerator<Wait> Pass()
    {
        Sound.Post("popupIn", this);
        // Remembered so that what is open already does not count as new.
        var (popup, toast) = (Frame?.GetTopPopup(), Frame?.GetTopToast());
        yield return m_Line.AnchorTo(new(0, Down), SlideSeconds).Ease(Ease.OutBack).On(Clock.Real);
        var stay = Tween.Pause(Seconds).On(Clock.Real);
        yield return Wait.Until(() => stay.IsOver || HasOpened(Frame?.GetTopPopup(), popup) || HasOpened(Frame?.GetTopToast(), toast));
        yield return m_Line.AnchorTo(new(0, Away), SlideSeconds).Ease(Ease.InQuad).On(Clock.Real);
        Destroy();
    }

    /// <summary>
    /// Null is no opening: a popup that closes and leaves none behind does not end the stay.
    /// </summary>
    private static bool HasOpened(UIScreenBase? top, UIScreenBase? before) => top is not null && top != before;
}
