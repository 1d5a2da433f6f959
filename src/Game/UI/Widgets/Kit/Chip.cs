namespace Tumbrix.UI;

/// <summary>A word or a number in a dark pill that is as wide as it needs, with a picture on its left end.</summary>
public class Chip : Component
{
    public string Icon = "",
        TextStyle = "chip";
    public float Height = 60;

    private Panel m_Pill = null!;
    private Row m_Room = null!;
    private Text m_Label = null!;
    private Image m_Icon = null!;

    public Text Label => m_Label;

    /// <summary>Without a text the chip is hidden.</summary>
    public string Text
    {
        get => m_Label.Value;
        set
        {
            m_Label.Value = value;
            Active = value.Length > 0;
        }
    }

    /// <summary>A colour of the palette.</summary>
    public string Face
    {
        set => m_Pill.Face = Palette.Of(value);
    }

    protected override void Build(Builder b)
    {
        b.Size(0, Height)
            .Fit(Axes.Horizontal)
            .Panel(out m_Pill, "chip", p => p.Radius = Height / 2)
            .Row(out m_Room, r => r.Text(out m_Label, TextStyle, t => t.Wrap = false))
            .Image(out m_Icon, size: new(Height * 1.2f), at: new(-Height * 0.2f, 0), pin: Align.Left);
        SetIcon(Icon);
    }

    public void SetIcon(SpriteRef icon)
    {
        icon.ShowIn(m_Icon);
        float end = Height * 0.36f;
        m_Room.Pad = new(icon.Sprite is null ? end : Height * 1.1f, 0, end, 0);
    }
}
