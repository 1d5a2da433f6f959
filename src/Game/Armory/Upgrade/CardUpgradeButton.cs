/*
 * Holds three views of one card, for its locked, discovered and usable states. Refresh switches
 * them by the card's state and then fills the one that applies, so it must be called again after
 * the card changes. CardUpgraderBase does so, and works through UnlockedContent while a payment is
 * shown.
 */
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>On the foot of a card: what it needs next.</summary>
public sealed class CardUpgradeButton : Component
{
    /// <summary>The larger form, for a card's own page.</summary>
    public bool IsWide;

    private UbLockedState m_LockedContent = null!;
    private UbDiscoveredState m_DiscoveredContent = null!;
    private UbUnlockedState m_UnlockedContent = null!;

    public UbUnlockedState UnlockedContent => m_UnlockedContent;

    /// <summary>The locked card can be bought.</summary>
    public bool HasOffer => m_LockedContent is { Active: true, HasOffer: true };

    /// <summary>
    /// IsWide is handed to the views while they are built, so it must be set before that.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Fill()
            .Use(out m_LockedContent, x => x.IsWide = IsWide)
            .Use(out m_DiscoveredContent, x => x.IsWide = IsWide)
            .Use(out m_UnlockedContent, x => x.IsWide = IsWide);

    public void Refresh(CardData card)
    {
        m_LockedContent.Active = card.IsLocked;
        m_DiscoveredContent.Active = card.IsDiscovered;
        m_UnlockedContent.Active = card.IsUsable;
        // The first state that matches is filled; a card in none of them leaves all three views
        // off.
        if (card.IsLocked)
            m_LockedContent.Refresh(card);
        else if (card.IsDiscovered)
            m_DiscoveredContent.SetBlueprints(card.Blueprints, card.RequiredBlueprints);
        else if (card.IsUsable)
            m_UnlockedContent.SetButtonUnlockState(card);
    }
}
