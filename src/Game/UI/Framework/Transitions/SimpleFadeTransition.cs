/*
 * Fades a screen through its Group, with a separate time and easing for each way.
 */
namespace Tumbrix.UI;

public sealed class SimpleFadeTransition : UITransition
{
    public float OpenDuration = 0.15f,
        CloseDuration = 0.15f;
    public Ease OpenEase = Ease.OutSine,
        CloseEase = Ease.InSine;

    public override void AnimateOpen(Thing target, Action whenDone) => Animate(target, 0, 1, OpenDuration, OpenEase, whenDone);

    public override void AnimateClose(Thing target, Action whenDone) => Animate(target, 1, 0, CloseDuration, CloseEase, whenDone);

    private static void Animate(Thing target, float from, float to, float seconds, Ease ease, Action whenDone)
    {
        if (target.Get<Group>() is not { } group)
        {
            // With no Group there is nothing to fade, so the caller is answered at once instead of
            // waiting forever.
            whenDone();
            return;
        }
        target.StopTweens();
        // Each fade starts from its full value: closing at an alpha of 0.4 first sets it to 1.
        group.Alpha = from;
        target.FadeTo(to, seconds).Ease(ease).On(Clock.Real).Then(whenDone);
    }
}
