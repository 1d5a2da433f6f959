using System.Net;
using System.Text;

namespace Tumbrix.Backend;

/// <summary>The real <see cref="HttpAdapter"/>: works in the background, and keeps connections and cookies for its whole life.</summary>
internal sealed class HttpTransport(int timeout, Uri address, Connect? connect) : IDisposable
{
    public const string NoCable = "The test has pulled the cable.";

    private const int LargestAnswer = 64 << 20;

    private readonly HttpClient m_Http = new(HandlerFor(address, connect))
    {
        Timeout = TimeSpan.FromSeconds(timeout),
        MaxResponseContentBufferSize = LargestAnswer,
    };
    private Task m_LastRequest = Task.CompletedTask;

    public static SocketsHttpHandler HandlerFor(Uri address, Connect? connect) =>
        new()
        {
            AutomaticDecompression = DecompressionMethods.GZip | DecompressionMethods.Deflate,
            AllowAutoRedirect = false,
            UseProxy = !address.IsLoopback,
            ConnectCallback = connect is null ? null : async (_, cancel) => await connect(cancel),
        };

    /// <summary>The server hears nothing that the disk doesn't know: a game that is killed must not find a prize struck off there and unpaid here.</summary>
    public Task<(int Status, byte[] Body)> Send(HttpRequestMessage message)
    {
        // On fixed time requests also arrive in the order in which they were made, so that a run can be repeated.
        var turn = Task.WhenAll(Saves.Written(), Time.IsFixed ? m_LastRequest : Task.CompletedTask);
        var request = Task.Run(() => SendAfter(turn, message));
        m_LastRequest = request;
        return request;
    }

    public void Dispose() => m_Http.Dispose();

    private async Task<(int Status, byte[] Body)> SendAfter(Task turn, HttpRequestMessage message)
    {
        using (message)
        {
            await turn.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (Device.ForceOffline)
                throw new HttpRequestException(NoCable);
            if (Device.ForcedFault == ServerFault.Failing)
                return (500, Encoding.UTF8.GetBytes($$"""{"code":13,"message":"{{NoCable}}"}"""));
            using var answer = await m_Http.SendAsync(message);
            if (Device.ForcedFault == ServerFault.Mute)
                throw new HttpRequestException(NoCable);
            return ((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync());
        }
    }
}
