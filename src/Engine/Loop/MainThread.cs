namespace Tumbrix.Engine;

/// <summary>Knows the one thread on which the game runs.</summary>
internal static class MainThread
{
    private static int s_Id;

    public static bool IsCurrent => s_Id == 0 || Environment.CurrentManagedThreadId == s_Id;

    /// <summary>A game runs.</summary>
    public static bool IsClaimed => s_Id != 0;

    public static void Claim() => s_Id = Environment.CurrentManagedThreadId;

    public static void Release() => s_Id = 0;
}
