namespace Tumbrix.UI;

/// <summary>Brings a part of the content into view; for windows that scroll up and down.</summary>
public static class ScrollExtensions
{
    /// <summary>To the window's upper edge, or a margin below it.</summary>
    public static void SnapTo(this Scroll scroll, Thing target, float margin = 0) => Show(scroll, TopOf(scroll, target) - margin);

    /// <summary>Scrolls the target to the window's middle.</summary>
    public static void FocusTo(this Scroll scroll, Thing target) => Show(scroll, MiddleOf(scroll, target));

    public static IEnumerator<Wait> FocusToWithAnimation(this Scroll scroll, Thing target, float duration)
    {
        scroll.Velocity = default;
        yield return Tween
            .Value(scroll.Offset.Y, Within(scroll, MiddleOf(scroll, target)), duration, y => Show(scroll, y), owner: scroll)
            .Ease(Ease.OutQuad);
    }

    private static float TopOf(Scroll scroll, Thing target) => -(target.PlaceIn(scroll.Content).Y + (1 - target.Rect.Pivot.Y) * target.Rect.Height);

    private static float MiddleOf(Scroll scroll, Thing target) => TopOf(scroll, target) - (scroll.Rect.Height - target.Rect.Height) / 2;

    private static float Within(Scroll scroll, float offset) => Math.Clamp(offset, 0, Math.Max(0, scroll.Content.Rect.Height - scroll.Rect.Height));

    private static void Show(Scroll scroll, float offset)
    {
        scroll.Velocity = default;
        scroll.Offset = new(scroll.Offset.X, Within(scroll, offset));
    }
}
