/*
 * Plays attacks between players through the game's services against scripted server answers, and
 * checks what is stolen, shielded, saved and reported back. A test sets the answer of the sync
 * route, mostly through Receive, acts on the services and then reads LastSync, the newest request
 * that went out. Restart closes the run and opens another on the folder m_Data, so what the new
 * services know of the past comes from the saves or the server.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;
using static BackendHttp.TbxPvpAttackResult;

namespace Tumbrix.Tests;

public sealed class AttacksTests : IDisposable
{
    private const string SyncPath = "/v2/tbx/pvp/sync";

    /// <summary>
    /// Outlives a single run: Restart hands the same folder to the next SocialRun, which reads the
    /// saves again.
    /// </summary>
    private readonly string m_Data = Directory.CreateTempSubdirectory().FullName;
    private SocialRun m_Game;

    public AttacksTests() => m_Game = new(m_Data);

    /// <summary>
    /// Resolved at each use, because after Restart a kept service would belong to the disposed run.
    /// </summary>
    private TruePvpManager Pvp => m_Game.Get<TruePvpManager>();

    private ReceivedAttacks Received => m_Game.Get<ReceivedAttacks>();

    private PvpSync Server => m_Game.Get<PvpSync>();

    private PlayerShields Shields => m_Game.Get<PlayerShields>();

    private TbxPvpSyncReq LastSync => m_Game.Sent<TbxPvpSyncReq>(SyncPath)[^1];

    public void Dispose()
    {
        m_Game.Dispose();
        Directory.Delete(m_Data, recursive: true);
    }

    /// <summary>
    /// Three shields are collected, and each attack asks for 10. Two attacks meet a shield, b had
    /// failed anyway and d takes its 10: 3 - 2 = 1 shield and 30 - 10 = 20 resources are left.
    /// </summary>
    [Fact]
    public void ShieldsMeetTheFirstAttacksAndNoneIsAppliedTwice()
    {
        var diorama = m_Game.Get<PlayerDiorama>();
        diorama.IncrementProgress(30, m_Game.Get<IDioramaConfigProvider>());
        Shields.CollectShield(EGameLocation.gift);
        Shields.CollectShield(EGameLocation.gift);
        Shields.ResetShieldStates();
        Shields.CollectShield(EGameLocation.end_level_sequence);
        TbxPvpReceivedAttack[] attacks = [Attack("a"), Attack("b", FAILED), Attack("c"), Attack("d", DEFENDED_WITH_SHIELD)];
        Receive(attacks);

        // The list is run through twice: a second strike would cost a further shield or 10 more
        // resources.
        var presented = Received.GetNonProcessedAttacksToPresent();
        foreach (var attack in presented.Concat(presented))
            Received.ProcessAttack(attack, null, out _);

        Assert.Equal((1, 20), (Shields.SavedShieldsCount, diorama.ResourcesSpent));
        Restart();
        // The server sends the attacks as before, so the applied results must come from the saves.
        // The acks carry these: d was sent as DEFENDED_WITH_SHIELD and is reported as SUCCESSFUL.
        Receive(attacks);
        TbxPvpAttackResult[] applied = [DEFENDED_WITH_SHIELD, FAILED, DEFENDED_WITH_SHIELD, SUCCESSFUL];
        Assert.Equal(0, Received.NonProcessedAttacksCount);
        Assert.Equal(applied, Received.GetProcessedAttacks().Select(x => x.Result));
        Assert.Equal(applied, LastSync.ReceivedAttackAcks.Select(x => x.Result));

        // Once the server lists a alone, the other acks stop. The second Sync is needed because
        // the one in Receive went out before the shorter list arrived.
        Receive(attacks[0]);
        Server.Sync();
        Assert.Equal("a", Assert.Single(LastSync.ReceivedAttackAcks).BattleId);
    }

    /// <summary>
    /// The attack asks for 10 but finds 4, so 4 is kept as stolen. Sending it again must not
    /// overwrite that with 10.
    /// </summary>
    [Fact]
    public void What_an_attack_took_is_told_and_not_what_it_would_have_taken()
    {
        m_Game.Get<PlayerDiorama>().IncrementProgress(4, m_Game.Get<IDioramaConfigProvider>());
        Receive(Attack("a"));
        Received.ProcessAttack(Received.GetNonProcessedAttacksToPresent()[0], null, out _);
        Assert.Equal(4, Received.GetProcessedAttacks()[0].StolenResources);
        Receive(Attack("a"));
        Assert.Equal(4, Received.GetProcessedAttacks()[0].StolenResources);
    }

    /// <summary>
    /// The result has to wait for the end of the battle, outlast a refused sync and a restart, and
    /// be sent until the server acknowledges its id.
    /// </summary>
    [Fact]
    public void ARevengeIsReportedAsItEndedThoughAShieldWasWonInItAndTheServerFailedAfterIt()
    {
        Receive(Attack("a"));
        var attack = Received.GetNonProcessedAttacksToPresent()[0];
        Received.ProcessAttack(attack, 0, out _);
        Pvp.SetStartGameplayAction(started => started());
        Pvp.TryAttack(attack, () => { });
        Pvp.OnGameplayStart();
        // The 40 from DioramaObstacle count as stolen bricks. The 7 from ResourceCollector must
        // stay out, or the result would say 47.
        m_Game.Get<GameplayCollectedBricks>().AddCollectedResources(new(ResourceCollectionSource.DioramaObstacle, default, 40));
        m_Game.Get<GameplayCollectedBricks>().AddCollectedResources(new(ResourceCollectionSource.ResourceCollector, default, 7));
        Pvp.SelectEmoji(3);

        Shields.CollectShield(EGameLocation.end_level_sequence);
        m_Game.Pass(1);
        Assert.Empty(LastSync.BattleResults);
        Assert.True(Received.GetProcessedAttacks()[0].AttackedBack);

        Pvp.OnGameplayEnd(EndGameReason.Success);
        // Without answers the sync is refused, so the result can reach the next run through the
        // saves alone.
        m_Game.Answers.Clear();
        Pvp.OnReturnToHome();
        m_Game.Pass(1);
        Restart();
        Server.Sync();
        var result = Assert.Single(LastSync.BattleResults);
        Assert.Equal((SUCCESSFUL, 40, 3, "a"), (result.Result, result.StolenBricks, result.Emoji, result.AssociatedAttackId));

        // The acknowledgement comes in the answer to the next Sync, so it takes one more to see
        // the list empty.
        m_Game.Answers[SyncPath] = new TbxPvpSyncResp
        {
            Data = new(),
            AckedBattleResultIds = [result.AttackId!],
            Enabled = true,
        };
        Server.Sync();
        m_Game.Pass(1);
        Server.Sync();
        Assert.Empty(LastSync.BattleResults);
    }

    /// <summary>
    /// The battle is started and not ended, so the next run has to find it in the saves and report
    /// it.
    /// </summary>
    [Fact]
    public void WhoClosesTheGameInABattleHasRetreated()
    {
        Pvp.PopNextOpponent(() => m_Game.Get<RivalsGenerator>().GetRandomDioramaProgressRival(GameMode.Normal));
        Pvp.OnGameplayStart();
        Restart();
        Server.Sync();
        Assert.True(Assert.Single(LastSync.BattleResults) is { Result: RETREATED, FallbackFlow: true });
    }

    /// <summary>
    /// The start callback is held back to look at the state in between. Before it is called there
    /// is no attack, after it a DirectAttack that is still unpaid, and OnGameplayStart takes the
    /// 1000 coins.
    /// </summary>
    [Fact]
    public void AnAttackWhoseStartIsStoppedCostsNothingAndIsNotPlayedLater()
    {
        var wallet = m_Game.Get<CurrencyManager>();
        wallet.AddCoins(1000, EGameLocation.cheating);
        int coins = wallet.Coins;
        Action? start = null;
        Pvp.SetStartGameplayAction(started => start = started);

        m_Game
            .Get<PaidAttacks>()
            .Attack(
                new()
                {
                    PvpPlayerData = new()
                    {
                        TroopData = new()
                        {
                            Mob = new() { Id = -5, Level = 12 },
                        },
                    },
                }
            );
        Assert.Equal((TruePvpAttackType.None, coins), (Pvp.CurrentAttackType, wallet.Coins));

        start!();
        Assert.Equal((TruePvpAttackType.DirectAttack, coins), (Pvp.CurrentAttackType, wallet.Coins));
        Assert.Equal(1 + 3, Pvp.CurrentRival!.Value.GameplayArmoryData.MobCardData!.Level);

        Pvp.OnGameplayStart();
        Assert.Equal(coins - 1000, wallet.Coins);
    }

    /// <summary>
    /// Both attacks have 30 seconds until expiry and 61 pass. The ACKED one goes, while the one
    /// that has not struck yet must stay.
    /// </summary>
    [Fact]
    public void AttacksThatTheServerKnowsAsSeenStrikeNoMoreAndOnlyTheyExpire()
    {
        var seen = Attack("seen");
        seen.Status = TbxPvpReceivedAttackStatus.ACKED;
        Receive(seen, Attack("new"));
        Assert.Equal(2, Received.All.Count);
        Assert.Equal("new", Assert.Single(Received.GetNonProcessedAttacksToPresent()).Id);
        m_Game.Pass(61);
        Assert.Equal("new", Assert.Single(Received.All).Id);
    }

    /// <summary>
    /// Sync runs inside the completion signal, so the progress must already stand at the next
    /// diorama when listeners are called.
    /// </summary>
    [Fact]
    public void ACompletedDioramaIsToldAsTheStartOfTheNext()
    {
        var diorama = m_Game.Get<PlayerDiorama>();
        diorama.OnDioramaCompleted.Listen(new(), _ => Server.Sync());
        diorama.IncrementProgress(diorama.RemainingResourcesToBeFinished, m_Game.Get<IDioramaConfigProvider>());
        Assert.True(LastSync.PlayerData!.DioramaProgress is { Index: 1, SegmentIndex: 0 });
    }

    /// <summary>
    /// Two shields are held and three more are won, but the saved count stops at 3. All three count
    /// as collected, 3 - 2 = 1 of them is kept, and the shown count is still 2.
    /// </summary>
    [Fact]
    public void AFullCounterCountsAShieldButDoesNotKeepIt()
    {
        m_Game.Get<RewardsManager>().GiveReward(new(Content.Get<RewardTypeDefinition>("rewards/shields"), 2), EGameLocation.gift);
        m_Game.Get<MatchMaker>().SetupMatchMaker(Pvp, GameMode.Bonus);
        for (int i = 0; i < 3; i++)
            Shields.CollectShield(EGameLocation.end_level_sequence);
        Assert.Equal((3, 3, 1, 2), (Shields.SavedShieldsCount, Shields.ShieldsCollected, Shields.GetCollectedShields(), Shields.ShownCount));
    }

    /// <summary>
    /// There are two places for attacks that got through and one for failed ones. First d takes the
    /// failed place, a and b take 0 and 1, and c is left without. Then e gets place 1 from b, whose
    /// age of 9 beats the 5 of a.
    /// </summary>
    [Fact]
    public void AttacksBeyondTheFlagsAreAppliedWithoutOneAndTheOldestFlagGivesWay()
    {
        var flags = m_Game.Run.Create<DioramaPvpAnimationController>();
        flags.Plant([() => default, () => default], [() => default]);
        var slots = new List<(string?, int?)>();
        Present(Attack("a", age: 5), Attack("b", age: 9), Attack("c"), Attack("d", FAILED));
        Present(Attack("a", age: 5), Attack("b", age: 9), Attack("e"));

        Assert.Equal([("d", 0), ("a", 0), ("b", 1), ("c", null), ("e", 1)], slots);
        Assert.Equal([0, null, 1], Received.GetProcessedAttacks().Select(x => x.FlagIndex));

        void Present(params TbxPvpReceivedAttack[] attacks)
        {
            Receive(attacks);
            flags.InitializePvpFlags();
            flags.Run(flags.AnimateReceivedAttacks(Received.GetNonProcessedAttacksToPresent(), (attack, flag, _) =>
                {
                    slots.Add((attack.Id, flag?.Slot));
                    Received.ProcessAttack(attack, flag?.Slot, out bool _);
                }));
            m_Game.Pass(10);
        }
    }

    /// <summary>
    /// Today is 5 January in the player's zone. At -8 hours, 03:00 UTC on the 6th is still 19:00 on
    /// the 5th, while 07:00 UTC on the 5th is 23:00 on the 4th. A later day counts as today, and
    /// the week reaches back seven days, to 29 December at 00:00.
    /// </summary>
    [Theory]
    [InlineData(-8, "2026-01-06T03:00", "Pvp_Today")]
    [InlineData(-8, "2026-01-05T07:00", "Pvp_LastWeek")]
    [InlineData(9, "2026-01-04T16:00", "Pvp_Today")]
    [InlineData(0, "2026-01-06T00:01", "Pvp_Today")]
    [InlineData(0, "2025-12-29T00:00", "Pvp_LastWeek")]
    [InlineData(0, "2025-12-28T23:59", "Pvp_Previous")]
    public void AttacksAreGroupedByThePlayersOwnDays(int hoursFromUtc, string utc, string group)
    {
        var zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(hoursFromUtc), null, null);
        Assert.Equal(group, TruePvpReceivedAttacksPopup.GroupKeyOf(DateTime.Parse(utc), new(2026, 1, 5), zone));
    }

    private static TbxPvpReceivedAttack Attack(string id, TbxPvpAttackResult result = SUCCESSFUL, int age = 0) =>
        new()
        {
            Id = id,
            Result = result,
            StolenBricks = 10,
            CreatedAtUnix = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds() - age,
            SecondsUntilExpiry = 30,
        };

    /// <summary>
    /// Sets the answer before the sync that fetches it, then gives it five frames to arrive. Later
    /// syncs get the same attacks until the answer is replaced.
    /// </summary>
    private void Receive(params TbxPvpReceivedAttack[] attacks)
    {
        m_Game.Answers[SyncPath] = new TbxPvpSyncResp
        {
            Data = new() { ReceivedAttacks = [.. attacks] },
            Enabled = true,
        };
        Server.Sync();
        m_Game.Pass(0.5f);
    }

    /// <summary>
    /// The old run is closed before another opens the same folder. The new one starts with no
    /// answers and no recorded requests.
    /// </summary>
    private void Restart()
    {
        m_Game.Dispose();
        m_Game = new(m_Data);
    }
}
