using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Tests;

public sealed class LevelRewardsTests : IDisposable
{
    private readonly Headless m_Run = Headless.Start(seed: 1);
    private readonly PlayerData m_Player = new();
    private readonly DioramaProgressData m_Base = new();
    private readonly FakeConfig m_Remote = new();
    private readonly CurrencyManager m_Wallet;
    private readonly GameplayCollectedBricks m_Bricks;
    private readonly GameplayRewardsManager m_Rewards;

    public LevelRewardsTests()
    {
        var provider = new DioramaConfigProvider(new([new([100], false)], new([100], true)));
        var progression = new ProgressionManager(m_Player);
        // The manager works on the same m_Base that the tests read, so paid bricks show up in
        // m_Base.Resources.
        var diorama = new DioramaManager(
            m_Base,
            provider,
            new(m_Base, provider, new NullPlayerShields(), progression, new()),
            new(new()),
            m_Remote,
            new()
        );
        m_Wallet = new(m_Player);
        m_Bricks = new(diorama, m_Remote);
        m_Rewards = new(m_Bricks, m_Wallet);
    }

    public void Dispose() => m_Run.Dispose();

    [Fact]
    public void A_level_pays_what_its_screen_said()
    {
        int committed = 0,
            brought = 0;
        m_Rewards.OnCoinsCommitted.Listen(new(), coins => committed = coins);
        m_Rewards.AddCoins(101, notifyCoinsChange: true);
        m_Bricks.GameplayResources = 250.6f;
        m_Bricks.ApplyMultiplier(3, EGameLocation.revenge);
        var shown = m_Rewards.GiveMinigameReward(2.5f, []);
        // 101 coins × 2.5 are 252.5 and count as 252. The bricks lose their fraction before they
        // are multiplied: 250 × 3 × 2.5 = 1875, whereas 250.6 would give 1879.
        Assert.Equal(new(252, 1875), shown);
        // The minigame only raises the earnings; nothing reaches the player before the commit.
        Assert.Equal((0, 0), (m_Player.Coins, m_Base.Resources));

        m_Rewards.CommitRewards();
        m_Rewards.ResetRewards();
        // Read after the reset, which must clear the earnings without touching what was paid.
        brought = m_Base.Resources;
        Assert.Equal((252, 252, 1875), (committed, m_Player.Coins, brought));
        Assert.Equal((0, 0), (m_Rewards.EarnedCoins, m_Bricks.CollectedResources));
    }

    [Fact]
    public void Blows_behind_the_result_of_a_lost_level_pay_nothing()
    {
        m_Bricks.AddCollectedResources(new(ResourceCollectionSource.ResourceCollector, default, 40));
        // From here on bricks and coins are ignored, but the 40 bricks from before are still paid
        // by the commit.
        m_Rewards.Close();
        m_Bricks.AddCollectedResources(new(ResourceCollectionSource.ResourceCollector, default, 18));
        m_Rewards.AddCoins(750, notifyCoinsChange: false);
        m_Rewards.CommitRewards();
        Assert.Equal((0, 40), (m_Player.Coins, m_Base.Resources));
        // The reset also opens the rewards again for the next level.
        m_Rewards.ResetRewards();
        m_Rewards.AddCoins(750, notifyCoinsChange: false);
        Assert.Equal(750, m_Rewards.EarnedCoins);
    }

    [Fact]
    public void Fractions_of_bricks_add_up_and_the_level_has_a_limit()
    {
        var heard = new List<int>();
        m_Bricks.OnResourceCollected.Listen(new(), data => heard.Add(data.Amount));
        // Each blow of 1 is now worth half a brick, so only the second and the fourth complete one
        // and are reported.
        m_Bricks.SetGameplayRateCollectionMultiplier(0.5f);
        for (int i = 0; i < 4; i++)
            m_Bricks.AddCollectedResources(new(ResourceCollectionSource.DioramaObstacle, default, 1));
        // Half a million bricks meet the level's limit of 20000, of which 2 are used: 19998 are
        // left. The blow after it adds nothing and is not reported at all.
        m_Bricks.AddCollectedResources(new(ResourceCollectionSource.DioramaObstacle, default, 1000000));
        m_Bricks.AddCollectedResources(new(ResourceCollectionSource.DioramaObstacle, default, 10));
        Assert.Equal([1, 1, 19998], heard);
    }

    [Fact]
    public void Bonus_coins_and_full_wallets()
    {
        // Only 5 more coins fit into an int. Adding 50 must stop at the maximum instead of
        // wrapping round to a negative number.
        m_Player.Coins = int.MaxValue - 5;
        m_Rewards.AddCoins(50, false);
        m_Rewards.CommitRewards();
        Assert.Equal(int.MaxValue, m_Player.Coins);
    }

    [Fact]
    public void The_bar_gives_each_reward_once_and_starts_anew_when_it_is_full()
    {
        var gifts = new CoinsRewardDefinition();
        var rewards = new RewardsManager(new() { Rewards = [gifts] }, new(() => [new CoinsRewardProvider(m_Wallet)]));
        var collector = new EndLevelSequenceRewardsCollector([new Offers(gifts)], new(), rewards, m_Rewards, Rounds());
        collector.InitRewards(ERewardMode.NoDiorama, barMaxFill: 200);
        // Four places share the bar evenly; with 200 to fill they lie at 50, 100, 150 and 200.
        Assert.Equal([0.25f, 0.5f, 0.75f, 1f], collector.Rewards.Select(reward => reward!.CollectionProgress));
        // Three places for five offers: the most important ones win.
        Assert.Equal([5, 4, 3], collector.Rewards.Take(3).Select(reward => reward!.Priority).OrderDescending());

        Assert.False(collector.UpdateProgress(50));
        int first = m_Rewards.EarnedCoins;
        // The three winners may stand in any order, so the first place pays 3, 4 or 5.
        Assert.InRange(first, 3, 5);
        Assert.False(collector.UpdateProgress(49));
        Assert.Equal(first, m_Rewards.EarnedCoins);
        // Far more than the bar holds: the open places and the special reward at the end are paid
        // once each, 3 + 4 + 5 + 100 in all. The surplus is dropped, and the bar starts again at
        // 0.
        Assert.True(collector.UpdateProgress(5000));
        Assert.Equal(3 + 4 + 5 + 100, m_Rewards.EarnedCoins);
        Assert.Equal((0f, 1), (collector.Progress, collector.FilledBars));

        // A new start also clears the offers of the bar before; here nothing takes their place.
        collector.InitRewards(ERewardMode.DioramaShield, barMaxFill: 0);
        Assert.Empty(collector.Rewards);
    }

