using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Packs of one kind. The better kinds are sold only to those who have a card of a certain level.</summary>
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
        base.Refresh();
        int level = MinCardLevel();
        bool isBlocked = m_ArmoryManager.HighestCardLevel < level;
        m_Buy.Active = !isBlocked;
        m_Locked.Active = isBlocked;
        if (!isBlocked)
            return;
        m_Plate.Style = "plate-off";
        m_LockedStateLabel.Value = Localization.GetFormattedTranslation(UnlockConditionKey, level);
    }

    private int MinCardLevel()
    {
        if (Product.Items is not [var item])
            ZorvicLogger.LogError($"Using a shop product with a non supported amount of items: {Product.Items.Count}. Supported items: 1.");
        else if (item.Reward.RewardTypeDef is CardsPackRewardTypeDefinition pack)
            return pack.BoosterPack?.MinCardLevelToPurchase ?? 0;
        else
            ZorvicLogger.LogError(
                $"Using a shop product with a non supported type of item: {item.Reward.RewardTypeDef!.RewardType}. Supported item: cardsPackReward."
            );
        return 0;
    }
}
