using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>An icon and a number in a dark pill.</summary>
public sealed class HudCounter : Component
{
    public string Icon = "icons/coin";

    private Text m_Number = null!;
    private Node m_Picture = null!;

    /// <summary>Where flying pictures go.</summary>
    public Node Picture => m_Picture;

    protected override void Build(Builder b) =>
        b.Size(290, 76)
            .Panel("pill")
            .Text(out m_Number, "counter", t => t.Value = "0", size: new(190, 60), at: new(-20, 0), pin: Align.Right)
            .Child(out m_Picture, c => c.Size(92, 92).Pin(Align.Left).At(-10, 0).Image(Icon, size: new(92, 92)));

    public void Show(int amount) => NumberAbbreviation.Write(m_Number, amount);

    public void Bounce()
    {
        if (!m_Picture.IsTweening)
            m_Picture.PunchScale(new(0.12f), 0.2f, 1);
    }
}
