using BackendHttp;

namespace Tumbrix.Server;

/// <summary>Other players attack the base while its owner is away, and he can attack theirs.</summary>
internal static class Attacks
{
    private const int MostWaiting = 5,
        Offered = 5,
        AllShields = 3,
        GrownBase = 5,
        MostBehind = 7,
        NewShieldAfter = 86400,
        Life = 14 * 86400;

    public sealed record Attack(string Id, string Attacker, TbxPvpTroopData Troops, long Time, int Bricks, int Emoji, string AssociatedId = "")
    {
        public TbxPvpAttackResult Result;
        public TbxPvpReceivedAttackStatus Status;

        public long Time { get; set; } = Time;
    }

    /// <summary>An opponent who was not beaten: he has the same cards at the second try, whatever the caller has taken meanwhile.</summary>
    public sealed record Unbeaten(string Id, TbxPvpTroopData Troops);

    public sealed class State
    {
        public TbxPvpPlayerData? Own;
        public List<Attack> Received = [];

        /// <summary>When each opponent was fought last.</summary>
        public Dictionary<string, long> Fought = [];

        /// <summary>When the caller used up each opponent's shield.</summary>
        public Dictionary<string, long>? Unshielded;

        public Unbeaten? Unbeaten;

        public int NextFoe,
            NextRaid;
        public long LastSync;

        /// <summary>Nobody meets a shield before he has had all of his own once.</summary>
        public bool MeetsShields;
    }

    /// <param name="look">All that the game shows of another player.</param>
    public static TbxPvpSyncResp Sync(State state, TbxPvpSyncReq request, Account account, Func<string, TbxPlayerData> look, Moment at)
    {
        // They were fought as the last sync described them.
        foreach (var battle in request.BattleResults)
            Fight(state, battle, account, at);
        state.Own = request.PlayerData ?? state.Own;
        state.MeetsShields |= state.Own?.Shields >= AllShields;
        foreach (var ack in request.ReceivedAttackAcks)
        {
            if (state.Received.Find(x => x.Id == ack.BattleId) is not { } attack)
                continue;
            attack.Result = ack.Result;
            Acknowledge(attack);
        }
        foreach (string id in request.ReceivedAttackIdAcks)
        {
            if (state.Received.Find(x => x.Id == id) is { } attack)
                Acknowledge(attack);
        }
        state.Received.ForEach(x => x.Time = at.Began(x.Time));
        AddDue(state, account, at);
        state.LastSync = at.Now;
        state.Received.RemoveAll(x => x.Time + Life <= at.Now && x.Status != TbxPvpReceivedAttackStatus.RECEIVED);
        state.Received = [.. state.Received.OrderBy(x => x.Time)];
        Forget(state.Fought, at.Schedule.AttackPause, at);
        if (state.Unshielded is { } unshielded)
            Forget(unshielded, NewShieldAfter, at);
        return new()
        {
            Data = new()
            {
                ReceivedAttacks = state.Received.ConvertAll(x => Wire(x, look(x.Attacker))),
                FutureOpponents = [.. Foes(state, account).Select(x => new TbxPvpFutureOpponent { OpponentPlayerData = look(x) })],
            },
            AckedBattleResultIds = request.BattleResults.ConvertAll(x => x.AttackId ?? ""),
            Enabled = true,
        };
    }

    public static TbxPvpAddReceivedAttackDebugResp Add(State state, TbxPvpAddReceivedAttackDebugReq request, Moment at)
    {
        string attacker = request.AttackerUserId ?? "";
        var troops = request.TroopData ?? Troops(state.Own?.TroopData, attacker);
        long time = request.AttackUnixSecs == 0 ? at.Now : request.AttackUnixSecs;
        state.Received.Add(
            new($"raid-{state.NextRaid++}", attacker, troops, time, request.StolenBricks, request.Emoji, request.AssociatedAttackId ?? "")
            {
                Result = request.Result,
            }
        );
        return new();
    }

