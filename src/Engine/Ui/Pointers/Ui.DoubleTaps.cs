namespace Tumbrix.Engine;

// Who taps again where something else has just come to light hits nothing there: he can't have seen it yet.
public static partial class Ui
{
    /// <summary>Seconds until one has seen that something else stands there.</summary>
    private const float Notice = 0.4f;

    /// <summary>The part of a frame that counts: while a new screen is made, one sees nothing of it.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>So far from the last tap, in parts of the window's height.</summary>
    private const float TapReach = 1 / 32f;

    /// <summary>With what it hit, if anything. A button that gets another name has got another task.</summary>
    private static (Vector2 Place, object? Hit, string? Name)? s_LastTap;

    /// <summary>For so many seconds something else has stood there.</summary>
    private static float s_Seen;

    /// <summary>Something else stands there than at the last tap.</summary>
    private static bool HasChanged =>
        s_LastTap is { } tap && ActorAt(tap.Place) is { } actor && (actor, (actor as Node)?.OwnName) != (tap.Hit, tap.Name);

    /// <summary>Nobody can have seen yet what a tap would hit there.</summary>
    internal static bool IsHasty(Vector2 point) =>
        s_LastTap is { } tap && Vector2.Distance(point, tap.Place) < TapReach * Screen.Height && HasChanged;

    private static void NoteTap(Vector2 point)
    {
        var actor = ActorAt(point);
        s_LastTap = (point, actor, (actor as Node)?.OwnName);
        s_Seen = 0;
    }

    private static void WatchLastTap()
    {
        s_Seen = HasChanged ? s_Seen + MathF.Min(Time.RealDelta, LongestFrame) : 0;
        if (s_Seen >= Notice)
            s_LastTap = null;
    }

    /// <summary>
    /// What a tap sets off: a click, a relay that acts on the press, or something in the world. All such relays count as one: who taps through a show
    /// isn't held back where the next one begins.
    /// </summary>
    private static object? ActorAt(Vector2 point)
    {
        var graphic = Aim(point);
        if (TakerOf(PointerEvent.Click, graphic?.Node) is { } clicked)
            return clicked;
        if (TakerOf(PointerEvent.Down, graphic?.Node)?.Get<PointerRelay>()?.Takes(PointerEvent.Down) == true)
            return typeof(PointerRelay);
        return graphic is null ? TakerOf(PointerEvent.Click, Physics.Under(point)) : null;
    }
}
