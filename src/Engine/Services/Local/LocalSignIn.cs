namespace Tumbrix.Engine;

/// <summary>The token is a name: the one that services.json gives as signIn.PROVIDER, else the one that the player types.</summary>
internal sealed class LocalSignIn(ServiceSettings settings, string provider, IStandInScreens? screens = null) : ISignIn
{
    private string StoreKey => $"SignIn_{Provider}";

    public string Provider { get; } = provider;

    public bool IsSignedIn => Token.Length > 0;

    public string Token => Secrets.Text(StoreKey);

    public void SignIn(Action<SignInResult> done)
    {
        string given = settings.Get($"signIn.{Provider}", "");
        if (settings.Get("signIn.fails", false))
            Later.Call(() => done(SignInResult.Failed));
        else if (given.Length > 0 || screens is null)
            Take(given);
        else
            screens.AskAccountName(Take);

        void Take(string name) =>
            Later.Call(() =>
            {
                if (name.Length > 0)
                    Secrets.Set(StoreKey, name);
                done(name.Length > 0 ? SignInResult.Success : SignInResult.Cancelled);
            });
    }

    public void SignOut() => Secrets.Delete(StoreKey);
}
