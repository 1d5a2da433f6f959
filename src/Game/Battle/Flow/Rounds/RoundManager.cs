using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Builds the round once, between the choice of the level and its scene; everybody else only reads it.</summary>
public sealed class RoundManager(
    ProgressionManager progression,
    LevelProgressionProvider levels,
    IArmory armory,
    MobsManager mobs,
    ChampionsManager championsManager,
    UltimatesManager ultimates
)
{
    private GameplayRoundConfig? m_CurrentRound;

    public Signal<GameplayRoundConfig> OnRoundCreated { get; } = new();

    /// <summary>The developer tools play a round of their own: it hides the real one while it is set.</summary>
    public GameplayRoundConfig? CheatRound { get; set; }

    public GameplayRoundConfig? CurrentRound => CheatRound ?? m_CurrentRound;

    public void CreateRound(GameplayLevelConfig levelConfig, Match? match)
    {
        var rivals = GetRivals(match, levelConfig.LevelGameMode);
        m_CurrentRound = new GameplayRoundConfig
        {
            LevelConfig = levelConfig,
            LevelIndex = progression.Level,
            CannonInfo = armory.GetSelectedCard(CardType.Cannon) is { } cannon ? new(cannon) : null,
            Rivals = rivals,
            MobsConfiguration = mobs.MobConfigForMatch(rivals),
            ChampionsConfig = championsManager.ChampionsConfigForMatch(rivals),
            UltimatesConfiguration = ultimates.UltimateConfigForMatch(),
            WavesUntilRivalsCanShootFirstChampions = championsManager.WavesUntilRivalsCanShootFirstChampions,
            RivalMetaProgress =
                rivals.Length > 0 && !progression.IsFTUE && levelConfig.LevelGameMode == GameMode.Normal ? rivals[0].MetaProgress : null,
        };
        OnRoundCreated.Invoke(CurrentRound!);
    }

    public void ReleaseRound()
    {
        levels.ReleaseLevelConfig();
        m_CurrentRound = null;
    }

    /// <summary>Champions only fight beside rivals of some modes. The match loses the cards too: the array is its own.</summary>
    private StarRankDioramaProgressPlayerProfile[] GetRivals(Match? match, GameMode gameMode)
    {
        var rivals = match?.Rivals ?? [];
        if ((gameMode is GameMode.Normal or GameMode.MultiFaction or GameMode.Boss) && championsManager.CanTheRivalHaveChampionsEquipped)
            return rivals;
        for (int i = 0; i < rivals.Length; i++)
            rivals[i] = rivals[i] with { GameplayArmoryData = rivals[i].GameplayArmoryData with { ChampionCardData = null } };
        return rivals;
    }
}
