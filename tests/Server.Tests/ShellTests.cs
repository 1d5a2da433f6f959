using System.Net;
using System.Net.Sockets;
using BackendHttp;

namespace Tumbrix.Server.Tests;

public class ShellTests
{
    [Theory]
    [InlineData("GET", "/v2/server_time", "", "", 200, 0)]
    [InlineData("GET", "/v2/server_time", "Host: evil.example", "", 403, 7)]
    [InlineData("GET", "/v2/server_time", "Origin: http://localhost", "", 403, 7)]
    [InlineData("POST", "/v2/player_profile", "", "", 401, 16)]
    [InlineData("POST", "/v2/player_profile", "Authorization: Bearer e30.e30.x", "", 401, 16)]
    [InlineData("POST", "/v2/account/authenticate/device", "Authorization: Basic x", """{"id":"d"}""", 403, 7)]
    [InlineData("POST", "/v2/account/authenticate/device", "Authorization: Basic dHVtYnJpeC1sb2NhbDo=", """{"id":"d","more":1}""", 200, 0)]
    [InlineData("POST", "/v2/account/authenticate/device", "Authorization: Basic dHVtYnJpeC1sb2NhbDo=", """{"id":3}""", 400, 9)]
    [InlineData("POST", "/v2/account/authenticate/device", "Authorization: Basic dHVtYnJpeC1sb2NhbDo=", "{", 400, 9)]
    [InlineData("POST", "/v2/account/authenticate/device", "Authorization: Basic dHVtYnJpeC1sb2NhbDo=", "", 400, 9)]
    [InlineData("POST", "/v2/account/authenticate/device", "Authorization: Basic dHVtYnJpeC1sb2NhbDo=", """{"\ud800":1}""", 400, 9)]
    [InlineData("POST", "/v2/account/authenticate/device", "Authorization: Basic dHVtYnJpeC1sb2NhbDo=", """{"id":"\ud800"}""", 400, 9)]
    [InlineData("POST", "/v2/account/authenticate/google", "Authorization: Basic dHVtYnJpeC1sb2NhbDo=", """{"token":"anna"}""", 404, 12)]
    [InlineData("GET", "/v2/storage", "", "", 405, 12)]
    [InlineData("GET", "/v2/hammertime", "", "", 404, 12)]
    public async Task Each_case_has_its_status_and_code(string method, string path, string header, string body, int status, int code)
    {
        await using var server = await TestServer.Start();
        using var request = new HttpRequestMessage(new(method), path);
        if (header.Split(": ") is [var name, var value])
            request.Headers.TryAddWithoutValidation(name, value);
        if (body.Length > 0)
            request.Content = new ByteArrayContent(System.Text.Encoding.UTF8.GetBytes(body));
        using var answer = await server.Http.SendAsync(request);
        Assert.Equal((HttpStatusCode)status, answer.StatusCode);
        Assert.Equal("application/json", answer.Content.Headers.ContentType!.MediaType);
        Assert.Equal(code, WireJson.Read<ErrorAnswer>(await answer.Content.ReadAsByteArrayAsync()).Code);
    }

