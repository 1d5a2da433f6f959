using BackendHttp;

namespace Tumbrix.Backend;

/// <summary>One question, asked now, where an <see cref="Operation{TRequest, TResponse}"/> would go on trying.</summary>
public static class SingleCall
{
    /// <summary>Null when no answer can be had; at once while nobody is signed in.</summary>
    public static async Task<TResponse?> Ask<TRequest, TResponse>(this BackendServer server, Route<TRequest, TResponse> route, TRequest request)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        if (server is not { IsUserAuthenticated: true, Client: { } client } || !Device.Online)
            return null;
        try
        {
            return await client.SendAsync(route, request);
        }
        catch (Exception e)
        {
            BackendLog.LogError($"{route.Name} failed: {e.Message}");
            return null;
        }
    }

    /// <summary>For who doesn't wait. An answer that comes after the end of the lifetime reaches nobody.</summary>
    public static async void Ask<TRequest, TResponse>(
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
        var end = lifetime.Token;
        var answer = await server.Ask(route, request);
        if (end.IsCancellationRequested)
            return;
        if (answer is not null)
            onSuccess(answer);
        else
            onFailure?.Invoke();
    }
}
