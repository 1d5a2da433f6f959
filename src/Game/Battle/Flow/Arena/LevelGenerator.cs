using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// Builds a level: a row of floors with a chunk on each, and round pads between them on which the path turns. The floors come from the
/// environment, with an end behind the last one; without an environment each chunk brings its own, and the path turns as chance will have it.
/// </summary>
public sealed class LevelGenerator(
    Instantiator instantiator,
    LevelGeneratorParameters settings,
    DioramaProgressionDescriptor dioramas,
    ZoningManager zoning,
    MetaProgress progress,
    CitySettings citySettings
)
{
    /// <summary>Units that are pushed over the edge still have their place in the simulation's grid.</summary>
    private const float WorldMargin = 30;

    /// <summary>Opponents from here on come nearer when a rival's base stands behind them.</summary>
    private const float FarAway = 34,
        RoomForBase = 3;

    private readonly Dictionary<EPlatformType, AvoidRepetitionList<Link<Template<Platform>>>> m_PlatformsToUse = [];

    /// <summary>None in the classic layout.</summary>
    private EnvironmentSettings? m_EnvironmentSettings;
    private Vector3 m_MinWorldLimit = new(float.MaxValue),
        m_MaxWorldLimit = new(float.MinValue);
    private Vector3 m_Place;
    private float m_Angle;

    /// <summary>The number is counted from 1.</summary>
    public Level GenerateLevel(int levelNumber, GameplayLevelConfig config, MetaProgressPlayerProfile? rivalMetaProgress)
    {
        int diorama = rivalMetaProgress?.GetDioramaIndex() ?? 0;
        var rival = rivalMetaProgress?.Diorama;
        var chunks = settings.UseDebugChunks ? settings.DebugChunkLinks : config.LevelChunks;
        ApplyEnvironment(config, chunks, dioramas.GetDioramaData(diorama));
        var level = new Level(config, new Node("Level", instantiator.Root), settings) { UsePlatformSetupSystem = m_EnvironmentSettings is not null };

        if (settings.StartChunkLdLink.IsSet)
            level.StartChunk = SetupChunk(settings.StartChunkLdLink, level);
        for (int i = 0; i < chunks.Count; i++)
        {
            bool isLast = i == chunks.Count - 1;
            if (i > 0)
                TurnToNextChunk(level);
            level.LevelChunks.Add(
                SetupChunk(chunks[i], level, !level.UsePlatformSetupSystem && isLast && rival is not null ? settings.DioramaPlatformExtension : 0)
            );
        }
        var last = level.LevelChunks[^1];
        if (level.UsePlatformSetupSystem && last.LDChunk!.MustAddEndPlatform)
            SetupJoint(EPlatformType.End, level);
        if (rival is not null && level.LastPad is { } pad)
        {
            if (levelNumber == settings.ForceDioramaFullLevel)
                rivalMetaProgress!.SetFull();
            // Who lives in a city meets only cities.
            if (progress.IsInCityMeta)
                pad.InstantiateDioramaObstacle(rivalMetaProgress!.GetCity(citySettings));
            else
                pad.InstantiateDioramaObstacle(rival, dioramas.GetDioramaPrefab(diorama));
            last.LDChunk!.MoveFarAwayOpponents(FarAway, RoomForBase);
            // The way of an ultimate ends at the base, not before it.
            if (last.StepBase != pad)
                last.Platform!.ResetUltimateEndTr();
        }

        GameController.AssignWorldPartitioner(new(m_MinWorldLimit - new Vector3(WorldMargin), m_MaxWorldLimit + new Vector3(WorldMargin)));
        level.CurrentChunkID = 0;
        return level;
    }

    /// <summary>Only an environment with a floor for every chunk counts. The classic layout keeps the colours that came with the match.</summary>
    private void ApplyEnvironment(GameplayLevelConfig config, IReadOnlyList<ChunkLink> chunks, DioramaData diorama)
    {
        var usual = diorama.GetEnvironmentSettingsLink().Load();
        // Where the bases have no environments, special levels have none either.
        var own = usual is null ? null : Load(chunks[0]);
        var environment = config.EnvironmentSettings ?? own?.Environment.Load() ?? usual;
        var kinds = chunks.Select(link => Load(link).PlatformType).ToList();
        if (settings.StartChunkLdLink.IsSet)
            kinds.Add(Load(settings.StartChunkLdLink).PlatformType);
        if (kinds.Count > 1)
            kinds.Add(EPlatformType.Joint);
        if (environment is null || kinds.Exists(kind => environment.GetPlatformsByType(kind).Count == 0))
            return;
        m_EnvironmentSettings = environment;
        zoning.SetZoning(config.ZoningData ?? own?.Zoning ?? diorama.Zoning, environment.GetSeparatorsMaterialReplacement());
        environment.ApplyFogSettings(Air.Current);
        environment.Dressing?.Apply(Air.Current);
        environment.ApplyMaterialReplacements();
    }

    private static LevelDesignChunk Load(ChunkLink link) =>
        link.Load()?.Sample ?? throw new InvalidOperationException($"There is no chunk '{link}'.");

    private LevelChunk SetupChunk(ChunkLink link, Level level, float extension = 0)
    {
        var sample = Load(link);
        var platform = PlacePlatform(level.UsePlatformSetupSystem ? NextOf(sample.PlatformType) : sample.PlatformPrefab, level, extension);
        var design = instantiator.Create(link.Load()!, level.Root, chunk =>
        {
            chunk.Position = platform.Position;
            chunk.Rotation = platform.Rotation;
        });
        level.LevelPath.Add(platform.PlayerPosition);
        level.LevelPath.Add(platform.StepBase?.Node ?? platform.PlayerPosition);
        return new()
        {
            Platform = platform,
            LDChunk = design,
            Link = link,
        };
    }

    /// <summary>From the middle of the last pad to where the next road begins.</summary>
    private void TurnToNextChunk(Level level)
    {
        if (level.UsePlatformSetupSystem)
        {
            SetupJoint(EPlatformType.Joint, level);
            return;
        }
        m_Angle = Rng.Float(settings.AngleMinMax.X, settings.AngleMinMax.Y);
        if (level.Platforms[^1].StepBase is { } pad)
            m_Place += Vector3.Transform(new(0, 0, pad.DistanceToRoad), Euler.Yaw(m_Angle));
    }

    private void SetupJoint(EPlatformType type, Level level) => level.LevelJoints.Add(PlacePlatform(NextOf(type), level));

    private Link<Template<Platform>> NextOf(EPlatformType type)
    {
        if (!m_PlatformsToUse.TryGetValue(type, out var pieces))
            m_PlatformsToUse[type] = pieces = new(m_EnvironmentSettings!.GetPlatformsByType(type));
        return pieces.GetDataInstance();
    }

    /// <summary>The next piece of floor begins where the last one ended.</summary>
    private Platform PlacePlatform(Link<Template<Platform>> link, Level level, float extension = 0)
    {
        var template = link.Load() ?? throw new InvalidOperationException($"There is no platform '{link}'.");
        var piece = instantiator.Create(template, level.Root, platform =>
        {
            platform.Dressing = m_EnvironmentSettings?.Dressing;
            platform.ExtendPlatform(extension);
            platform.PlaceAt(m_Place, m_Angle);
        });
        level.Platforms.Add(piece);
        Grow(m_Place);
        m_Place = piece.EndTr.Position;
        m_Angle = piece.EndTr.Euler.Y;
        Grow(m_Place);
        return piece;
    }

    private void Grow(Vector3 point)
    {
        m_MinWorldLimit = Vector3.Min(m_MinWorldLimit, point);
        m_MaxWorldLimit = Vector3.Max(m_MaxWorldLimit, point);
    }
}
