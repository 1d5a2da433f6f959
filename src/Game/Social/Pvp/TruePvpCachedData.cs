using BackendHttp;
using Newtonsoft.Json;

namespace Tumbrix.Social;

/// <summary>What this device knows of attacks, kept between starts.</summary>
public sealed class TruePvpCachedData
{
    /// <summary>The server's last answer.</summary>
    public TbxPvpData TbxPvpData = new();

    /// <summary>An older form of <see cref="ProcessedAttack"/>, without results.</summary>
    [JsonProperty("m_ProcessedAttackIds")]
    public HashSet<string> ProcessedAttackIds = [];

    /// <summary>The player's battles that the server has not confirmed, oldest first.</summary>
    [JsonProperty("m_BattleResults")]
    public List<TbxPvpBattleResult> BattleResults = [];

    [JsonProperty("m_AttacksFlagIndex")]
    public Dictionary<string, int?> AttacksFlagIndex = [];

    /// <summary>The received attacks that were applied to the base, and how each turned out.</summary>
    [JsonProperty("m_ProcessedAttack")]
    public Dictionary<string, TbxPvpAttackResult> ProcessedAttack = [];

    /// <summary>What they really took, where the base had less than the attacker would have carried.</summary>
    public Dictionary<string, int> LostBricks = [];

    /// <summary>Applied, but not yet seen in the list.</summary>
    [JsonProperty("m_NotNotifiedAttacks")]
    public HashSet<string> NotNotifiedAttacks = [];

    /// <summary>Until it is over, it stands among the results as a retreat.</summary>
    [JsonIgnore]
    public string? BattleInPlay;

    /// <summary>An empty one where there is none or it can't be read.</summary>
    public static TruePvpCachedData Load(string key)
    {
        var cache = new TruePvpCachedData();
        try
        {
            cache = Json.Plain.Read<TruePvpCachedData>(Prefs.Text(key, "{}")) ?? cache;
        }
        catch (JsonException e)
        {
            Log.Exception(e);
        }
        cache.NotNotifiedAttacks ??= [];
        cache.LostBricks ??= [];
        foreach (string id in cache.ProcessedAttackIds)
            if (cache.Find(id) is { } attack)
                cache.ProcessedAttack[id] = attack.Result;
        cache.ProcessedAttackIds.Clear();
        return cache;
    }

    public void Save(string key)
    {
        Prefs.Set(key, Json.Plain.Write(this));
        Prefs.Save();
    }

    public TbxPvpReceivedAttack? Find(string? attackId) => TbxPvpData.ReceivedAttacks.Find(x => x.Id == attackId);

    public IEnumerable<TbxPvpBattleResult> FoughtBattles() => BattleResults.Where(x => x.AttackId != BattleInPlay);

    public ReceivedAttackData Describe(TbxPvpReceivedAttack attack) =>
        ReceivedAttackData.Of(attack, ProcessedAttack.GetValueOrDefault(attack.Id!, attack.Result), AttacksFlagIndex.GetValueOrDefault(attack.Id!));

    public void SetLostBricks(TbxPvpReceivedAttack attack, int bricks)
    {
        if (bricks != attack.StolenBricks)
            LostBricks[attack.Id!] = bricks;
        attack.StolenBricks = bricks;
    }

    /// <summary>Who has answered an attack knows of it.</summary>
    public void MarkRevenged(string? attackId)
    {
        if (attackId is null || Find(attackId) is not { } attack)
            return;
        attack.Status = TbxPvpReceivedAttackStatus.REVENGED;
        NotNotifiedAttacks.Remove(attackId);
    }

    /// <summary>Takes the server's answer in, and forgets the attacks that it no longer lists.</summary>
    public void Update(TbxPvpData data, List<string> ackedBattles)
    {
        TbxPvpData = data;
        BattleResults.RemoveAll(x => ackedBattles.Contains(x.AttackId!));
        // Settled on another device, or before this one lost its preferences: it must not strike again.
        foreach (var attack in data.ReceivedAttacks.Where(x => x.Status != TbxPvpReceivedAttackStatus.RECEIVED))
            ProcessedAttack.TryAdd(attack.Id!, attack.Result);
        // The server hears of a revenge only with its result.
        foreach (var battle in BattleResults)
            MarkRevenged(battle.AssociatedAttackId);
        foreach (string id in ProcessedAttack.Keys.Concat(AttacksFlagIndex.Keys).Where(id => Find(id) is null).ToArray())
        {
            ProcessedAttack.Remove(id);
            AttacksFlagIndex.Remove(id);
            LostBricks.Remove(id);
        }
        foreach (var (id, bricks) in LostBricks)
            Find(id)!.StolenBricks = bricks;
    }

    /// <summary>One that the player has not seen stays, however old. True when any went.</summary>
    public bool DropExpired(DateTime utc)
    {
        long now = new DateTimeOffset(utc).ToUnixTimeSeconds();
        var attacks = TbxPvpData.ReceivedAttacks;
        int before = attacks.Count;
        for (int i = before - 1; i >= 0; i--)
            if (attacks[i].Status != TbxPvpReceivedAttackStatus.RECEIVED && now >= attacks[i].CreatedAtUnix + attacks[i].SecondsUntilExpiry)
                attacks.RemoveAt(i);
        return attacks.Count < before;
    }
}
