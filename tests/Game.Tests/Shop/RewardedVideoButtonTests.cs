/*
 * Checks that a rewarded video button answers a press once, whether a ticket or a video pays for
 * it. The constructor creates the button in a running menu and gives it two callbacks that append
 * a word to m_Heard, so that string shows which outcome came and how often. Each test presses the
 * button, lets frames run and compares m_Heard with the tickets left.
 */
using Tumbrix.Backend;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class RewardedVideoButtonTests : IDisposable
{
    private readonly MenuRun m_Menu = new();
    private readonly RewardedVideoButton m_Button;
    private readonly SkipetsManager m_Tickets;
    private string m_Heard = "";

    public RewardedVideoButtonTests()
    {
        m_Tickets = m_Menu.Services.Resolve<SkipetsManager>();
        m_Button = m_Menu.Services.Create<RewardedVideoButton>(m_Menu.Menu);
        m_Button.Init(() => m_Heard += "watched ", () => m_Heard += "failed ");
    }

    public void Dispose() => m_Menu.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_presses_take_one_ticket_and_give_once_even_while_time_stands_or_the_button_goes(bool goesMeanwhile)
    {
        // Two tickets make a double charge visible: one must be left. The second press falls three
        // frames after the first, while that one is still being handled, and the time scale of 0
        // must not hold up the outcome.
        m_Tickets.Increment(2, EGameLocation.gift);
        Time.Scale = 0;
        m_Button.SimulateClick();
        m_Menu.Run.Frames(3);
        m_Button.SimulateClick();
        m_Button.Active = !goesMeanwhile;
        m_Menu.Run.Frames(60);
        Assert.Equal(("watched ", 1, false), (m_Heard, m_Tickets.NbSkipetsOwned, m_Button.Active));
        Assert.False(m_Menu.Frame.IsVisible<SkipetsInputBlocker>());
    }

    [Theory]
    [InlineData(true, "failed ", 1)]
    [InlineData(false, "watched ", 0)]
    public void A_pause_keeps_the_tickets_only_of_who_may_pause(bool mayPause, string heard, int left)
    {
        // With no rewarded video to be had, the ticket is the sole way to succeed. Where pausing
        // is allowed, the button is not interactable and a simulated press ends in failure with
        // the ticket kept; otherwise the pause has no effect and the ticket is spent.
        Files.Replace("services.json", """{ "ads": { "rewarded": false } }""");
        m_Tickets.Increment(1, EGameLocation.gift);
        m_Tickets.PauseSkipetsUsage();
        m_Tickets.CanPauseSkipetsUsage = mayPause;
        m_Menu.Run.Frames(20);
        Assert.Equal(!mayPause, m_Button.Button.Interactable);
        m_Button.SimulateClick();
        m_Menu.Run.Frames(90);
        Assert.Equal((heard, left), (m_Heard, m_Tickets.NbSkipetsOwned));
        Assert.False(m_Menu.Frame.IsVisible<LoadingScreen>());
    }

    [Fact]
    public void A_reload_during_a_video_gives_nothing_and_leaves_videos_to_be_had_and_the_sound_as_it_was()
    {
        // Resolved before the reload and read after it, so the same ads object has to come out of
        // the Showing state.
        var ads = m_Menu.Services.Resolve<IAds>();
        float volume = Sound.Get("SoundVolume");
        m_Button.SimulateClick();
        m_Menu.Run.Frames(60);
        // The panel itself is mute; a real advert would tell so.
        ads.SoundStarted.Invoke();
        Assert.Equal((InterstitialState.Showing, 10), (ads.Interstitial, Sound.Get("SoundVolume")));
        m_Menu.Services.Resolve<GameReloadManager>().TrySafeReload();
        m_Menu.Run.Frames(400);
        Assert.Equal(("", InterstitialState.FirstInterstitialTooEarly, volume), (m_Heard, ads.Interstitial, Sound.Get("SoundVolume")));
    }
}
