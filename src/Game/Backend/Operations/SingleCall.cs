using BackendHttp;

namespace Tumbrix.Backend;

public static class SingleCall
{
    /// <summary>
    /// Asks once and now, where an <see cref="Operation{TRequest, TResponse}"/> would go on trying. While nobody is signed in it fails at once.
    /// An answer that comes after the end of the lifetime reaches nobody.
    /// </summary>
    public static void Ask<TRequest, TResponse>(
        this BackendServer server,
        Route<TRequest, TResponse> route,
        TRequest request,
        Lifetime lifetime,
        Action<TResponse> onSuccess,
        Action? onFailure = null
    )
        where TRequest : class, new()
        where TResponse : class, new()
    {
        if (server is not { IsUserAuthenticated: true, Client: { } client } || !Device.Online)
        {
            onFailure?.Invoke();
            return;
        }
        var end = lifetime.Token;
        client.Send(route, request, Succeed, e => Fail("API failure", e), e => Fail("failure", e));

        void Succeed(TResponse answer)
        {
            if (!end.IsCancellationRequested)
                onSuccess(answer);
        }

        void Fail(string kind, Exception error)
        {
            if (end.IsCancellationRequested)
                return;
            BackendLog.LogError($"{route.Name} {kind}: {error.Message}");
            onFailure?.Invoke();
        }
    }
}
