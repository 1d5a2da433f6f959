namespace Tumbrix.UI;

/// <summary>Keeps a layer inside the part of the screen that nothing covers: no rounded corner, no banner.</summary>
public sealed class SafeArea : Component
{
    private (Vector4 Area, Vector2 Screen) m_Applied;

    /// <summary>Pixels that a banner takes at the bottom.</summary>
    public static float BannerHeightInPixels { get; set; }

    protected override void OnEnable() => Apply();

    protected override void OnUpdate() => Apply();

    private void Apply()
    {
        var safe = Screen.SafeArea;
        var area = new Vector4(safe.X, safe.Y + BannerHeightInPixels, safe.Z, safe.W - BannerHeightInPixels);
        var screen = new Vector2(Screen.Width, Screen.Height);
        if (m_Applied == (area, screen) || screen.X < 1 || screen.Y < 1)
            return;
        m_Applied = (area, screen);
        Node.Rect.AnchorMin = new Vector2(area.X, area.Y) / screen;
        Node.Rect.AnchorMax = new Vector2(area.X + area.Z, area.Y + area.W) / screen;
    }
}
