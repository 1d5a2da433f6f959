/*
 * Lets a tester force the odds and shields of battles, attack a chosen user and plant received
 * attacks on the own base. Most properties keep nothing here: they read and write the flags of the
 * shields and the odds directly. The debug requests change the attacks on the server, and a sync
 * follows each answer.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class TruePvpCheats(
    TruePvpManager pvp,
    PvpSync sync,
    PvpUpdateManager odds,
    PlayerShields shields,
    BackendServer server,
    IEmojiMenu emojis,
    UIFrame frame,
    Lifetime lifetime
)
{
    /// <summary>
    /// AttackUser empties it only once the level really starts, so an attempt that is stopped
    /// before keeps the id for another try.
    /// </summary>
    public string AttackUserId { get; set; } = "";

    public bool ForceCheatConfiguration
    {
        get => odds.ShouldOverrideRemote;
        set => odds.ShouldOverrideRemote = value;
    }

    public float RivalShieldedProbability
    {
        get => odds.CheatConfig.RivalShieldedChance;
        set => odds.CheatConfig.RivalShieldedChance = value;
    }

    public bool ForceEnemyShields
    {
        get => shields.CheatStatus;
        set => shields.CheatStatus = value;
    }

    public bool EnemyHasShield
    {
        get => shields.EnemiesShieldStatus;
        set => shields.EnemiesShieldStatus = value;
    }

    public bool DropShield
    {
        get => shields.DropShield;
        set => shields.DropShield = value;
    }

    public void Sync() => sync.Sync();

    public void AddSuccessfulAttack() => AddAttack(TbxPvpAttackResult.SUCCESSFUL);

    public void AddDefendedAttack() => AddAttack(TbxPvpAttackResult.DEFENDED_WITH_SHIELD);

    public void AddFailedAttack() => AddAttack(TbxPvpAttackResult.FAILED);

    /// <summary>
    /// A second call closes the menu that the first one opened.
    /// </summary>
    public void ShowEmojiMenu()
    {
        if (frame.IsOpen<EmojiMenuScreen>())
            emojis.Close();
        else
            emojis.Open($"FakeUsername{Rng.Int(0, 100)}", null);
    }

    public void CloseEmojiMenu() => emojis.Close();

    /// <summary>
    /// Without data for the id nothing happens. No price is handed over, so this battle costs
    /// nothing.
    /// </summary>
    public async void AttackUser()
    {
        if (await sync.GetPlayerData(AttackUserId) is { } player)
            pvp.TryAttack(player, TruePvpAttackType.DirectAttack, () => AttackUserId = "");
    }

    public void ResetAttacks() => server.Ask(Routes.TbxPvpResetDebug, new(), lifetime, _ => sync.Sync());

    public void AddShield() => shields.CollectShield(EGameLocation.cheating);

    public void RemoveShield() => shields.RemoveShields(1, EGameLocation.cheating);

    public void LogShields() =>
        Log.Info(
            $"Shields: {shields.SavedShieldsCount}, before the match {shields.ShieldsCountBeforeMatch}, removed {shields.ShieldsRemoved}, collected {shields.ShieldsCollected}"
        );

    /// <summary>
    /// The player is the one attacked here, and the attacker gets a new random id on each call.
    /// </summary>
    private void AddAttack(TbxPvpAttackResult result)
    {
        var request = new TbxPvpAddReceivedAttackDebugReq
        {
            ConfigId = sync.GetConfigId(),
            UserId = server.UserId,
            AttackerUserId = Guid.NewGuid().ToString(),
            StolenBricks = Rng.Int(100, 1000),
            Result = result,
        };
        // The sync waits for the answer, since an earlier one could fetch the list without the new
        // attack.
        server.Ask(Routes.TbxPvpAddReceivedAttackDebug, request, lifetime, _ => sync.Sync());
    }
}
