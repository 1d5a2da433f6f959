/*
 * Turns finished card upgrades into custom events for TrackingManager, adding the player's level
 * and base progress at the moment of sending. ArmoryManager calls it after the card has grown, so
 * the upgrade level is read from the card as the new one. The copies and videos must be passed in,
 * because the card itself no longer holds the values of the finished level. Nothing is stored here
 * between calls.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>Reports how the cards grow.</summary>
public sealed class ArmoryTracking(MetaManager metaManager, ProgressionManager progressionManager, TrackingManager trackingManager)
{
    /// <summary>Each card's id and level: "0:3,1:1".</summary>
    public static string BuildArmoryCardsTrackingView(ArmoryManager armoryManager) =>
        string.Join(",", armoryManager.Cards.Select(card => string.Create(CultureInfo.InvariantCulture, $"{card.Id}:{card.Level}")));

    /// <param name="cost">Coins of the payment that completed the level.</param>
    public void TrackCardUpgrade(
        CardData card,
        bool wasUpgradedWithRv,
        int cost,
        int requiredCardsToLevelUp,
        int rvsUsedToLevelUp,
        int userCurrentLeague,
        string armoryCardsTracking
    ) =>
        trackingManager.TrackCustomEvent(
            "unit_upgrade",
            new Dictionary<string, object?>
            {
                ["unit"] = card.CardTrackingName,
                ["unit_type"] = card.CardType.ToString(),
                ["upgrade_level"] = card.Level,
                ["upgrade_type"] = wasUpgradedWithRv ? "rv" : "coins",
                ["cost"] = cost,
                ["cost_rvs"] = rvsUsedToLevelUp,
                ["cost_cards"] = requiredCardsToLevelUp,
                ["diorama_index"] = metaManager.MetaProgress.ProgressIndex,
                ["diorama_type"] = metaManager.MetaProgress.ProgressTrackingType,
                ["level"] = progressionManager.Level,
                ["league_id"] = userCurrentLeague,
                ["armory_sync"] = armoryCardsTracking,
            }
        );

    /// <summary>
    /// Carries no card data, as it concerns the whole collection. ArmoryManager sends it after the
    /// single upgrade event of the level that brought the last card to its maximum.
    /// </summary>
    public void TrackAllCardsMaxUpgrade() =>
        trackingManager.TrackCustomEvent(
            "max_unit_upgrade",
            new Dictionary<string, object?>
            {
                ["diorama_index"] = metaManager.MetaProgress.ProgressIndex,
                ["diorama_type"] = metaManager.MetaProgress.ProgressTrackingType,
                ["level"] = progressionManager.Level,
            }
        );
}
