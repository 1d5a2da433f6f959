using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Makes a match's champions from the cards of both sides.</summary>
public sealed class ChampionsManager(
    ChampionsConfigs championsConfigs,
    IArmory armory,
    ConfigurationProvider<IChampionsConfiguration, ChampionsConfiguration, ChampionsCheatConfiguration> championsConfigurationProvider
)
{
    public bool CanTheRivalHaveChampionsEquipped => championsConfigurationProvider.Config.CanRivalShootChampions;

    public int WavesUntilRivalsCanShootFirstChampions => championsConfigs.WavesUntilRivalsCanShootFirstChampions;

    public ChampionParameters GetChampionParameters(int championId, int level) => championsConfigs.GetConfig(championId).GetChampionParameters(level);

    /// <summary>A new player has a champion, too: he is what makes the first level worth a second one.</summary>
    public ChampionParameters CreateAllyChampionParameters() =>
        OfCard(armory.GetSelectedCard(CardType.Champion)) ?? championsConfigs.Configs[0].GetChampionParameters(1);

    /// <summary>The first rival's champion fights for all of them.</summary>
    public ChampionParameters? CreateRivalChampionParameters(StarRankDioramaProgressPlayerProfile[] rivals) =>
        OfCard(rivals.Length == 0 ? null : rivals[0].GameplayArmoryData.ChampionCardData);

    public GameplayChampionsConfiguration ChampionsConfigForMatch(StarRankDioramaProgressPlayerProfile[] rivals) =>
        new(CreateAllyChampionParameters(), CreateRivalChampionParameters(rivals));

    private ChampionParameters? OfCard(CardData? card) => card is null ? null : GetChampionParameters(card.ReferenceId, card.Level);
}
