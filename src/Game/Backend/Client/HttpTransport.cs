using System.Net;

namespace Tumbrix.Backend;

/// <summary>The real <see cref="HttpAdapter"/>: works in the background, and keeps connections and cookies for its whole life.</summary>
internal sealed class HttpTransport(int timeout, bool useProxy) : IDisposable
{
    public const string NoCable = "The test has pulled the cable.";

    private const int LargestAnswer = 64 << 20;

    private readonly HttpClient m_Http = new(
        new SocketsHttpHandler
        {
            AutomaticDecompression = DecompressionMethods.GZip | DecompressionMethods.Deflate,
            AllowAutoRedirect = false,
            UseProxy = useProxy,
        }
    )
    {
        Timeout = TimeSpan.FromSeconds(timeout),
        MaxResponseContentBufferSize = LargestAnswer,
    };

    public Task<(int Status, byte[] Body)> Send(HttpRequestMessage message) =>
        Task.Run(async () =>
        {
            using (message)
            {
                if (Device.ForceOffline)
                    throw new HttpRequestException(NoCable);
                using var answer = await m_Http.SendAsync(message);
                return ((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync());
            }
        });

    public void Dispose() => m_Http.Dispose();
}
