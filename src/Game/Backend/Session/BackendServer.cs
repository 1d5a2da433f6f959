using System.Text.Json.Nodes;
using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Backend;

/// <summary>
/// The game's one connection to the backend. It signs this device in, keeps the session, renews it before it ends,
/// and tries again for as long as it runs; the game never waits for more than the first attempt.
/// </summary>
public sealed partial class BackendServer(BackendSettings settings, LocalBackend? local = null) : IBackendCallbacks, ITick, IDisposable
{
    public const float InitialSecondsToWait = 2,
        MaxSecondsToWait = 120;

    /// <summary>Seconds that the start of the game waits for an answer; a later one is taken in while it runs.</summary>
    public const float Patience = 3;

    // The device id alone opens the account, so it lies beside the token and not among the plain settings.
    private const string LoginStateKey = "backend.login_state",
        TokenKey = "backend.token";

    private Action? m_OnInitFinished;
    private string m_BrokkaId = "";
    private BackendEnvironmentType? m_CustomEnv;
    private int m_AuthenticationAttempts,
        m_RefusedSessions;
    private double m_SignedInAt;

    public Signal OnUserAuthenticated { get; } = new();

    /// <summary>Null while stopped.</summary>
    public BackendHttpClient? Client { get; private set; }

    public BackendTimer? Timer { get; private set; }

    public string DeviceId { get; private set; } = "";

    /// <summary>The first attempt to sign in is over, well or not, or takes too long to be waited for.</summary>
    public bool IsInitFinished { get; private set; }

    public bool IsUserAuthenticated { get; private set; }

    public string UserId => Client?.Session?.UserId ?? "";

    public BackendEnvironmentType? Env => GetCurrentEnvironment(m_CustomEnv)?.Type;

    /// <summary>In tests, what answers instead of a server.</summary>
    internal HttpAdapter? HttpAdapter { get; init; }

    /// <summary>Seconds of the machine. On fixed time a busy machine must not change what happens in the game.</summary>
    private static int Timeout => Time.IsFixed ? 120 : 15;

    /// <summary>Unix seconds that also count while the machine sleeps, as those of a session do.</summary>
    private static long Now => new DateTimeOffset(TrustedTime.ServerNowNew).ToUnixTimeSeconds();

    public void StartServer(string brokkaId, BackendEnvironmentType? env = null)
    {
        m_BrokkaId = brokkaId;
        m_CustomEnv = env;
        IsUserAuthenticated = false;
        BackendLog.Level = settings.LogLevel;
        LoadDeviceId();
        Timer = new BackendTimer();
        if (GetEnvironment(BackendEnvironmentType.Prod) == null)
            BackendLog.LogError("No production server is defined: this build can't sign in.");

        Client = NewClient();
        Timer.DelayedCallback(OnInitFinished, Patience);
        string token = Secrets.Text(TokenKey);
        if (token.Length == 0 || !Restore(token))
            Authenticate();
        else
            SessionCreated(Client.Session!);
    }

    public void StopServer()
    {
        Client?.Dispose();
        Client = null;
        Timer = null;
        IsInitFinished = false;
        IsUserAuthenticated = false;
        m_AuthenticationAttempts = 0;
        m_RefusedSessions = 0;
    }

    public void Dispose() => StopServer();

    public void Tick() => Timer?.Tick();

    /// <summary>A client of this environment in which nobody is signed in yet.</summary>
    public BackendHttpClient NewClient()
    {
        var environment = GetCurrentEnvironment(m_CustomEnv) ?? new();
        return new(
            environment.Scheme,
            environment.Host,
            environment.Port,
            environment.ServerKey,
            this,
            Timeout,
            Device.Version,
            Device.Platform,
            HttpAdapter,
            local?.WayTo(environment)
        );
    }

    public BackendEnvironmentDefinition? GetEnvironment(BackendEnvironmentType type)
    {
        var found = settings.Environments.Find(x => x.Type == type);
        if (found == null)
            BackendLog.LogError($"No environment found for the type of {type}");
        return found;
    }

    public BackendEnvironmentDefinition? GetCurrentEnvironment(BackendEnvironmentType? env) => GetEnvironment(env ?? BackendEnvironmentType.Prod);

    /// <summary>Calls back once for this start, at once if it was finished before.</summary>
    public void SubscribeOnInitFinishedEvent(Action callback)
    {
        if (IsInitFinished)
            callback();
        else
            m_OnInitFinished += callback;
    }

    public void UnSubscribeOnInitFinishedEvent(Action callback) => m_OnInitFinished -= callback;

