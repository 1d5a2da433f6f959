using Tumbrix.Minigames;

namespace Tumbrix.Battle;

/// <summary>The one description of the next level: chosen once, carried by the round, read by all, changed by nobody.</summary>
public sealed class GameplayLevelConfig
{
    public GameplayLevelConfig(IReadOnlyList<ChunkLink> levelChunks, bool supportWinStreak = true)
        : this(
            levelChunks,
            null,
            null,
            canRevive: false,
            canShowPowerUps: true,
            enhanceGates: true,
            resourcesCollection: true,
            supportWinStreak,
            null
        ) { }

    public GameplayLevelConfig(
        IReadOnlyList<ChunkLink> levelChunks,
        ZoningData? zoning,
        EnvironmentSettings? environment,
        bool canRevive,
        bool canShowPowerUps,
        bool enhanceGates,
        bool resourcesCollection,
        bool supportWinStreak,
        string? tag
    )
    {
        LevelGameMode = GetGameModeFromLevelChunks(levelChunks);
        LevelChunks = levelChunks;
        ZoningData = zoning;
        EnvironmentSettings = environment;
        CanRevive = canRevive;
        CanShowPowerUps = canShowPowerUps;
        EnhanceGates = enhanceGates;
        AllowsResourcesCollection = resourcesCollection;
        SupportWinStreak = supportWinStreak;
        Tag = tag;
    }

    public GameplayLevelConfig(CastleRaidLevelDefinition definition)
    {
        LevelGameMode = GameMode.CastleRaid;
        CastleRaidLevelDefinition = definition;
        SupportWinStreak = true;
    }

    public GameMode LevelGameMode { get; }

    /// <summary>In order; none for a level of the dig game.</summary>
    public IReadOnlyList<ChunkLink> LevelChunks { get; } = [];

    public CastleRaidLevelDefinition? CastleRaidLevelDefinition { get; }

    /// <summary>Losing a chunk offers a revive instead of ending the level.</summary>
    public bool CanRevive { get; }

    public bool CanShowPowerUps { get; }

    /// <summary>Without zoning and environment the rival's base decides how the level looks.</summary>
    public ZoningData? ZoningData { get; }

    public EnvironmentSettings? EnvironmentSettings { get; }

    public bool EnhanceGates { get; }

    public bool AllowsResourcesCollection { get; }

    public bool SupportWinStreak { get; }

    /// <summary>Free text that features read, as story levels do.</summary>
    public string? Tag { get; }

    public bool IsBonusLevel => LevelGameMode == GameMode.Bonus;

    public bool IsPlayerVsPlayer => LevelGameMode is GameMode.Normal or GameMode.MultiFaction or GameMode.AI;

    /// <summary>The first chunk that carries one of the mode tags decides.</summary>
    public static GameMode GetGameModeFromLevelChunks(IEnumerable<ChunkLink> chunks)
    {
        foreach (var link in chunks)
        {
            if (!link.IsSet)
            {
                Log.Error("Chunk is null");
                continue;
            }
            if (link.Load()?.Sample is not { } chunk)
            {
                Log.Error($"Prefab in ${link} is null");
                continue;
            }
            if (chunk.ContainsTag(ELDChunkTags.BONUS_CHUNK))
                return GameMode.Bonus;
            if (chunk.ContainsTag(ELDChunkTags.BOSS_CHUNK))
                return GameMode.Boss;
            if (chunk.ContainsTag(ELDChunkTags.MULTI_FACTION_CHUNK))
                return GameMode.MultiFaction;
            if (chunk.ContainsTag(ELDChunkTags.AI_CHUNK))
                return GameMode.AI;
        }
        return GameMode.Normal;
    }
}
