/*
 * Reads the cannon's card, fire rate and champion charge from the current round whenever they are
 * asked for.
 */
namespace Tumbrix.Battle;

/// <summary>What the round gives to the player's cannon.</summary>
public sealed class PlayerRound(RoundManager rounds) : IPlayerRound
{
    /// <summary>
    /// Looked up each time, so a new or cheat round shows at once. There must be a round.
    /// </summary>
    private GameplayRoundConfig Round => rounds.CurrentRound!;

    public int CannonId => Round.CannonInfo?.Id ?? 0;

    public CannonData CannonData
    {
        get
        {
            // Without a cannon card the cannon counts as level 1 of 1.
            var champion = Round.ChampionsConfig.AllyChampionParameters;
            return new(
                Round.CannonInfo?.Level ?? 1,
                Round.CannonInfo?.MaxLevel ?? 1,
                Round.MobsConfiguration.AllyMobParameters.CannonFireRateModifier,
                champion.CannonRequiredChargeToShootChampion
            )
            {
                ChampionPortrait = champion.Portrait,
            };
        }
    }
}
