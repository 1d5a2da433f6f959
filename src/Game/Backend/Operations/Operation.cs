using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Backend;

/// <summary>
/// How a feature talks to one route again and again: at most once in each cooldown, later while nobody is signed in,
/// and once more after each failure to get an answer, with growing pauses. A newer request takes the place of one that waits.
/// It shows nothing and throws nothing.
/// </summary>
public sealed class Operation<TRequest, TResponse> : ITimedElement
    where TRequest : class, new()
    where TResponse : class, new()
{
    private const int RetriesExponentialFactor = 3;

    private readonly Route<TRequest, TResponse> m_Route;
    private readonly int m_CooldownSeconds,
        m_RetryCooldownSeconds;
    private readonly TimedElementsManager m_TimedElementsManager;
    private readonly BackendServer m_Server;
    private readonly Action<TResponse> m_SuccessCallback;
    private readonly Action<BackendApiError?>? m_FailureCallback;
    private readonly RetryTimer m_RetryTimer;

    private TRequest? m_CurrentRequest,
        m_RequestToRetry;
    private double m_LastTime = double.NegativeInfinity,
        m_RetryTime;
    private int m_Retries;
    private bool m_Retrying,
        m_IsDeferred;

    /// <param name="retryCooldownSeconds">The n-th retry waits 3 × n of these; the cooldown itself if not given.</param>
    /// <param name="onFailure">
    /// Hears of each attempt that failed, so that nobody waits for ever: with the server's refusal, which is final,
    /// or with none when the server was not reached, and then the operation goes on trying.
    /// </param>
    public Operation(
        Route<TRequest, TResponse> route,
        int cooldownSeconds,
        TimedElementsManager timedElementsManager,
        BackendServer server,
        Action<TResponse> onSuccess,
        int? retryCooldownSeconds = null,
        Action<BackendApiError?>? onFailure = null
    )
    {
        m_Route = route;
        m_TimedElementsManager = timedElementsManager;
        m_Server = server;
        m_SuccessCallback = onSuccess;
        m_CooldownSeconds = cooldownSeconds;
        m_RetryCooldownSeconds = retryCooldownSeconds ?? cooldownSeconds;
        m_FailureCallback = onFailure;
        m_RetryTimer = new(this);
    }

    /// <param name="forced">Sends at once, whatever the cooldown says.</param>
    public void Execute(TRequest request, bool forced = false)
    {
        m_CurrentRequest = request;
        if (forced)
        {
            SendRequest(request);
        }
        else if (Time.RealNow - m_LastTime >= m_CooldownSeconds)
        {
            m_LastTime = Time.RealNow;
            SendRequest(request);
        }
        else if (!m_Retrying)
        {
            Retry();
        }
    }

    /// <summary>Comes a cooldown after a request found the device offline.</summary>
    bool ITimedElement.UpdateForTime(float deltaTime)
    {
        m_IsDeferred = false;
        if (m_RequestToRetry is { } request)
            SendRequest(request);
        return false;
    }

    private void SendRequest(TRequest request)
    {
        if (m_Server is { IsUserAuthenticated: true, Client: { } client } && Device.Online)
            Send(client, request);
        else
            Defer(request);
    }

    private void Send(BackendHttpClient client, TRequest request)
    {
        // An older request that still waits would undo this one.
        m_RequestToRetry = null;
        client.Send(m_Route, request, answer => OnSuccess(request, answer), refusal => OnApiFailure(request, refusal), OnGenericFailure);
    }

    private void Defer(TRequest request)
    {
        m_RequestToRetry = request;
        if (!m_IsDeferred)
            m_TimedElementsManager.AddForSeconds(this, m_CooldownSeconds);
        m_IsDeferred = true;
        m_FailureCallback?.Invoke(null);
    }

    private void OnSuccess(TRequest request, TResponse response)
    {
        m_Retries = 0;
        if (request == m_CurrentRequest)
        {
            m_CurrentRequest = null;
            m_Retrying = false;
        }
        // A newer request waits for its turn, and its pause begins again.
        else if (m_Retrying)
            Retry();
        m_SuccessCallback(response);
    }

    /// <summary>The server has understood and refused: asking again would change nothing.</summary>
    private void OnApiFailure(TRequest request, BackendApiError error)
    {
        BackendLog.LogError($"Error in operation APi {m_Route.Name} event {error.Message}");
        // It has refused the session and never looked at the request, which goes again after the next sign-in.
        if (error.GrpcStatusCode == BackendApiError.Unauthenticated && request == m_CurrentRequest)
        {
            Defer(request);
            return;
        }
        if (request == m_CurrentRequest)
            m_CurrentRequest = null;
        m_FailureCallback?.Invoke(error);
    }

    private void OnGenericFailure(Exception error)
    {
        Retry();
        BackendLog.LogError($"Generic error in operation {m_Route.Name} event {error.Message}");
        m_FailureCallback?.Invoke(null);
    }

    private void Retry()
    {
        if (!m_Retrying)
            m_TimedElementsManager.AddToTick(m_RetryTimer);
        m_Retrying = true;
        m_Retries++;
        m_RetryTime = Time.RealNow + m_RetryCooldownSeconds * m_Retries * RetriesExponentialFactor;
    }

    private bool CheckRetry()
    {
        if (!m_Retrying || Time.RealNow < m_RetryTime)
            return m_Retrying;
        m_Retrying = false;
        if (m_CurrentRequest != null)
            SendRequest(m_CurrentRequest);
        return false;
    }

    private sealed class RetryTimer(Operation<TRequest, TResponse> operation) : ITimedElement
    {
        public bool UpdateForTime(float deltaTime) => operation.CheckRetry();
    }
}
