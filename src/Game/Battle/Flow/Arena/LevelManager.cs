using Tumbrix.Meta;
using Tumbrix.Minigames;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Holds the level that is being played.</summary>
public sealed class LevelManager(LevelGeneratorParameters settings, DioramaProgressionDescriptor dioramas, ZoningManager zoning)
{
    private CastleRaidMinigameController? m_CastleRaidLevel;

    public Signal<Level> onLevelGenerated { get; } = new();

    public Level? CurrentLevel { get; private set; }

    /// <summary>Built with the instantiator of the level's own scene. The number is counted from 1.</summary>
    public Level GenerateLevel(Instantiator instantiator, int levelNumber, GameplayLevelConfig config, MetaProgressPlayerProfile? rivalMetaProgress)
    {
        CurrentLevel = instantiator
            .New<LevelGenerator>(instantiator, settings, dioramas, zoning)
            .GenerateLevel(levelNumber, config, rivalMetaProgress);
        onLevelGenerated.Invoke(CurrentLevel);
        return CurrentLevel;
    }

    /// <summary>The dig game stands in the place of an arena, and brings its own light.</summary>
    public CastleRaidMinigameController GenerateCastleRaidGameController(Instantiator instantiator) =>
        m_CastleRaidLevel = instantiator.Create(Content.Template<CastleRaidMinigameController>(CastleRaidMinigameController.File)!);

    /// <summary>The crowd is sent away and gun towers hold their fire; the arena stays until the result covers it.</summary>
    public void ClearLevel()
    {
        CurrentLevel?.PlayerController.CrowdController.ClearUnits();
        CurrentLevel?.ClearActiveLevelElements();
    }

    public void DestroyLevel()
    {
        m_CastleRaidLevel?.Destroy();
        m_CastleRaidLevel = null;
        CurrentLevel?.DestroyLevel();
        CurrentLevel = null;
    }
}
