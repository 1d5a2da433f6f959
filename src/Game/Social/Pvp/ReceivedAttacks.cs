using BackendHttp;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>What others did to the player's base while he was away. Each attack is applied to it once.</summary>
public sealed class ReceivedAttacks(PvpSync sync, PlayerShields shields, PlunderedBase ownBase)
{
    public int NonProcessedAttacksCount => All.Count(x => !IsProcessed(x));

    public IReadOnlySet<string> NotNotifiedAttacks => Cache.NotNotifiedAttacks;

    internal List<TbxPvpReceivedAttack> All => Cache.TbxPvpData.ReceivedAttacks;

    private TruePvpCachedData Cache => sync.Cache;

    public bool IsProcessed(TbxPvpReceivedAttack attack) => Cache.ProcessedAttack.ContainsKey(attack.Id!);

    /// <summary>The shields decide here how they turn out, whatever the server thought: the first ones meet one each.</summary>
    public List<TbxPvpReceivedAttack> GetNonProcessedAttacksToPresent()
    {
        var attacks = All.FindAll(x => !IsProcessed(x));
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
        sync.IsPaused = true;
        shouldRemoveShield = attack.Result == TbxPvpAttackResult.DEFENDED_WITH_SHIELD && shields.ShieldsCountBeforeMatch > 0;
        if (shouldRemoveShield)
            shields.RemoveShields(1, EGameLocation.diorama_defence);
        else if (attack is { Result: TbxPvpAttackResult.SUCCESSFUL, StolenBricks: > 0 })
            Cache.SetLostBricks(attack, ownBase.LoseBricks(attack.StolenBricks));
        sync.IsPaused = false;
        Cache.ProcessedAttack[attack.Id!] = attack.Result;
        Cache.AttacksFlagIndex[attack.Id!] = flagIndex;
        Cache.NotNotifiedAttacks.Add(attack.Id!);
        sync.Save();
    }

    public ReceivedAttackData[] GetProcessedAttacks() => [.. All.Where(IsProcessed).Select(Cache.Describe)];

    /// <summary>None once the server no longer lists it.</summary>
    public TbxPvpReceivedAttack? ToReceivedAttackDto(ReceivedAttackData attack) => Cache.Find(attack.AttackId);

    public void MarkAllAttacksAsNotified()
    {
        Cache.NotNotifiedAttacks.Clear();
        sync.Save();
    }

    /// <summary>Its flag is needed for another attack.</summary>
    public void ClearAttackFlagIndexForAttack(string attackId)
    {
        if (Cache.AttacksFlagIndex.ContainsKey(attackId))
            Cache.AttacksFlagIndex[attackId] = null;
    }
}
