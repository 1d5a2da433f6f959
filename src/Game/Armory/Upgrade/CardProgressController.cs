/*
 * Keeps two progress bars in one frame and decides by the card's state which of them shows. Init
 * must run for a card before Progress is read, because Progress picks by which bar is active.
 */
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>The bar of what a card gathers: blueprints until it is usable, then copies.</summary>
public sealed class CardProgressController : Component
{
    private AmountOfCardsProgressController m_CardProgress = null!,
        m_BlueprintsProgress = null!;

    /// <summary>
    /// Falls back to the copies bar even when both are inactive, so the caller gets a bar but not
    /// necessarily a visible one.
    /// </summary>
    public AmountOfCardsProgressController Progress => m_BlueprintsProgress.Active ? m_BlueprintsProgress : m_CardProgress;

    protected override void Build(Builder b) =>
        b.Child("Rim", c => c.Fill(-4).Panel("frame", p => (p.Face, p.Radius) = (Rgba.White, 28)))
            .Use(out m_CardProgress)
            .Use(out m_BlueprintsProgress, x => x.Icon = "icons/blueprint");

    public void Init(CardData card)
    {
        m_CardProgress.Active = card.IsUsable;
        m_BlueprintsProgress.Active = card.IsDiscovered;
    }
}
