/*
 * Drives ChampionsLeagueManager and PlayerProfileManager through a BackendRun, with no real
 * network. Each request is answered by whatever m_Answer holds at that time, so a test sets the
 * answer, acts, and then calls Pass to let time go by before it checks the result. The constructor
 * starts the server and brings the player into league 1 at place 4 with 100 stars. NewLeague
 * builds further managers that read only the stored state, which shows what would survive a
 * restart.
 */
using System.Text;
using BackendHttp;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;
using Tumbrix.UI;
using Entry = BackendHttp.PlayerData;

namespace Tumbrix.Tests;

/// <summary>The league and the profile against a server whose answers the test gives.</summary>
public sealed class LeagueTests : IDisposable
{
    private readonly BackendRun m_Backend = new();
    private readonly StarsManager m_Stars = new(new() { Stars = 100 });
    private readonly ChampionsLeagueManager m_League;
    private MetaProgress m_Progress = null!;
    private Func<string, (int, string)> m_Answer = _ => Ok(Answer(league: 1));

    public LeagueTests()
    {
        // The lambda looks up m_Answer anew for each request; passing m_Answer itself would tie
        // the server to the first answer.
        m_Backend.Accept(life: 1000, path => m_Answer(path));
        m_Backend.Server.StartServer("");
        Pass();
        m_League = NewLeague();
        Pass(seconds: 3);
    }

    public void Dispose() => m_Backend.Dispose();

    [Fact]
    public void Stars_overtake_rivals_without_the_server_and_the_first_waits_for_its_word()
    {
        m_Answer = _ => (500, "{}");
        int sent = m_Backend.Transport.Sent.Count;
        // 110 stars only draw level with c, and no request goes out.
        AddStars(10);
        Assert.Equal(sent, m_Backend.Transport.Sent.Count);

        // 125 stars pass c with 110 and b with 120 but not a with 200. The place is worked out
        // locally, while the last animated entry stays at 100 points and place 4.
        AddStars(15);
        Assert.Equal("1 a, 2 u-1, 3 b, 4 c, 5 d", Ranking(m_League));
        Assert.Equal(Ranking(m_League), Ranking(NewLeague()));
        Assert.Equal(new(100, 4), m_League.GetLastAnimatedPlayerData());
        Assert.False(m_League.IsSyncRequired());

        // 225 stars would pass a as well, and the first place needs the server, which still
        // answers 500. The sync therefore stays due until a good answer comes.
        AddStars(100);
        Assert.True(m_League.IsSyncRequired());
        m_Answer = _ => Ok(Answer(league: 1, ChampionsLeagueUserState.PROMOTED));
        AddStars(1);
        Assert.False(m_League.IsSyncRequired());
        Assert.Contains("\"player_score\":226", m_Backend.Transport.Sent[^1]);
    }

    /// <summary>
    /// A failed request and an answer without data change nothing. Only an explicit enabled:false
    /// switches the feature off, and even then the tier stays 1, live and stored.
    /// </summary>
    [Theory, InlineData(500, "{}", true), InlineData(200, """{"enabled":true}""", true), InlineData(200, """{"enabled":false}""", false)]
    public void No_bad_answer_takes_the_tier_away(int status, string body, bool isEnabled)
    {
        m_Answer = _ => (status, body);
        _ = m_League.SyncResults();
        Pass();
        Assert.Equal((1, 1, isEnabled), (m_League.PlayerLeagueTier, NewLeague().PlayerLeagueTier, m_League.IsFeatureEnabled()));
    }

    [Fact]
    public async Task A_late_answer_does_not_take_a_promotion_back()
    {
        var late = new TaskCompletionSource();
        m_Backend.NeverAnswer();
        // Hold keeps the first sync open. It is cleared before the promotion is sent, so the later
        // request is answered first and the older answer, still naming league 1, arrives last.
        m_Backend.Transport.Hold = late.Task;
        _ = m_League.SyncResults();
        m_Backend.Transport.Hold = null;
        m_Answer = path => Ok(Answer(league: path.EndsWith("/ack") ? 2 : 1));
        var promotion = m_League.AckPromotion();
        Pass();
        late.SetResult();
        Pass();
        // Tiers count from 0 in UsersPerLevel: of 50 + 30 + 20 players, 20 in 100 stand in tier 2.
        Assert.Equal((2, 1, 20), (m_League.PlayerLeagueTier, m_League.GetPreviousLeagueId(), m_League.PlayerTopPercentage));
        Assert.True(promotion.IsCompleted && await promotion);
    }

    [Fact]
    public async Task A_promotion_whose_answer_was_lost_waits_for_him_to_see_it()
    {
        m_Answer = _ => Ok(Answer(league: 1, ChampionsLeagueUserState.PROMOTED));
        _ = m_League.SyncResults();
        Pass();
        // The acknowledgement fails for the client, yet the next sync already names league 2, as
        // if the server had carried it out. The tier must stay 1 until AckPromotion is called
        // again, or the player would skip the moment of promotion.
        m_Answer = _ => (500, "{}");
        _ = m_League.AckPromotion();
        Pass();
        m_Answer = _ => Ok(Answer(league: 2));
        _ = m_League.SyncResults();
        Pass();
        Assert.Equal(1, m_League.PlayerLeagueTier);

        var promotion = m_League.AckPromotion();
        Pass();
        Assert.Equal((2, 1), (m_League.PlayerLeagueTier, m_League.GetPreviousLeagueId()));
        Assert.True(promotion.IsCompleted && await promotion);
    }

