/*
 * Picks the chunks or raid for the next level from the player's counters, the remote record and
 * the modes that are switched on. GetCurrentLevelConfig runs the rules once, in a fixed order from
 * debug chunks down to the ordinary progression, and returns the same config until
 * ReleaseLevelConfig. Only the ordinary progression touches the list of recent chunks: it trims
 * the list, draws past it, adds the new chunks and saves it to Prefs. The constructor reads that
 * list back.
 */
using Newtonsoft.Json;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Chooses the next level, once, and keeps it until the round is over. It remembers which chunks were played lately, so that random levels avoid them.</summary>
public sealed class LevelProgressionProvider
{
    private const string LAST_SPAWNED_CHUNKS_KEY = "LastSpawnedChunks",
        LAST_ATTACK_KEY = "LastAttackChunk";
    /// <summary>
    /// Applies while the win streak feature is off: from level 100, every third special level is a
    /// raid.
    /// </summary>
    private const int CastleRaidPeriod = 3,
        FirstLevelWithCastleRaids = 100;

    /// <summary>The fewest special levels from one raid of a streak to the next: so it is never the same raid.</summary>
    private const int StreakRaidPeriod = 2;

    private readonly LevelManagerConfig m_Config;
    private readonly ExoticLevelConfig m_ExoticConfig;
    private readonly BonusLevelManager m_BonusLevelManager;
    private readonly ProgressionManager m_ProgressionManager;
    private readonly ITruePvp m_Pvp;
    private readonly IWinStreak m_WinStreak;
    private readonly LevelDatas m_LevelDatas;
    private readonly LevelProgressionType m_LevelProgressionType;
    private readonly FirstLevelType m_FirstLevelType;

    /// <summary>Oldest first.</summary>
    private readonly List<ChunkLink> m_LastSpawnedChunks = [];
    private ChunkCategory? m_RandomExtraChunks;
    /// <summary>
    /// Null until somebody asks, and again after the release.
    /// </summary>
    private GameplayLevelConfig? m_CurrentLevelConfig;

    public LevelProgressionProvider(
        LevelDatasConfig remote,
        LevelDatas levelDatas,
        LevelManagerConfig config,
        ExoticLevelConfig exoticConfig,
        BonusLevelManager bonusLevelManager,
        ProgressionManager progressionManager,
        ITruePvp pvp,
        IWinStreak winStreak
    )
    {
        m_Config = config;
        m_ExoticConfig = exoticConfig;
        m_BonusLevelManager = bonusLevelManager;
        m_ProgressionManager = progressionManager;
        m_Pvp = pvp;
        m_WinStreak = winStreak;
        m_LevelDatas = levelDatas;
        // The types are parsed here once, so a later change to the remote record has no effect on
        // this object.
        m_LevelProgressionType = remote.LevelProgressionType;
        m_FirstLevelType = remote.FirstLevelType;
        // Comes last, because the stored names are checked against m_LevelDatas.
        RestoreLastSpawnedChunks();
    }

    /// <summary>For the player's counters as they stand.</summary>
    public bool IsExoticLevel =>
        m_WinStreak.IsFeatureEnabled
            ? m_WinStreak.GameModeForCurrentWinStreak != GameMode.Normal
            : m_ExoticConfig.IsExoticLevel(m_ProgressionManager.Level, m_LevelDatas.ExoticLevelFrequency);

    /// <summary>
    /// The first call does the choosing, and may draw chunks and save them. Counters that move on
    /// afterwards change nothing until the release.
    /// </summary>
    public GameplayLevelConfig GetCurrentLevelConfig() => m_CurrentLevelConfig ??= CreateDefaultLevelConfig();

    /// <summary>
    /// Must follow each round, or the next one gets the same level again.
    /// </summary>
    public void ReleaseLevelConfig() => m_CurrentLevelConfig = null;

    /// <summary>Asked with the player's level, special ones included, and so not always the sequence that the level came from.</summary>
    public ProgressionSequenceMode GetSequenceMode() => m_LevelDatas.FindSequence(m_ProgressionManager.Level, out _).Mode;

    /// <summary>A season mixes its own chunks into the random levels.</summary>
    public void SetRandomExtraChunks(ChunkCategory? chunks) => m_RandomExtraChunks = chunks;

    // The choice: the first rule that applies

    private GameplayLevelConfig CreateDefaultLevelConfig()
    {
        if (m_Config.UseDebugChunks)
            return new(m_Config.DebugChunkLinks);
        // Only at the very start of the progression. If no such raid is configured, the rules
        // below decide.
        if (
            m_FirstLevelType == FirstLevelType.CastleRaid
            && m_ProgressionManager.ProgressionIndex == 0
            && m_ExoticConfig.GetCastleRaidFirstLevel() is { } first
        )
            return new(first);
        // A direct attack, not a random battle, is played on one chunk from its own category. An
        // empty or missing category lets the choice go on.
        if (
            m_Pvp.IsFeatureEnabled
            && m_Pvp.CurrentAttackType is not (TruePvpAttackType.None or TruePvpAttackType.RandomBattle)
            && m_Config.DirectAttackChunksCategory is { ChunkLinks.Count: > 0 } direct
        )
            return new([ChunkCategory.Draw(direct.ChunkLinks, LAST_ATTACK_KEY)], supportWinStreak: false);
        // The flag alone is not enough: without bonus chunks the level is chosen as if it were not
        // set. The flag is not lowered here.
        if (m_BonusLevelManager.BonusLevelFlag && m_BonusLevelManager.GetBonusLevelDesignChunks() is { Count: > 0 } bonus)
            return new(bonus, supportWinStreak: false);
        // A special level that has neither raid nor chunks yields null and becomes an ordinary
        // one.
        if (IsExoticLevel && CreateExoticLevelConfig() is { } exotic)
            return exotic;
        return new(GenerateProgressionLevel());
    }

