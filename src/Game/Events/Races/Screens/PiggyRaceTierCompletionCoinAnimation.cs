/*
 * Pops up the coins and stars that a tier has just added, and fades them out after a moment. Show
 * starts or extends the display, and OnUpdate runs down m_Left and switches the component off at
 * the end.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>What a tier has just added to the pot. While racers keep finishing it, the amounts add up.</summary>
public sealed class PiggyRaceTierCompletionCoinAnimation : Component
{
    private const float Seconds = 1.3f,
        Fade = 0.3f;

    private Group m_Group = null!;
    private IconAmount m_Coins = null!,
        m_Stars = null!;
    private RacePot m_Sum;
    private float m_Left;

    protected override void Build(Builder b) =>
        b.Size(150, 100)
            .Inactive()
            .Group(out m_Group)
            .IconAmount(out m_Coins, "icons/coin", "number", 34, pin: Align.TopRight)
            .IconAmount(out m_Stars, "icons/star", "number", 34, pin: Align.BottomRight);

    protected override void OnUpdate()
    {
        m_Left -= Time.Delta;
        // Above 0.3 seconds the clamp keeps it fully opaque. With 0.15 left it is at half.
        m_Group.Alpha = Num.Clamp01(m_Left / Fade);
        Active = m_Left > 0;
    }

    public void Show(RacePot added)
    {
        // Active tells whether an earlier amount is still on show, so it must be read before it is
        // set below. Once faded, the sum starts afresh.
        m_Sum = Active ? m_Sum + added : added;
        m_Left = Seconds;
        Active = true;
        m_Coins.Label.Value = "+" + NumberAbbreviation.Abbreviate(m_Sum.Coins, 1, 10);
        m_Stars.Label.Value = "+" + NumberAbbreviation.Abbreviate(m_Sum.Stars, 1, 10);
        this.Bounce();
    }
}
