using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>The button of an event beside the base: a picture on a tile, a word, a countdown or a bar below, a badge on the corner.</summary>
public sealed class SideButton : Component
{
    public const float Width = 148,
        Height = 160;

    public string Icon = "";

    /// <summary>The tile's colour, by its name in the palette.</summary>
    public string Tile = "paper";

    private Button m_Button = null!;
    private Node m_Ring = null!;
    private Image m_Icon = null!,
        m_Offline = null!;
    private TimerChip m_Caption = null!;
    private FillBar m_Bar = null!;
    private NotificationBadge m_Badge = null!;

    public event Action? Clicked;

    public Button Button => m_Button;

    public Image Picture => m_Icon;

    public NotificationBadge Badge => m_Badge;

    public TimerChip Timer => m_Caption;

    /// <summary>The word below the tile. Empty, it is hidden.</summary>
    public string Caption
    {
        get => m_Caption.Text;
        set => Dress(value);
    }

    protected override void Build(Builder b)
    {
        b.Size(Width, Height)
            .Button(out m_Button, "tile", pin: Align.Top, values: x => x.Contents = c =>
                    c.ReadyRing(out m_Ring, 40)
                        .Image(out m_Icon, size: new(108, 108), at: new(0, 4))
                        .Image(out m_Offline, "icons/offline", size: new(108, 108), at: new(0, 6))
                        // It hangs below the tile, and is pressed with it.
                        .Child("Foot", f =>
                            f.Size(Width + 16, 46)
                                .Pin(Align.Bottom)
                                .At(0, -32)
                                .Row(r => r.Use(out m_Caption, DescribeCaption).FillBar(out m_Bar, "leaf", size: new(144, 44)))
                        ))
            .Use(out m_Badge, x => x.Active = false);
        m_Badge.Rect.Anchored = new(6, 14);
        m_Caption.Label.Shrink = 0.6f;
        m_Button.Clicked += () => Clicked?.Invoke();
        m_Icon.Sprite = ((SpriteRef)Icon).Sprite;
        Dress("");
    }

    public void ShowTimer(Func<TimeSpan> remaining, Action? finished = null)
    {
        Dress("");
        m_Caption.CountDown(remaining, finished);
    }

    public void ShowProgress(int have, int need)
    {
        Dress("");
        m_Bar.Active = true;
        m_Bar.Show(have, need);
    }

    /// <summary>Calls the player with a ring and a badge. Whatever is shown next takes both away.</summary>
    public void ShowReady(string? text = null)
    {
        Dress(text ?? Localization.GetTranslation("Kit_Claim"), "leafDark");
        m_Ring.Active = true;
        m_Badge.Show(true);
    }

    public void ShowOffline()
    {
        Dress(Localization.GetTranslation("Kit_Offline"));
        m_Icon.Active = false;
        m_Offline.Active = true;
        m_Button.Panel!.Face = Palette.Of("paper");
    }

    private static void DescribeCaption(TimerChip chip)
    {
        chip.Icon = "";
        chip.TextStyle = "caption";
        chip.Height = 44;
    }

    private void Dress(string caption, string face = "ink")
    {
        if (m_Ring.Active)
            m_Badge.HideNotification();
        m_Ring.Active = false;
        m_Bar.Active = false;
        m_Caption.Say(caption, face);
        m_Icon.Active = m_Icon.Sprite is not null;
        m_Offline.Active = false;
        m_Button.Panel!.Face = Palette.Of(Tile);
    }
}
