/*
 * Grows a screen from nothing to full size and shrinks it back, with both ways sharing one tween
 * routine.
 */
namespace Tumbrix.UI;

public sealed class SimpleScaleTransition : UITransition
{
    public float OpenDuration = 0.25f,
        CloseDuration = 0.15f;
    /// <summary>
    /// The Back curves overshoot: opening passes 1 before it settles, and closing swells a little
    /// before it shrinks.
    /// </summary>
    public Ease OpenEase = Ease.OutBack,
        CloseEase = Ease.InBack;

    public override void AnimateOpen(Thing target, Action whenDone) => Animate(target, 0, 1, OpenDuration, OpenEase, whenDone);

    public override void AnimateClose(Thing target, Action whenDone) => Animate(target, 1, 0, CloseDuration, CloseEase, whenDone);

    private static void Animate(Thing target, float from, float to, float seconds, Ease ease, Action whenDone)
    {
        target.StopTweens();
        target.Scale = new(from);
        target.ScaleTo(to, seconds).Ease(ease).On(Clock.Real).Then(whenDone);
    }
}