    /// <summary>As many as are missing, and the first of all when a mission waits for it.</summary>
    [Theory]
    [InlineData(1, false, false, 50, 50)]
    [InlineData(3, false, false)]
    [InlineData(1, true, false)]
    [InlineData(1, true, true, CollectableReward.ForceRewardPriority)]
    public void The_bar_offers_shields_to_who_lacks_some(int saved, bool isFirstChapter, bool asksForShields, params int[] priorities)
    {
        // One object plays both the player's shields and the season. With 1 of 3 saved two are
        // missing, hence two offers of priority 50; with 3 saved there are none. Rows without
        // priorities expect an empty list.
        var shields = new Shields(saved, isFirstChapter, asksForShields);
        var provider = new EndLevelSequenceShieldRewardProvider(
            new(new() { Rewards = [new ShieldsRewardDefinition()] }, new(() => [new ShieldsProvider()])),
            shields,
            shields,
            new(m_Remote)
        );
        var rewards = new List<CollectableReward>();
        provider.AddNormalRewardsForLevel(rewards);
        Assert.Equal(priorities, rewards.Select(reward => reward.Priority));
    }

    [Theory]
    [InlineData(-1, 300, 450, 600, 300)]
    [InlineData(3, 750, 1125, 1500, 600)]
    [InlineData(50, 1800, 2700, 3600, 1800)]
    public void A_higher_league_pays_more(int league, int tower, int level, int full, int towerBefore)
    {
        var income = new CoinsIncomeManager(m_Remote, new Standing(league), products: null!);
        // The rows fit 300 for league 0 and 150 more for each league: league 3 gets 300 + 3 × 150
        // = 750, and the one before it 600. League -1 is paid like 0, and 50 stops at 1800. A
        // level pays one and a half times the tower's amount, a full bar twice.
        Assert.Equal((tower, level, full), (income.GetCoinsAmountFromTower(), income.GetEndLevelCoinsReward(), income.GetEndLevelFinalCoinsReward()));
        Assert.Equal(new(tower, towerBefore), income.GetTowerUpgradedCoinIncome());
    }

    /// <summary>
    /// The collector needs a round manager; this one is built from default settings and has no
    /// cards, but shares the player's data.
    /// </summary>
    private RoundManager Rounds()
    {
        var progression = new ProgressionManager(m_Player);
        return new(
            progression,
            new(new(), new(), new(), new(), new(new()), progression, new NullTruePvp(), new NullWinStreak()),
            new NoCards(),
            new(new(), new NoCards(), progression),
            new(new(), new NoCards(), new(m_Remote, new())),
            new(new(), new NoCards())
        );
    }

    private sealed class Offers(RewardTypeDefinition coins) : IEndLevelSequenceRewardProvider
    {
        public void AddNormalRewardsForLevel(List<CollectableReward> rewards)
        {
            // Amount and priority are the same number, so the coins paid tell which offers were
            // chosen.
            for (int i = 1; i <= 5; i++)
                rewards.Add(new() { RewardDefinition = new(coins, i), Priority = i });
        }

        public void AddSpecialRewardsForLevel(List<CollectableReward> rewards) => rewards.Add(new() { RewardDefinition = new(coins, 100) });
    }

    /// <summary>
    /// Gives nothing, since only the offers are checked and no shield is handed out.
    /// </summary>
    private sealed class ShieldsProvider : BaseRewardProvider<ShieldsRewardDefinition>
    {
        protected override void GiveReward(
            ShieldsRewardDefinition typeDef,
            int amount,
            EGameLocation location,
            string? subPlacement,
            IReadOnlyDictionary<string, object>? extraParams
        ) { }
    }

    /// <summary>
    /// The interface is named again although the base class has it: only so can the two explicit
    /// members below replace the inherited answers.
    /// </summary>
    private sealed class Shields(int saved, bool isPreludeOn, bool isAskedFor) : NullPreludeSeasonManager, IPlayerShields, IPreludeSeasonManager
    {
        public int SavedShieldsCount => saved;
        public int MaxShieldsCount => 3;
        public bool DropShield => true;
        public int ShieldsCollected => 0;
        bool IPreludeSeasonManager.IsFeatureEnabled => isPreludeOn;
        bool IPreludeSeasonManager.AsksForShields => isAskedFor;
    }

    private sealed record Standing(int LeagueId) : IPlayerStanding
    {
        public int LeaguesCount => 10;
        public int BaseProgressIndex => 0;
    }

    /// <summary>
    /// A player without cards: both lookups answer null, while the tier profile is still a real
    /// object.
    /// </summary>
    private sealed class NoCards : IArmory
    {
        public CardTierProgressionProfile CardsTierProgressionProfile { get; } = new();

        public CardData? GetCard(int cardId) => null;

        public CardData? GetSelectedCard(CardType type) => null;
    }
}
