/*
 * Exercises win streaks, special levels, collection challenges and the loadout challenge against
 * real services in a headless run. Apart from the table lookup, the tests call Start once, which
 * writes the remote settings and swaps in a clock they move by hand. Time-based rules take effect
 * only when frames run after the clock has moved. The loss, collecting and claiming steps are
 * repeated on purpose, to show that the second call changes nothing.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class ChallengesTests : IDisposable
{
    private static readonly DateTime s_MondayNoon = new(2026, 1, 5, 12, 0, 0);

    /// <summary>
    /// xUnit creates a new instance for each test case, so run and clock are not shared between
    /// tests, and Dispose ends the run.
    /// </summary>
    private readonly Headless m_Run = Headless.Start(seed: 1);
    private readonly FakeClock m_Clock = new() { Now = s_MondayNoon };

    public void Dispose() => m_Run.Dispose();

    [Theory]
    [InlineData(6, 6, 2, false)]
    [InlineData(12, 8, 4, true)]
    [InlineData(15, 11, 4, true)]
    [InlineData(16, 8, 4, true)]
    [InlineData(20, 8, 5, true)]
    public void Beyond_its_table_a_streak_goes_round_the_last_tier(int streak, int line, int tier, bool isMax)
    {
        // Twelve rows for streaks 0 to 11, four to a tier, so the last tier starts at row 8.
        // Streak 15 lands on row 11 and 16 is back on row 8. The tier number keeps growing past
        // the table, but 16 still reports tier 4 and 20 reports 5.
        var rows = WinStreakSettings.Parse(string.Join("\r\n", Enumerable.Range(0, 12).Select(i => $"{i},{i / 4 + 1},3,{i % 4},0,0,0")));
        var place = WinStreakSettings.Find(rows, streak);
        Assert.Equal((line, tier, isMax, line / 4 * 4), (place.Row.WinStreak, place.Tier, place.IsMaxTier, place.RowsOfTier[0].WinStreak));
    }

    [Fact]
    public void A_streak_spares_side_levels_and_a_new_player_and_suffers_from_a_clock_set_back()
    {
        var services = Start();
        var streak = services.Resolve<WinStreakManager>();
        var player = services.Resolve<PlayerData>();
        // The win takes 8 to 9. Castle raids need player level 10 in the settings Start writes, so
        // the same streak gives a boss before that and a raid from then on.
        services.Resolve<ProgressionManager>().SetWinStreaks(8);
        streak.HandleGameWin(true);
        Assert.Equal(GameMode.Boss, streak.GameModeForCurrentWinStreak);
        player.Level = 10;
        Assert.Equal(GameMode.CastleRaid, streak.GameModeForCurrentWinStreak);

        // With false the coming loss call costs nothing and 9 stays.
        streak.RequestFlagReset(false);
        streak.ResetWinStreakByGameLoss();
        Assert.Equal(9, player.WinStreak);
        // Two hours back is beyond the limit of 3600 seconds, and the streak drops from 9 to 5
        // just as if the player had been away.
        m_Clock.Now -= TimeSpan.FromHours(2);
        m_Run.Frames(3);
        Assert.Equal(5, player.WinStreak);
    }

    [Fact]
    public void A_special_level_that_was_won_is_not_the_next_one_again()
    {
        var services = Start();
        var streak = services.Resolve<WinStreakManager>();
        var levels = services.Resolve<LevelProgressionProvider>();
        var progression = services.Resolve<ProgressionManager>();
        services.Resolve<PlayerData>().Level = 30;
        // Holds the last level won of each kind. A loss stores an empty name, because a lost level
        // may come again.
        var won = new Dictionary<GameMode, string>();
        for (int fight = 0; fight < 200; fight++)
        {
            // Every seventh fight is lost. Whether the level is special is read before
            // IncreaseLevel, which moves the progression on.
            bool isWon = fight % 7 != 6,
                isSpecial = levels.IsExoticLevel;
            if (isSpecial)
            {
                var level = levels.GetCurrentLevelConfig();
                var kind = streak.GameModeForCurrentWinStreak == GameMode.CastleRaid ? GameMode.CastleRaid : GameMode.Boss;
                string name = level.CastleRaidLevelDefinition?.Name ?? string.Join(" ", level.LevelChunks);
                Assert.NotEqual(won.GetValueOrDefault(kind), name);
                won[kind] = isWon ? name : "";
            }
            progression.IncreaseLevel(false, isSpecial && isWon, increaseNormal: isWon);
            streak.RequestFlagReset(true);
            if (isWon)
                streak.HandleGameWin(true);
            streak.ResetWinStreakByGameLoss();
            levels.ReleaseLevelConfig();
        }
        // Both kinds must have turned up, or the comparisons in the loop would have proved nothing
        // for the missing one.
        Assert.Equal(2, won.Count);
    }

    [Fact]
    public void Each_loss_costs_the_streak_once_however_often_the_player_comes_home()
    {
        var services = Start();
        var streak = services.Resolve<WinStreakManager>();
        var progression = services.Resolve<ProgressionManager>();
        // The second call must find the loss already paid, so the result shows one drop at most.
        int AfterTwoArrivals()
        {
            streak.ResetWinStreakByGameLoss();
            streak.ResetWinStreakByGameLoss();
            return progression.WinStreak;
        }
        progression.SetWinStreaks(26);
        streak.RequestFlagReset(true);
        Assert.Equal(24, AfterTwoArrivals());
        streak.RequestFlagReset(false);
        Assert.Equal(24, AfterTwoArrivals());
        streak.RequestFlagReset(true);
        Assert.Equal(17, AfterTwoArrivals());

        // A win followed by two idle hours, twice the limit, must not add up to several drops: the
        // streak is 17 again after both arrivals.
        streak.RequestFlagReset(true);
        streak.HandleGameWin(true);
        m_Clock.Now += TimeSpan.FromHours(2);
        m_Run.Frames(3);
        Assert.Equal(17, AfterTwoArrivals());
    }

    [Fact]
    public void What_was_collected_pays_each_challenge_once_and_is_gone_with_its_day()
    {
        // Set before Start, so the services come up on a Friday.
        m_Clock.Now = s_MondayNoon.AddDays(4);
        var services = Start();
        var challenges = services.Resolve<CollectionChallengesEvent>();
        var wallet = services.Resolve<CurrencyManager>();
        int coins = wallet.Coins;
        // 255 pays for the first two challenges, 120 and 130, and leaves 5 towards the third.
        // Collecting again adds no coins.
        services.Resolve<CollectChallengeResourcesCollector>().AddPendingAmount(120 + 130 + 5);
        challenges.CollectEverything();
        challenges.CollectEverything();
        Assert.Equal((2 * 1250, 3, 5), (wallet.Coins - coins, challenges.Challenge.Number, challenges.Challenge.CurrentAmount));

        // These 200 are never collected, and once the days have passed they must count neither as
        // coins nor towards the new challenge.
        services.Resolve<CollectChallengeResourcesCollector>().AddPendingAmount(200);
        // The clock goes one day at a time with frames between, so each change of day is handled
        // by itself.
        for (int days = 0; days < 2; days++)
        {
            m_Clock.Now = m_Clock.Now.AddDays(1);
            m_Run.Frames(4);
        }
        Assert.Equal(2 * 1250, wallet.Coins - coins);
        var next = challenges.Challenge;
        Assert.Equal(("StarDust", 1, 0, 0), (next.Settings.Id, next.Number, next.CurrentAmount, next.CollectedResources));
    }

    [Fact]
    public void The_loadout_counts_only_with_its_cards_and_pays_once()
    {
        var services = Start();
        var armory = services.Resolve<ArmoryManager>();
        var loadout = services.Resolve<LoadoutChallengeManager>();
        var stars = services.Resolve<StarsManager>();
        foreach (var card in armory.Cards)
            card.SetUsable();
        services.Resolve<LoadoutChallengeCheats>().RestartChallenge();
        // Kept in a local so that the reward can still be read after the claims.
        var mission = loadout.ChallengeMission!;
        loadout.EquipRequiredCards();
        Assert.All(mission.Conditions, condition => Assert.True(condition.IsFulfilled()));
        // Puts a card from outside the challenge in place of a required one of the same type,
        // which breaks exactly one condition.
        armory.SelectCard(armory.GetUnlockedCards(loadout.ChallengeCardsList[0].CardType).First(card => !loadout.IsCardInTheChallenge(card)));
        Assert.Single(mission.Conditions, condition => !condition.IsFulfilled());

        // Claiming before completion returns null; after it, two claims pay the reward and raise
        // the count once.
        Assert.Null(loadout.ClaimChallenge());
        services.Resolve<LoadoutChallengeCheats>().ForceComplete();
        loadout.ClaimChallenge();
        loadout.ClaimChallenge();
        Assert.Equal((mission.Reward.Amount, 1), (stars.Stars, loadout.ChallengeCount));
    }

    /// <summary>
    /// The settings files are written before the services are built, so these find them in place.
    /// The three instances replace the usual bindings: the test's clock, a standing in league 2 and
    /// an empty prelude season.
    /// </summary>
    private Instantiator Start()
    {
        Files.Replace("remote/WinStreakConfiguration.json", """{ "Enabled": true, "MinLevelForCastleRaid": 10, "InactivityLimitInSeconds": 3600 }""");
        Files.Replace("remote/EventConfiguration.json", """{ "IsEventEnabled": true, "MinimumDioramaIndex": 0 }""");
        Files.Replace(
            "remote/LoadoutChallengeConfiguration.json",
            """{ "IsFeatureEnabled": true, "IsEventEnabled": true, "MinimumDioramaIndex": 0 }"""
        );
        return m_Run.Use(
            new Trial(b =>
            {
                b.Instance<IDateTimeProvider>(m_Clock).Replaces();
                b.Instance<IPlayerStanding>(new FakeStanding(LeagueId: 2)).Replaces();
                b.Instance<IPreludeSeasonManager>(new NullPreludeSeasonManager()).Replaces();
            })
        );
    }
}
