/*
 * A tile for card packs that shows a lock and a condition in place of the buy button while the
 * player can't buy the pack yet. BuildWare adds the locked node to the ordinary tile. Refresh asks
 * MissingCondition, which compares the pack's demands with the player's armory, and shows its
 * answer.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Packs of one kind. The better kinds are sold only to those who have a card of a certain level, premium ones to those whose cards fill them.</summary>
public sealed class BoosterPackShopProduct : ShopProductTile
{
    private const string UnlockConditionKey = "Shop_BoosterPack_UnlockCondition";

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    private Node m_Locked = null!;
    private Text m_LockedStateLabel = null!;

    protected override void BuildWare(Builder b)
    {
        base.BuildWare(b);
        // It takes the size and place of the price, so that it stands exactly where the price
        // would.
        b.Child(out m_Locked, c =>
            c.Size(PriceSize.X, PriceSize.Y)
                .Pin(Align.Bottom)
                .At(PricePlace.X, PricePlace.Y)
                .Image("icons/lock", size: new(72), pin: Align.Left)
                .Label(out m_LockedStateLabel, "shop-condition", "", Align.Left, size: new(196, 96), pin: Align.Right)
        );
    }

    public override void Refresh()
    {
        // The base goes first, so that the button, lock and plate set below have the last word.
        base.Refresh();
        string condition = MissingCondition();
        bool isBlocked = condition.Length > 0;
        m_Buy.Active = !isBlocked;
        m_Locked.Active = isBlocked;
        if (!isBlocked)
            return;
        m_Plate.Style = "plate-off";
        m_LockedStateLabel.Value = condition;
    }

    /// <summary>
    /// Returns the text of the first unmet condition, level before card count, or an empty string
    /// when nothing blocks the sale. A product of the wrong shape is logged and also returns the
    /// empty string.
    /// </summary>
    private string MissingCondition()
    {
        // The pattern matches a list of exactly one item, so both none and several are logged.
        if (Product.Items is not [var item])
            ZorvicLogger.LogError($"Using a shop product with a non supported amount of items: {Product.Items.Count}. Supported items: 1.");
        else if (item.Reward.RewardTypeDef is not CardsPackRewardTypeDefinition pack)
            ZorvicLogger.LogError(
                $"Using a shop product with a non supported type of item: {item.Reward.RewardTypeDef!.RewardType}. Supported item: cardsPackReward."
            );
        else if (pack.BoosterPack is { } kind)
        {
            // With a required level of 5, a best card of level 4 blocks the pack and one of level
            // 5 frees it.
            if (m_ArmoryManager.HighestCardLevel < kind.MinCardLevelToPurchase)
                return Localization.GetFormattedTranslation(UnlockConditionKey, kind.MinCardLevelToPurchase);
            // With fewer cards it would hold no more than an ordinary one.
            int cards = kind.PremiumAmountOfCardTypesRange.Min;
            // Ordinary packs skip this check. If a premium pack holds at least 6 kinds, 5 unlocked
            // cards block it and 6 are enough.
            if (pack.IsPremiumPack && m_ArmoryManager.GetUnlockedCards().Count < cards)
                return Localization.GetFormattedTranslation("Shop_BoosterPack_CardsCondition", cards);
        }
        return "";
    }
}