    /// <summary>
    /// A raid that can't be found is not replaced by a special chunk: null goes straight back to
    /// the caller.
    /// </summary>
    private GameplayLevelConfig? CreateExoticLevelConfig()
    {
        int exotic = m_ProgressionManager.ExoticLevel;
        if (m_WinStreak.IsFeatureEnabled)
            return m_WinStreak.GameModeForCurrentWinStreak == GameMode.CastleRaid
                ? CastleRaid(m_WinStreak.MinLevelForCastleRaid, StreakRaidPeriod)
                : Chunk();
        // With raids on, special levels 3 and 6 are raids, and 1, 2, 4, 5, 7 and 8 get the chunk
        // numbers 0 to 5. For 5 that is 5 % 3 + 2 * (5 / 3) - 1 = 3. Without raids the special
        // level's own number is passed on.
        return HasCastleRaids && exotic % CastleRaidPeriod == 0 ? CastleRaid(FirstLevelWithCastleRaids, CastleRaidPeriod) : Chunk();

        // Raids of a streak pass their own lowest level and period; the others pass 100 and 3.
        GameplayLevelConfig? CastleRaid(int minLevel, int period) =>
            m_ExoticConfig.GetCastleRaidLevel(m_LevelDatas.ExoticLevelFrequency, minLevel, exotic, period, m_FirstLevelType) is { } level
                ? new(level)
                : null;

        // Where every third special level is a castle raid, the chunks are numbered past the gaps. A streak's raids come in no such order.
        GameplayLevelConfig? Chunk() =>
            m_ExoticConfig.GetExoticLevelDesignChunks(
                !m_WinStreak.IsFeatureEnabled && HasCastleRaids ? exotic % CastleRaidPeriod + 2 * (exotic / CastleRaidPeriod) - 1 : exotic
            )
                is { Count: > 0 } chunks
                ? new(chunks)
                : null;
    }

    private bool HasCastleRaids =>
        m_LevelProgressionType == LevelProgressionType.VanillaPlusCastleRaid && m_ProgressionManager.Level >= FirstLevelWithCastleRaids;

    /// <summary>
    /// Has lasting effects, as each call changes the list and saves it. It is therefore reached
    /// only through the cached choice in GetCurrentLevelConfig.
    /// </summary>
    private List<ChunkLink> GenerateProgressionLevel()
    {
        // Trimmed before the draw, so that the chunks dropped from the list can come up again in
        // this very level.
        TrimLastSpawnedChunks();
        int position = m_ProgressionManager.ProgressionIndex;
        // The castle raid that was the first level took place 0.
        if (m_FirstLevelType == FirstLevelType.CastleRaid)
            position = Math.Max(position - 1, 0);
        var chunks = m_LevelDatas.GetLevelChunks(position, m_LastSpawnedChunks, m_RandomExtraChunks?.ChunkLinks ?? []);
        // Removing before adding moves a repeated chunk to the newest end and keeps each one in
        // the list once.
        m_LastSpawnedChunks.RemoveAll(chunks.Contains);
        m_LastSpawnedChunks.AddRange(chunks.Distinct());
        Prefs.Set(LAST_SPAWNED_CHUNKS_KEY, Json.Plain.Write(new ChunkNames { m_Names = [.. m_LastSpawnedChunks.Select(link => link.Name!)] }));
        return chunks;
    }

    // What was played lately

    private void TrimLastSpawnedChunks()
    {
        // With a limit of 30 and 6 to clear, a list of 32 has a surplus of 2 and loses its 8
        // oldest, which leaves 24. At exactly 30 it loses 6, and below 30 nothing. Unless it is
        // cleared whole, a list that had chunks keeps at least the newest.
        int surplus = m_LastSpawnedChunks.Count - m_Config.MaxLastSpawnedChunksCount;
        if (surplus < 0)
            return;
        if (m_Config.LastSpawnedChunksClearCount == -1)
            m_LastSpawnedChunks.Clear();
        else
            m_LastSpawnedChunks.RemoveRange(
                0,
                Math.Clamp(m_Config.LastSpawnedChunksClearCount + surplus, 0, Math.Max(m_LastSpawnedChunks.Count - 1, 0))
            );
    }

    private void RestoreLastSpawnedChunks()
    {
        string text = Prefs.Text(LAST_SPAWNED_CHUNKS_KEY);
        if (string.IsNullOrWhiteSpace(text))
            return;
        var stored = new ChunkNames();
        try
        {
            Json.Plain.Fill(stored, text);
        }
        catch (JsonException e)
        {
            // The list stays empty, and the next ordinary level overwrites the stored text.
            Log.Error($"{LAST_SPAWNED_CHUNKS_KEY} can't be read, so chunks may repeat: {e.Message}");
            return;
        }
        // Chunks that are in no sequence of the current level data are dropped, a season's extra
        // ones among them. The order, oldest first, survives.
        m_LastSpawnedChunks.AddRange((stored.m_Names ?? []).Select(name => new ChunkLink(name)).Intersect(m_LevelDatas.GetAllChunks()));
    }

    /// <summary>The stored form.</summary>
    private sealed class ChunkNames
    {
        public List<string>? m_Names = [];
    }
}
