/*
 * Fills the home page with made-up widgets, so that its layout can be seen with every sample in
 * place. Build puts the pages on a canvas; OnStart selects the home page, hides the widgets
 * already there and only then adds samples, so the hiding can't reach them. The services of each
 * showcase choose the footer and make the player a member of the top league.
 */
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Shell;

namespace Tumbrix.UI;

/// <summary>The home page with a sample in every place. Try it in other windows too, with --size.</summary>
[Showcase("home-full", Services = typeof(OldFooter))]
public class FullHomeShowcase : Component
{
    public sealed class OldFooter() : Trial(b => Replace(b, newFooter: false));

    public sealed class NewFooter() : Trial(b => Replace(b, newFooter: true));

    [Inject]
    private PlayDoor m_Door = null!;

    private NavBarScreensController m_Pages = null!;

    /// <summary>
    /// Usable only after Build, which fills m_Pages.
    /// </summary>
    private HomeScreen Home => m_Pages.HomeScreen;

    protected override void Build(Builder b) => b.Use<BaseShowcase>().Canvas(c => c.Use(out m_Pages));

    protected override void OnStart()
    {
        m_Door.TakeOver(_ => { });
        m_Pages.SelectHomeScreen(false);
        // The samples stand in for the widgets of the real features.
        Home.AllBelow(new List<HomeScreenWidget>()).ForEach(widget => widget.Hide());
        // Shared by the team war, the endless offer and the banner, so their timers agree.
        var days = KitSamples.In(188_000);
        Side(HomePlace.Vip, "vip", "pink").Caption = "VIP";
        Side(HomePlace.TeamWar, "attack", "redLight").ShowTimer(days);
        Side(HomePlace.NoAds, "no-ads", "paper").Caption = "Keine Werbung";
        Side(HomePlace.CityMissions, "home", "mint").ShowProgress(2, 3);
        Side(HomePlace.Story, "chapters", "sun").ShowReady();
        Side(HomePlace.Race, "flag", "sun").ShowTimer(KitSamples.In(729));
        Side(HomePlace.Attacks, "shield", "blueLight").Badge.Show(3);
        Side(HomePlace.PresentHunt, "gift", "glass").ShowProgress(4, 11);
        Side(HomePlace.Letter, "mail", "paper").ShowReady("Read");
        Side(HomePlace.EndlessOffer, "coins-2", "pink").ShowTimer(days);
        Side(HomePlace.Journey, "blueprint", "paper").Caption = "Journey";

        var shields = Create<Chip>(Home);
        shields.SetIcon("icons/shield");
        shields.Text = "2/3";
        Home.AddEventButton(shields, HomePlace.Shields);

        var banner = Create(new Template<HomeBanner>(x => x.Icon = "icons/sweet"), Home);
        banner.Title.Value = "Collect 120 sweets";
        // The goal matches the 120 in the title; 45 of them fill 37.5 percent of the bar.
        banner.Bar.Show(45, 120);
        banner.Timer.CountDown(days);
        banner.SetPrize("icons/pack-2");
        Home.AddFooterWidget(banner);
        // The search takes in inactive nodes, since the button may still be switched off when it
        // is looked for.
        Home.Below<FireRateButton>(inactive: true)!.Active = true;
    }

    private static void Replace(Bindings b, bool newFooter)
    {
        // Footer reads this flag: when true it shrinks the cards to 0.86 and lowers them by 34.
        // Its button to the top league needs both the flag and the membership bound below, so only
        // the new footer can show it.
        b.Instance(new NewFooterConfiguration { Enabled = newFooter }).Replaces();
        b.Instance<IGodTierManager>(new Member()).Replaces();
    }

    /// <summary>
    /// Makes a button named after its place and returns it for a caption, timer or badge. Vip with
    /// "vip" gives a button "Vip" with the icon "icons/vip".
    /// </summary>
    private SideButton Side(HomePlace place, string icon, string tile)
    {
        var button = Create(
            new Template<SideButton>(x =>
            {
                x.Icon = "icons/" + icon;
                x.Tile = tile;
            }),
            Home
        );
        button.Name = place.ToString();
        Home.AddEventButton(button, place);
        return button;
    }

    private sealed class Member : NullGodTierManager
    {
        public override bool IsUserParticipating => true;
    }
}

/// <summary>
/// Inherits the whole page and differs only in its services, which switch the new footer on.
/// </summary>
[Showcase("home-full-new", Services = typeof(NewFooter))]
public sealed class FullHomeWithNewFooterShowcase : FullHomeShowcase;
