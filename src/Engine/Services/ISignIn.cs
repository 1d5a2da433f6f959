namespace Tumbrix.Engine;

public enum SignInResult
{
    Success,
    Failed,
    Cancelled,
}

/// <summary>One provider of accounts outside the game.</summary>
public interface ISignIn
{
    string Provider { get; }

    bool IsSignedIn { get; }

    /// <summary>Empty while signed out.</summary>
    string Token { get; }

    void SignIn(Action<SignInResult> done);

    void SignOut();

    /// <summary>Signs out of an account that is no more, and never offers it again.</summary>
    void Forget();
}
