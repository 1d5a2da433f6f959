/*
 * Slides a screen in from one side and out to a side, by its own width or height. Both ways take
 * the anchored position found at the start as the resting place and report back when the slide is
 * over.
 */
namespace Tumbrix.UI;

public sealed class ScreenSlideTransition : UITransition
{
    /// <summary>
    /// The side where the screen lies while it is away, not the way it moves: opening with Left
    /// moves it rightwards.
    /// </summary>
    public enum Direction
    {
        Left = 1,
        Right,
        Top,
        Bottom,
    }

    public Direction OpenDirection = Direction.Left,
        CloseDirection = Direction.Left;
    public Ease OpenEase = Ease.Linear,
        CloseEase = Ease.Linear;
    public float OpenDuration = 0.25f,
        CloseDuration = 0.25f;

    public override void AnimateOpen(Thing target, Action whenDone)
    {
        target.StopTweens();
        var rect = target.Node.Rect;
        var place = rect.Anchored;
        // At a width of 1000, Left puts the screen 1000 to the left of its place before it slides
        // in.
        rect.Anchored = place + Offset(rect, OpenDirection);
        target.AnchorTo(place, OpenDuration).Ease(OpenEase).On(Clock.Real).Then(whenDone);
    }

    public override void AnimateClose(Thing target, Action whenDone)
    {
        target.StopTweens();
        var rect = target.Node.Rect;
        var place = rect.Anchored;
        target
            .AnchorTo(place + Offset(rect, CloseDirection), CloseDuration)
            .Ease(CloseEase)
            .On(Clock.Real)
            .Then(() =>
            {
                // The next opening starts from the resting place.
                rect.Anchored = place;
                // Called after the reset, so whoever reacts finds the screen in its place.
                whenDone();
            });
    }

    /// <summary>
    /// A value outside the enum, such as 0, gives no offset: the screen stays still while the
    /// duration passes.
    /// </summary>
    private static Vector2 Offset(Rect rect, Direction direction) =>
        direction switch
        {
            Direction.Left => new(-rect.Width, 0),
            Direction.Right => new(rect.Width, 0),
            Direction.Top => new(0, rect.Height),
            Direction.Bottom => new(0, -rect.Height),
            _ => default,
        };
}
