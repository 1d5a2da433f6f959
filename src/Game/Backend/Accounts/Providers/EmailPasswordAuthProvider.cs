/*
 * Links, unlinks and signs in with the address and password held in m_Account. SetEmailAndPassword
 * has to come first, since Link and Unlink send nothing while either is missing.
 */
using BackendHttp;

namespace Tumbrix.Backend;

/// <summary>Address and password live in memory only.</summary>
public sealed class EmailPasswordAuthProvider(BackendServer backend) : BackendAuthProvider(backend, "email/password")
{
    private AccountEmail m_Account = new();

    public void SetEmailAndPassword(string email, string password) => m_Account = new() { Email = email, Password = password };

    public override async Task<LinkResult> Link() => IsSet() ? await SendLink(c => c.SendAsync(Routes.LinkEmail, m_Account)) : LinkResult.Fail;

    public override async Task<bool> Unlink()
    {
        if (!IsSet())
            return false;
        SetUnlinked();
        return await SendUnlink(c => c.SendAsync(Routes.UnlinkEmail, m_Account));
    }

    public override Task<BackendHttpClient?> Authenticate() =>
        SendSignIn(c => c.SendAsync(Routes.AuthenticateEmail, new() { Account = m_Account, Create = false }));

    /// <summary>
    /// Drops the credential but leaves the linked mark alone; Link then fails until new values are
    /// set.
    /// </summary>
    public override void SignOut() => m_Account = new();

    private bool IsSet()
    {
        // A null fails this pattern just as an empty text does, so an address without a password
        // ends in the log and false.
        if (m_Account is { Email.Length: > 0, Password.Length: > 0 })
            return true;
        BackendLog.LogError("Email and password wasn't set correctly!");
        return false;
    }
}
