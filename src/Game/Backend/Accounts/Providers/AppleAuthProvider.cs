using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Backend;

/// <summary>Not offered by any build yet. Its identity tokens run out, and one that has is asked for anew.</summary>
public sealed class AppleAuthProvider(BackendServer backend, ISignIn service) : PlatformAuthProvider(backend, service, "Apple")
{
    protected override Task<SignInResult> EnsureLogin()
    {
        if (Service.IsSignedIn && !IsFresh(Service.Token))
            SignOut();
        return base.EnsureLogin();
    }

    protected override Task LinkRequest(BackendHttpClient client, string token) => client.SendAsync(Routes.LinkApple, new() { Token = token });

    protected override Task UnlinkRequest(BackendHttpClient client) => client.SendAsync(Routes.UnlinkApple, new() { Token = "" });

    protected override Task SignInRequest(BackendHttpClient client, string token) =>
        client.SendAsync(
            Routes.AuthenticateApple,
            new()
            {
                Account = new() { Token = token },
                Create = false,
            }
        );

    private static bool IsFresh(string token)
    {
        try
        {
            // It names its end in the same claim as the backend's own tokens.
            return new BackendSession(token).ExpireTime >= TrustedTime.Timestamp;
        }
        catch (FormatException)
        {
            BackendLog.LogError("Failed to parse saved token");
            return false;
        }
    }
}
