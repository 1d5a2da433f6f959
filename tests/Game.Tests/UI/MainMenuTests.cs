/*
 * Drives the main menu as a player would, with taps, keys and waiting, and checks pages, badges,
 * popups, messages and the play button. A MenuRun brings up the menu, and its callback can change
 * settings or files for a test. Things glide and fade over several frames, so tests run frames
 * between an action and its check, and some use very few on purpose to act in the middle of a
 * movement. The last tests tap at random and measure idle memory.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class MainMenuTests
{
    /// <summary>
    /// A page whose readiness the test decides. It begins as not ready, and Again counts how often
    /// it is selected while already shown.
    /// </summary>
    private sealed class SlowPage : Component, INavBarScreenWithAlreadySelectedNotification
    {
        public bool IsReadyToBeShown { get; set; }
        public int Again { get; private set; }

        protected override void Build(Builder b) => b.Fill();

        public void SetActive(bool isActive) => Active = isActive;

        public void OnSelectingScreenAlreadyShown() => Again++;
    }

    private static MenuRun WithArmory() => new(s => s.Pages.Find(p => p.Button == ENavBarButton.Armory)!.Page = new Template<SlowPage>());

    [Fact]
    public void The_page_before_stays_until_the_new_one_is_ready()
    {
        using var menu = WithArmory();
        var (pages, home) = (menu.Menu.NavBarScreensController, menu.Menu.HomeScreen);
        menu.Tap(menu.Bar.Find(ENavBarButton.Armory)!);
        var armory = menu.Menu.Below<SlowPage>()!;
        menu.Run.Frames(50);
        Assert.True(home.Active && armory.Active);
        armory.IsReadyToBeShown = true;
        menu.Run.Frames(50);
        Assert.True(!home.Active && armory.Active);
        menu.Tap(menu.Bar.Find(ENavBarButton.Armory)!);
        Assert.Equal(1, armory.Again);

        // There and back again, faster than the pages glide.
        pages.SelectHomeScreen(false);
        menu.Run.Frames(2);
        pages.SelectArmory(false);
        menu.Run.Frames(2);
        pages.SelectHomeScreen(false);
        menu.Run.Frames(50);
        Assert.True(home.Active && !armory.Active);
        // The last glide began while the others were under way, and the page must still come to
        // rest with no offset left.
        Assert.Equal(default, home.Rect.Anchored);
    }

    [Fact]
    public void A_closed_page_answers_and_leads_nowhere()
    {
        using var menu = new MenuRun();
        var league = menu.Bar.Find(ENavBarButton.ChampionsLeague)!;
        menu.Tap(league);
        Assert.True(menu.Menu.HomeScreen.ActiveInTree && menu.Bar.Find(ENavBarButton.HomeScreen)!.IsSelected && !league.IsSelected);
        Assert.False(menu.Menu.NavBarScreensController.TryToOpen(ENavBarButton.ChampionsLeague));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Every_button_of_the_home_page_leads_somewhere_or_says_why_not(bool hasSmallBar)
    {
        // The configuration is replaced in the callback, so that it is in place before the bar
        // takes its height from it.
        using var menu = new MenuRun(_ => Files.Replace("remote/NewFooterConfiguration.json", hasSmallBar ? """{ "Enabled": true }""" : "{}"));
        Assert.Equal(hasSmallBar ? NavBarController.SmallHeight : NavBarController.Height, menu.Bar.Rect.Height);
        menu.Menu.SetPlayButtonModifiedAction(_ => menu.Frame.Open<ConfirmationPopup>(new ConfirmationPopupProperties("Duel", "", null)), "");
        // Buttons outside the bar have no NavBarButton above them and pass the filter. In the bar,
        // the selected and the disabled ones are left out, as they need not lead anywhere.
        var buttons = menu
            .Menu.AllBelow(new List<Button>())
            .FindAll(b => b.Above<NavBarButton>() is not ({ IsSelected: true } or { ButtonEnabled: false }));
        Assert.True(buttons.Count > 9);
        foreach (var button in buttons)
        {
            // Doing something is measured as a change in the texts of the frame, read before and
            // after the tap.
            string before = Read();
            menu.Tap(button);
            Assert.True(Read() != before, $"{button.Node.Parent?.Name}/{button.Name} does nothing");
            // Closes what the tap opened and goes home, so that the next button is tried from the
            // same page.
            menu.Run.Frames(150);
            menu.Run.Type(Key.Escape);
            menu.Menu.NavBarScreensController.SelectHomeScreen(true);
            menu.Run.Frames(100);
        }

        string Read() => string.Join('\n', menu.Frame.AllBelow(new List<Text>()).Select(t => t.Value));
    }

    [Fact]
    public void The_most_important_badge_wins_until_the_page_is_opened()
    {
        using var menu = WithArmory();
        var button = menu.Bar.Find(ENavBarButton.Armory)!;
        var badge = button.Below<NotificationBadge>(inactive: true)!;
        // The higher number wins, whatever the order: the text at 0 comes later than the one at 10
        // and stays hidden, and the one at 15 replaces it. Clearing 0 leaves the others alone.
        // Opening the page hides what is left, so afterwards even a 0 shows.
        button.SetNotification("!", 10, withAnimation: true);
        button.SetNotification("up", 0, withAnimation: false);
        Assert.Equal("!", badge.Below<Text>()!.Value);
        button.SetNotification("New", 15, withAnimation: true);
        button.ClearNotification(0);
        Assert.True(badge.Active);
        Assert.Equal("New", badge.Below<Text>()!.Value);
        menu.Tap(button);
        Assert.False(badge.Active);
        button.SetNotification("up", 0, withAnimation: false);
        Assert.True(badge.Active);
    }

    [Fact]
    public void What_breaks_behind_a_wait_ends_it()
    {
        using var menu = new MenuRun();
        // The work fails after a second. At 30 frames it still blocks input; 60 frames later the
        // block must be lifted and the error shown.
        Busy.While(menu.Frame, "Logging out…", async () =>
        {
            await Async.Seconds(1);
            throw new InvalidOperationException("Nobody was prepared for this.");
        });
        menu.Run.Frames(30);
        Assert.False(menu.Frame.IsInteractable);
        menu.Run.Frames(60);
        Assert.True(menu.Frame.IsInteractable && menu.Frame.IsOpen<ErrorPopup>());
    }

    [Fact]
    public void A_double_tap_on_play_starts_one_level_and_a_feature_may_take_it_over()
    {
        using var menu = new MenuRun();
        var play = menu.Menu.HomeScreen.PlayButtonSelector;
        int duels = 0;
        Action? start = null;
        // The action keeps the start callback without calling it, so the game is still in the menu
        // after both taps, and the count shows whether the second came through.
        menu.Menu.SetPlayButtonModifiedAction(level => (duels, start) = (duels + 1, level), "Duel");
        menu.Tap(play);
        menu.Tap(play);
        Assert.Equal(1, duels);
        Assert.True(menu.Services.Resolve<GameFlowManager>().IsInMainMenu);
        start!();
        menu.Until(() => Scenes.Find(SceneNumbers.Gameplay) is { IsLoaded: true });
        Assert.False(menu.Menu.Active);
    }

    [Fact]
    public void Escape_closes_only_the_popup_on_top_and_means_no()
    {
        using var menu = new MenuRun();
        var answers = new List<string>();
        // Twice, as an impatient finger does.
        menu.Tap(menu.Menu.Below<SettingsMenuControl>()!);
        menu.Tap(menu.Menu.Below<SettingsMenuControl>()!);
        menu.Run.Frames(40);
        menu.Frame.Open<ConfirmationPopup>(new ConfirmationPopupProperties("Sure?", "", () => answers.Add("yes"), () => answers.Add("no")));
        menu.Run.Frames(40);
        // Escape counts as a no: it calls the second callback and leaves the popup below open.
        menu.Run.Type(Key.Escape);
        menu.Run.Frames(40);
        Assert.Equal(["no"], answers);
        Assert.True(menu.Frame.IsOpen<SettingsPopup>() && !menu.Frame.IsVisible<ConfirmationPopup>() && menu.Frame.IsInteractable);
        // This must leave no popup at all, which also shows that the double tap opened a single
        // SettingsPopup.
        menu.Run.Type(Key.Escape);
        menu.Run.Frames(40);
        Assert.Null(menu.Frame.GetTopPopup());
    }

    [Fact]
    public void Messages_go_when_they_are_told_to_also_while_they_come()
    {
        using var menu = new MenuRun();
        menu.Frame.Open<MessagePopup>()!.ShowMessage("Logging in", inputBlocked: true);
        menu.Run.Frames(2);
        menu.Tap(menu.Menu.Below<SettingsMenuControl>()!);
        Assert.Null(menu.Frame.GetTopPopup());
        menu.Frame.Close<MessagePopup>();
        Assert.False(menu.Frame.IsVisible<MessagePopup>());

        // Closed two frames after it opened, the popup must go and not finish coming in.
        // canBeClosedByUser binds the player, not Close.
        var message = menu.Frame.Open<GenericMessagePopup>(new GenericMessagePopupProperties("Wait", canBeClosedByUser: false))!;
        menu.Run.Frames(2);
        message.Close();
        menu.Run.Frames(60);
        Assert.False(menu.Frame.IsVisible<GenericMessagePopup>());

        // The back key does what the close button does, once that is there.
        menu.Frame.Open<GenericMessagePopup>();
        // The variable message still reaches the popup after it is opened again, and UpdateMessage
        // decides whether Escape may close it.
        foreach (bool canBeClosed in (bool[])[false, true])
        {
            message.UpdateMessage("Wait", canBeClosed);
            menu.Run.Frames(40);
            menu.Run.Type(Key.Escape);
            menu.Run.Frames(40);
            Assert.Equal(!canBeClosed, menu.Frame.IsVisible<GenericMessagePopup>());
        }
        // An input block left behind by one of the messages would stop this tap.
        menu.Tap(menu.Menu.Below<SettingsMenuControl>()!);
        Assert.NotNull(menu.Frame.GetTopPopup());
    }

    [Fact]
    public void A_key_shows_the_texts_that_are_there_in_the_next_language()
    {
        using var menu = new MenuRun();
        var name = menu.Bar.Find(ENavBarButton.HomeScreen)!.Below<Text>()!;
        // The first press after EN is expected to give the first of LanguageCodes, so the key goes
        // from EN to the start of the list. The text was found before and must change in place.
        Localization.SetLanguage("EN");
        foreach (string code in Localization.LanguageCodes)
        {
            menu.Run.Type(Key.L);
            menu.Run.Frames(2);
            Assert.Equal(Localization.GetTranslation("NavBar_Home", code), name.Value);
        }
    }

    [Fact]
    public void The_curtain_is_seen_whole_before_it_opens()
    {
        using var menu = new MenuRun();
        var seen = new List<string>();
        var curtain = menu.Frame.Open<LoadingScreen>()!;
        // Hide is asked for right after Show and has to wait its turn. After 2 frames neither
        // callback has run; later both have, closed first.
        curtain.Show(() => seen.Add("closed"));
        curtain.Hide(() => seen.Add("open"));
        menu.Run.Frames(2);
        Assert.Empty(seen);
        menu.Run.Frames(60);
        Assert.Equal(["closed", "open"], seen);
        Assert.False(menu.Frame.IsVisible<LoadingScreen>());
    }

    [Fact]
    public void Faster_fire_costs_coins_and_without_them_a_video()
    {
        using var menu = new MenuRun();
        var button = menu.Menu.Below<FireRateButton>()!;
        var wallet = menu.Services.Resolve<CurrencyManager>();
        int level = button.Level;
        // Leaves 100 coins, which the first tap spends to the last, so the next level can't be
        // paid for.
        wallet.RemoveCoins(wallet.Coins - 100, EGameLocation.cheating);
        menu.Tap(button);
        Assert.Equal((0, level + 1), (wallet.Coins, button.Level));
        // The video has taken the place of the price: who taps on doesn't start it.
        menu.Run.Frames(30);
        menu.Tap(button);
        menu.Run.Frames(300);
        Assert.Equal(level + 1, button.Level);
        // A tap 30 frames after the purchase was ignored. Now 330 have passed, and this one starts
        // the video.
        menu.Tap(button);
        menu.Run.Frames(330);
        menu.Tap(Assert.Single(Sight.FindAll("AdvertCard/Continue")));
        menu.Run.Frames(60);
        Assert.Equal(level + 2, button.Level);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void A_wild_finger_blocks_nothing(int seed)
    {
        using var menu = new MenuRun();
        // A fixed seed makes a failing run repeatable. About one step in ten presses Escape, as
        // does a step that finds no button. The list is fetched anew each time, because the last
        // tap may have changed the screen.
        var random = new Random(seed);
        for (int i = 0; i < 300; i++)
        {
            var buttons = Scenes.All(new List<Button>());
            if (random.Next(10) == 0 || buttons.Count == 0)
                menu.Run.Type(Key.Escape);
            else
                menu.Tap(buttons[random.Next(buttons.Count)]);
            menu.Run.Frames(random.Next(20));
        }
        menu.Run.Frames(100);
        // His last tap may have begun a level, which is still loading.
        menu.Until(() => menu.Frame.IsInteractable && Scenes.All(new List<Button>()).Count > 0);
    }

    [Fact]
    public void An_idle_home_page_allocates_nothing()
    {
        // The comparison is with exactly 0, so a single byte allocated while idling fails the
        // test.
        using var menu = new MenuRun();

        Assert.Equal(0, menu.BytesAllocatedIdling());
    }
}
