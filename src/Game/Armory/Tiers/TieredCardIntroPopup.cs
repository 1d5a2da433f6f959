/*
 * Introduces card tiers by drawing the player's selected cannon once in each tier's look, with the
 * first level of that tier as caption. OpenIfDue decides whether the popup is shown at all, Build
 * makes one card per tier, and OnOpening fills them from the tier progression profile.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>Tells once, with the player's own cannon, at which levels a card changes its colour.</summary>
public sealed class TieredCardIntroPopup : UIScreen
{
    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    /// <summary>
    /// The index is the tier, from 0 up; Build and OnOpening both rely on it.
    /// </summary>
    private readonly CardController[] m_Cards = new CardController[CardVisual.Tiers];
    private Button m_Ok = null!;

    public static void OpenIfDue(UIFrame frame, ArmoryManager armory)
    {
        if (!armory.CanPresentCardTierFeature)
            return;
        // Marked before the opening, so that the popup counts as presented even if the player
        // leaves while it is up.
        armory.MarkCardTierFeatureAsPresented();
        frame.Open<TieredCardIntroPopup>();
    }

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "pack", "TieredCard_Intro_Title", headHeight: EventPopup.LowBanner, body: c => c.Line(290, gap: 16, contents: r =>
                {
                    for (int tier = 0; tier < m_Cards.Length; tier++)
                        r.Child($"Tier{tier}", place => place.Size(210, 270).Use(out m_Cards[tier], card => card.Scale = new(0.88f), "Card"));
                })
                .Label("note", "TieredCard_Intro_Text")
                .Button(out m_Ok, "confirm", Localization.GetTranslation("Kit_GotIt"), size: new(400, 124)));

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnOpening()
    {
        var profile = m_ArmoryManager.CardsTierProgressionProfile;
        // The loop below reads CardTierConfigs at each card's index, so the profile must reach the
        // last one: five cards, say, would need a MaxTier of at least 4.
        if (profile.MaxTier < m_Cards.Length - 1)
        {
            ZorvicLogger.LogError($"Trying to use the TieredCardIntroPopup with a tier progression profile that is not supported: {profile}");
            return;
        }
        var card = m_ArmoryManager.GetSelectedCard(CardType.Cannon)!;
        for (int tier = 0; tier < m_Cards.Length; tier++)
        {
            m_Cards[tier].Visual.HasFoot = false;
            // The tier is passed in to override the card's own, and the unlock is forced, so that
            // tiers not yet reached are drawn too.
            m_Cards[tier].InitDeck(card, showLevel: false, tier, forceIsUnlocked: true, null);
            m_Cards[tier].Visual.Caption = Localization.GetFormattedTranslation("CardDetail_Level", profile.CardTierConfigs[tier].FirstLevel);
        }
    }
}
