namespace Tumbrix.Core;

public static class DebugPage
{
    /// <summary>
    /// Gives a feature its page in the debug panel, for as long as the scene lives: the class's public properties and methods,
    /// under its name without "Cheats". A build for players never makes the class.
    /// </summary>
    public static void BindDebugPage<T>(this Bindings b)
        where T : class
    {
        if (!Device.IsDevelopment)
            return;
        b.Bind<T>();
        b.Bind<Registration<T>>();
    }

    private sealed class Registration<T>(T page) : IInitialize, IDisposable
        where T : class
    {
        public void Initialize() => DebugPanel.Add(page);

        public void Dispose() => DebugPanel.Remove(page);
    }
}
