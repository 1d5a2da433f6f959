namespace Tumbrix.UI;

/// <summary>Where the widgets stand around the base, and what they leave to it.</summary>
public sealed class HomeRoom(TopLayout top, Footer footer, NewFooterConfiguration newFooter)
{
    /// <summary>From this width on the widgets stand on both sides of the play button, and leave the middle to the base.</summary>
    private const float Wide = 2300;

    private bool m_IsWide;

    /// <summary>Called in every frame, for the window may change.</summary>
    public void Arrange(float width)
    {
        if (m_IsWide == width >= Wide)
            return;
        m_IsWide = !m_IsWide;
        top.PlaceProgress(m_IsWide);
        footer.PlaceWidgets(m_IsWide);
    }

    /// <summary>Null while the base has the whole of a narrow page.</summary>
    public BaseRoom? Of(Vector2 page)
    {
        bool hasProgress = top.ShowsProgress && !m_IsWide,
            hasWidget = footer.ShowsWidget && !m_IsWide;
        if (page.X < KitLayout.SceneWidth && !hasProgress && !hasWidget && !top.HasColumns)
            return null;
        var half = page / 2;
        float floor = (hasWidget ? Footer.AboveWidget : Footer.WidgetLine) + (newFooter.Enabled ? Footer.StreakRoom : 0);
        return new(
            half.Y - (hasProgress ? TopLayout.BelowProgress : TopLayout.ProgressTop),
            floor - half.Y,
            MathF.Min(half.X, KitLayout.SceneWidth / 2) - TopLayout.ColumnWidth
        );
    }
}

/// <summary>A part of the page, in units of the canvas from its middle.</summary>
/// <param name="Side">As far as it reaches to the left and to the right.</param>
public readonly record struct BaseRoom(float Top, float Bottom, float Side);
