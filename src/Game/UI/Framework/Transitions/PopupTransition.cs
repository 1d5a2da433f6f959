/*
 * Scales a popup between 0.82 and full size and, if it has a Group, fades it too; the end of the
 * scaling reports that the transition is done.
 */
namespace Tumbrix.UI;

/// <summary>A popup arrives with a bounce and leaves without one.</summary>
public sealed class PopupTransition : UITransition
{
    private const float From = 0.82f,
        OpenSeconds = 0.32f,
        FadeSeconds = 0.1f,
        CloseSeconds = 0.16f;

    public override void AnimateOpen(Thing target, Action whenDone)
    {
        // A closing that still runs would pull against the opening.
        target.StopTweens();
        Sound.Post("popupIn", this);
        target.Scale = new(From);
        target.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).On(Clock.Real).Then(whenDone);
        if (target.Get<Group>() is not { } group)
            return;
        // The fade takes 0.1 of the 0.32 seconds, so most of the bounce is seen at full opacity.
        group.Alpha = 0;
        target.FadeTo(1, FadeSeconds).On(Clock.Real);
    }

    public override void AnimateClose(Thing target, Action whenDone)
    {
        target.StopTweens();
        target.ScaleTo(From, CloseSeconds).Ease(Ease.InQuad).On(Clock.Real).Then(whenDone);
        if (target.Get<Group>() is not null)
            target.FadeTo(0, CloseSeconds).Ease(Ease.InQuad).On(Clock.Real);
    }
}