    /// <summary>The next start is that of a new player.</summary>
    public void ClearUserData()
    {
        foreach (var provider in AuthProviders)
        {
            provider.SetUnlinked();
            provider.SignOut();
        }
        RecordsOwner.Forget();
        Secrets.Delete(TokenKey);
        Secrets.Delete(LoginStateKey);
    }

    void IBackendCallbacks.ReAuthenticate()
    {
        // A refused sign-in asks for a sign-in too, but its own failure has planned the next one.
        if (!IsUserAuthenticated)
            return;

        // A server that refuses every session that it gives is not asked without a pause.
        double sinceSignIn = Time.RealNow - m_SignedInAt;
        m_RefusedSessions = sinceSignIn < MaxSecondsToWait ? m_RefusedSessions + 1 : 1;
        double wait = m_RefusedSessions == 1 ? 0 : RetryWait(m_RefusedSessions - 1) - sinceSignIn;
        IsUserAuthenticated = false;
        if (wait <= 0)
            Authenticate();
        else
            Schedule(wait);
    }

    private void Renew()
    {
        IsUserAuthenticated = false;
        Authenticate();
    }

    private async void Authenticate()
    {
        var client = Client!;
        Timer!.CancelCallback(Renew);
        Exception? failure = null;
        try
        {
            await client.SendAsync(
                Routes.AuthenticateDevice,
                new()
                {
                    Account = new() { Id = DeviceId, Owner = RecordsOwner.Account },
                    BrokkaId = m_BrokkaId.Length == 0 ? null : m_BrokkaId,
                    UtcOffset = (int)TimeZoneInfo.Local.GetUtcOffset(Time.Utc).TotalHours,
                }
            );
        }
        catch (Exception e)
        {
            failure = e;
        }

        if (failure == null)
            SessionCreated(client.Session!);
        else
            SignInFailed(failure);
    }

    private void SignInFailed(Exception failure)
    {
        if (Device.Online)
        {
            m_AuthenticationAttempts++;
            BackendLog.LogError("Failed to log in. \n" + failure.Message);
        }
        else
        {
            m_AuthenticationAttempts = 0;
        }
        Schedule(RetryWait(m_AuthenticationAttempts));
        OnInitFinished();
    }

    private void SessionCreated(BackendSession session)
    {
        NoteFirstOwner(session);
        m_IsAnotherAccount = RecordsOwner.Account != session.UserId;
        if (m_IsAnotherAccount)
        {
            TurnToAnotherAccount(session);
            OnInitFinished();
            return;
        }
        // The server has deleted or lost the account that was linked.
        if (session.Created)
            Unlink();
        Secrets.Set(TokenKey, session.AuthToken);
        IsUserAuthenticated = true;
        m_AuthenticationAttempts = 0;
        m_SignedInAt = Time.RealNow;
        long seconds = session.ExpireTime - Now;
        // A new session that is over already: the device's clock is ahead.
        Schedule(seconds > 0 ? Math.Max(seconds, InitialSecondsToWait) : MaxSecondsToWait);
        BackendLog.LogInfo($"Session expires in {seconds} seconds, at {session.ExpireTime}");
        BackendLog.LogInfo("Logged in with id. " + session.UserId);
        OnUserAuthenticated.Invoke();
        OnInitFinished();
    }

    private void OnInitFinished()
    {
        if (IsInitFinished)
            return;
        IsInitFinished = true;
        m_OnInitFinished?.Invoke();
    }

    private bool Restore(string token)
    {
        try
        {
            var session = new BackendSession(token);
            Client!.AssignSession(session);
            return !session.HasExpired(Now);
        }
        catch (FormatException)
        {
            return false;
        }
    }

    private void LoadDeviceId()
    {
        string stored = Secrets.Text(LoginStateKey);
        if (stored.Length > 0)
        {
            DeviceId = (string)JsonNode.Parse(stored)!["_deviceID"]!;
            return;
        }
        DeviceId = Guid.NewGuid().ToString();
        Secrets.Set(LoginStateKey, new JsonObject { ["_deviceID"] = DeviceId }.ToJsonString());
        BackendLog.LogInfo("Created new device id");
    }

    private void Schedule(double seconds)
    {
        Timer!.CancelCallback(Renew);
        Timer.DelayedCallback(Renew, seconds);
    }

    private static double RetryWait(int attempts) => Math.Min(InitialSecondsToWait * Math.Pow(2, attempts), MaxSecondsToWait);
}
