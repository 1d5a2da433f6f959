using BackendHttp;
using Tumbrix.Data;

namespace Tumbrix.Backend;

public sealed class BackendAccountManager : IAccountManager
{
    private const float SecondsToSaveBeforeLogOut = 15;

    private readonly BackendServer m_BackendServer;
    private readonly DataManager m_DataManager;
    private readonly AccountChange m_Change;
    private readonly BackendAccountMergeHandler m_BackendAccountMergeHandler;

    public BackendAccountManager(BackendServer server, DataManager data, AccountChange change, IReadOnlyList<ISignIn> signIns)
    {
        m_BackendServer = server;
        m_DataManager = data;
        m_Change = change;
        m_BackendAccountMergeHandler = new(server, data, change);
        server.AuthProviders =
        [
            new EmailPasswordAuthProvider(server),
            new GooglePlayAuthProvider(server, signIns.First(x => x.Provider == GooglePlayAuthProvider.ServiceName)),
        ];
    }

    public Signal OnLogIn { get; } = new();

    public AccountMergeOption MergedOption => m_BackendAccountMergeHandler.SelectedOption;

    public bool IsValid(ELoginType loginType) =>
        loginType == (m_BackendServer.Env is BackendEnvironmentType.Dev or BackendEnvironmentType.Staging ? ELoginType.Email : ELoginType.Google);

    public bool IsLoggedIn(ELoginType loginType)
    {
        BackendAuthProvider? provider = loginType switch
        {
            ELoginType.Apple => m_BackendServer.GetAuthProvider<AppleAuthProvider>(),
            ELoginType.Google => m_BackendServer.GetAuthProvider<GooglePlayAuthProvider>(),
            ELoginType.Email => m_BackendServer.GetAuthProvider<EmailPasswordAuthProvider>(),
            _ => null,
        };
        return provider?.IsLinked() ?? false;
    }

    public bool IsLoggedIn() => Enum.GetValues<ELoginType>().Any(kind => IsValid(kind) && IsLoggedIn(kind));

    public void SetEmailCredentials(string email, string pass) =>
        m_BackendServer.GetAuthProvider<EmailPasswordAuthProvider>()!.SetEmailAndPassword(email, pass);

    public async Task<bool> LogIn(ELoginType loginType, MergeConflictDelegate onMergeConflict)
    {
        m_BackendAccountMergeHandler.Begin(onMergeConflict);
        bool isLinked = loginType switch
        {
            ELoginType.Apple => await m_BackendServer.LinkProvider<AppleAuthProvider>(m_BackendAccountMergeHandler),
            ELoginType.Google => await m_BackendServer.LinkProvider<GooglePlayAuthProvider>(m_BackendAccountMergeHandler),
            ELoginType.Email => await m_BackendServer.LinkProvider<EmailPasswordAuthProvider>(m_BackendAccountMergeHandler),
            _ => false,
        };
        if (isLinked)
            OnLogIn.Invoke();
        return isLinked;
    }

    public async Task<bool> LogOut(bool evenUnsaved = false)
    {
        if (!evenUnsaved && !await m_DataManager.SendToCloud(SecondsToSaveBeforeLogOut))
            return false;
        BeginAnew(leaving: m_BackendServer.UserId);
        return true;
    }

    public async Task DeleteAccountAndRestart(Action<int, string> onResponseError, Action<Exception> onGenericError)
    {
        try
        {
            await m_BackendServer.Client!.SendAsync(Routes.DeleteAccount, new());
        }
        catch (BackendApiError e)
        {
            onResponseError(e.HttpStatusCode, e.Message);
            return;
        }
        catch (Exception e)
        {
            onGenericError(e);
            return;
        }
        BeginAnew(leaving: null);
    }

    private void BeginAnew(string? leaving)
    {
        m_DataManager.ClearData();
        m_BackendServer.ClearUserData();
        m_Change.StartOver(leaving);
    }
}
