using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>One of the <see cref="Tabs"/>. Open, it is paper and stands a little higher.</summary>
public sealed class Tab : Component
{
    /// <summary>Its round lower corners lie below the line, where they are cut off.</summary>
    private const float Hidden = 36;

    public string Key = "";

    private Button m_Button = null!;
    private NotificationBadge m_Badge = null!;
    private bool m_IsLocked;

    public Button Button => m_Button;

    public NotificationBadge Badge => m_Badge;

    public bool Locked
    {
        get => m_IsLocked;
        set
        {
            m_IsLocked = value;
            m_Button.SetIcon(value ? Content.Sprite("icons/lock") : null);
        }
    }

    protected override void Build(Builder b)
    {
        b.Fill().Button(out m_Button, "tab", Localization.GetTranslation(Key)).Use(out m_Badge, x => x.Active = false);
        m_Badge.Rect.Anchored = new(0, 10);
    }

    internal void Show(bool isOpen, Rgba? face, Rgba? text)
    {
        m_Button.Style = isOpen ? "tab-open" : "tab";
        m_Button.Panel!.Face = face;
        if (text is { } color)
            m_Button.Below<Text>(inactive: true)!.Color = color;
        m_Button.Rect.Fill(new Edges(0, -Hidden, 0, isOpen ? 0 : 10));
    }
}
