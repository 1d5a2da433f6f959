/*
 * Tells the player how a locked card is unlocked and, if one of the injected offers covers it,
 * adds a button leading there. Refresh does all the work: it looks for an offer, writes the
 * condition and sets up the button. It runs again after a purchase made through that button.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>On a locked card: what unlocks it, and a button if that can be bought.</summary>
public sealed class UbLockedState : Component
{
    public bool IsWide;

    [Inject]
    private DioramaManager m_DioramaManager = null!;

    [Inject]
    private MetaManager m_MetaManager = null!;

    [Inject]
    private IReadOnlyList<ILockedCardOffer> m_Offers = null!;

    private Text m_UnlockConditionText = null!;
    private Text? m_UnlockHint;
    private Button m_Offer = null!;

    /// <summary>
    /// Read from the button, so it is only as current as the last Refresh.
    /// </summary>
    public bool HasOffer => m_Offer.Active;

    protected override void Build(Builder b)
    {
        b.Fill();
        if (IsWide)
            b.Panel("well")
                .Image("icons/lock", size: new(110, 110), at: new(30, 0), pin: Align.Left)
                .Label(out m_UnlockHint, "note", "", size: new(620, 50), at: new(0, 62))
                .Label(out m_UnlockConditionText, "paper-title", "", size: new(600, 110), at: new(0, -28))
                .Button(out m_Offer, "small-confirm", size: new(520, 100), at: new(0, -32));
        else
            b.Label(out m_UnlockConditionText, "card-condition", "", size: new(206, 58), at: new(0, -2))
                .Button(out m_Offer, "low-confirm", size: new(214, 76), at: new(0, -94), pin: Align.Bottom);
    }

    public void Refresh(CardData card)
    {
        // The order of the injected list decides when several offers cover the same card.
        var offer = m_Offers.FirstOrDefault(candidate => candidate.Offers(card));
        // Each offer may word the condition, even one that doesn't offer the card now; the card's
        // own text is used only if all return null.
        m_UnlockConditionText.Value = m_Offers.Select(seller => seller.Condition(card)).FirstOrDefault(condition => condition is not null)
            ?? card.GetUnlockConditionText(m_DioramaManager, m_MetaManager.MetaProgress);
        // In the wide form text and button lie almost on the same spot (heights -28 and -32), so
        // the text gives way to an offer. The small form has room for both.
        m_UnlockConditionText.Active = !IsWide || offer is null;
        m_UnlockHint?.Value = Localization.GetTranslation(card.RequiredBlueprints > 0 ? "Blueprint_Reveal_Contition" : "Armory_CardUnlock_Contition");
        m_Offer.Active = offer is not null;
        if (offer is null)
            return;
        m_Offer.Caption = Localization.GetTranslation(offer.CaptionKeyOf(card));
        m_Offer.OnClick(() => offer.Show(card, () => Refresh(card)));
    }
}
