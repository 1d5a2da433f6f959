using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>An icon and a number in a dark pill.</summary>
public sealed class HudCounter : Component
{
    public string Icon = "icons/coin";

    private Text m_Number = null!;
    private Node m_Picture = null!;
    private Timeline m_Bounce = null!;

    /// <summary>Where flying pictures go.</summary>
    public Node Picture => m_Picture;

    protected override void Build(Builder b) =>
        b.Size(290, 76)
            .Panel("pill")
            .Text(out m_Number, "counter", t => t.Value = "0", size: new(190, 60), at: new(-20, 0), pin: Align.Right)
            .Child(out m_Picture, c => c.Size(92, 92).Pin(Align.Left).At(-10, 0).Image(Icon, size: new(92, 92)))
            .Timeline(out m_Bounce, 0.2f, k => k.PunchScale("Picture", new(0.12f), 1));

    public void Show(int amount) => NumberAbbreviation.Write(m_Number, amount);

    public void Bounce() => m_Bounce.Begin();
}
