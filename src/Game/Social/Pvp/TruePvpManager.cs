using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>The player's own attack on another's base: against whom, how it starts, and what comes of it.</summary>
public sealed class TruePvpManager(PvpSync sync, PvpProfiles profiles, TruePvpConfig config, GameplayCollectedBricks bricks, Lifetime lifetime)
    : ITruePvp,
        IInitialize
{
    private const int NoEmoji = -1;

    private Action<Action>? m_StartGameplayAction;

    public bool IsFeatureEnabled => sync.IsFeatureEnabled;

    /// <summary>It stays after its level, until the main menu has shown what came of it.</summary>
    public TruePvpGameplayAttackData? GameplayAttackData { get; private set; }

    IPlayedAttack? ITruePvp.GameplayAttackData => GameplayAttackData;

    public TruePvpAttackType CurrentAttackType => GameplayAttackData?.AttackType ?? TruePvpAttackType.None;

    public StarRankDioramaProgressPlayerProfile? CurrentRival => GameplayAttackData?.RivalData;

    private TruePvpCachedData Cache => sync.Cache;

    public void Initialize() => bricks.OnResourceCollected.Listen(lifetime, CountStolen);

    public Task<TbxPlayerData?> GetPlayerData(string userId) => sync.GetPlayerData(userId);

    public float GetRewardMultiplier(TruePvpAttackType attackType) =>
        attackType switch
        {
            TruePvpAttackType.Revenge => config.RevengeRewardMultiplier,
            TruePvpAttackType.CounterAttack => config.CounterAttackRewardMultiplier,
            _ => 1,
        };

    // Against whom

    public StarRankDioramaProgressPlayerProfile PopNextOpponent(Func<StarRankDioramaProgressPlayerProfile> makeOne)
    {
        var offered = Cache.TbxPvpData.FutureOpponents;
        if (offered.Count == 0)
        {
            GameplayAttackData = new(TruePvpAttackType.RandomBattle, makeOne(), isGenerated: true);
            return GameplayAttackData.RivalData;
        }
        GameplayAttackData = new(TruePvpAttackType.RandomBattle, profiles.ToRival(offered[0].OpponentPlayerData ?? new()));
        offered.RemoveAt(0);
        sync.Save();
        return GameplayAttackData.RivalData;
    }

    /// <summary>The action starts a level as the play button does, and calls back if it comes to that.</summary>
    public void SetStartGameplayAction(Action<Action> action) => m_StartGameplayAction = action;

    /// <summary>Starts the battle against a player whom the player has picked.</summary>
    /// <param name="pay">Takes the price once the battle begins: who closes the game before that has paid nothing.</param>
    public void TryAttack(TbxPlayerData opponent, TruePvpAttackType type, Action onSuccess, Action? pay = null) =>
        Start(new(type, profiles.ToRival(opponent)) { Pay = pay }, onSuccess);

    /// <summary>A revenge for an attack that took bricks, a counter-attack for any other.</summary>
    public void TryAttack(TbxPvpReceivedAttack received, Action onSuccess, Action? pay = null)
    {
        var answered = Cache.Describe(received);
        Start(new(answered.Answer, profiles.ToRival(received.AttackerPlayerData ?? new()), answered: answered) { Pay = pay }, onSuccess);
    }

    /// <summary>It is in play only once the level starts: one that a popup stops leaves nothing for the play button to find.</summary>
    private void Start(TruePvpGameplayAttackData attack, Action onSuccess) =>
        m_StartGameplayAction?.Invoke(() =>
        {
            GameplayAttackData = attack;
            onSuccess();
        });

    // What comes of it

    /// <summary>Who closes the game in the middle of it has retreated.</summary>
    public void OnGameplayStart()
    {
        if (GameplayAttackData is not { } attack)
            return;
        attack.Pay?.Invoke();
        Cache.BattleInPlay = attack.AttackId;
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
        if (GameplayAttackData is not { } attack || Cache.BattleInPlay != attack.AttackId)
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
        Cache.BattleInPlay = null;
        if (!App.IsQuitting)
            sync.Sync();
    }

    public void ClearGameplayAttackData() => GameplayAttackData = null;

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
        sync.Save();
    }
}
