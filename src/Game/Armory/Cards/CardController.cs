/*
 * Dresses one card place and keeps the card it was given. Init decides between the blueprint look
 * and the ordinary one, hands the values to the CardVisual, then shows or hides the progress fill.
 * InitArmory and InitDeck are shorter ways into Init. The later calls work on what it left:
 * UpdateLevel and OverrideArt read the kept CardData and do nothing before a first Init.
 */
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>A place for a card: puts the face on that the card has earned.</summary>
public sealed class CardController : Component, ICardProgressDisplay
{
    /// <summary>Half as high, for a bar of cards.</summary>
    public bool IsFlat;

    private CardVisual m_CardVisual = null!;

    public CardData? CardData { get; private set; }

    public CardVisual Visual => m_CardVisual;

    /// <summary>
    /// IsFlat is read here for both the place and its face, so it has to be set before the build.
    /// </summary>
    protected override void Build(Builder b) => b.Size(234, IsFlat ? 148 : 292).Use(out m_CardVisual, v => v.IsFlat = IsFlat);

    public void InitArmory(CardData card, bool isSelected, Action onCardClicked) => Init(card, true, null, false, isSelected, true, onCardClicked);

    public void InitDeck(CardData card, bool showLevel, int? forceTier, bool forceIsUnlocked, Action? clickCallback) =>
        Init(card, showLevel, forceTier, forceIsUnlocked, false, false, clickCallback);

    public void Init(
        CardData cardData,
        bool showLevel,
        int? forceTier,
        bool forceIsUnlocked,
        bool isSelected,
        bool showProgress,
        Action? clickCallback
    )
    {
        CardData = cardData;
        // A forced unlock counts as usable, so it also skips the blueprint look and lets the tier
        // through. A card that isn't usable gets tier 0, even with a forced tier.
        bool isUsable = forceIsUnlocked || cardData.IsUsable;
        if (!isUsable && cardData.ShowBlueprint)
            m_CardVisual.SetupDiscovered(cardData, clickCallback);
        else
            m_CardVisual.Setup(
                cardData.MainImage,
                cardData.CardNameKey,
                cardData.Level,
                isUsable ? forceTier ?? cardData.Tier : 0,
                !isUsable,
                cardData.IsMaxLevel,
                isSelected,
                showLevel,
                clickCallback
            );
        // A card at its highest level has no next level to pay for, so its fill is hidden.
        if (showProgress && isUsable && !cardData.IsMaxLevel)
            RefreshProgress(cardData.Progress, emitParticles: false);
        else
            HideProgress();
    }

    /// <summary>Another card's picture and name on this one's level and tier.</summary>
    public void OverrideArt(CardData other)
    {
        if (CardData is { } own)
            m_CardVisual.Setup(
                other.MainImage,
                other.CardNameKey,
                own.Level,
                own.Tier,
                isLocked: false,
                own.IsMaxLevel,
                isSelected: false,
                showLevel: true,
                null
            );
    }

    public void RefreshProgress(float progress, bool emitParticles) => m_CardVisual.CardProgressEffect.UpdateProgress(progress, emitParticles);

    public void HideProgress() => m_CardVisual.CardProgressEffect.Hide();

    public void UpdateLevel()
    {
        if (CardData is not { } card)
            return;
        // The level is read anew from the kept card, so raise it there before this call.
        m_CardVisual.SetLevel(true, card.Level, card.IsMaxLevel);
        m_CardVisual.CelebrateLevel();
    }
}
