/*
 * Shows by how much the shop's coin income has risen, as an earlier and a present amount with an
 * arrow between them. The look and the button are set once in OnCreated, while the amounts are
 * read from the properties in OnOpening, since they belong to the single opening.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

public sealed class CoinsProductShopLevelUpPopupProperties(UpgradedCoinIncome coinsProgression) : ScreenPropertiesBase
{
    public UpgradedCoinIncome CoinsProgression => coinsProgression;
}

/// <summary>The shop's bags of coins have grown with the player's cards.</summary>
public sealed class CoinsProductShopLevelUpPopup : UIScreen<CoinsProductShopLevelUpPopupProperties>
{
    private EventPopup m_Popup = null!;
    private IconAmount m_PreviousAmount = null!,
        m_CurrentAmount = null!;
    private Button m_Ok = null!;

    /// <summary>
    /// The up icon is turned a quarter clockwise, so that it points from the earlier amount to the
    /// present one.
    /// </summary>
    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "shop", "TieredCard_Shop_Title", c =>
            c.Label("note", "TieredCard_Shop_Text")
                .Line(110, r =>
                    r.IconAmount(out m_PreviousAmount, "icons/coin")
                        .Child("Arrow", a => a.Size(80, 80).Turn(new Vector3(0, 0, -90)).Image("icons/up", size: new(80, 80)))
                        .IconAmount(out m_CurrentAmount, "icons/coin", textSize: 64)
                )
                .Button(out m_Ok, "confirm", Localization.GetTranslation("Common_Ok"), size: new(400, 124))
        );

    protected override void OnCreated()
    {
        // The banner was built without a picture of its own choosing, so the coins are put in
        // here.
        m_Popup.Hero.Sprite = Content.Sprite("icons/coins-3");
        m_Ok.OnClick(UI_Close);
    }

    protected override void OnOpening()
    {
        m_PreviousAmount.Value = Properties!.CoinsProgression.PreviousCoinIncome;
        m_CurrentAmount.Value = Properties.CoinsProgression.CurrentCoinIncome;
    }
}
