namespace Tumbrix.UI;

/// <summary>How parts of a page come to their places: quickly and not from far, so that they can be pressed at once.</summary>
public static class Arrivals
{
    private const float Seconds = 0.34f,
        SmallAtFirst = 0.7f;

    /// <summary>One that is on its way already goes on.</summary>
    public static void ComeFrom(this Thing part, float x, float y)
    {
        if (part.IsTweening)
            return;
        var place = part.Node.Rect.Anchored;
        part.Node.Rect.Anchored = place + new Vector2(x, y);
        part.AnchorTo(place, Seconds).Ease(Ease.OutBack).On(Clock.Real);
    }

    public static void PopUp(this Thing part)
    {
        if (part.IsTweening)
            return;
        part.Scale = new(SmallAtFirst);
        part.ScaleTo(1, Seconds).Ease(Ease.OutBack).On(Clock.Real);
    }
}
