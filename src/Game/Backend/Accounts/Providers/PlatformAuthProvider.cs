/*
 * Turns a platform login into backend requests. Link and Authenticate await EnsureLogin, and only
 * on success read the service's token and hand it to the request of the subclass. SendLink and
 * SendSignIn of the base class then turn errors into a result. Unlink goes straight to its
 * request.
 */
namespace Tumbrix.Backend;

/// <summary>An account whose credential is a token of one of the platform's sign-in services.</summary>
public abstract class PlatformAuthProvider(BackendServer backend, ISignIn service, string title) : BackendAuthProvider(backend, title)
{
    protected ISignIn Service => service;

    public sealed override async Task<LinkResult> Link() =>
        await EnsureLogin() switch
        {
            SignInResult.Success => await SendLink(c => LinkRequest(c, service.Token)),
            SignInResult.Cancelled => LinkResult.Cancel,
            _ => LinkResult.Fail,
        };

    public sealed override async Task<bool> Unlink()
    {
        bool isUnlinked = await SendUnlink(UnlinkRequest);
        // Runs after a failed request too, so false means that the linked mark stayed, not that
        // the service is still signed in.
        SignOut();
        return isUnlinked;
    }

    public sealed override async Task<BackendHttpClient?> Authenticate() =>
        await EnsureLogin() == SignInResult.Success ? await SendSignIn(c => SignInRequest(c, service.Token)) : null;

    public sealed override void SignOut() => service.SignOut();

    public sealed override void Forget() => service.Forget();

    /// <summary>Asks the player only when the service does not know him.</summary>
    protected virtual Task<SignInResult> EnsureLogin()
    {
        if (service.IsSignedIn)
            return Task.FromResult(SignInResult.Success);
        // Makes a task of the callback. SetResult throws when called twice, so the service must
        // answer once; until it does, the caller waits.
        var answer = new TaskCompletionSource<SignInResult>();
        service.SignIn(answer.SetResult);
        return answer.Task;
    }

    protected abstract Task LinkRequest(BackendHttpClient client, string token);

    protected abstract Task UnlinkRequest(BackendHttpClient client);

    protected abstract Task SignInRequest(BackendHttpClient client, string token);
}
