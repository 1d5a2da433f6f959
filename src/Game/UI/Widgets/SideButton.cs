namespace Tumbrix.UI;

/// <summary>The round button of an event beside the base: a picture on a tile, a word or a countdown below, a badge on the corner.</summary>
public sealed class SideButton : Component
{
    public string Icon = "";

    /// <summary>Name of the tile's colour.</summary>
    public string Tile = "paper";

    private Button m_Button = null!;
    private Node m_Chip = null!;
    private Text m_Caption = null!;
    private NotificationBadge m_Badge = null!;

    public event Action? Clicked;

    public NotificationBadge Badge => m_Badge;

    public string Caption
    {
        get => m_Caption.Value;
        set
        {
            m_Caption.Value = value;
            m_Chip.Active = value.Length > 0;
            m_Chip.Rect.Width = Math.Clamp(m_Caption.PreferredSize.X + 32, 60, 148);
        }
    }

    protected override void Build(Builder b) =>
        b.Size(148, 166)
            .Button(out m_Button, "tile", at: new(0, -2), pin: Align.Top, values: x =>
                x.Contents = c => c.Size(132, 128).Image(Icon, size: new(108, 108), at: new(0, 4))
            )
            .Child(out m_Chip, c =>
                c.Size(100, 44).Pin(Align.Bottom).Panel("chip").Text(out m_Caption, "caption", t => t.Shrink = 0.7f, size: new(132, 40)).Inactive()
            )
            .Use(out m_Badge, x => x.Active = false);

    protected override void OnCreate()
    {
        m_Button.Panel!.Face = Palette.Of(Tile);
        m_Button.OnClick(() => Clicked?.Invoke());
    }
}
