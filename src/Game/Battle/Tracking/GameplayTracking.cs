/*
 * Turns the course of one level into tracking events. OnGameStart takes a snapshot into
 * m_GameTrackingData and reports the start, the calls for chunks and revives read it or raise its
 * counters, and OnGameFinished removes it and reports the end. Without a snapshot, before the
 * start or after the end, those other calls do nothing. The start and end events share the fields
 * of StartContext, to which the end adds the outcome and the earnings.
 */
using System.Globalization;
using System.Text.Json;
using BackendHttp;
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>Reports one level: its start, each chunk, and its end. A level that was left while it loaded reports nothing.</summary>
public sealed class GameplayTracking(
    TrackingManager tracking,
    ArmoryManager armory,
    MetaManager meta,
    ProgressionManager progression,
    FlowDifficulty difficulty,
    GameplayRewardsManager rewards,
    GameplayCollectedBricks bricks,
    PowerUpsManager powerUps,
    IPlayerShields shields,
    ArmoryBoosterPackController packs,
    ITruePvp pvp
) : IGameplayTracking
{
    /// <summary>
    /// Only the first three chunks get a key of their own in the context.
    /// </summary>
    private static readonly string[] s_ChunkKeys = ["chunk_first", "chunk_second", "chunk_third"];

    private GameTrackingData? m_GameTrackingData;

    /// <summary>
    /// Difficulty, diorama, cards and attack type are read once here, so the end report repeats
    /// them as they were at the start. Without an attack the user is reported as empty text.
    /// </summary>
    public void OnGameStart(string playerLevel, GameMode gameMode, IReadOnlyList<string> chunkNames, int leagueId, int winStreak)
    {
        var attack = pvp.GameplayAttackData;
        var data = new GameTrackingData(
            playerLevel,
            Convert(gameMode),
            attack?.UserId ?? "",
            Convert(pvp.CurrentAttackType),
            chunkNames,
            difficulty.GetMultiplier(),
            meta.MetaProgress.ProgressIndex,
            armory.GetSelectedCardsTrackingDictionary(),
            leagueId,
            winStreak
        );
        m_GameTrackingData = data;
        tracking.OnGameStarted(new GameStartedParameters(data.Level, data.GameMode, StartContext(data)));
    }

    public void OnChunkStarted() => TrackChunk("chunk_started");

    public void OnChunkFinished()
    {
        // Has to come before the count goes up, because the chunk's name is looked up by that
        // count. When the first chunk ends the index is still 0; raised earlier, it would name the
        // second.
        TrackChunk("chunk_finished");
        m_GameTrackingData?.FinishedChunks += 1;
    }

    public void OnRvEgpUsed() => m_GameTrackingData?.Revives += 1;

    public void OnGameFinished(EndGameReason endGameReason, int score, bool isPlayerReceivingRewards)
    {
        if (m_GameTrackingData is not { } data)
            return;
        // Cleared at once, so a second call returns above and the end is reported only once.
        m_GameTrackingData = null;
        // The attack is read anew, since its result and emoji aren't part of the snapshot.
        var attack = pvp.GameplayAttackData;
        // When the player receives no rewards, the sums go out as 0 and the pack names as empty
        // text, whatever was collected.
        bool isPaid = isPlayerReceivingRewards;

        var context = StartContext(data);
        context["game_mode"] = data.GameMode.ToString();
        // Going home counts as no outcome, even if the attack holds a result. A null result, as
        // without an attack, becomes None as well.
        context["attack_outcome"] = Convert(endGameReason == EndGameReason.GoHome ? null : attack?.AttackResult).ToString();
        context["emoji_used"] = attack?.SelectedEmojiId.ToString(CultureInfo.InvariantCulture) ?? "";
        context["chunks_finished"] = data.FinishedChunks;
        context["reward_coins"] = isPaid ? rewards.EarnedCoins : 0;
        context["reward_bricks"] = isPaid ? bricks.CollectedResources : 0;
        context["reward_shields"] = isPaid ? shields.ShieldsCollected : 0;
        context["reward_boosterpacks"] = isPaid ? packs.CollectedBoosterPacksAmount : 0;
        // The names go out as one JSON text. A paid level without packs gives [], an unpaid one
        // gives empty text.
        context["reward_boosterpacks_tier"] = isPaid
            ? JsonSerializer.Serialize(packs.CollectedBoosterPacks.Select(pack => pack.BoosterPackConfig.PackName))
            : "";
        context["boosters_used"] = Summary(powerUps.GetUsedAmountOnLevel);

        // Only going home and failing have a reason. Success is reported by the comparison with
        // EndGameReason.Success below.
        TrackingGameEndReason? reason = endGameReason switch
        {
            EndGameReason.GoHome => TrackingGameEndReason.quit,
            EndGameReason.Fail => TrackingGameEndReason.lost,
            _ => null,
        };
        tracking.OnGameFinished(
            new GameFinishedParameters(data.Level, reason, endGameReason == EndGameReason.Success, score, data.Revives, data.Revives, context)
        );
    }

    /// <summary>
    /// A chunk that begins again is reported under the same name, as the count rises only when one
    /// is finished. An index past the end of the names gives empty text rather than an exception.
    /// </summary>
    private void TrackChunk(string eventName)
    {
        if (m_GameTrackingData is not { } data)
            return;
        tracking.TrackCustomGameplayEvent(
            eventName,
            new Dictionary<string, object?>
            {
                ["chunk_name"] = data.ChunkNames.ElementAtOrDefault(data.FinishedChunks) ?? "",
                ["level"] = data.Level,
                ["diorama_index"] = data.DioramaIndex,
            }
        );
    }

    /// <summary>
    /// Makes a new dictionary on each call, so the fields added at the end don't touch the one sent
    /// at the start. The inventory and the cannon speed level are read live, not from the snapshot,
    /// so the end report gives their values at that moment.
    /// </summary>
    private Dictionary<string, object?> StartContext(GameTrackingData data)
    {
        var context = new Dictionary<string, object?>
        {
            ["attack_type"] = data.PvpAttackType.ToString(),
            ["attacked_user"] = data.AttackedUserId,
            ["chunks_number"] = data.ChunkNames.Count,
        };
        // Zip stops at the shorter side: two chunks leave out chunk_third, and a fourth gets no
        // key though chunks_number counts it.
        foreach (var (key, name) in s_ChunkKeys.Zip(data.ChunkNames))
            context[key] = name;
        context["level_difficulty_multiplier"] = data.FlowDifficultyMultiplier;
        // Cards bring their own keys. One that equals a key set above replaces that value, and the
        // lines below would replace a card's.
        foreach (var (key, value) in data.ArmorySelectedCards)
            context[key] = value;
        context["inventory_items"] = Summary(powerUps.GetPowerUpAmount);
        context["cannon_speed_boost_level"] = progression.ChargeSpeedPercentageLevel;
        context["league_id"] = data.LeagueId;
        context["agg_level"] = data.DioramaIndex;
        context["win_streak"] = data.WinStreak;
        return context;
    }

    /// <summary>
    /// The caller chooses what is counted, the stock or the use on this level, and both get the
    /// same format. Counts of 1, 0, 2 and 0 give
    /// doublecannon:1,10xbooster:0,doublefirerate:2,supercharge:0.
    /// </summary>
    private static string Summary(Func<EPowerUpType, int> count) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"doublecannon:{count(EPowerUpType.DoubleShoot)},10xbooster:{count(EPowerUpType.Gate)},doublefirerate:{count(EPowerUpType.FireRate)},supercharge:{count(EPowerUpType.FasterFever)}"
        );

    /// <summary>
    /// An unlisted mode is logged as an exception but not thrown, and the level is reported as
    /// normal.
    /// </summary>
    private static TrackingGameMode Convert(GameMode gameMode)
    {
        TrackingGameMode? mode = gameMode switch
        {
            GameMode.Normal => TrackingGameMode.normal,
            GameMode.MultiFaction => TrackingGameMode.multifaction,
            GameMode.Bonus => TrackingGameMode.bonus,
            GameMode.Boss => TrackingGameMode.boss,
            GameMode.AI => TrackingGameMode.real_time_battle,
            GameMode.CastleRaid => TrackingGameMode.castle_raid,
            _ => null,
        };
        if (mode is null)
            Log.Exception(new ArgumentOutOfRangeException(nameof(gameMode), gameMode, null));
        return mode ?? TrackingGameMode.normal;
    }

    /// <summary>
    /// Unlike an unlisted game mode, an unlisted attack type becomes none without a log entry.
    /// </summary>
    private static TrackingPvpAttackType Convert(TruePvpAttackType attackType) =>
        attackType switch
        {
            TruePvpAttackType.RandomBattle => TrackingPvpAttackType.random,
            TruePvpAttackType.DirectAttack => TrackingPvpAttackType.direct,
            TruePvpAttackType.Revenge => TrackingPvpAttackType.revenge,
            TruePvpAttackType.CounterAttack => TrackingPvpAttackType.counter,
            _ => TrackingPvpAttackType.none,
        };

    /// <summary>
    /// Null falls to the last arm, so callers can pass the result of a missing attack directly.
    /// </summary>
    private static TrackingPvpAttackResult Convert(TbxPvpAttackResult? result) =>
        result switch
        {
            TbxPvpAttackResult.SUCCESSFUL => TrackingPvpAttackResult.Success,
            TbxPvpAttackResult.DEFENDED_WITH_SHIELD => TrackingPvpAttackResult.Defended,
            TbxPvpAttackResult.FAILED => TrackingPvpAttackResult.Failed,
            _ => TrackingPvpAttackResult.None,
        };
}
