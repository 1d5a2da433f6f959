/*
 * Signs the player in and out, deletes his account and starts the game over when needed. LogIn
 * links a provider through BackendServer, while the merge handler settles a conflict with another
 * account and keeps the choice that MergedOption returns. LogOut and deletion both end in
 * BeginAnew, which clears the data and then asks for a reload. If the merge handler reports a lost
 * account, AskWhetherToGoOn leaves the decision to the player.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Data;
using Tumbrix.UI;

namespace Tumbrix.Backend;

public sealed class BackendAccountManager : IAccountManager
{
    private const float SecondsToSaveBeforeLogOut = 15;

    private readonly BackendServer m_BackendServer;
    private readonly DataManager m_DataManager;
    private readonly GameReloadManager m_Reload;
    private readonly UIFrame m_Frame;
    private readonly Lifetime m_Lifetime;
    private readonly BackendAccountMergeHandler m_BackendAccountMergeHandler;

    public BackendAccountManager(
        BackendServer server,
        DataManager data,
        GameReloadManager reload,
        UIFrame frame,
        IReadOnlyList<ISignIn> signIns,
        Lifetime lifetime
    )
    {
        m_Frame = frame;
        m_Lifetime = lifetime;
        m_BackendServer = server;
        m_DataManager = data;
        m_Reload = reload;
        m_BackendAccountMergeHandler = new(server, data, reload);
        m_BackendAccountMergeHandler.OnAccountLost += AskWhetherToGoOn;
        // First throws if none of the injected sign-ins is for Google Play, so that one must be
        // bound.
        server.AuthProviders =
        [
            new EmailPasswordAuthProvider(server),
            new GooglePlayAuthProvider(server, signIns.First(x => x.Provider == GooglePlayAuthProvider.ServiceName)),
        ];
    }

    public Signal OnLogIn { get; } = new();

    public AccountMergeOption MergedOption => m_BackendAccountMergeHandler.SelectedOption;

    /// <summary>The local account has no password, so it opens nothing on a server that others use too.</summary>
    public bool IsValid(ELoginType loginType) =>
        loginType
        == (
            m_BackendServer.HasOwnServer && m_BackendServer.Env is not (BackendEnvironmentType.Dev or BackendEnvironmentType.Staging)
                ? ELoginType.Google
                : ELoginType.Email
        );

    public bool IsLoggedIn(ELoginType loginType)
    {
        BackendAuthProvider? provider = loginType switch
        {
            ELoginType.Apple => m_BackendServer.GetAuthProvider<AppleAuthProvider>(),
            ELoginType.Google => m_BackendServer.GetAuthProvider<GooglePlayAuthProvider>(),
            ELoginType.Email => m_BackendServer.GetAuthProvider<EmailPasswordAuthProvider>(),
            _ => null,
        };
        // A login type without a provider counts as not logged in.
        return provider?.IsLinked() ?? false;
    }

    /// <summary>
    /// Only the login type valid in this environment counts, so a linked e-mail is ignored where
    /// Google is required.
    /// </summary>
    public bool IsLoggedIn() => Enum.GetValues<ELoginType>().Any(kind => IsValid(kind) && IsLoggedIn(kind));

    public void SetEmailCredentials(string email, string pass) =>
        m_BackendServer.GetAuthProvider<EmailPasswordAuthProvider>()!.SetEmailAndPassword(email, pass);

    public async Task<bool> LogIn(ELoginType loginType, MergeConflictDelegate onMergeConflict)
    {
        // Must come before linking: a conflict calls the delegate stored here, and the choice of
        // the last attempt is reset.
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
        // If saving fails, false is returned with everything still in place, and the caller may
        // try again with evenUnsaved, which skips the save altogether.
        if (!evenUnsaved && !await m_DataManager.SendToCloud(SecondsToSaveBeforeLogOut))
            return false;
        BeginAnew();
        return true;
    }

    public async Task DeleteAccountAndRestart(Action<int, string> onResponseError, Action<Exception> onGenericError)
    {
        RecordsOwner.WantDeletion();
        try
        {
            // A missing client throws inside the try as well, and so reaches onGenericError.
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
        // Reached only after the request has succeeded. Both catches return, so a failed deletion
        // keeps the sign-ins and the local data.
        foreach (var provider in m_BackendServer.AuthProviders)
            provider.Forget();
        BeginAnew();
    }

    /// <summary>Until he has answered, nothing is sent and nothing is lost.</summary>
    private async void AskWhetherToGoOn()
    {
        // A yes to the second question reloads the game, so the asking waits until a reload is
        // safe.
        await Async.Until(() => m_Reload.IsSafe, m_Lifetime.Token);
        // Yes to the first question adopts the account; no leads to the second. No there begins
        // the asking again, so only a yes to either one settles it.
        Ask("Account_LostText", m_BackendServer.Adopt, () => Ask("Account_LostNewGame", BeginAnew, AskWhetherToGoOn));

        void Ask(string text, Action yes, Action no) =>
            m_Frame.Open<ConfirmationPopup>(
                new ConfirmationPopupProperties(Localization.GetTranslation("Account_LostTitle"), Localization.GetTranslation(text), yes, no)
            );
    }

    /// <summary>The next start is that of a new player, who inherits nothing.</summary>
    private void BeginAnew()
    {
        // Both are cleared before the reload, so that the next start doesn't find the last
        // player's data. Anything worth keeping must have been sent by then, as LogOut does.
        m_DataManager.ClearData();
        m_BackendServer.ClearUserData();
        m_Reload.TrySafeReload();
    }
}
