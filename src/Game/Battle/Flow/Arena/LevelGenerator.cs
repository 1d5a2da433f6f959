using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Builds a level: a row of floor pieces, joined by pads on which the path turns, with a chunk on each and an end behind the last.</summary>
public sealed class LevelGenerator(Instantiator instantiator, LevelGeneratorParameters settings, DioramaProgressionDescriptor dioramas)
{
    /// <summary>Units that are pushed over the edge still have their place in the simulation's grid.</summary>
    private const float WorldMargin = 30;

    /// <summary>Opponents from here on come nearer when a rival's base stands behind them.</summary>
    private const float FarAway = 34, RoomForBase = 3;

    private readonly Dictionary<EPlatformType, AvoidRepetitionList<Link<Template<Platform>>>> m_PlatformsToUse = [];
    private EnvironmentSettings m_Environment = null!;
    private ZoningData? m_Zoning;
    private Vector3 m_MinWorldLimit = new(float.MaxValue), m_MaxWorldLimit = new(float.MinValue);
    private Vector3 m_Place;
    private float m_Angle;

    /// <summary>The number is counted from 1.</summary>
    public Level GenerateLevel(int levelNumber, GameplayLevelConfig config, MetaProgressPlayerProfile? rivalMetaProgress)
    {
        var root = new Node("Level", instantiator.Root);
        var level = new Level(config, root, settings);
        int diorama = rivalMetaProgress?.GetDioramaIndex() ?? 0;
        m_Environment = config.EnvironmentSettings ?? dioramas.GetDioramaData(diorama)?.GetEnvironmentSettingsLink().Load()
            ?? throw new InvalidOperationException($"Diorama {diorama} has no environment to play in.");
        m_Environment.ApplyTo(Air.Current);
        m_Zoning = config.ZoningData ?? dioramas.GetZoningData(diorama);

        if (settings.StartChunkLdLink.IsSet) level.StartChunk = Place(settings.StartChunkLdLink, level);
        for (int i = 0; i < config.LevelChunks.Count; i++)
        {
            if (i > 0) PlaceJoint(EPlatformType.Joint, level);
            level.LevelChunks.Add(Place(config.LevelChunks[i], level));
        }
        level.LevelChunks[^1].IsLastChunk = true;
        if (level.LevelChunks[^1].LDChunk!.MustAddEndPlatform)
        {
            PlaceJoint(EPlatformType.End, level);
            if (rivalMetaProgress?.Diorama is { } rival && level.LevelJoints[^1].StepBase is { } pad)
            {
                if (levelNumber == settings.ForceDioramaFullLevel) rivalMetaProgress.SetFull();
                pad.InstantiateDioramaObstacle(rival, dioramas.GetDioramaPrefab(diorama));
                level.LevelChunks[^1].LDChunk!.MoveFarAwayOpponents(FarAway, RoomForBase);
                // The way of an ultimate ends at the base, not before it.
                level.LevelChunks[^1].Platform!.ResetUltimateEndTr();
            }
        }

        GameController.AssignWorldPartitioner(new(m_MinWorldLimit - new Vector3(WorldMargin), m_MaxWorldLimit + new Vector3(WorldMargin)));
        level.CurrentChunkID = 0;
        return level;
    }

    private LevelChunk Place(ChunkLink link, Level level)
    {
        var template = link.Load() ?? throw new InvalidOperationException($"There is no chunk '{link}'.");
        var platform = PlacePiece(template.Sample.PlatformType, level);
        var design = instantiator.Create(template, level.Root, chunk =>
        {
            chunk.Position = platform.Position;
            chunk.Rotation = platform.Rotation;
        });
        level.LevelPath.Add(platform.PlayerPosition);
        level.LevelPath.Add(platform.StepBase?.Node ?? platform.PlayerPosition);
        return new() { Platform = platform, LDChunk = design, Link = link };
    }

    private void PlaceJoint(EPlatformType type, Level level) => level.LevelJoints.Add(PlacePiece(type, level));

    /// <summary>The next piece of floor begins where the last one ended.</summary>
    private Platform PlacePiece(EPlatformType type, Level level)
    {
        if (!m_PlatformsToUse.TryGetValue(type, out var pieces))
        {
            var all = m_Environment.PlatformsOf(type);
            if (all.Count == 0)
            {
                Log.Error($"{m_Environment} has no platform of the kind {type}; a standard one is used");
                all = m_Environment.PlatformsOf(EPlatformType.Standard);
            }
            m_PlatformsToUse[type] = pieces = new(all);
        }
        var template = pieces.Next().Load() ?? throw new InvalidOperationException($"{m_Environment} names a platform that is missing.");
        var piece = instantiator.Create(template, level.Root, p => p.PlaceAt(m_Place, m_Angle));
        level.Platforms.Add(piece);
        m_Zoning?.ApplyTo(piece);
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
