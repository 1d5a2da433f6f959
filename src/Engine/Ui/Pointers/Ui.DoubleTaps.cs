namespace Tumbrix.Engine;

// Who taps twice means what he saw at the first tap, not what has taken its place meanwhile.
public static partial class Ui
{
    /// <summary>Seconds in which the second half of a double tap comes; one after that is meant.</summary>
    private const float DoubleTap = 0.4f;

    /// <summary>The part of a frame that counts: while a new screen is made, the second tap waits.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>So far from the first tap, in parts of the window's height.</summary>
    private const float DoubleTapReach = 1 / 32f;

    /// <summary>A button that gets another name has got another task.</summary>
    private static (Node Node, string Name)? s_Tapped;
    private static Vector2 s_TapPlace;
    private static float s_SecondTapLeft;

    /// <summary>The second half of a double tap, but over something else than the first.</summary>
    internal static bool IsHasty(Vector2 point, Node? hit) => IsSecondTap(point) && ActorOf(hit) is { } actor && (actor, actor.OwnName) != s_Tapped;

    private static bool IsSecondTap(Vector2 point) => s_Tapped is not null && Vector2.Distance(point, s_TapPlace) < DoubleTapReach * Screen.Height;

    /// <summary>What one taps through is going. For so many seconds another tap at the same place hits nothing that comes to light there.</summary>
    public static void ExpectLateTap(Node going, float seconds = 0.8f)
    {
        s_Tapped = (going, going.OwnName);
        s_TapPlace = Input.Pointer.Position;
        s_SecondTapLeft = seconds;
    }

    /// <summary>What a tap sets off: a click, or a relay that acts on the press.</summary>
    private static Node? ActorOf(Node? hit) =>
        TakerOf(PointerEvent.Click, hit)
        ?? (TakerOf(PointerEvent.Down, hit) is { } node && node.Get<PointerRelay>()?.Takes(PointerEvent.Down) == true ? node : null);

    private static void AwaitSecondTap(Pointer pointer, Node tapped)
    {
        s_Tapped = (tapped, tapped.OwnName);
        s_TapPlace = pointer.Position;
        s_SecondTapLeft = DoubleTap;
    }

    private static void PassSecondTap()
    {
        s_SecondTapLeft -= MathF.Min(Time.RealDelta, LongestFrame);
        if (s_SecondTapLeft <= 0)
            s_Tapped = null;
    }
}
