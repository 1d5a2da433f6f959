using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>An attack on the player, as the interface tells it.</summary>
/// <param name="AttackDate">In UTC.</param>
/// <param name="FlagIndex">The flag on the base that stands for it.</param>
public readonly record struct ReceivedAttackData(
    string AttackId,
    UserProfile Rival,
    TbxPvpAttackResult Result,
    int StolenResources,
    DateTime AttackDate,
    bool AttackedBack,
    int? FlagIndex
)
{
    public int BrokenShields => Result == TbxPvpAttackResult.DEFENDED_WITH_SHIELD ? 1 : 0;

    /// <summary>How the player can answer it.</summary>
    public TruePvpAttackType Answer => Result == TbxPvpAttackResult.SUCCESSFUL ? TruePvpAttackType.Revenge : TruePvpAttackType.CounterAttack;

    public static ReceivedAttackData Of(TbxPvpReceivedAttack attack, TbxPvpAttackResult result, int? flagIndex = null) =>
        new(
            attack.Id!,
            UserProfile.CreateFromPlayerData(attack.AttackerPlayerData?.PlayerData ?? new(), false),
            result,
            result == TbxPvpAttackResult.SUCCESSFUL ? attack.StolenBricks : 0,
            DateTime.UnixEpoch.AddSeconds(attack.CreatedAtUnix),
            attack.Status == TbxPvpReceivedAttackStatus.REVENGED,
            flagIndex
        );
}

public static class AttackResults
{
    /// <summary>The attacker won his battle, so only a shield could stop him.</summary>
    public static bool ReachedBase(this TbxPvpAttackResult result) =>
        result is TbxPvpAttackResult.SUCCESSFUL or TbxPvpAttackResult.DEFENDED_WITH_SHIELD;
}
