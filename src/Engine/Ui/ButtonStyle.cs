namespace Tumbrix.Engine;

/// <summary>A button's panel and label, by the names of their styles, and its measures.</summary>
public sealed class ButtonStyle
{
    public string Panel = "";
    public string Text = "button";

    /// <summary>Its face while it can't be used.</summary>
    public string Disabled = "tin";

    public Vector2 Size = new(320, 120);
    public float Pad = 36;
    public float Gap = 16;
    public float IconSize = 80;

    public string Sound = "tap";

    /// <summary>How far the label stands above the middle, because the lip takes room below.</summary>
    public float Rise = 5;
}