    [Fact]
    public async Task Too_much_is_refused()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("d");
        var ids = Enumerable.Range(0, 1001).Select(x => $"{x}").ToList();
        Assert.Equal((400, 9), await player.Refused(Routes.GetPlayerProfilesWithFallback, new() { UserIds = ids }));
        Assert.Equal((400, 9), await player.Refused(Routes.TbxGetPlayersData, new() { UserIds = ids[..21] }));
        Assert.Equal((400, 9), await player.Refused(Routes.GetPlayerProfilesWithFallback, new() { UserIds = [new('x', 257)] }));
        Assert.Equal((400, 9), await player.Refused(Routes.UpdatePlayerProfile, new() { AvatarUrl = new('x', 2001) }));
        Assert.Equal((400, 9), await player.Refused(Routes.WriteStorageObjects, new() { Objects = [null!] }));
        Assert.Equal(
            (413, 8),
            await player.Refused(Routes.WriteStorageObjects, new() { Objects = [new() { Key = "A", Value = new('x', (1 << 20) + 1) }] })
        );
        Assert.Equal(
            (413, 8),
            await player.Refused(Routes.WriteStorageObjects, new() { Objects = [new() { Key = "A", Value = new('x', 5 << 20) }] })
        );
    }

    [Fact]
    public async Task A_games_own_server_has_no_port_at_which_a_stranger_could_knock()
    {
        using var port = new TcpListener(IPAddress.Loopback, 0);
        port.Start();
        // Taken: whoever listens there fails.
        await using var server = await TestServer.Start(settings => settings with { IsOpen = false, Port = ((IPEndPoint)port.LocalEndpoint).Port });
        // Who leaves in the middle of a sentence does no harm.
        for (int i = 0; i < 300; i++)
        {
            await using var line = server.Connect();
            await line.WriteAsync("POST /v2/storage HTTP/1.1\r\nHost: localhost\r\nContent-Length: 9\r\n\r\n{"u8.ToArray());
            await Task.Delay(i % 3);
        }
        Assert.Equal(HttpStatusCode.OK, (await server.Http.GetAsync("/v2/server_time")).StatusCode);
    }

    [Fact]
    public async Task Time_goes_on_after_2038()
    {
        await using var server = await TestServer.Start();
        server.Now = new(2040, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        long now = new DateTimeOffset(server.Now).ToUnixTimeSeconds();
        var player = await server.Device("d");
        var time = WireJson.Read<ServerTime>(await server.Http.GetByteArrayAsync("/v2/server_time"));
        await player.Ask(Routes.TbxPvpAddReceivedAttackDebug, new());
        var attack = (await player.Ask(Routes.TbxPvpSync)).Data!.ReceivedAttacks[0];
        var gift = (await player.Ask(Routes.SendGiftsDebug, new() { NewGifts = [new()] })).Gifts[0];
        Assert.Equal([now, now, now], [time.EpochSeconds, attack.CreatedAtUnix, gift.SentAtUnixSecs]);
    }

    [Fact]
    public async Task A_session_ends_after_a_week()
    {
        await using var server = await TestServer.Start();
        var player = await server.Device("d");
        server.Now = server.Now.AddDays(7).AddSeconds(-1);
        await player.Ask(Routes.GetPlayerProfile);
        server.Now = server.Now.AddSeconds(1);
        Assert.Equal((401, 16), await player.Refused(Routes.GetPlayerProfile));
    }

    [Fact]
    public async Task Nothing_secret_is_in_log_or_files()
    {
        await using var server = await TestServer.Start(settings => settings with { IsOpen = false });
        var player = await server.Device("device-4711");
        await player.Ask(Routes.LinkEmail, new() { Email = "mira@example.org", Password = "p4ssw0rd!" });
        await player.Ask(Routes.LinkGoogle, new() { Token = "google-token" });
        await player.SignIn(
            Routes.AuthenticateEmail,
            new()
            {
                Account = new() { Email = "mira@example.org", Password = "p4ssw0rd!" },
            }
        );
        await server.Close();

        string all = server.Log + string.Concat(Directory.GetFiles(server.Folder).Select(x => File.ReadAllText(x, System.Text.Encoding.Latin1)));
        Assert.Contains("/v2/account/link/email", all, StringComparison.Ordinal);
        Assert.All(["device-4711", "mira", "example.org", "p4ssw0rd", "google-token", player.Token], x =>
            Assert.DoesNotContain(x, all, StringComparison.Ordinal)
        );
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(server.Folder, "server.db")));
        }
        await server.Open();
    }

    [Fact]
    public async Task A_damaged_database_is_put_aside()
    {
        await using var server = await TestServer.Start();
        await server.Device("d");
        await server.Close();
        File.WriteAllText(
            Path.Combine(server.Folder, "server.db"),
            "not a database, but long enough to be read as the header of one, and then some more of it"
        );
        await server.Open();
        var player = new TestPlayer(server.Http);
        Assert.True((await player.Ask(Routes.AuthenticateDevice, new() { Account = new() { Id = "d" } })).Created);
        Assert.Single(Directory.GetFiles(server.Folder, "server.db.damaged-*"));
    }
}
