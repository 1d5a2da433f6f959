using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>The one who holds this game in his hands, as he is shown beside others.</summary>
public sealed class LocalPlayer(PlayerProfileManager profiles, IArmory armory, IPlayerStanding standing, PlayerDiorama diorama)
{
    public StarRankDioramaProgressPlayerProfile Profile =>
        new(
            profiles.PlayerProfile,
            standing.LeagueId,
            new(diorama),
            new(
                armory.GetSelectedCard(CardType.Mob),
                armory.GetSelectedCard(CardType.Cannon),
                armory.GetSelectedCard(CardType.Champion),
                armory.GetSelectedCard(CardType.Ultimate)
            )
        );
}
