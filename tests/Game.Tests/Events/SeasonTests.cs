/*
 * Drives one SeasonsManager through time. Start puts a small track into the season content,
 * replaces clock, prelude and remote config by fakes, and resolves the manager, so it has to come
 * first in each test. Pass moves the clock and ticks once, as in a running game; Restart sends the
 * season's record through its text and initializes the manager again. The fakes are fields shared
 * with the services, so a test changes what the manager sees by writing to them.
 */
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Shop;
using static Tumbrix.Events.SeasonMissionsContainerType;

namespace Tumbrix.Tests;

/// <summary>The season of January 2026, on the game's own services and missions, with a track of three tiers.</summary>
public sealed class SeasonTests : IDisposable
{
    /// <summary>
    /// The season lasts 32 days. Both ends are at 20:00, and the daily and weekly rotations
    /// expected below fall on whole days from s_Start.
    /// </summary>
    private static readonly DateTime s_Start = new(2026, 1, 14, 20, 0, 0),
        s_End = new(2026, 2, 15, 20, 0, 0);

    private readonly Headless m_Run = Headless.Start(seed: 5);
    private readonly FakeClock m_Clock = new();
    private readonly Prelude m_Prelude = new();
    private readonly CardBlackListConfig m_Blacklist = new();
    private readonly SeasonRemoteConfig m_Remote = new();
    private Instantiator m_Services = null!;
    private SeasonsManager m_Season = null!;

    private SeasonsData Data => m_Services.Resolve<SeasonsData>();
    private int Coins => m_Services.Resolve<CurrencyManager>().Coins;

    public void Dispose() => m_Run.Dispose();

    [Fact]
    public void Points_climb_the_track_and_then_feed_the_stars_machine()
    {
        Start(s_Start.AddDays(1));
        int wins = 0;
        // Counts only the win of January 2026; a signal for another month or year adds nothing.
        m_Services.Resolve<SeasonsEventsCommunicator>().OnSeasonWon.Listen(new(), season => wins += season == new OnSeasonWonData(1, 2026) ? 1 : 0);
        // 100 and 150 buy the first two tiers and 50 are left over. The next 600 make 650, of
        // which 200 buy the third and last tier, leaving 450.
        m_Season.AddSeasonPoints(300);
        Assert.Equal((2, 50, 0), (m_Season.CurrentRewardTier, m_Season.PlayerSeasonPoints, wins));

        m_Season.AddSeasonPoints(600);
        Assert.Equal((3, 450, 1), (m_Season.CurrentRewardTier, m_Season.PlayerSeasonPoints, wins));
        int stars = m_Services.Resolve<StarsManager>().Stars;
        // The calls run from left to right. The machine takes 202 and then 204 of the 450 points,
        // and the 44 that remain cannot pay 206, so the third call fails and takes nothing.
        Assert.Equal([true, true, false], [m_Season.IncreaseStarsTier(), m_Season.IncreaseStarsTier(), m_Season.IncreaseStarsTier()]);
        Assert.Equal(stars + 4 + 5, m_Services.Resolve<StarsManager>().Stars);
        Assert.Equal((5, 450 - 202 - 204, 206), (m_Season.CurrentReachedTier, m_Season.PlayerSeasonPoints, m_Season.NextTierSeasonPoints));
    }

