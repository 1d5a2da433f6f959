/*
 * Draws one shield as two images, each filled to its own half, so that they look whole until Break
 * moves them apart.
 */
namespace Tumbrix.Social;

/// <summary>A shield's icon that swells and splits down the middle.</summary>
public sealed class BreakingShield : Component
{
    private const float Side = 92,
        SwellSeconds = 0.16f,
        SplitSeconds = 0.2f;

    private Image m_Left = null!,
        m_Right = null!;

    protected override void Build(Builder b) =>
        b.Size(Side, Side).Image(out m_Left, "icons/shield", ShowHalf, size: new(Side)).Image(out m_Right, "icons/shield", ShowHalf, size: new(Side));

    protected override void OnCreate() => m_Right.FillsFromEnd = true;

    public void Break()
    {
        this.ScaleTo(1.06f, SwellSeconds).Ease(Ease.InQuad);
        // Waits for the swelling, so the whole takes 0.36 seconds. OutBack carries the value a
        // little past 1 before it settles.
        Tween.Value(0f, 1f, SplitSeconds, Split, owner: this).Ease(Ease.OutBack).After(SwellSeconds);
    }

    private static void ShowHalf(Image image)
    {
        image.FillWay = FillWay.Horizontal;
        image.Fill = 0.5f;
    }

    private void Split(float part)
    {
        Lean(m_Left, -part);
        Lean(m_Right, part);
    }

    private static void Lean(Image half, float toRight)
    {
        // At the end the left half stands at -7, turned by 14 degrees, and the right at 7, turned
        // by -14.
        half.Rect.Anchored = new(7 * toRight, 0);
        half.LocalEuler = new(0, 0, -14 * toRight);
    }
}
