/*
 * Checks how BackendHttpClient turns answers into sessions, results and errors. The test class is
 * itself the client's callback object, so a demand to sign in again only raises m_SignInsAsked.
 * FakeTransport answers on the calling thread, which lets the callback test assert right after
 * Send. The tests of a disposed client and of a silent server build clients of their own, since
 * they need an answer that is late or never comes.
 */
using System.Net;
using System.Net.Sockets;
using BackendHttp;
using Tumbrix.Backend;

namespace Tumbrix.Tests;

public class BackendHttpClientTests : IBackendCallbacks
{
    private readonly FakeTransport m_Transport = new();
    private readonly BackendHttpClient m_Client;
    private int m_SignInsAsked;

    /// <summary>
    /// The client gets Send and not an answer: Answer is read when a call is made, so a test may
    /// set it after this constructor.
    /// </summary>
    public BackendHttpClientTests() => m_Client = new("http", "127.0.0.1", 7350, "key", this, 15, "1.0", "Linux", m_Transport.Send);

    void IBackendCallbacks.ReAuthenticate() => m_SignInsAsked++;

    [Fact]
    public async Task A_sign_in_gives_later_calls_their_token()
    {
        string token = FakeTransport.Token(2_000_000_000, "0b7c");
        m_Transport.Answer = path =>
            path == "/v2/storage"
                ? (200, """{"objects":[{"key":"PlayerData","value":"{\"Coins\":1}"}]}""")
                : (200, $$"""{"created":true,"token":"{{token}}"}""");

        // Without a session the call throws before anything is sent; the list of two requests at
        // the end proves it.
        await Assert.ThrowsAsync<InvalidOperationException>(() => m_Client.SendAsync(Routes.ReadStorageObjects, new()));
        await m_Client.SendAsync(Routes.AuthenticateDevice, new() { Account = new() { Id = "d" } });
        var stored = await m_Client.SendAsync(Routes.ReadStorageObjects, new());

        // The user and the end of the session come from the token's middle section, Created from
        // the body beside it.
        Assert.Equal(("0b7c", 2_000_000_000, true), (m_Client.Session!.UserId, m_Client.Session.ExpireTime, m_Client.Session.Created));
        Assert.Equal("""{"Coins":1}""", stored.Objects[0].Value);
        Assert.Equal(
            [
                """POST /v2/account/authenticate/device?utc_offset=0& Basic a2V5Og== {"id":"d"}""",
                $$"""POST /v2/storage Bearer {{token}} {"object_ids":[]}""",
            ],
            m_Transport.Sent
        );
    }

    /// <summary>
    /// An error needs a JSON body to reach the api callback: 401 with {} asks for a new sign-in,
    /// 401 with an empty body is a failure and asks for none. The code may be a number or text. A
    /// missing code reads as 0 and a missing message as empty, hence the two spaces in "api 404 0
    /// 0".
    /// </summary>
    [Theory]
    [InlineData(200, """{"value":true}""", "ok", 0)]
    [InlineData(200, "", "failure", 0)]
    [InlineData(200, "<html>", "failure", 0)]
    [InlineData(400, """{"code":3,"message":"version","error":{"a":1}}""", "api 400 3 version 1", 0)]
    [InlineData(404, """{"error":"gone"}""", "api 404 0  0", 0)]
    [InlineData(401, "{}", "api 401 0  0", 1)]
    [InlineData(403, """{"code":"16"}""", "api 403 16  0", 1)]
    [InlineData(401, "", "failure", 0)]
    [InlineData(302, "moved", "failure", 0)]
    public void Each_outcome_reaches_one_callback(int status, string body, string outcome, int signIns)
    {
        m_Transport.Answer = _ => (status, body);
        // This session ended at second 1 of Unix time, and the call goes out all the same: the
        // client doesn't check the end itself.
        m_Client.AssignSession(new(FakeTransport.Token(1)));
        // The callbacks append, so a second one would show, as in "okfailure".
        string told = "";
        m_Client.Send(
            Routes.AddUpdateCheckRule,
            new(),
            _ => told += "ok",
            e => told += $"api {e.HttpStatusCode} {e.GrpcStatusCode} {e.Message} {e.Data.Count}",
            _ => told += "failure"
        );
        Assert.Equal(outcome, told);
        Assert.Equal(signIns, m_SignInsAsked);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"token":"a.b.c"}""")]
    [InlineData("""{"token":"e30.e30.e30"}""")]
    public async Task A_sign_in_without_a_usable_token_fails(string answer)
    {
        m_Transport.Answer = _ => (200, answer);
        await Assert.ThrowsAsync<FormatException>(() => m_Client.SendAsync(Routes.AuthenticateDevice, new()));
        Assert.Null(m_Client.Session);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Nobody_hears_of_a_call_that_outlasts_its_client(bool isAnswered)
    {
        using var run = Headless.Start();
        run.StopWaitingForAnswers();
        var answer = new TaskCompletionSource<(int, byte[])>();
        var client = new BackendHttpClient("http", "127.0.0.1", 7350, "key", this, 15, "1.0", "Linux", _ => answer.Task);
        var call = client.SendAsync(Routes.AuthenticateDevice, new());
        client.Dispose();
        if (isAnswered)
            answer.SetResult((401, "{}"u8.ToArray()));
        else
            answer.SetException(new HttpRequestException());
        // The frames give the late answer time to arrive. The task must stay open, neither done
        // nor failed.
        run.Frames(5);
        Assert.False(call.IsCompleted);
        Assert.Equal(0, m_SignInsAsked);
    }

    [Fact]
    public async Task A_silent_server_is_given_up()
    {
        // Port 0 lets the system pick a free one. Connections succeed, but nothing here answers
        // them, so the timeout has to end the call.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var client = new BackendHttpClient(
            "http",
            "127.0.0.1",
            ((IPEndPoint)listener.LocalEndpoint).Port,
            "key",
            this,
            timeout: 1,
            "1.0",
            "Linux"
        );
        await Assert.ThrowsAsync<TaskCanceledException>(() => client.SendAsync(Routes.Echo, new()));
    }
}