    [Fact]
    public void After_a_year_away_what_was_not_claimed_is_given_once()
    {
        Start(s_Start.AddDays(1));
        int coins = Coins;
        long id = Data.EventId;
        // Exactly tiers one and two. Of the four claims below only the first pays, a single coin:
        // the second repeats it, the third needs the pass and the fourth names a tier not yet
        // reached.
        m_Season.AddSeasonPoints(250);
        m_Season.ClaimReward(m_Season.SeasonSteps[0], isPremium: false);
        m_Season.ClaimReward(m_Season.SeasonSteps[0], isPremium: false);
        m_Season.ClaimReward(m_Season.SeasonSteps[0], isPremium: true);
        m_Season.ClaimReward(m_Season.SeasonSteps[2], isPremium: false);
        Assert.Equal((coins + 1, 1), (Coins, m_Season.GetPendingRewards()));

        // The second tier has no premium side, so there is nothing to claim there.
        m_Services.Resolve<ProductsManager>().Buy(m_Season.GetPassProduct());
        // The 10 coins of the second tier, and the 100 on the premium side of the first that the
        // pass has just opened.
        Assert.Equal(2, m_Season.GetPendingRewards());
        Assert.True(m_Services.Resolve<NoAdsManager>().Has(ENoAdsType.Season));

        Restart(s_Start.AddYears(1).AddDays(5));
        // The two rewards of coins, 10 and 100, come back as a single one of 110.
        Assert.Equal(110, Assert.Single(m_Season.GetUnclaimedRewards()).Amount);
        m_Season.ClaimUnClaimedRewards();
        m_Season.AddSeasonPoints(100);
        // The 100 points reach the first tier of the new season, but its reward does not belong to
        // the season that ended. The balance therefore grows by 1 and 110 in all and no further.
        m_Season.ClaimUnClaimedRewards();
        Assert.Equal(
            (coins + 111, 2027, 1, true, false),
            (Coins, Data.StartingTime.Year, m_Season.CurrentRewardTier, m_Season.IsPlayerOnEvent, m_Season.HasPremium)
        );
        Assert.False(m_Services.Resolve<NoAdsManager>().Has(ENoAdsType.Season));
        Assert.NotEqual(id, Data.EventId);
    }

    /// <summary>
    /// The promoted reward sits on tier three and the player is on tier two. It can still be
    /// reached while the season runs, but no longer once s_End has come.
    /// </summary>
    [Fact]
    public void After_the_season_the_pass_promises_no_card_that_is_out_of_reach()
    {
        Start(s_Start.AddDays(1));
        m_Season.AddSeasonPoints(250);
        Assert.NotNull(m_Season.PromotedReward);
        Pass(s_End);
        Assert.Null(m_Season.PromotedReward);
    }

