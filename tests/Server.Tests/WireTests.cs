/*
 * Checks the table of routes and the JSON that travels over them, without a server. Most of it
 * compares exact text, because names, order and escaping are what the other side reads. Text and
 * Read turn bytes into strings and back for WireJson.
 */
using System.Reflection;
using System.Text;
using System.Text.Json;
using BackendHttp;

namespace Tumbrix.Server.Tests;

public class WireTests
{
    /// <summary>
    /// Collects the public static fields of Routes by reflection, so a new route is covered by
    /// itself. A field of another type would fail the cast, and with it the whole class.
    /// </summary>
    private static readonly Route[] s_Table =
    [
        .. typeof(Routes).GetFields(BindingFlags.Public | BindingFlags.Static).Select(x => (Route)x.GetValue(null)!),
    ];

    [Fact]
    public void Every_route_is_there_once_and_its_records_can_travel()
    {
        // A new route changes both numbers. Two routes may share a path if their methods differ.
        Assert.Equal(121, s_Table.Length);
        Assert.Equal(121, s_Table.Select(x => (x.Method, x.Path)).Distinct().Count());
        foreach (var route in s_Table)
        {
            foreach (var type in route.GetType().GetGenericArguments())
            {
                // Request and response both need a constructor without parameters. Only the type
                // that comes back is compared, not its values.
                Assert.IsType(type, WireJson.Read(WireJson.Write(Activator.CreateInstance(type)!), type));
            }
        }
    }

    [Fact]
    public void A_sign_in_has_its_account_as_body_and_the_rest_in_the_query()
    {
        var request = new AuthenticateDeviceRequest
        {
            Account = new() { Id = "d-1" },
            BrokkaId = "a b&c",
            Create = true,
            UtcOffset = -3,
        };
        // The blank becomes %20 and the ampersand %26, so a value can't start a parameter of its
        // own.
        Assert.Equal("/v2/account/authenticate/device?create=true&brokka_id=a%20b%26c&utc_offset=-3&", Routes.AuthenticateDevice.Address(request));
        Assert.Equal("""{"id":"d-1"}""", Text(Routes.AuthenticateDevice.Body(request)));
        Assert.Equal("d-1", Routes.AuthenticateDevice.ReadBody(Routes.AuthenticateDevice.Body(request)).Account!.Id);

        // Unset members are left out, but a number stays, even at 0.
        Assert.Equal("/v2/account/authenticate/device?utc_offset=0&", Routes.AuthenticateDevice.Address(new()));
        Assert.Equal("{}", Text(Routes.AuthenticateDevice.Body(new())));
    }

    [Fact]
    public void Placeholders_and_lists_go_into_the_address()
    {
        // Slashes and question marks are escaped, so an id can't change the path.
        var around = new ListLeaderboardRecordsAroundOwnerRequest { LeaderboardId = "a/../b", OwnerId = "o?" };
        Assert.Equal("/v2/leaderboard/a%2F..%2Fb/owner/o%3F", Routes.ListLeaderboardRecordsAroundOwner.Address(around));
        var list = new ListLeaderboardRecordsRequest { LeaderboardId = "x", OwnerIds = ["1", "2"] };
        Assert.Equal("/v2/leaderboard/x?limit=0&offset=0&owner_ids=1&owner_ids=2&", Routes.ListLeaderboardRecords.Address(list));
        Assert.False(Routes.ListLeaderboardRecords.HasBody);
    }

    [Fact]
    public void Members_are_written_in_order_and_absent_ones_left_out()
    {
        Assert.Equal("""{"state":"GOLD"}""", Text(WireJson.Write(new SubscriptionsSyncReq { State = SubscriptionType.GOLD })));
        // An empty list or map is written, unlike an absent text.
        Assert.Equal("""{"duel_results":[]}""", Text(WireJson.Write(new MobWarsSyncReq())));
        Assert.Equal(
            """{"rewards":{},"can_claim_code":false,"invited_players":0,"highest_claimed_invited_player":0}""",
            Text(WireJson.Write(new InvitationData()))
        );
        // Letters beyond ASCII stay as they are; quotes, backslashes and control characters are
        // escaped.
        Assert.Equal("""{"value":"é \"\\\n\u001F"}""", Text(WireJson.Write(new StringValue { Value = "é \"\\\n\u001f" })));
        Assert.Contains("\"bot_std_deviation_times_100\":0", Text(WireJson.Write(new PiggyRaceDebugBotConfig())));
    }

    [Fact]
    public void Reading_forgives_what_servers_do()
    {
        // One text holds several cases: an unknown member is skipped, an enum comes as a number, a
        // null list becomes an empty one, and numbers may stand in quotes.
        var league = Read<ChampionsLeagueData>("""{"new":[1],"state":2,"top_players":null,"user_data":{"points":"12"},"users_per_level":["3",4]}""");
        Assert.Equal(ChampionsLeagueUserState.PROMOTED, league.State);
        Assert.Equal(12, league.UserData!.Points);
        Assert.Equal([3, 4], league.UsersPerLevel);
        Assert.Empty(league.TopPlayers);
        // Five billion is beyond an int, which ends at 2147483647.
        Assert.Equal(5_000_000_000, Read<MobWarsTeamData>("""{"total_points":5000000000}""").TotalPoints);
        Assert.Equal("x", Read<InvitationData>("""{"rewards":{"5":{"items":{}}},"invite_code":"x"}""").InviteCode);
    }

    /// <summary>
    /// Assert.Throws wants exactly JsonException, so a derived type would fail too, even for the
    /// empty text.
    /// </summary>
    [Theory]
    [InlineData("""{"state":"WON"}""")]
    [InlineData("""{"state":9}""")]
    [InlineData("""{"league_data":3}""")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("")]
    [InlineData("<html>")]
    public void Nonsense_is_refused(string text) => Assert.Throws<JsonException>(() => Read<ChampionsLeagueData>(text));

    private static string Text(byte[] json) => Encoding.UTF8.GetString(json);

    private static T Read<T>(string json) => WireJson.Read<T>(Encoding.UTF8.GetBytes(json));
}
