using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>
/// Players attack each other's bases while the owner is away. This keeps the server's list of such attacks and applies them, supplies
/// opponents, and reports the player's own battles. Whatever the server has not confirmed is kept and sent again.
/// </summary>
public sealed class TruePvpManager(
    BackendServer server,
    IRemoteConfig remote,
    TruePvpConfig config,
    PvpProfiles profiles,
    PlayerShields shields,
    StarsManager stars,
    ArmoryManager armory,
    IPlayerStanding standing,
    PlunderedBase ownBase,
    MetaManager meta,
    GameplayCollectedBricks bricks,
    TimedElementsManager timers,
    Lifetime lifetime
) : ITruePvp, ITimedElement, IInitialize, IDisposable
{
    private const int MostResultsInASync = 50,
        NeighboursInLeague = 5,
        NoEmoji = -1;
    private const float TimeoutCheckSeconds = 60;

    private TruePvpCachedData? m_Cache;
    private Action<Action>? m_StartGameplayAction;
    private string? m_BattleInPlay;
    private int m_SyncsUnderWay;
    private bool m_HasHeardServer,
        m_IsDisabledByServer,
        m_IsProcessingAttacks;

    public Signal OnReceivedAttacksDataUpdated { get; } = new();

    public bool IsFeatureEnabled => !m_IsDisabledByServer && !string.IsNullOrEmpty(GetConfigId());

    /// <summary>It stays after its level, until the main menu has shown what came of it.</summary>
    public TruePvpGameplayAttackData? GameplayAttackData { get; private set; }

    IPlayedAttack? ITruePvp.GameplayAttackData => GameplayAttackData;

    public TruePvpAttackType CurrentAttackType => GameplayAttackData?.AttackType ?? TruePvpAttackType.None;

    public StarRankDioramaProgressPlayerProfile? CurrentRival => GameplayAttackData?.RivalData;

    /// <summary>The first answer since the start is on its way, with whatever happened while the game was closed.</summary>
    public bool IsAwaitingNews => !m_HasHeardServer && m_SyncsUnderWay > 0;

    public int NonProcessedAttacksCount => Received.Count(x => !IsProcessed(x));

    public IReadOnlySet<string> NotNotifiedAttacks => Cache.NotNotifiedAttacks;

    public int ReceivedAttacksSkipMinLeague => config.ReceivedAttacksSkipMinLeague;

    private string CacheKey => "TruePvpCache_" + server.DeviceId;

    private TruePvpCachedData Cache => m_Cache ??= TruePvpCachedData.Load(CacheKey);

    internal List<TbxPvpReceivedAttack> Received => Cache.TbxPvpData.ReceivedAttacks;

    public void Initialize()
    {
        shields.OnShieldCountUpdated.Listen(lifetime, _ => Sync());
        armory.OnCardSelected.Listen(lifetime, _ => Sync());
        meta.OnMetaProgression.Listen(lifetime, Sync);
        meta.OnLoaded.Listen(lifetime, Sync);
        server.OnUserAuthenticated.Listen(lifetime, Sync);
        bricks.OnResourceCollected.Listen(lifetime, CountStolen);
        DropExpired();
        timers.AddForSeconds(this, TimeoutCheckSeconds);
    }

    public void Dispose() => timers.RemoveFromSeconds(this, TimeoutCheckSeconds);

    public string GetConfigId() => remote.ConfigurationId;

    // The server

    public void Sync()
    {
        if (!IsFeatureEnabled || m_IsProcessingAttacks)
            return;
        var request = new TbxPvpSyncReq
        {
            PlayerData = profiles.OwnData,
            // Until it is over, the battle in play stands there as a retreat.
            BattleResults = [.. Cache.BattleResults.Where(x => x.AttackId != m_BattleInPlay).Take(MostResultsInASync)],
            ReceivedAttackAcks = [.. Cache.ProcessedAttack.Select(x => new TbxPvpReceivedAttackAck { BattleId = x.Key, Result = x.Value })],
            ConfigId = GetConfigId(),
            PlayerScore = stars.Stars,
        };
        m_SyncsUnderWay++;
        server.Ask(Routes.TbxPvpSync, request, lifetime, OnSyncSuccess, onFailure: () => m_SyncsUnderWay--);
    }

    public void GetPlayerData(string userId, Action<TbxPlayerData> onSuccess, Action onFailure)
    {
        if (!IsFeatureEnabled)
            return;
        var request = new TbxGetPlayersDataReq
        {
            UserIds = [userId],
            ConfigId = GetConfigId(),
            ChampionsLeagueMaxAheadScores = NeighboursInLeague,
            ChampionsLeagueMaxBehindScores = NeighboursInLeague,
        };
        server.Ask(Routes.TbxGetPlayersData, request, lifetime, OnAnswer, onFailure);

        void OnAnswer(TbxGetPlayersDataResp answer)
        {
            if (answer.PlayersData.TryGetValue(userId, out var player))
                onSuccess(player);
            else
                onFailure();
        }
    }

    private void OnSyncSuccess(TbxPvpSyncResp response)
    {
        m_SyncsUnderWay--;
        m_HasHeardServer = true;
        if (response.Data is null)
        {
            BackendLog.LogError("Empty response.Data in TruePvpManager::OnSyncSuccess, this should not happen");
            return;
        }
        Cache.Update(response.Data, response.AckedBattleResultIds);
        m_IsDisabledByServer |= !response.Enabled;
        Save();
        OnReceivedAttacksDataUpdated.Invoke();
    }

    bool ITimedElement.UpdateForTime(float deltaTime)
    {
        DropExpired();
        return true;
    }

    private void DropExpired()
    {
        if (Cache.DropExpired(Time.Utc))
            OnReceivedAttacksDataUpdated.Invoke();
    }

    private void Save() => Cache.Save(CacheKey);

    // Attacks on the player

    public bool IsProcessed(TbxPvpReceivedAttack attack) => Cache.ProcessedAttack.ContainsKey(attack.Id!);

    /// <summary>The shields decide here how they turn out, whatever the server thought: the first ones meet one each.</summary>
    public List<TbxPvpReceivedAttack> GetNonProcessedAttacksToPresent()
    {
        var attacks = Received.FindAll(x => !IsProcessed(x));
        int left = shields.ShieldsCountBeforeMatch - shields.ShieldsRemoved;
        foreach (var attack in attacks.Where(x => x.Result.ReachedBase()))
            attack.Result = left-- > 0 ? TbxPvpAttackResult.DEFENDED_WITH_SHIELD : TbxPvpAttackResult.SUCCESSFUL;
        return attacks;
    }

    /// <summary>Takes a shield or bricks, once for each attack.</summary>
    public void ProcessAttack(TbxPvpReceivedAttack attack, int? flagIndex, out bool shouldRemoveShield)
    {
        shouldRemoveShield = false;
        if (IsProcessed(attack))
            return;
        m_IsProcessingAttacks = true;
        shouldRemoveShield = attack.Result == TbxPvpAttackResult.DEFENDED_WITH_SHIELD && shields.ShieldsCountBeforeMatch > 0;
        if (shouldRemoveShield)
            shields.RemoveShields(1, EGameLocation.diorama_defence);
        else if (attack is { Result: TbxPvpAttackResult.SUCCESSFUL, StolenBricks: > 0 })
            Cache.SetLostBricks(attack, ownBase.LoseBricks(attack.StolenBricks));
        m_IsProcessingAttacks = false;
        Cache.ProcessedAttack[attack.Id!] = attack.Result;
        Cache.AttacksFlagIndex[attack.Id!] = flagIndex;
        Cache.NotNotifiedAttacks.Add(attack.Id!);
        Save();
    }

    public ReceivedAttackData[] GetProcessedAttacks() => [.. Received.Where(IsProcessed).Select(Describe)];

    /// <summary>None once the server no longer lists it.</summary>
    public TbxPvpReceivedAttack? ToReceivedAttackDto(ReceivedAttackData attack) => Cache.Find(attack.AttackId);

    public void MarkAllAttacksAsNotified()
    {
        Cache.NotNotifiedAttacks.Clear();
        Save();
    }

    /// <summary>Its flag is needed for another attack.</summary>
    public void ClearAttackFlagIndexForAttack(string attackId)
    {
        if (Cache.AttacksFlagIndex.ContainsKey(attackId))
            Cache.AttacksFlagIndex[attackId] = null;
    }

    private ReceivedAttackData Describe(TbxPvpReceivedAttack attack) =>
        ReceivedAttackData.Of(
            attack,
            Cache.ProcessedAttack.GetValueOrDefault(attack.Id!, attack.Result),
            Cache.AttacksFlagIndex.GetValueOrDefault(attack.Id!)
        );

    // Choosing an opponent

    public StarRankDioramaProgressPlayerProfile NextOpponent(Func<StarRankDioramaProgressPlayerProfile> makeOne)
    {
        var offered = Cache.TbxPvpData.FutureOpponents;
        if (offered.Count == 0)
        {
            GameplayAttackData = new(TruePvpAttackType.RandomBattle, makeOne(), isGenerated: true);
            return GameplayAttackData.RivalData;
        }
        GameplayAttackData = new(TruePvpAttackType.RandomBattle, profiles.ToRival(offered[0].OpponentPlayerData ?? new()));
        offered.RemoveAt(0);
        Save();
        return GameplayAttackData.RivalData;
    }

    /// <summary>In coins.</summary>
    public int GetAttackCost(TruePvpAttackType type) =>
        (standing.LeagueId + 1)
        * type switch
        {
            TruePvpAttackType.DirectAttack => config.DirectAttackCost,
            TruePvpAttackType.Revenge => config.RevengeCost,
            TruePvpAttackType.CounterAttack => config.CounterAttackCost,
            _ => 0,
        };

    public float GetRewardMultiplier(TruePvpAttackType attackType) =>
        attackType switch
        {
            TruePvpAttackType.Revenge => config.RevengeRewardMultiplier,
            TruePvpAttackType.CounterAttack => config.CounterAttackRewardMultiplier,
            _ => 1,
        };

    /// <summary>The action starts a level as the play button does, and calls back if it comes to that.</summary>
    public void SetStartGameplayAction(Action<Action> action) => m_StartGameplayAction = action;

    /// <summary>Starts the battle against a player whom the player has picked, and calls back if it begins. The caller takes the coins.</summary>
    public void TryAttack(TbxPlayerData opponent, TruePvpAttackType type, Action onSuccess) =>
        Start(new(type, profiles.ToRival(opponent)), onSuccess);

    /// <summary>A revenge for an attack that took bricks, a counter-attack for any other.</summary>
    public void TryAttack(TbxPvpReceivedAttack received, Action onSuccess)
    {
        var answered = Describe(received);
        Start(new(answered.Answer, profiles.ToRival(received.AttackerPlayerData ?? new()), answered: answered), () =>
        {
            Cache.MarkRevenged(received.Id);
            Save();
            onSuccess();
        });
    }

    public void ClearGameplayAttackData() => GameplayAttackData = null;

    /// <summary>It is in play only once the level starts: one that a popup stops leaves nothing for the play button to find.</summary>
    private void Start(TruePvpGameplayAttackData attack, Action onSuccess) =>
        m_StartGameplayAction?.Invoke(() =>
        {
            GameplayAttackData = attack;
            onSuccess();
        });

    // The player's battle

    /// <summary>Who closes the game in the middle of it has retreated.</summary>
    public void OnGameplayStart()
    {
        if (GameplayAttackData is not { } attack)
            return;
        m_BattleInPlay = attack.AttackId;
        Cache.MarkRevenged(attack.AssociatedAttackId);
        Record(attack, TbxPvpAttackResult.RETREATED, NoEmoji);
    }

    public void OnOpponentShieldBroken()
    {
        if (GameplayAttackData is { } attack)
            attack.ShieldBroken = true;
    }

    public void SelectEmoji(int emojiId)
    {
        if (GameplayAttackData is { } attack)
            attack.SelectedEmojiId = emojiId;
    }

    /// <summary>Said when the battle is decided, and again after the storm, which adds to it.</summary>
    public void OnGameplayEnd(EndGameReason reason)
    {
        if (GameplayAttackData is not { } attack || m_BattleInPlay != attack.AttackId)
            return;
        attack.AttackResult = reason switch
        {
            EndGameReason.Success => attack.ShieldBroken ? TbxPvpAttackResult.DEFENDED_WITH_SHIELD : TbxPvpAttackResult.SUCCESSFUL,
            EndGameReason.Fail => TbxPvpAttackResult.FAILED,
            _ => TbxPvpAttackResult.RETREATED,
        };
        if (attack.AttackResult != TbxPvpAttackResult.RETREATED)
            Record(attack, attack.AttackResult, attack.SelectedEmojiId);
    }

    public void OnReturnToHome()
    {
        m_BattleInPlay = null;
        if (!App.IsQuitting)
            Sync();
    }

    private void CountStolen(ResourceCollectionData collected)
    {
        if (collected.CollectionSource == ResourceCollectionSource.DioramaObstacle && GameplayAttackData is { } attack)
            attack.StolenResources += collected.Amount;
    }

    private void Record(TruePvpGameplayAttackData attack, TbxPvpAttackResult result, int emoji)
    {
        Cache.BattleResults.RemoveAll(x => x.AttackId == attack.AttackId);
        Cache.BattleResults.Add(
            new()
            {
                Troops = profiles.OwnTroops,
                AttackId = attack.AttackId,
                OpponentId = attack.UserId,
                FallbackFlow = attack.IsGeneratedPlayerAttack,
                StolenBricks = attack.StolenResources,
                Result = result,
                AssociatedAttackId = attack.AssociatedAttackId,
                Emoji = emoji,
            }
        );
        Save();
    }
}