    /// <summary>
    /// Day 33 is just past the end of the season, 370 lies in the next year and -370 in the one
    /// before. The clock is wrong once and then right again, either in a running game or across
    /// restarts.
    /// </summary>
    [Theory]
    [InlineData(33, true)]
    [InlineData(370, true)]
    [InlineData(370, false)]
    [InlineData(-370, true)]
    [InlineData(-370, false)]
    public void A_season_that_a_wrong_clock_took_goes_on_where_the_player_left_it(int days, bool restarts)
    {
        Start(s_Start.AddDays(3));
        m_Season.UnlockPremiumSeason(EGameLocation.iap);
        m_Season.AddSeasonPoints(100);
        m_Season.ClaimReward(m_Season.SeasonSteps[0], isPremium: false);
        int[] missions = Ids(Weekly);
        foreach (var now in new[] { s_Start.AddDays(days), s_Start.AddDays(3) })
        {
            if (restarts)
                Restart(now);
            else
                Pass(now);
            // At most the season of each clock is over.
            m_Season.ClaimUnClaimedRewards();
        }
        // Season, tier, pass, claims and weekly missions must be as they were left. The tier
        // already claimed may not become claimable again, or the detour would pay it twice.
        Assert.Equal((true, s_Start, 1, true), (m_Season.IsPlayerOnEvent, Data.StartingTime, m_Season.CurrentRewardTier, m_Season.HasPremium));
        Assert.False(m_Season.CanBeClaimed(1, isPremium: false));
        Assert.Equal(missions, Ids(Weekly));
        Assert.True(m_Services.Resolve<NoAdsManager>().Has(ENoAdsType.Season));

        // The season that was restored must still end in the normal way: February begins and the
        // pass does not go with it.
        Pass(s_End);
        m_Season.ClaimUnClaimedRewards();
        Assert.Equal((2, false), (Data.StartingTime.Month, m_Season.HasPremium));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 7)]
    public void A_card_that_the_player_has_already_gives_way_to_its_fallback_for_good(bool hasCard, int fallbackCoins)
    {
        Start(s_Start.AddDays(1));
        var armory = m_Services.Resolve<ArmoryManager>();
        var step = m_Season.SeasonSteps[2];
        int card = ((UnlockCardRewardType)step.RewardDefinition!.RewardTypeDef!).CardConfig.Id;
        if (hasCard)
            armory.DiscoverCard(card, EGameLocation.cheating);
        int coins = Coins;
        // 100, 150 and 200 points, just enough for the third tier with its card.
        m_Season.AddSeasonPoints(450);
        m_Season.ClaimReward(step, isPremium: false);
        Restart(m_Clock.Now);
        Assert.Equal((coins + fallbackCoins, false), (Coins, armory.GetCard(card)!.IsLocked));
        // In the first case the player owns the card by now, because the claim gave it, and yet
        // the step still shows the card. The choice between card and fallback is thus kept from
        // the claim and survives the restart, instead of being made again from what he owns.
        Assert.Equal(hasCard, m_Season.GetReward(step, isPremium: false) != step.RewardDefinition);
    }

    [Fact]
    public void The_season_waits_for_the_prelude_and_is_chosen_anew_when_its_month_has_changed()
    {
        m_Prelude.IsOn = true;
        Start(s_Start.AddDays(1));
        Assert.Equal((true, false), (m_Season.IsAnticipationPeriod, m_Season.ShouldShowInfoPopup));

        // Changed after January was chosen. A restart within the month keeps the empty list; only
        // the one on 20 February chooses a season again and takes the new list.
        m_Blacklist.BlacklistedCards = [3];
        Restart(s_Start.AddDays(2));
        Assert.Empty(m_Season.CurrentSeasonCardBlacklist);
        Restart(s_End.AddDays(5));
        Assert.Equal([3], m_Season.CurrentSeasonCardBlacklist);

        m_Prelude.IsOn = false;
        // The same moment once more: a tick is enough to begin the season when the prelude has
        // ended.
        Pass(m_Clock.Now);
        Assert.Equal((2, true, 3), (m_Season.CurrentSeasonConfig!.Month, m_Season.ShouldShowInfoPopup, Ids(Daily).Length));
    }

    [Fact]
    public void The_pass_lets_the_player_in_early_and_only_the_weekly_missions_get_the_extra_time()
    {
        Start(s_Start.AddDays(-2.5));
        Assert.True(m_Season.IsAnticipationPeriod);
        m_Season.UnlockPremiumSeason(EGameLocation.iap);
        Pass(m_Clock.Now);
        Assert.Equal((true, true), (m_Season.IsPlayerOnEvent, m_Season.IsEarlyAccess));
        // It is 12 January, 8:00. The daily missions change at the next 20:00, twelve hours on,
        // while the weekly ones count from the official start and so last nine and a half days.
        Assert.Equal((s_Start.AddDays(-2), s_Start.AddDays(7)), (m_Season.GetMissions(Daily).RefreshTime, m_Season.GetMissions(Weekly).RefreshTime));
    }

    [Fact]
    public void Missed_rotations_are_left_out_and_a_new_day_ends_the_bonus_rounds()
    {
        Start(s_Start.AddHours(1));
        int rotations = 0;
        m_Season.OnMissionsRotated.Listen(new(), () => rotations++);
        var weekly = Ids(Weekly);
        m_Season.RequestBonusMissions(Daily);
        // A bonus round brings new missions but does not move the hour at which the day ends.
        Assert.Equal((1, s_Start.AddDays(1)), (m_Season.BonusIteration, m_Season.GetMissions(Daily).RefreshTime));

        Pass(s_Start.AddDays(4));
        // The second tick at the same time must do nothing. Four day ends have passed, yet one
        // rotation is reported and the next is due on day 5; the weekly missions have three days
        // left.
        Pass(s_Start.AddDays(4));
        Assert.Equal((1, 0, s_Start.AddDays(5)), (rotations, m_Season.BonusIteration, m_Season.GetMissions(Daily).RefreshTime));
        Assert.Equal(weekly, Ids(Weekly));
    }

    [Fact]
    public void Missions_of_a_clock_that_was_ahead_stay_no_longer_than_others_and_a_traveller_keeps_his()
    {
        Start(s_Start.AddDays(3.5));
        Pass(s_Start.AddDays(20.1));
        var missions = Ids(Daily);
        // Back by 0.6 days, as a change of time zone may do. The rotation stays at day 21 and is
        // not drawn forward to day 20.
        Pass(s_Start.AddDays(19.5));
        Assert.Equal(s_Start.AddDays(21), m_Season.GetMissions(Daily).RefreshTime);

        // Back by sixteen days. Waiting for day 21 would freeze the missions, so the times are cut
        // to the next regular ones, days 4 and 7, while the missions themselves stay.
        Pass(s_Start.AddDays(3.5));
        Assert.Equal((s_Start.AddDays(4), s_Start.AddDays(7)), (m_Season.GetMissions(Daily).RefreshTime, m_Season.GetMissions(Weekly).RefreshTime));
        Assert.Equal(missions, Ids(Daily));
        Restart(s_Start.AddDays(4));
        // Now equals the refresh time exactly, which already counts as due: the next one is day 5.
        Pass(m_Clock.Now);
        Assert.Equal(s_Start.AddDays(5), m_Season.GetMissions(Daily).RefreshTime);
    }

    [Fact]
    public void A_skip_replaces_the_mission_that_was_meant_and_a_claim_pays_once()
    {
        Start(s_Start.AddDays(1));
        var missions = m_Season.GetMissions(Weekly).Missions;
        MissionBase first = missions[0],
            last = missions[^1];
        last.CHEAT_ForceComplete();
        // The list is live and puts a completed mission in front, so an index taken earlier now
        // means another mission. This is why skips and claims name the mission itself.
        Assert.Equal([last, first], missions.Take(2));

        m_Season.SkipMission(Weekly, first);
        // A completed mission cannot be skipped and stays in front; only the other one is
        // replaced.
        m_Season.SkipMission(Weekly, last);
        Assert.DoesNotContain(first.SettingsId, Ids(Weekly));
        Assert.Equal((last, 40), (missions[0], missions[1].Reward.Amount));

        m_Season.ClaimMission(last, 2, Weekly);
        m_Season.ClaimMission(last, 2, Weekly);
        // The claimed mission has moved to the end, so missions[0] is now an unfinished one, and
        // claiming it must pay nothing. The total stays at 80, which is 40 times the multiplier 2.
        m_Season.ClaimMission(missions[0], 1, Weekly);
        Restart(m_Clock.Now);
        Assert.Equal((80, 1, 1), (m_Season.PlayerSeasonPoints, Data.WeeklyMissionsCompleted, Data.WeeklyMissionsClaimed));
        Assert.Equal([false, false, false, true], m_Season.GetMissions(Weekly).Missions.Select(mission => mission.IsClaimed));
    }

    [Fact]
    public void Progress_outlives_a_restart_and_a_mission_that_left_the_pool_is_replaced()
    {
        Start(s_Start.AddDays(1));
        var missions = m_Season.GetMissions(Seasonal).Missions;
        int gone = missions[0].SettingsId,
            kept = missions[1].SettingsId;
        missions[1].CHEAT_OverrideCurrentAmount(1);
        // Takes the setting out of the pool while the record still names it. After the restart the
        // gap is filled, so there are again five different missions, and the neighbour keeps its
        // progress of 1.
        m_Season.CurrentSeasonConfig!.SeasonConfigMissions.SeasonalMissionsPool.Missions.RemoveAll(setting => setting.Id == gone);
        Restart(m_Clock.Now);
        Assert.Equal(5, Ids(Seasonal).Distinct().Count(id => id != gone));
        Assert.Equal(1, m_Season.GetMissions(Seasonal).Missions.Single(mission => mission.SettingsId == kept).CurrentAmount);
    }

    [Fact]
    public void Remote_numbers_change_their_month_and_no_other_that_shares_its_track()
    {
        m_Remote.SeasonMonth = 1;
        m_Remote.TierPoints = [5];
        m_Remote.DailyMissionsReward = 3;
        Start(s_Start.AddDays(1));
        // The remote list has one entry, so the first tier costs 5 and the second keeps its 150.
        Assert.Equal(
            (5, 150, 3),
            (m_Season.NextTierSeasonPoints, m_Season.GetSeasonPointsForTier(2), m_Season.GetMissions(Daily).Missions[0].Reward.Amount)
        );
        Pass(s_End.AddDays(5));
        m_Season.ClaimUnClaimedRewards();
        // February uses the very same track object. It shows 100 and 10 again only if the remote
        // numbers were never written into the track.
        Assert.Equal((100, 10), (m_Season.NextTierSeasonPoints, m_Season.GetMissions(Daily).Missions[0].Reward.Amount));
    }

    private static SeasonRewardDefinition Reward(string type, int amount) =>
        new() { RewardTypeDef = Content.Get<RewardTypeDefinition>("rewards/" + type), Amount = amount };

    /// <summary>
    /// One track object is given to all seasons, and the clock is set before the services are
    /// built, since the manager may choose its season as soon as it is resolved.
    /// </summary>
    private void Start(DateTime now)
    {
        // The card of the third tier, with 7 coins for a player who has it already.
        var card = Reward("unlock/bell", 1);
        card.FallbackReward = Reward("coins", 7);
        var track = new SeasonRewardListConfig
        {
            PromotedRewardTier = 3,
            SeasonStepDefinitions =
            [
                new()
                {
                    Tier = 1,
                    Points = 100,
                    RewardDefinition = Reward("coins", 1),
                    PremiumRewardDefinition = Reward("coins", 100),
                },
                new()
                {
                    Tier = 2,
                    Points = 150,
                    RewardDefinition = Reward("coins", 10),
                },
                new()
                {
                    Tier = 3,
                    Points = 200,
                    RewardDefinition = card,
                },
            ],
        };
        Content.Get<SeasonsManagerSettings>("seasons/seasons")!.Seasons.ForEach(season => season.RewardListConfig = track);
        m_Clock.Now = now;
        m_Services = m_Run.Use(
            new Trial(b =>
            {
                b.Instance<IDateTimeProvider>(m_Clock).Replaces();
                b.Instance<IPreludeSeasonManager>(m_Prelude).Replaces();
                b.Instance<IRemoteConfig>(new FakeConfig(m_Blacklist, m_Remote)).Replaces();
            })
        );
        m_Season = m_Services.Resolve<SeasonsManager>();
    }

    private void Pass(DateTime now)
    {
        m_Clock.Now = now;
        m_Season.Tick();
    }

    /// <summary>Only what is in the record's text stays.</summary>
    private void Restart(DateTime now)
    {
        m_Season.Dispose();
        string saved = Json.Record.Write(Data);
        // Clears the record before it is filled, so that a field missing from the text falls back
        // to its default and does not keep its old value unnoticed. Only the season is reloaded:
        // coins, cards and stars live on in the same services.
        Data.InitFromDefaults();
        Json.Record.Fill(Data, saved);
        m_Clock.Now = now;
        m_Season.Initialize();
    }

    private int[] Ids(SeasonMissionsContainerType type) => [.. m_Season.GetMissions(type).Missions.Select(mission => mission.SettingsId)];

    /// <summary>
    /// The interface is named again beside the base class so that calls through it reach the
    /// property below and not the one inherited.
    /// </summary>
    private sealed class Prelude : NullPreludeSeasonManager, IPreludeSeasonManager
    {
        public bool IsOn;

        bool IPreludeSeasonManager.IsFeatureEnabled => IsOn;
    }
}
