/*
 * Lays out a static page of three entries in the god style, each an icon with two text keys, two
 * of them with a second icon.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class GodTierBadgeInfoPopup : UIScreen
{
    protected override void Build(Builder b) =>
        b.InfoPage(
            this,
            "god",
            new("icons/star", "GodTier_Info_Stars", "GodTier_Info_StarsText"),
            new("icons/trophy", "GodTier_Info_Week", "GodTier_Info_WeekText", "icons/clock"),
            new("icons/league-god", "GodTier_Info_Badge", "GodTier_Info_BadgeText", "icons/medal-gold")
        );
}