    /// <summary>What a simulated player has follows from what the caller has, so that the game always knows the cards and the base.</summary>
    public static TbxPvpPlayerData Base(State caller, string id)
    {
        var like = caller.Own;
        var city = like?.BaseBuilderProgress;
        int diorama = like?.DioramaProgress?.Index ?? 0;
        return new()
        {
            DioramaProgress = new()
            {
                Index = Math.Max(0, diorama - (int)(2 * Dice.Roll($"{id}:diorama"))),
                SegmentIndex = 1 + (int)(4 * Dice.Roll($"{id}:segment")),
                SegmentSpentResources = 1_000_000,
            },
            BaseBuilderProgress = new()
            {
                Buildings = Buildings(city?.Buildings ?? [], id),
                NumBricks = (city?.MaxBricks ?? 0) / 2,
                MaxBricks = city?.MaxBricks ?? 0,
            },
            TroopData = TroopsOf(caller, id),
            Shields = caller.MeetsShields && caller.Unshielded?.ContainsKey(id) != true && Dice.Roll($"{id}:shield") < 1 / 3.0 ? 1 : 0,
            MaxAvailableEmoji = like?.MaxAvailableEmoji ?? 0,
        };
    }

    /// <summary>Some have come as far as the caller, others are still behind, each with other favourites among the buildings.</summary>
    private static List<TbxPvpBaseBuilderBuilding> Buildings(List<TbxPvpBaseBuilderBuilding> like, string id)
    {
        int behind = (int)(MostBehind * Dice.Roll($"{id}:city"));
        return like.ConvertAll(x => new TbxPvpBaseBuilderBuilding
        {
            Id = x.Id,
            Level = Math.Max(1, x.Level - behind - (int)(3 * Dice.Roll($"{id}:building-{x.Id}"))),
        });
    }

    /// <summary>After a fight the same player is left in peace for a while.</summary>
    public static TbxPvpCooldownData Pause(State state, string id, Moment at)
    {
        int left = state.Fought.TryGetValue(id, out long time) ? at.Until(time + at.Schedule.AttackPause) : 0;
        return new() { StandardAttacksAllowed = left == 0, SecsUntilStandardAttacksAllowed = left };
    }

    /// <summary>An opponent is offered first until he is beaten: the next fight against him is a second try.</summary>
    private static void Fight(State state, TbxPvpBattleResult battle, Account account, Moment at)
    {
        string opponent = battle.OpponentId ?? "";
        state.Fought[opponent] = at.Now;
        if (battle.Result == TbxPvpAttackResult.DEFENDED_WITH_SHIELD)
            (state.Unshielded ??= [])[opponent] = at.Now;
        int offered = Foes(state, account).ToList().IndexOf(opponent);
        if (offered >= 0)
        {
            bool isOver = battle.Result is TbxPvpAttackResult.SUCCESSFUL or TbxPvpAttackResult.DEFENDED_WITH_SHIELD;
            state.NextFoe += offered + (isOver ? 1 : 0);
            state.Unbeaten = isOver ? null : new(opponent, TroopsOf(state, opponent));
        }
        if (state.Received.Find(x => x.Id == battle.AssociatedAttackId) is { } avenged)
            avenged.Status = TbxPvpReceivedAttackStatus.REVENGED;
    }

    private static void Forget(Dictionary<string, long> times, long after, Moment at)
    {
        foreach (var (id, time) in times)
        {
            times[id] = at.Began(time);
            if (time + after <= at.Now)
                times.Remove(id);
        }
    }

    private static void Acknowledge(Attack attack)
    {
        if (attack.Status == TbxPvpReceivedAttackStatus.RECEIVED)
            attack.Status = TbxPvpReceivedAttackStatus.ACKED;
    }

    private static TbxPvpReceivedAttack Wire(Attack attack, TbxPlayerData attacker) =>
        new()
        {
            AttackerPlayerData = attacker,
            TroopData = attack.Troops,
            Id = attack.Id,
            Status = attack.Status,
            StolenBricks = attack.Bricks,
            Result = attack.Result,
            AssociatedAttackId = attack.AssociatedId,
            Emoji = attack.Emoji,
            CreatedAtUnix = attack.Time,
            SecondsUntilExpiry = Life,
        };

