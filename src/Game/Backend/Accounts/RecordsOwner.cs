namespace Tumbrix.Backend;

/// <summary>
/// The account whose records this device has. A merge and a deletion begin with the player's wish, and end with another owner or none.
/// In between the answer may be lost or the game killed; then the next sign-in shows what has become of the wish.
/// </summary>
public static class RecordsOwner
{
    private const string AccountKey = "RecordsOwner", // no text
        WishKey = "RecordsOwnerWish", // no text
        Deletion = "deletion";

    /// <summary>Empty while nobody has signed in yet.</summary>
    public static string Account => Prefs.Text(AccountKey);

    public static bool WantsDeletion => Prefs.Text(WishKey) == Deletion;

    public static void Become(string account)
    {
        Prefs.Set(AccountKey, account);
        Prefs.Delete(WishKey);
    }

    public static void WantDeletion() => Prefs.Set(WishKey, Deletion);

    public static void WantToBecome(string account, BackendAuthProvider through) => Prefs.Set(WishKey, Merge(account, through));

    public static bool WantsToBecome(string account, BackendAuthProvider through) => Prefs.Text(WishKey) == Merge(account, through);

    /// <summary>The player has left this device.</summary>
    public static void Forget()
    {
        Prefs.Delete(AccountKey);
        Prefs.Delete(WishKey);
    }

    private static string Merge(string account, BackendAuthProvider through) => $"{account} {through.GetType().Name}";
}
