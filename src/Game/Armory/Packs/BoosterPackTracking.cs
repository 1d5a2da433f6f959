/*
 * Turns an opened pack into one "card_pack_open" event, joined with the player's progress at that
 * moment. ArmoryBoosterPackController calls it after the cards and blueprints have been added, so
 * the highest card level is read with them already counted.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>Reports what packs held.</summary>
public sealed class BoosterPackTracking(
    TrackingManager tracking,
    MetaManager meta,
    ProgressionManager progression,
    IPlayerStanding standing,
    ArmoryManager armory
)
{
    /// <summary>
    /// The content is written as id:amount pairs, cards before blueprints: three copies of card 12
    /// and one blueprint of card 40 give "12:3,40:1".
    /// </summary>
    public void TrackBoosterPackOpened(OpenedBoosterPack opened) =>
        tracking.TrackCustomEvent(
            "card_pack_open",
            new Dictionary<string, object?>
            {
                ["pack_uuid"] = opened.CollectedPack.PackId,
                ["pack_tier"] = opened.CollectedPack.BoosterPackConfig.PackName,
                ["is_premium"] = opened.CollectedPack.IsPremiumPack,
                ["pack_content"] = string.Join(",", opened.Cards.Concat(opened.Blueprints).Select(entry => $"{entry.Key.Id}:{entry.Value}")),
                ["placement"] = opened.CollectedPack.Source.ToString(),
                ["max_armory_level"] = armory.HighestCardLevel,
                ["league_id"] = standing.LeagueId,
                ["diorama_index"] = meta.MetaProgress.ProgressIndex,
                ["level"] = progression.Level,
            }
        );
}
