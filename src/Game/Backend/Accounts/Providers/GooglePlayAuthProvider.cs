/*
 * Supplies the Google routes for the flow in PlatformAuthProvider, which makes sure of a login
 * before it passes a token to link or sign in; unlinking sends an empty token and needs no login.
 */
using BackendHttp;

namespace Tumbrix.Backend;

public sealed class GooglePlayAuthProvider(BackendServer backend, ISignIn service) : PlatformAuthProvider(backend, service, "Google Play Games")
{
    public const string ServiceName = "google";

    protected override Task LinkRequest(BackendHttpClient client, string token) => client.SendAsync(Routes.LinkGoogle, new() { Token = token });

    protected override Task UnlinkRequest(BackendHttpClient client) => client.SendAsync(Routes.UnlinkGoogle, new() { Token = "" });

    protected override Task SignInRequest(BackendHttpClient client, string token) =>
        client.SendAsync(Routes.AuthenticateGoogle, new() { Account = new() { Token = token } });
}
