namespace Tumbrix.UI;

/// <summary>The colours and the hero picture that a feature wears on all its screens: a file under content/looks.</summary>
public sealed class FeatureLook : Asset
{
    /// <summary>Behind the hero, from the top down.</summary>
    public Rgba Light,
        Tint;

    /// <summary>Closed tabs.</summary>
    public Rgba Deep;

    /// <summary>The lower part of a page, from the top down.</summary>
    public Rgba Sheet,
        SheetLower;

    /// <summary>Beside a pale sheet in a wide window, from the top down. Others have their own colours there, darker.</summary>
    public Rgba? Wing,
        WingLower;

    public Sprite? Hero;

    /// <summary>How strongly the rays show.</summary>
    public float Rays = 0.22f;

    public static FeatureLook Named(string name) => Content.Get<FeatureLook>("looks/" + name) ?? new();
}
