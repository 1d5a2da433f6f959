namespace Tumbrix.Engine;

/// <summary>The token is the account's name in services.json, as signIn.PROVIDER; without one the player cancels.</summary>
internal sealed class LocalSignIn(ServiceSettings settings, string provider) : ISignIn
{
    private string StoreKey => $"SignIn_{Provider}";

    public string Provider { get; } = provider;

    public bool IsSignedIn => Token.Length > 0;

    public string Token => Secrets.Text(StoreKey);

    public void SignIn(Action<SignInResult> done) =>
        Later.Call(() =>
        {
            string name = settings.Get($"signIn.{Provider}", "");
            if (name.Length > 0)
                Secrets.Set(StoreKey, name);
            done(name.Length > 0 ? SignInResult.Success : SignInResult.Cancelled);
        });

    public void SignOut() => Secrets.Delete(StoreKey);
}