    [Fact]
    public void A_broken_cache_is_no_league_and_is_told_once()
    {
        Prefs.Set(ChampionsLeagueManager.LeagueCacheKey, "{ half");
        var league = NewLeague();
        // The tier is read twice on purpose: the second read must not log the broken cache again.
        Assert.Equal((0, 0, 100), (league.PlayerLeagueTier, league.PlayerLeagueTier, league.PlayerTopPercentage));
        Assert.Single(m_Backend.Log, line => line.Contains("no cached data"));
    }

    [Fact]
    public void Who_has_chosen_no_name_is_called_You_in_the_language_of_this_start()
    {
        var data = new PlayerProfileData();
        data.InitFromDefaults();
        // The stored name is another language's word, and the avatar is still the default one.
        // Initialize must show the word of the present language instead of the stored one.
        data.Update("Du", PlayerProfileManager.DefaultAvatarId, null, null, default, default);
        var profiles = new PlayerProfileManager(m_Backend.Server, data, new CustomizationConfiguration(), new());
        ((IInitialize)profiles).Initialize();
        Assert.Equal("You", profiles.PlayerProfile.Name);
    }

    [Fact]
    public void The_server_gives_picture_and_flag_but_undoes_no_change_that_it_has_missed()
    {
        var data = new PlayerProfileData();
        data.InitFromDefaults();
        var profiles = new PlayerProfileManager(m_Backend.Server, data, new CustomizationConfiguration(), new());
        Assert.False(profiles.IsCustomized);
        m_Answer = _ => (200, """{"player_profile":{"user_id":"u-1","display_name":"Other","country_code":"ES"}}""");
        ((IInitialize)profiles).Initialize();
        Pass();
        var profile = profiles.PlayerProfile;
        Assert.Equal(("u-1", "ES", "ProfileAvatars_0"), (profile.UserId, profile.CountryCode, profile.AvatarId));

        // The update is lost here. The next refresh has to send it again, and once that has
        // succeeded the refresh after it must not.
        m_Answer = _ => (500, "{}");
        profiles.UpdateUserProfile("Juno", "ProfileAvatars_3", "NO");
        Pass();
        m_Answer = _ => (200, "{}");
        profiles.RefreshProfileFromServer();
        Pass();
        Assert.Matches("/update .*Juno.*ProfileAvatars_3.*NO", m_Backend.Transport.Sent[^1]);
        profiles.RefreshProfileFromServer();
        Pass();
        Assert.DoesNotContain("/update", m_Backend.Transport.Sent[^1]);
        // The profile object was fetched before the changes, so it must be updated in place and
        // not replaced.
        Assert.Equal(("Juno", "NO", true), (profile.Name, profile.CountryCode, profiles.IsCustomized));
    }

    private static (int, string) Ok(object answer) => (200, Encoding.UTF8.GetString(WireJson.Write(answer)));

    /// <summary>
    /// The player stands fourth, between c with 110 points and d with 90; the tests' star amounts
    /// are chosen against these scores.
    /// </summary>
    private static ChampionsLeagueSyncResp Answer(int league, ChampionsLeagueUserState state = ChampionsLeagueUserState.RUNNING) =>
        new()
        {
            Enabled = true,
            Data = new()
            {
                LeagueData = new() { LeagueId = league, HasPromotion = true },
                AheadPlayers = [At(1, "a", 200), At(2, "b", 120), At(3, "c", 110)],
                UserData = At(4, "u-1", 100),
                BehindPlayers = [At(5, "d", 90)],
                UsersPerLevel = [50, 30, 20],
                State = state,
            },
        };

    private static Entry At(int position, string id, int points) =>
        new()
        {
            PositionInRanking = position,
            UserId = id,
            Points = points,
        };

    private static string Ranking(ChampionsLeagueManager league) =>
        string.Join(", ", league.GetOthersAroundPlayer().Select(entry => $"{entry.PositionInRanking} {entry.UserId}"));

    /// <summary>As after a restart. Only the first is started, so the others know nothing but what is stored.</summary>
    private ChampionsLeagueManager NewLeague()
    {
        // m_Progress is read through a lambda and is null when that runs. The other null! is
        // passed straight in, so a test that reaches either needs a real object there.
        var league = new ChampionsLeagueManager(new(), m_Backend.Server, m_Stars, new(() => m_Progress), null!, new FakeConfig(), new());
        // m_League is null only while the constructor is still making the first league, so later
        // ones are never initialized.
        if (m_League is null)
            ((IInitialize)league).Initialize();
        return league;
    }

    private void AddStars(int amount)
    {
        m_Stars.AddStars(amount, EGameLocation.cheating);
        Pass();
    }

    /// <summary>
    /// Splits the time into five equal steps, 0.02 seconds each by default, so that work begun in
    /// one step can go on in the next.
    /// </summary>
    private void Pass(float seconds = 0.1f)
    {
        for (int i = 0; i < 5; i++)
            m_Backend.Pass(seconds / 5);
    }
}
