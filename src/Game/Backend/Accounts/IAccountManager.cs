using Tumbrix.Progression;

namespace Tumbrix.Backend;

public enum ELoginType
{
    Apple,
    Google,
    Email,
}

/// <summary>Asks the player which of two accounts to keep. The other one may have no progress in the cloud.</summary>
public delegate void MergeConflictDelegate(string otherUserId, PlayerData? otherData, Action<AccountMergeOption> finishCallback);

/// <summary>The player's personal account, as screens and tasks see it.</summary>
public interface IAccountManager
{
    Signal OnLogIn { get; }

    /// <summary>What the player chose during the last <see cref="LogIn"/>; KeepCurrent when he was not asked.</summary>
    AccountMergeOption MergedOption { get; }

    /// <summary>Whether this build offers that kind of login.</summary>
    bool IsValid(ELoginType loginType);

    bool IsLoggedIn(ELoginType loginType);

    bool IsLoggedIn();

    void SetEmailCredentials(string email, string pass);

    /// <summary>True when that kind ends linked. Keeping the other account starts the game over.</summary>
    Task<bool> LogIn(ELoginType loginType, MergeConflictDelegate onMergeConflict);

    /// <summary>Starts the game over as a new player. False, and nothing has changed, when the latest progress could not be sent to the cloud first.</summary>
    Task<bool> LogOut(bool evenUnsaved = false);

    /// <summary>After an error nothing has changed.</summary>
    Task DeleteAccountAndRestart(Action<int, string> onResponseError, Action<Exception> onGenericError);
}
