/*
 * Counts the pot's two amounts up on their labels. Show jumps to a pot at once, while Add only
 * raises m_Target and leaves it to OnUpdate to let m_Amounts spring after it. Shown trails behind
 * as the rounded value, and the counting ends when it equals the target.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The coins and stars in the pot. What is added counts up.</summary>
public sealed class RacePotPlate : Component
{
    private const float Smoothing = 0.35f;

    private IconAmount m_PotCoins = null!,
        m_PotStars = null!;
    private Vector2 m_Amounts,
        m_Velocity;
    private RacePot m_Target;

    /// <summary>What it says at this moment.</summary>
    public RacePot Shown { get; private set; }
    public bool IsCounting => Shown != m_Target;

    protected override void Build(Builder b) =>
        b.Size(570, 112)
            .Panel("plate")
            .Row(
                r => r.IconAmount(out m_PotCoins, "icons/coin", textSize: 50).IconAmount(out m_PotStars, "icons/star", textSize: 50),
                gap: 30,
                pad: new Edges(0, 8, 10, 0)
            );

    protected override void OnUpdate()
    {
        if (!IsCounting)
            return;
        var target = new Vector2(m_Target.Coins, m_Target.Stars);
        m_Amounts = Spring.Follow(m_Amounts, target, ref m_Velocity, Smoothing, Time.Delta);
        // A spring creeps up on its target, so within a distance of 5 the exact target is taken;
        // Shown then equals m_Target and IsCounting turns false.
        var shown = Vector2.Distance(m_Amounts, target) < 5 ? m_Target : new(Num.Round(m_Amounts.X), Num.Round(m_Amounts.Y));
        // Shown still holds the pot of the last update here, so a label is rewritten only when its
        // abbreviated text would change.
        if (NumberAbbreviation.IsVisibleDifferent(shown.Coins, Shown.Coins, 2, 10))
            Write(m_PotCoins, shown.Coins);
        if (NumberAbbreviation.IsVisibleDifferent(shown.Stars, Shown.Stars, 2, 10))
            Write(m_PotStars, shown.Stars);
        Shown = shown;
    }

    public void Show(RacePot pot)
    {
        Shown = m_Target = pot;
        m_Amounts = new(pot.Coins, pot.Stars);
        Write(m_PotCoins, pot.Coins);
        Write(m_PotStars, pot.Stars);
    }

    public void Add(RacePot added)
    {
        m_Target += added;
        m_PotCoins.Picture.Bounce();
        m_PotStars.Picture.Bounce();
    }

    private static void Write(IconAmount label, int amount) => label.Label.Value = NumberAbbreviation.Abbreviate(amount, 2, 10);
}
