using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>What takes the player to the next league, in words; empty in the last one.</summary>
internal static class PromotionGoal
{
    public static string Of(ChampionsLeagueManager manager)
    {
        var player = manager.GetPlayerData()!;
        var league = manager.GetCachedData()!.LeagueData!;
        if (player.PositionInRanking == 1)
            return Localization.GetTranslation("League_First");
        return league.HasPromotion
            ? Localization.GetFormattedTranslation("League_ToPromotion", IconAmount.Format(Math.Max(1, league.PromotionPoints - player.Points)))
            : "";
    }
}
