namespace Tumbrix.Backend;

public enum LinkResult
{
    Success,
    Fail,
    Cancel,
    AnotherAccountAlreadyExists,
}

/// <summary>One kind of personal account, by which the same progress is reached from another device. No credential is ever logged.</summary>
/// <param name="title">What the log calls this kind.</param>
public abstract class BackendAuthProvider(BackendServer backend, string title)
{
    protected BackendServer Backend => backend;

    private string LinkedKey => GetType().Name;

    public void SetLinked() => Prefs.Set(LinkedKey, 1);

    public void SetUnlinked() => Prefs.Set(LinkedKey, -1);

    public bool IsLinked() => Prefs.Int(LinkedKey, -1) > 0;

    /// <summary>Ties the credential to the account that is signed in.</summary>
    public abstract Task<LinkResult> Link();

    public abstract Task<bool> Unlink();

    /// <summary>A second client, signed in to the account that owns the credential. The caller disposes it.</summary>
    public abstract Task<BackendHttpClient?> Authenticate();

    /// <summary>Forgets the credential, so that the next player at this device is asked for his own.</summary>
    public abstract void SignOut();

    /// <summary>The account is deleted, and nobody shall be offered its credential again.</summary>
    public virtual void Forget() => SignOut();

    protected async Task<LinkResult> SendLink(Func<BackendHttpClient, Task> request)
    {
        try
        {
            await request(Backend.Client!);
        }
        catch (BackendApiError e) when (e.GrpcStatusCode == BackendApiError.AlreadyExists)
        {
            BackendLog.LogWarning("MERGE Accounts!");
            return LinkResult.AnotherAccountAlreadyExists;
        }
        catch (BackendApiError e)
        {
            BackendLog.LogError($"Failed To link {title}. -> {e.Message}");
            return LinkResult.Fail;
        }
        catch (Exception e)
        {
            BackendLog.LogWarning($"Linking {title} got no answer: {e.Message}");
            return LinkResult.Fail;
        }
        BackendLog.LogInfo($"Successfully linked {title}!");
        SetLinked();
        return LinkResult.Success;
    }

    protected async Task<bool> SendUnlink(Func<BackendHttpClient, Task> request)
    {
        try
        {
            await request(Backend.Client!);
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to unlink {title}.\n{e.Message}");
            return false;
        }
        SetUnlinked();
        BackendLog.LogInfo($"{title} unlinked");
        return true;
    }

    protected async Task<BackendHttpClient?> SendSignIn(Func<BackendHttpClient, Task> request)
    {
        var client = Backend.NewClient();
        try
        {
            await request(client);
            return client;
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to create session with {title}.\n{e.Message}");
            client.Dispose();
            return null;
        }
    }
}
