/*
 * Plays out profiles, gifts, invitations, club rewards, leagues and attacks against a running
 * server, through the same route table that the game uses. A test starts its own TestServer, signs
 * devices in with Device and then calls Ask, which fails the test on any status but 200, or
 * Refused, which returns the status and code for comparison. Time moves only when a test sets
 * server.Now. Signing the same device id in again leads back to the same account, so what was
 * stored before the jump can be checked after it. Server, folder and accounts belong to one test,
 * so the tests share no state.
 */
using BackendHttp;

namespace Tumbrix.Server.Tests;

public class SocialTests
{
    /// <summary>
    /// Two updates are refused in turn, one for its name and one for its country, each with the
    /// other half valid. The profile read afterwards must still hold the first values, so a half
    /// that passed its check may not be stored alone.
    /// </summary>
    [Fact]
    public async Task A_profile_changes_whole_or_not_at_all()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("a");
        var changed = await player.Ask(Routes.UpdatePlayerProfile, new() { DisplayName = "Mira", CountryCode = "ES" });
        // The request names no avatar, and the answer still carries one, so a new account starts
        // with a face.
        Assert.Equal(
            ("Mira", "ES", "ProfileAvatars_0"),
            (changed.PlayerProfile!.DisplayName, changed.PlayerProfile.CountryCode, changed.PlayerProfile.AvatarId)
        );
        // A line break inside the name is enough to refuse it. FR would be a fine country, but
        // must not be kept.
        Assert.Equal(
            UpdatePlayerProfileResult.INVALID_DISPLAY_NAME,
            (await player.Ask(Routes.UpdatePlayerProfile, new() { DisplayName = "a\nb", CountryCode = "FR" })).Result
        );
        Assert.Equal(
            UpdatePlayerProfileResult.INVALID_COUNTRY_CODE,
            (await player.Ask(Routes.UpdatePlayerProfile, new() { DisplayName = "Leo", CountryCode = "../" })).Result
        );
        // Asks for four kinds of id at once: the caller, two simulated players and one that nobody
        // has. The unknown "who" gets an entry with its own id and a name that is not empty,
        // instead of being left out or failing the call.
        var seen = (
            await player.Ask(Routes.GetPlayerProfilesWithFallback, new() { UserIds = [player.Id, "sim-417", "sim-3", "who"] })
        ).PlayerProfiles;
        Assert.Equal(("Mira", "ES"), (seen[player.Id].DisplayName, seen[player.Id].CountryCode));
        Assert.Equal(4, seen["sim-3"].Badge!.BestPosition);
        Assert.All(seen.Values, x => Assert.NotEmpty(x.DisplayName!));
        Assert.Equal("who", seen["who"].UserId);
        // None of the others wears the face that he began with.
        var others = new SimulatedPlayers(avatars: 24);
        // Goes through the whole range of simulated players, as a single one with the starting
        // avatar would break the rule.
        Assert.DoesNotContain(
            changed.PlayerProfile.AvatarId,
            Enumerable.Range(0, SimulatedPlayers.Count).Select(x => others.Entry(SimulatedPlayers.Id(x)).AvatarId)
        );
    }

    [Fact]
    public async Task A_gift_is_claimed_once()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("a");
        // Without a UserId the gift goes to the caller, as the pending list below shows.
        var sent = await player.Ask(
            Routes.SendGiftsDebug,
            new()
            {
                NewGifts =
                [
                    new()
                    {
                        Items = new() { ["1"] = 500 },
                        Message = "Thank you!",
                    },
                ],
            }
        );
        // Naming another user is refused with 403 and code 7, even though the test server has its
        // debug routes switched on.
        Assert.Equal((403, 7), await player.Refused(Routes.SendGiftsDebug, new() { UserId = "somebody" }));
        string id = sent.Gifts[0].Id!;
        Assert.Equal(500, Assert.Single((await player.Ask(Routes.GetPendingGifts)).Data!.Gifts).Items["1"]);
        // The answer maps each id that was asked for to whether this very call claimed it. An
        // unknown id yields false and does not spoil the claim of the valid one beside it.
        Assert.Equal(new() { [id] = true, ["?"] = false }, (await player.Ask(Routes.ClaimGifts, new() { GiftIds = [id, "?"] })).ClaimedGifts);
        // A second claim is no error: it is answered with 200 and false, so a repeated request
        // can't pay twice.
        Assert.Equal(new() { [id] = false }, (await player.Ask(Routes.ClaimGifts, new() { GiftIds = [id] })).ClaimedGifts);
        Assert.Empty((await player.Ask(Routes.GetPendingGifts)).Data!.Gifts);
    }

    [Fact]
    public async Task Coins_come_after_two_days_then_every_fortnight_and_never_pile_up()
    {
        await using var server = await TestServer.Start();
        await server.Device("a");
        // The days add up from row to row. Day 1 has nothing, day 2 brings the first gift, which
        // is claimed, day 15 has nothing and day 16 brings the next, a fortnight after day 2. That
        // one is left lying, and on day 76, more than four fortnights later, there is still just
        // one.
        foreach (var (days, waiting, claims) in new[] { (1, 0, false), (1, 1, true), (13, 0, false), (1, 1, false), (60, 1, false) })
        {
            server.Now = server.Now.AddDays(days);
            var player = await server.Device("a");
            var gifts = (await player.Ask(Routes.GetPendingGifts)).Data!.Gifts;
            // Compares number and amount together: waiting 0 expects an empty list, waiting 1
            // expects a single gift of 2000.
            Assert.Equal(Enumerable.Repeat(2000, waiting), gifts.Select(gift => gift.Items["1"]));
            if (claims)
                await player.Ask(Routes.ClaimGifts, new() { GiftIds = [gifts[0].Id!] });
        }
    }

    /// <summary>
    /// The clock is wrong by the given days while the player joins, syncs, claims and votes, and is
    /// then set right. nextGift counts from the true start: after 14 days ahead the next gift comes
    /// on day 28, a fortnight after the wrong date, but after 364 days either way it comes by day
    /// 15.
    /// </summary>
    [Theory]
    [InlineData(364, 15)]
    [InlineData(14, 28)]
    [InlineData(-364, 15)]
    public async Task After_a_wrong_clock_is_set_right_nothing_waits_for_long(int days, int nextGift)
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("a");
        var now = server.Now;
        var ownBase = new TbxPvpSyncReq { PlayerData = new() { DioramaProgress = new() { Index = 1 } } };
        await player.Ask(Routes.TbxPvpSync, ownBase);

        server.Now = now.AddDays(days);
        player = await server.Device("a");
        await player.Ask(Routes.PiggyRaceJoin, new() { Category = PiggyRaceCategory.LOCAL });
        await player.Ask(Routes.PiggyRaceSync);
        await player.Ask(Routes.TbxPvpSync, ownBase);
        // Claims whatever waits under the wrong clock, so that the gift schedule has taken in the
        // wrong date before it is set right.
        foreach (var gift in (await player.Ask(Routes.GetPendingGifts)).Data!.Gifts)
            await player.Ask(Routes.ClaimGifts, new() { GiftIds = [gift.Id!] });
        await player.Ask(
            Routes.StoryEventVote,
            new()
            {
                Id = "story",
                EpisodeNumber = 1,
                Option = 1,
            }
        );

        // Counts from the saved start, not from the wrong date, so this is one hour after the true
        // beginning in all three cases.
        server.Now = now.AddHours(1);
        player = await server.Device("a");
        var vote = (await player.Ask(Routes.StoryEventSync, new() { Id = "story" })).StoryEvent!.Episodes[0];
        // The vote cast under the wrong clock is kept, and its episode may have ended at most
        // seven days ago, which is -604800 seconds, even when it was cast 364 days in the past.
        Assert.Equal((true, 1), (vote.VoteTimingData!.EndDeltaSeconds >= -7 * 86400, vote.VotedOption));
        await player.Ask(Routes.PiggyRaceSync);
        // Attacks stored while the clock ran ahead may not come back with a date that is still to
        // come.
        Assert.All((await player.Ask(Routes.TbxPvpSync, ownBase)).Data!.ReceivedAttacks, x =>
            Assert.True(DateTime.UnixEpoch.AddSeconds(x.CreatedAtUnix) <= server.Now)
        );
        // Empties the list, so that the single gift expected at the end is not one left over from
        // here.
        foreach (var gift in (await player.Ask(Routes.GetPendingGifts)).Data!.Gifts)
            await player.Ask(Routes.ClaimGifts, new() { GiftIds = [gift.Id!] });

        server.Now = now.AddDays(5);
        player = await server.Device("a");
        // The race was joined under the wrong clock, yet must be over by day 5 and not wait for
        // the wrong date to come round again.
        Assert.Equal(PiggyRaceStatus.FINISHED, (await player.Ask(Routes.PiggyRaceSync)).Data!.Status);
        Assert.NotEmpty((await player.Ask(Routes.TbxPvpSync, ownBase)).Data!.ReceivedAttacks);

        server.Now = now.AddDays(nextGift);
        player = await server.Device("a");
        Assert.Single((await player.Ask(Routes.GetPendingGifts)).Data!.Gifts);
    }

    /// <summary>It opens only when its pile is full, which it would never be for who plays little.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public async Task A_new_city_is_left_in_peace(int level, bool isAttacked)
    {
        await using var server = await TestServer.Start();
        // The progress of 19 is the same in both cases, so the building's level alone decides: at
        // level 1 no attack comes in two days, at level 2 at least one does.
        var city = new TbxPvpSyncReq
        {
            PlayerData = new()
            {
                DioramaProgress = new() { Index = 19 },
                BaseBuilderProgress = new() { Buildings = [new() { Level = level }] },
            },
        };
        // The first sync makes the city known to the server. Without it the two days that follow
        // would not count for this city.
        await (await server.Device("a")).Ask(Routes.TbxPvpSync, city);
        server.Now = server.Now.AddDays(2);
        Assert.Equal(isAttacked, (await (await server.Device("a")).Ask(Routes.TbxPvpSync, city)).Data!.ReceivedAttacks.Count > 0);
    }

    [Fact]
    public async Task An_invitation_counts_once_and_only_for_others()
    {
        await using var server = await TestServer.Start();
        var host = await server.Device("a");
        var guest = await server.Device("b");
        var third = await server.Device("c");
        string code = (await host.Ask(Routes.InvitationsSync)).Data!.Data!.InviteCode!;
        string foreign = (await third.Ask(Routes.InvitationsSync)).Data!.Data!.InviteCode!;

        // The order of these calls matters, since an accepted code binds the guest. His own code
        // is refused to the host, and an unknown one to the guest, who stays free to accept
        // another.
        Assert.False(await Accept(host, code));
        Assert.False(await Accept(guest, "nobody"));
        // Case and surrounding blanks don't count: the code is sent in lower case with a space
        // before it.
        Assert.True(await Accept(guest, $" {code.ToLowerInvariant()}"));
        // Repeating the accepted code succeeds again, so a request that is sent twice does no
        // harm, while a different player's code is refused from now on.
        Assert.True(await Accept(guest, code));
        Assert.False(await Accept(guest, foreign));
        // "friend" and "ab2c3d" were not handed out by any sync in this test and are still
        // accepted, unlike "nobody".
        Assert.True(await Accept(third, "friend"));
        Assert.True(await Accept(await server.Device("d"), "ab2c3d"));

        // Once the reward for joining is acknowledged the matter is closed: even the code that was
        // accepted before is now refused.
        await guest.Ask(Routes.InvitationsSync, new() { AckedJoinReward = true });
        Assert.False(await Accept(guest, code));
        Assert.False((await guest.Ask(Routes.InvitationsSync)).Data!.Data!.CanClaimCode);

        server.Now = server.Now.AddDays(11);
        host = await server.Device("a");
        // What the host acknowledges here comes back in the next sync as
        // HighestClaimedInvitedPlayer.
        await host.Ask(Routes.InvitationsSync, new() { HighestAckedInvitedPlayer = 1 });
        var data = (await host.Ask(Routes.InvitationsSync)).Data!.Data!;
        Assert.Equal((3, 1), (data.InvitedPlayers, data.HighestClaimedInvitedPlayer));

        // A refused code is still answered with 200 and says so in Success, which is why this can
        // use Ask.
        static async Task<bool> Accept(TestPlayer player, string code) =>
            (await player.Ask(Routes.InvitationsAccept, new() { InviteCode = code })).Data!.Success;
    }

    /// <summary>Days from now, and whether there is a gift and a reward of the club, which he takes each time.</summary>
    [Fact]
    public async Task A_clock_that_goes_back_and_forth_pays_once()
    {
        await using var server = await TestServer.Start();
        var now = server.Now;
        string? taken = null;
        await server.Device("a");
        // Days count from the fixed start, not from the row before, so the second row goes back
        // 9003 days. Coming back to day 3 pays nothing, as it was paid already. Day 400 pays, day
        // 4 after it does not, and day 19 pays again, so one wrong leap ahead does not block
        // rewards until that date.
        foreach (
            var (days, gift, reward) in new[]
            {
                (3, true, true),
                (-9000, false, false),
                (3, false, false),
                (400, true, true),
                (4, false, false),
                (19, true, true),
            }
        )
        {
            server.Now = now.AddDays(days);
            var player = await server.Device("a");
            var gifts = (await player.Ask(Routes.GetPendingGifts)).Data!.Gifts;
            // Acknowledges the reward of the row before. An id that differs from it means a new
            // reward, the same id means none.
            var club = await player.Ask(Routes.SubscriptionsSync, new() { State = SubscriptionType.GOLD, RewardIdToAck = taken });
            // The days stand in the tuple only to show which row failed.
            Assert.Equal((days, gift, reward), (days, gifts.Count == 1, club.RewardId != taken));
            taken = club.RewardId;
            await player.Ask(Routes.ClaimGifts, new() { GiftIds = gifts.ConvertAll(x => x.Id!) });
        }
    }

    [Fact]
    public async Task The_club_rewards_once_a_day_and_numbers_its_members()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("a");
        // The club's day changes at 05:00 UTC. One second earlier, on 2 May, the reward still
        // bears the date of 1 May.
        server.Now = new(2026, 5, 2, 4, 59, 59, DateTimeKind.Utc);
        var first = await player.Ask(Routes.SubscriptionsSync);
        // Who is not a member has the number 0. The first to join gets 1001 and the next 1002.
        Assert.Equal(("2026-05-01", 0), (first.RewardId, first.SubscriptionNumber));
        server.Now = server.Now.AddSeconds(1);
        var second = await player.Ask(Routes.SubscriptionsSync, new() { State = SubscriptionType.ELITE });
        Assert.Equal(("2026-05-02", 1001), (second.RewardId, second.SubscriptionNumber));
        // A sync that names no state keeps the number that was given.
        Assert.Equal(1001, (await player.Ask(Routes.SubscriptionsSync)).SubscriptionNumber);
        var other = await server.Device("b");
        Assert.Equal(1002, (await other.Ask(Routes.SubscriptionsSync, new() { State = SubscriptionType.GOLD })).SubscriptionNumber);
        Assert.Equal(SubscriptionType.GOLD, (await other.Ask(Routes.GetPlayerProfile)).PlayerProfile!.SubscriptionType);
    }

    [Fact]
    public async Task A_rival_shows_the_league_in_which_he_was_seen()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("a");
        var league = (
            await player.Ask(
                Routes.ChampionsLeagueSync,
                new()
                {
                    Data = new() { PlayerScore = 50, MaxAheadScores = 2 },
                }
            )
        ).Data!;
        // Gives the player a mob with id 7, against which the rival's troops are compared further
        // down.
        await player.Ask(
            Routes.TbxPvpSync,
            new()
            {
                PlayerData = new()
                {
                    DioramaProgress = new() { Index = 2 },
                    TroopData = new()
                    {
                        Mob = new()
                        {
                            Id = 7,
                            Level = 3,
                            OverallMaxUnlockedId = 7,
                        },
                    },
                },
            }
        );
        var other = await server.Device("b");

        // The second of two players ahead is the one right before the caller, since the single
        // place behind him must show the caller.
        string rival = league.AheadPlayers[1].UserId!;
        var seen = (
            await player.Ask(Routes.TbxGetPlayersData, new() { UserIds = [rival, "sim-0", other.Id], ChampionsLeagueMaxBehindScores = 1 })
        ).PlayersData;
        Assert.Equal(player.Id, Assert.Single(seen[rival].ChampionsLeagueData!.BehindPlayers).UserId);
        Assert.Equal(10, seen[rival].ChampionsLeagueData!.PlayerData!.PositionInRanking);
        Assert.Equal(7, seen[rival].PvpPlayerData!.TroopData!.Mob!.Id);
        // Holds for the third account too, which never synced a league or a city: it still gets a
        // position above 0 and may be attacked.
        Assert.All(seen.Values, x => Assert.True(x.CooldownData!.StandardAttacksAllowed && x.ChampionsLeagueData!.PlayerData!.PositionInRanking > 0));
        // As with gifts, the debug route works for the caller's own account and refuses another's
        // with 403 and code 7.
        Assert.Equal((403, 7), await player.Refused(Routes.TbxPvpAddReceivedAttackDebug, new() { UserId = other.Id }));
        await player.Ask(Routes.TbxPvpAddReceivedAttackDebug, new() { UserId = player.Id, AttackerUserId = rival });
        Assert.Equal(rival, (await player.Ask(Routes.TbxPvpSync)).Data!.ReceivedAttacks[0].AttackerPlayerData!.PlayerData!.UserId);
    }
}
