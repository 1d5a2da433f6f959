using BackendHttp;

namespace Tumbrix.Backend;

public enum AccountMergeOption
{
    KeepCurrent,
    KeepOther,
    Cancel,
}

public interface IBackendAccountMergeHandler
{
    /// <summary>Which of the two accounts shall remain. Nothing is merged yet.</summary>
    Task<AccountMergeOption> MergeAccounts(BackendHttpClient currentClient, BackendHttpClient newClient);

    /// <summary>The player left the sign-in before there was anything to merge.</summary>
    void Cancel();
}

// Linking a personal account to the one that is signed in.
public sealed partial class BackendServer
{
    private bool m_IsAnotherAccount;

    /// <summary>The server has made one account of two.</summary>
    public event Action<AccountMergeOption>? OnAccountMerged;

    /// <summary>
    /// A sign-in has led to another account than the one whose records this device has: that one was given up or deleted, here or on another device,
    /// or it is on another server. It may be before the records are loaded.
    /// </summary>
    public event Action? OnAnotherAccountFound;

    /// <summary>No other device comes there.</summary>
    public bool HasOwnServer => GetCurrentEnvironment(m_CustomEnv) is { IsOwn: true };

    /// <summary>An account that is gone was perhaps deleted: by another device, or by this one, which never heard the answer.</summary>
    public bool MayBeDeleted => !HasOwnServer || RecordsOwner.WantsDeletion;

    public IReadOnlyList<BackendAuthProvider> AuthProviders { get; set; } = [];

    public T? GetAuthProvider<T>()
        where T : BackendAuthProvider => AuthProviders.OfType<T>().FirstOrDefault();

    /// <summary>True when the provider ends linked. What was linked only half is unlinked again.</summary>
    public async Task<bool> LinkProvider<T>(IBackendAccountMergeHandler mergeHandler)
        where T : BackendAuthProvider
    {
        if (GetAuthProvider<T>() is not { } provider)
        {
            BackendLog.LogError("Auth Provider not found: " + typeof(T).Name);
            return false;
        }
        try
        {
            var result = await provider.Link();
            if (result == LinkResult.Cancel)
            {
                mergeHandler.Cancel();
                return false;
            }
            if (result == LinkResult.Success || result == LinkResult.AnotherAccountAlreadyExists && await Merge(provider, mergeHandler))
                return true;
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to link with {provider.GetType().Name}\n: {e.Message}");
        }
        // A game that was closed or started over meanwhile has nobody to tell.
        if (Client is not null && !m_IsAnotherAccount)
            await provider.Unlink();
        return false;
    }

    private async Task<bool> Merge(BackendAuthProvider provider, IBackendAccountMergeHandler mergeHandler)
    {
        var current = Client!;
        using var other = await provider.Authenticate();
        if (other?.Session is null)
            return false;
        var decision = await mergeHandler.MergeAccounts(current, other);
        if (decision == AccountMergeOption.Cancel)
            return false;
        if (decision == AccountMergeOption.KeepOther)
            RecordsOwner.WantToBecome(other.Session.UserId, provider);
        try
        {
            await (decision == AccountMergeOption.KeepCurrent ? SendMerge(current, other) : SendMerge(other, current));
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Can't merge accounts. Decision was {decision} Error: {e.Message}");
            return false;
        }
        if (decision == AccountMergeOption.KeepOther)
            ContinueAs(other.Session);
        provider.SetLinked();
        OnAccountMerged?.Invoke(decision);
        return true;
    }

    private static async Task SendMerge(BackendHttpClient kept, BackendHttpClient givenUp)
    {
        var request = new MergeAccountRequest { FromAccountSessionToken = givenUp.Session!.AuthToken };
        try
        {
            await kept.SendAsync(Routes.MergeAccount, request);
        }
        catch (Exception e) when (e is not BackendApiError)
        {
            // Perhaps only the answer was lost. Then the second request finds the account gone, and the merge has happened.
            try
            {
                await kept.SendAsync(Routes.MergeAccount, request);
            }
            catch (BackendApiError gone) when (gone.GrpcStatusCode == BackendApiError.FailedPrecondition) { }
        }
    }

    /// <summary>The account goes on from this device's records, so the features may speak for it at once.</summary>
    public void Adopt()
    {
        Unlink();
        RecordsOwner.Become(UserId);
        SessionCreated(Client!.Session!);
    }

    /// <summary>What was linked was another account: a log-out from this one would be for good. To link it again does no harm.</summary>
    private void Unlink()
    {
        foreach (var provider in AuthProviders.Where(provider => provider.IsLinked()))
            provider.SetUnlinked();
    }

    /// <summary>Records without an owner belong to who signs in first. A new account that nobody asked for only means that the server has lost the old one.</summary>
    private void NoteFirstOwner(BackendSession session)
    {
        if (RecordsOwner.Account.Length == 0 || session.Created && !MayBeDeleted)
            RecordsOwner.Become(session.UserId);
    }

    /// <summary>The session is that of another account than this device's records.</summary>
    private void TurnToAnotherAccount(BackendSession session)
    {
        ContinueAs(session);
        AuthProviders.FirstOrDefault(provider => RecordsOwner.WantsToBecome(session.UserId, provider))?.SetLinked();
        OnAnotherAccountFound?.Invoke();
    }

    /// <summary>The features still hold the first player's progress, so none of them may speak for this account before the game has started over.</summary>
    private void ContinueAs(BackendSession session)
    {
        Secrets.Set(TokenKey, session.AuthToken);
        Client?.AssignSession(session);
        Timer?.CancelCallback(Renew);
        IsUserAuthenticated = false;
        m_IsAnotherAccount = true;
    }
}
