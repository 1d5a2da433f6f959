/*
 * Shows a number beside a brick on a sign that follows a point on the screen. The sign is either
 * inactive, shown, or leaving, which means still active while it shrinks; Show and Hide move it
 * between these and stop each other's tweens. Place is meant to be called again whenever the point
 * moves.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Hangs over the building under construction: the bricks it still needs.</summary>
public sealed class SegmentHud : Component
{
    /// <summary>What hangs from the top of the screen covers all above it; the shields hang lowest.</summary>
    public float TopMargin = 472;

    private Node m_Sign = null!;
    private Text m_Number = null!;
    private bool m_IsLeaving;

    public bool IsShown => m_Sign.Active && !m_IsLeaving;

    public int Remaining
    {
        set => NumberAbbreviation.Write(m_Number, value);
    }

    protected override void Build(Builder b)
    {
        b.Canvas(c =>
            c.Child(out m_Sign, s =>
                s.Size(176, 66)
                    .Pin(Align.Top)
                    .Inactive()
                    .Panel("pill")
                    .Image("icons/brick", size: new(74, 74), at: new(-12, 0), pin: Align.Left)
                    .Text(out m_Number, "counter", size: new(100, 56), at: new(-12, 0), pin: Align.Right)
            )
        );
        // With the pivot in the middle, the sign grows and shrinks around its centre.
        m_Sign.Rect.Pivot = new(0.5f);
    }

    /// <summary>One that is there already stays as it is.</summary>
    public void Show(float seconds)
    {
        if (IsShown)
            return;
        m_Sign.Active = true;
        m_IsLeaving = false;
        // A sign called back while leaving must stop shrinking before it grows again from zero.
        m_Sign.StopTweens();
        m_Sign.Scale = seconds > 0 ? default : Vector3.One;
        if (seconds > 0)
            m_Sign.ScaleTo(1, seconds).Ease(Ease.OutBack);
    }

    public void Hide(float seconds)
    {
        // DioramaVisualSegment asks for this at each update once no bricks are missing, and
        // restarting the tween would keep it from ending. Zero seconds still cuts a leaving sign
        // short.
        if (seconds > 0 && m_IsLeaving)
            return;
        m_Sign.StopTweens();
        m_IsLeaving = seconds > 0 && IsShown;
        if (m_IsLeaving)
            m_Sign.ScaleTo(0, seconds).Ease(Ease.InBack).Then(() => m_Sign.Active = false);
        else
            m_Sign.Active = false;
    }

    public void Bump()
    {
        // A punch on top of a running scale tween would disturb it.
        if (IsShown && !m_Sign.IsTweening)
            m_Sign.PunchScale(new(0.1f, 0.1f, 0), 0.15f, 1, 0);
    }

    /// <summary>In window pixels.</summary>
    public void Place(Vector3 screenPoint)
    {
        m_Sign.Position = new(screenPoint.X, screenPoint.Y, 0);
        var place = m_Sign.Rect.Anchored;
        // Anchored Y runs downwards from the top as negative numbers: -300 becomes -472, while
        // -600 stays.
        m_Sign.Rect.Anchored = place with { Y = MathF.Min(place.Y, -TopMargin) };
    }
}
