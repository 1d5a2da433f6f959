namespace Tumbrix.Engine;

/// <summary>Answers of services come once, on the main thread, in a later frame: as they would from outside.</summary>
internal static class Later
{
    public static void Call(Action? what)
    {
        if (what is not null)
            MainQueue.Current.Post(_ => what(), null);
    }
}
