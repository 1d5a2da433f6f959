using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>An icon and a number in a dark pill, as wide as the number. It comes with the first gain.</summary>
public sealed class HudCounter : Component
{
    /// <summary>What the pill is wider than its number: by the icon on its left, and its round end.</summary>
    private const float Before = 96,
        After = 30;

    public string Icon = "icons/coin";

    private Text m_Number = null!;
    private Node m_Picture = null!;
    private Timeline m_Bounce = null!;

    /// <summary>Where flying pictures go.</summary>
    public Node Picture => m_Picture;

    protected override void Build(Builder b) =>
        b.Size(Before + After, 76)
            .Panel("pill")
            .Text(out m_Number, "counter", t => (t.Value, t.Align) = ("0", Align.Right), size: new(190, 60), at: new(-After, 0), pin: Align.Right)
            .Child(out m_Picture, c => c.Size(92, 92).Pin(Align.Left).At(-10, 0).Image(Icon, size: new(92, 92)))
            .Timeline(out m_Bounce, 0.2f, k => k.PunchScale("Picture", new(0.12f), 1));

    public void Show(int amount)
    {
        NumberAbbreviation.Write(m_Number, amount);
        Rect.Width = Before + m_Number.PreferredSize.X + After;
        Scale = new(amount > 0 ? 1 : 0);
    }

    public void Bounce() => m_Bounce.Begin();
}
