/*
 * Describes one battle: its rival and cause are fixed when it is made, while the settable values
 * are filled in by TruePvpManager as the level runs and copied into the recorded result.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>The attack that is being played.</summary>
/// <param name="answered">The received attack that it answers.</param>
public sealed class TruePvpGameplayAttackData(
    TruePvpAttackType attackType,
    StarRankDioramaProgressPlayerProfile rivalData,
    bool isGenerated = false,
    ReceivedAttackData? answered = null
) : IPlayedAttack
{
    /// <summary>
    /// Recording replaces an earlier result with this id, so the retreat noted at the start gives
    /// way to the final outcome.
    /// </summary>
    public string AttackId { get; } = Guid.NewGuid().ToString();
    public string UserId => rivalData.UserProfile.UserId ?? "";
    public TruePvpAttackType AttackType => attackType;
    public StarRankDioramaProgressPlayerProfile RivalData => rivalData;
    public string? AssociatedAttackId => answered?.AttackId;
    public TbxPvpAttackResult? AssociatedAttackResult => answered?.Result;
    public bool IsGeneratedPlayerAttack => isGenerated;

    /// <summary>Takes what the battle costs.</summary>
    public Action? Pay { get; init; }

    public int StolenResources { get; set; }
    /// <summary>
    /// Turns a won battle into DEFENDED_WITH_SHIELD; a lost one stays FAILED.
    /// </summary>
    public bool ShieldBroken { get; set; }
    public TbxPvpAttackResult AttackResult { get; set; }
    public int SelectedEmojiId { get; set; }
}
