using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Everything that one level is played with.</summary>
public sealed class GameplayRoundConfig
{
    public required GameplayLevelConfig LevelConfig { get; set; }

    /// <summary>0 for a new player.</summary>
    public int LevelIndex { get; set; }

    public GameplayCannonConfig? CannonInfo { get; set; }

    public StarRankDioramaProgressPlayerProfile[] Rivals { get; set; } = [];

    public required GameplayMobsConfiguration MobsConfiguration { get; set; }

    public required GameplayChampionsConfiguration ChampionsConfig { get; set; }

    public GameplayUltimatesConfiguration UltimatesConfiguration { get; set; } = new(null);

    public float RivalChampionFireChanceProbabilityIncrease =>
        ChampionsConfig.RivalChampionParameters?.OpponentChampionFireChanceProbabilityIncrease ?? 0;

    public int WavesUntilRivalsCanShootFirstChampions { get; set; }

    /// <summary>The base that stands at the end of the level, if there is one.</summary>
    public MetaProgressPlayerProfile? RivalMetaProgress { get; set; }
}
