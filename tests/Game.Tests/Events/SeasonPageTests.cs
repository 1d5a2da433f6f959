/*
 * Plays the season's page in a whole game whose save lies in a temporary folder. A test presses
 * buttons by name through Press, then lets Restart close the game and open another on the same
 * folder, so that only what reached the disk can pass the assertions. Since m_Game is replaced on
 * the way, services are resolved anew through the properties and never kept across a restart.
 */
using Tumbrix.Armory;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Tests;

/// <summary>The whole game, with a player of two weeks on the season's page.</summary>
public sealed class SeasonPageTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("tumbrix-season").FullName;
    private MenuRun m_Game;

    public SeasonPageTests() => m_Game = new(data: m_Folder, player: "day-14");

    private SeasonsManager Season => m_Game.Services.Resolve<SeasonsManager>();
    private int Coins => m_Game.Services.Resolve<CurrencyManager>().Coins;

    /// <summary>
    /// The game goes first, because it still uses the folder that is deleted after it.
    /// </summary>
    public void Dispose()
    {
        m_Game.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void A_game_that_ends_right_after_the_tap_on_a_claim_keeps_all_of_it()
    {
        int coins = Coins;
        Press(OpenPage().Below<DailyBonusWidget>()!, "Open");
        Restart();
        Assert.True(Coins > coins);
        Assert.False(m_Game.Services.Resolve<IDailyBonusManager>().IsClaimAvailable);

        // Read from the restarted game, so the 30 points below come from the claimed daily
        // missions alone.
        int points = m_Game.Services.Resolve<SeasonsData>().TotalPoints;
        new SeasonCheats(Season).CompleteDailyMissions();
        Press(OpenPage().Below<SeasonsScreenMissionsContainerController>()!, "Claim");
        Restart();
        Assert.Equal(points + 30, m_Game.Services.Resolve<SeasonsData>().TotalPoints);
        Assert.False(Season.GetMissions(SeasonMissionsContainerType.Daily).HasClaimable);

        Season.UnlockPremiumSeason(EGameLocation.cheating);
        Season.CHEAT_FinishSeason();
        // The expected balance is worked out before the restart: the present coins plus the one
        // coin reward left unclaimed by the finished season.
        coins = Coins + Season.GetUnclaimedRewards().Single(reward => reward.RewardTypeDef is CoinsRewardDefinition).Amount;
        Restart();
        // The screen may already have opened by itself on arrival; it is opened by hand only if it
        // has not.
        Press(m_Game.Frame.GetScreen<PostSeasonsScreen>() ?? m_Game.Frame.Open<PostSeasonsScreen>()!, "Claim");
        Restart();
        Assert.Equal((coins, false, 0), (Coins, Season.ExistNonClaimedReward, Season.GetPendingRewards()));
    }

    [Fact]
    public void Chests_of_another_feature_are_given_at_once_and_shown_one_after_the_other()
    {
        var chest = Content.Get<DailyRewardDefinition>("rewards/gold-chest")!;
        int coins = Coins,
            shown = 0;
        m_Game.Frame.AddEventForScreen<GoldChestOpeningSequencePopup>(OnScreenEvent.Opening, _ => shown++);
        chest.DailyReward = new() { CurrencyByRankConfig = new(), CoinRewardConfig = new(Content.Get<RewardTypeDefinition>("rewards/coins"), 5) };
        // Three chests of 5 coins. All 15 are paid at once while only the first popup has opened,
        // so leaving early loses nothing; the other two popups only show what was given.
        m_Game.Services.Resolve<RewardsManager>().GiveReward(new(chest, 3), EGameLocation.cheating);
        Assert.Equal((coins + 15, 1), (Coins, shown));
        // Forty presses are a limit that keeps a popup which never closes from hanging the test.
        for (int i = 0; i < 40 && m_Game.Frame.IsVisible<GoldChestOpeningSequencePopup>(); i++)
        {
            Press(m_Game.Frame.GetScreen<GoldChestOpeningSequencePopup>()!, "Collect");
        }
        Assert.Equal((coins + 15, 3, false), (Coins, shown, m_Game.Frame.IsVisible<GoldChestOpeningSequencePopup>()));
    }

    /// <summary>
    /// Owning the pass is what closes the sale: the offer is refused after the pass was bought
    /// directly, sold once the pass is removed, and then gives the pass itself.
    /// </summary>
    [Fact]
    public void The_offer_of_the_pass_is_for_sale_only_while_the_player_has_no_pass()
    {
        var products = m_Game.Services.Resolve<ProductsManager>();
        var offer = products.GetProductConfigById("offer_season_pass")!;
        Assert.True(products.Buy(Season.GetPassProduct()));
        Assert.False(products.Buy(offer));

        Season.CHEAT_RemoveSeasonPass();
        Assert.True(products.Buy(offer));
        Assert.True(Season.HasPremium);
    }

    private SeasonsScreenSelector OpenPage() => m_Game.Services.Create<SeasonsScreenSelector>(m_Game.Frame.MainCanvas);

    /// <summary>Through whatever waits for the player on his arrival.</summary>
    private void Press(Component owner, string name)
    {
        // Half a minute's wait is not needed, but 30 frames are, so that screens can open and
        // build their buttons. A name that is not found presses nothing, and the assertions after
        // it have to notice.
        m_Game.Run.Frames(30);
        ((IClick?)owner.AllBelow(new List<Button>()).Find(button => button.Name == name))?.OnClick(default!);
    }

    private void Restart()
    {
        m_Game.Dispose();
        // Nobody is prepared again, and whatever waits for him may hide the home page.
        m_Game = new(data: m_Folder, player: "");
    }
}
