namespace Tumbrix.Core;

/// <summary>Copies each logged exception into the next crash report, so that it tells what led up to the crash.</summary>
public sealed class CrashLogManager(ICrashLog crashLog) : IInitialize, IDisposable
{
    // The event of any thread carries the main thread's lines too, so one subscription hears each line once.
    public void Initialize() => Log.WrittenAnywhere += OnIssue;

    public void Dispose() => Log.WrittenAnywhere -= OnIssue;

    private void OnIssue(LogLine line)
    {
        if (line.Kind == LogKind.Exception)
            crashLog.Add($"{line.Kind} - {line.Text}: {line.Stack} ");
    }
}
