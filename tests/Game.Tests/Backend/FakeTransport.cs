using System.Buffers.Text;
using System.Text;

namespace Tumbrix.Tests;

/// <summary>Answers instead of a server, at once and on the same thread, and keeps what was sent.</summary>
internal sealed class FakeTransport
{
    public readonly List<string> Sent = [];

    public Func<string, (int Status, string Body)> Answer = _ => (200, "{}");

    /// <summary>While set, answers wait for its end.</summary>
    public Task? Hold;

    public static string Token(long expiry, string user = "u-1") =>
        $"e30.{Base64Url.EncodeToString(Encoding.UTF8.GetBytes($$"""{"exp":{{expiry}},"uid":"{{user}}"}"""))}.x";

    public async Task<(int Status, byte[] Body)> Send(HttpRequestMessage request)
    {
        string body = request.Content == null ? "" : new StreamReader(request.Content.ReadAsStream()).ReadToEnd();
        Sent.Add($"{request.Method} {request.RequestUri!.PathAndQuery} {request.Headers.Authorization} {body}".TrimEnd());
        if (Hold != null)
            await Hold;
        var (status, text) = Answer(request.RequestUri.AbsolutePath);
        return (status, Encoding.UTF8.GetBytes(text));
    }
}
