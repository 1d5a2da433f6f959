namespace Tumbrix.UI;

/// <summary>How parts of a page come to their places.</summary>
public static class Arrivals
{
    private const float Seconds = 0.38f;

    /// <summary>From this far away, with a little bounce. One that is on its way already goes on.</summary>
    public static void ComeFrom(this Thing part, Vector2 way, float after = 0)
    {
        if (part.IsTweening) return;
        var place = part.Node.Rect.Anchored;
        part.Node.Rect.Anchored = place + way;
        part.AnchorTo(place, Seconds).Ease(Ease.OutBack).After(after).On(Clock.Real);
    }
}
