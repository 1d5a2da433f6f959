using System.Net;
using System.Text;

namespace Tumbrix.Backend.Tests;

/// <summary>Answers instead of a server, and keeps what was sent.</summary>
internal sealed class FakeTransport : HttpMessageHandler
{
    public readonly List<string> Sent = [];

    public Func<string, (int Status, string Body)> Answer = _ => (200, "{}");

    public static string Token(long expiry, string user = "u-1") =>
        $"e30.{Convert.ToBase64String(Encoding.UTF8.GetBytes($$"""{"exp":{{expiry}},"uid":"{{user}}"}""")).TrimEnd('=').Replace('+', '-').Replace('/', '_')}.x";

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        string body = request.Content == null ? "" : await request.Content.ReadAsStringAsync(cancel);
        lock (Sent) Sent.Add($"{request.Method} {request.RequestUri!.PathAndQuery} {request.Headers.Authorization} {body}".TrimEnd());
        var (status, text) = Answer(request.RequestUri.AbsolutePath);
        return new((HttpStatusCode)status) { Content = new StringContent(text) };
    }
}