    private static IEnumerable<string> Foes(State state, Account account) =>
        Enumerable.Range(state.NextFoe, Offered).Select(x => SimulatedPlayers.Id(SimulatedPlayers.At($"foe:{account.Id}", x)));

    /// <summary>Raids have fixed hours, and strike whoever is away then. After a long time he finds the latest, not all of them.</summary>
    private static void AddDue(State state, Account account, Moment at)
    {
        bool wasAway = state.LastSync > 0 && at.Now - state.LastSync >= at.Schedule.AwayAfter;
        // What a beginner's first base has opened would close again, and a new city opens only when its pile is full.
        if (!wasAway || Grown(state.Own) == 0)
            return;
        long every = at.Schedule.AttackEvery,
            latest = at.Now / every;
        for (long raid = Math.Max(state.LastSync / every, latest - MostWaiting) + 1; raid <= latest; raid++)
            state.Received.Add(Raid(state, account, raid * every));
        // One that he left unseen for weeks would be too old for a revenge as soon as he sees it.
        var waiting = state.Received.FindAll(x => x.Status == TbxPvpReceivedAttackStatus.RECEIVED);
        foreach (var old in waiting.OrderByDescending(x => x.Time).Skip(MostWaiting))
            state.Received.Remove(old);
    }

    /// <summary>A new city is small, however many bases came before it.</summary>
    private static int Grown(TbxPvpPlayerData? own) =>
        own?.BaseBuilderProgress is { Buildings: { Count: > 0 } buildings } ? buildings.Max(x => x.Level) - 1 : own?.DioramaProgress?.Index ?? 0;

    private static Attack Raid(State state, Account account, long time)
    {
        string raid = $"raid:{account.Id}";
        int place = state.NextRaid++;
        string attacker = SimulatedPlayers.Id(SimulatedPlayers.At(raid, place));
        // What an evening has built must not be gone in the morning: a small base loses little, and no raid takes more than a level brings.
        int size = Math.Min(Grown(state.Own) + 1, GrownBase),
            bricks = (int)(size * (10 + 90 * Dice.Roll(raid, place, "bricks")));
        int emoji = 1 + (int)(Math.Max(0, state.Own!.MaxAvailableEmoji) * Dice.Roll(raid, place, "emoji"));
        return new($"raid-{place}", attacker, Troops(state.Own.TroopData, attacker), time, bricks, emoji)
        {
            Result = Dice.Roll(raid, place, "result") < 0.6 ? TbxPvpAttackResult.SUCCESSFUL : TbxPvpAttackResult.FAILED,
        };
    }

    private static TbxPvpTroopData TroopsOf(State caller, string id) =>
        caller.Unbeaten is { } unbeaten && unbeaten.Id == id ? unbeaten.Troops : Troops(caller.Own?.TroopData, id);

    private static TbxPvpTroopData Troops(TbxPvpTroopData? like, string id) =>
        new()
        {
            Cannon = Unit(like?.Cannon, $"{id}:cannon"),
            Mob = Unit(like?.Mob, $"{id}:mob"),
            Champion = Unit(like?.Champion, $"{id}:champion"),
        };

    private static TbxPvpUnit Unit(TbxPvpUnit? like, string dice)
    {
        like ??= new() { Level = 1 };
        int level = Math.Max(1, like.Level - 2 + (int)(5 * Dice.Roll($"{dice}:level")));
        return new()
        {
            Id = Dice.Roll(dice) < 0.5 ? like.Id : like.OverallMaxUnlockedId,
            Level = level,
            OverallMaxUnlockedId = like.OverallMaxUnlockedId,
            OverallMaxAvailableLevel = Math.Max(level, like.OverallMaxAvailableLevel),
        };
    }
}
