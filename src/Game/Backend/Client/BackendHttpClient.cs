using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using BackendHttp;

namespace Tumbrix.Backend;

/// <summary>
/// Sends one row of <see cref="Routes"/> and reads its answer. It repeats nothing and logs nothing.
/// Start calls on the main thread: their answers come back to it.
/// It ends when the game starts over. A call that is then on its way never ends: whoever asked is gone, and another player may be there.
/// </summary>
public sealed class BackendHttpClient : IDisposable
{
    private readonly HttpTransport? m_Transport;
    private readonly HttpAdapter m_HttpAdapter;
    private readonly IBackendCallbacks m_Callbacks;
    private readonly string m_ServerKey,
        m_Version,
        m_Platform;
    private bool m_HasEnded;

    public BackendHttpClient(
        string scheme,
        string host,
        int port,
        string serverKey,
        IBackendCallbacks callbacks,
        int timeout,
        string version,
        string platform,
        HttpAdapter? adapter = null,
        Connect? connect = null
    )
    {
        BaseUri = new UriBuilder(scheme, host, port).Uri;
        m_ServerKey = serverKey;
        m_Callbacks = callbacks;
        Timeout = timeout;
        m_Version = version;
        m_Platform = platform;
        if (adapter is null)
        {
            m_Transport = new(timeout, BaseUri, connect);
            adapter = m_Transport.Send;
        }
        m_HttpAdapter = adapter;
    }

    public Uri BaseUri { get; }

    /// <summary>Seconds that each call may take.</summary>
    public int Timeout { get; }

    public BackendSession? Session { get; private set; }

    public void AssignSession(BackendSession session) => Session = session;

    /// <exception cref="BackendApiError">The server answered with an error status; any other exception: it gave no usable answer.</exception>
    public async Task<TResponse> SendAsync<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest request)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        var call = Async.Outside(m_HttpAdapter(Message(route, request)));
        await ((Task)call).ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        if (m_HasEnded)
            await new TaskCompletionSource().Task;
        var (status, body) = await call;
        if (status is < 200 or > 299)
        {
            var error = Error(status, body);
            if (status == 401 || error.GrpcStatusCode == BackendApiError.Unauthenticated)
                m_Callbacks.ReAuthenticate();
            throw error;
        }

        var answer = WireJson.Read<TResponse>(body);
        if (answer is Session x)
            Session = new BackendSession(x.Token, x.RefreshToken, x.Created);
        return answer;
    }

    /// <summary>The same call with callbacks, of which exactly one runs. What a callback throws is its own affair.</summary>
    public async void Send<TRequest, TResponse>(
        Route<TRequest, TResponse> route,
        TRequest request,
        Action<TResponse> onSuccess,
        Action<BackendApiError> onApiFailure,
        Action<Exception> onFailure
    )
        where TRequest : class, new()
        where TResponse : class, new()
    {
        TResponse answer;
        try
        {
            answer = await SendAsync(route, request);
        }
        catch (BackendApiError e)
        {
            onApiFailure(e);
            return;
        }
        catch (Exception e)
        {
            onFailure(e);
            return;
        }
        onSuccess(answer);
    }

    /// <summary>The last word of a game that ends: waits until it has arrived, and for no answer.</summary>
    public void SendAtEnd<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest request, TimeSpan patience)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        var call = m_HttpAdapter(Message(route, request));
        // It waits for the disk.
        Saves.Flush();
        Task.WhenAny(call, Task.Delay(patience)).Wait();
    }

    public void Dispose()
    {
        m_HasEnded = true;
        m_Transport?.Dispose();
    }

    private HttpRequestMessage Message<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest request)
        where TRequest : class, new()
        where TResponse : class, new()
    {
        var message = new HttpRequestMessage(route.Method, new Uri(BaseUri, route.Address(request)));
        AddHeaders(message.Headers, route.Credentials);
        if (route.HasBody)
            message.Content = new ByteArrayContent(route.Body(request));
        return message;
    }

    private void AddHeaders(HttpRequestHeaders headers, Credentials credentials)
    {
        headers.Add("Grpc-metadata-Version", m_Version);
        headers.Add("Grpc-metadata-Platform", m_Platform);
        headers.Add("Grpc-metadata-SentAt", new DateTimeOffset(Time.Utc).ToUnixTimeSeconds().ToString());
        headers.Authorization =
            credentials == Credentials.ServerKey
                ? new("Basic", Convert.ToBase64String(Encoding.UTF8.GetBytes(m_ServerKey + ":")))
                : new("Bearer", (Session ?? throw new InvalidOperationException("Nobody is signed in.")).AuthToken);
        headers.Accept.Add(new("application/json"));
    }

    private static BackendApiError Error(int status, byte[] body)
    {
        var answer = WireJson.Read<ErrorAnswer>(body);
        var data = answer.Error is { ValueKind: JsonValueKind.Object } x ? x.EnumerateObject().ToDictionary(m => m.Name, m => m.Value) : [];
        return new BackendApiError(status, answer.Code, answer.Message ?? "", data);
    }
}
