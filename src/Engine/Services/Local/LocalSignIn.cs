namespace Tumbrix.Engine;

/// <summary>The token is a name: the one that services.json gives as signIn.PROVIDER, else the one that the player types.</summary>
internal sealed class LocalSignIn(ServiceSettings settings, string provider, IStandInScreens? screens = null) : ISignIn
{
    private const int MostKnown = 3;

    private string StoreKey => $"SignIn_{Provider}";

    private string KnownKey => $"{StoreKey}_Known";

    public string Provider { get; } = provider;

    public bool IsSignedIn => Token.Length > 0;

    public string Token => Secrets.Text(StoreKey);

    /// <summary>Whoever signs out must find his account again, however long ago he chose its name. The latest comes first.</summary>
    private string[] Known => Secrets.Text(KnownKey).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    private IEnumerable<string> Others => Known.Where(name => !name.Equals(Token, StringComparison.OrdinalIgnoreCase));

    public void SignIn(Action<SignInResult> done)
    {
        string given = settings.Get($"signIn.{Provider}", "");
        if (settings.Get("signIn.fails", false))
            Later.Call(() => done(SignInResult.Failed));
        else if (given.Length > 0 || screens is null)
            Take(given);
        else
            screens.AskAccountName(Known, Take);

        void Take(string name) =>
            Later.Call(() =>
            {
                if (name.Length > 0)
                    Secrets.Set(StoreKey, name);
                done(name.Length > 0 ? SignInResult.Success : SignInResult.Cancelled);
            });
    }

    public void SignOut() => Leave(IsSignedIn ? Others.Prepend(Token) : Known);

    public void Forget() => Leave(Others);

    private void Leave(IEnumerable<string> known)
    {
        Secrets.Set(KnownKey, string.Join('\n', known.Take(MostKnown)));
        Secrets.Delete(StoreKey);
    }
}
