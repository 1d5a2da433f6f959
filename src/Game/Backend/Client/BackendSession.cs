/*
 * Decodes the claims in a token's second part once, in the constructor, and keeps them in
 * read-only properties. The token strings stay as they came, and the caller brings the clock for
 * the expiry test.
 */
using System.Buffers.Text;
using System.Text.Json;

namespace Tumbrix.Backend;

/// <summary>A signed-in account, as its token tells it.</summary>
public sealed class BackendSession
{
    /// <exception cref="FormatException">This is no token.</exception>
    public BackendSession(string? token, string? refreshToken = null, bool created = false)
    {
        using var claims = Claims(token);
        if (!claims.RootElement.TryGetProperty("exp", out var expiry) || !expiry.TryGetInt64(out long seconds))
            throw new FormatException("The token has no expiry.");
        // Claims throws on a null token, so this one is not null.
        AuthToken = token!;
        RefreshToken = refreshToken ?? "";
        Created = created;
        ExpireTime = seconds;
        UserId = claims.RootElement.TryGetProperty("uid", out var id) ? id.GetString() ?? "" : "";
        if (RefreshToken.Length == 0)
            return;
        using var refresh = Claims(refreshToken);
        RefreshExpireTime = refresh.RootElement.GetProperty("exp").GetInt64();
    }

    public string AuthToken { get; }
    public string RefreshToken { get; }
    public bool Created { get; }
    public string UserId { get; }

    /// <summary>In Unix seconds.</summary>
    public long ExpireTime { get; }

    /// <summary>
    /// Stays 0 when there is no refresh token.
    /// </summary>
    public long RefreshExpireTime { get; }

    /// <summary>
    /// The second of expiry already counts as over: with ExpireTime 100, a now of 99 gives false
    /// and 100 gives true.
    /// </summary>
    public bool HasExpired(long now) => ExpireTime <= now;

    // The message must not carry the token into a log.
    private static JsonDocument Claims(string? token)
    {
        // Null gives no parts, and "a.b.c" gives "b" as the claims.
        string[] parts = token?.Split('.') ?? [];
        try
        {
            if (parts.Length > 1 && JsonDocument.Parse(Base64Url.DecodeFromChars(parts[1])) is { RootElement.ValueKind: JsonValueKind.Object } claims)
                return claims;
        }
        catch (Exception e) when (e is JsonException or FormatException) { }
        // Too few parts, bad Base64Url, bad JSON and JSON that is no object all end here.
        throw new FormatException("The server sent no readable token.");
    }
}
