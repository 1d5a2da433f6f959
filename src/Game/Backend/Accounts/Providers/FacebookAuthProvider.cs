using BackendHttp;

namespace Tumbrix.Backend;

/// <summary>No build offers this way of signing in yet.</summary>
public sealed class FacebookAuthProvider(BackendServer backend, ISignIn service) : PlatformAuthProvider(backend, service, "facebook")
{
    /// <summary>The game carries no kit for this service, so nobody is ever logged in.</summary>
    protected override Task<SignInResult> EnsureLogin() => Task.FromResult(SignInResult.Failed);

    protected override Task LinkRequest(BackendHttpClient client, string token) =>
        client.SendAsync(Routes.LinkFacebook, new() { Account = new() { Token = token } });

    protected override Task UnlinkRequest(BackendHttpClient client) => client.SendAsync(Routes.UnlinkFacebook, new() { Token = "" });

    protected override Task SignInRequest(BackendHttpClient client, string token) =>
        client.SendAsync(Routes.AuthenticateFacebook, new() { Account = new() { Token = token } });
}
