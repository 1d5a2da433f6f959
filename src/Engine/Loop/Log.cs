/*
 * Turns each logged message into one LogLine and hands it out along three paths. Write passes the
 * line to Handler and then to WrittenAnywhere, both on the calling thread. Written is raised at
 * once on the main thread, while lines from other threads wait in a queue until Loop.Frame calls
 * RaiseQueued. Reset puts back the console handler and drops listeners and waiting lines, so it
 * comes late in Loop.End.
 */
using System.Collections.Concurrent;

namespace Tumbrix.Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
    Exception,
}

public readonly record struct LogLine(string Text, string Stack, LogKind Kind, object? Context);

/// <summary>The engine's log. It can be called from any thread and never throws.</summary>
public static class Log
{
    private const int ShownCalls = 8;

    private static readonly ConcurrentQueue<LogLine> s_FromOtherThreads = new();

    /// <summary>Where lines go; the console at first.</summary>
    public static Action<LogLine> Handler { get; set; } = ToConsole;

    /// <summary>Raised on the main thread.</summary>
    public static event Action<LogLine>? Written;

    /// <summary>Raised on the thread that logs.</summary>
    public static event Action<LogLine>? WrittenAnywhere;

    public static void Info(object? message, object? context = null) => Write(message, LogKind.Info, context);

    public static void Warn(object? message, object? context = null) => Write(message, LogKind.Warning, context);

    public static void Error(object? message, object? context = null) => Write(message, LogKind.Error, context);

    public static void Exception(Exception e, object? context = null) => Write(e, LogKind.Exception, context);

    private static void Write(object? message, LogKind kind, object? context)
    {
        try
        {
            // An exception that was not thrown yet has no stack, so the stack of this call stands
            // in. Info lines carry an empty one.
            string stack =
                message is Exception e ? e.StackTrace ?? Environment.StackTrace
                : kind == LogKind.Info ? ""
                : Environment.StackTrace;
            string text = message is Exception x ? $"{x.GetType().Name}: {x.Message}" : message?.ToString() ?? "null";
            var line = new LogLine(text, stack, kind, context);
            Handler(line);
            WrittenAnywhere?.Invoke(line);
            // While no thread is claimed, IsCurrent is true everywhere, so Written is then raised
            // directly on whichever thread logs.
            if (MainThread.IsCurrent)
                Written?.Invoke(line);
            else
                s_FromOtherThreads.Enqueue(line);
        }
        catch (Exception e)
        {
            try
            {
                Console.Error.WriteLine($"The log itself failed: {e.Message}");
            }
            catch (IOException)
            {
                // There is nowhere left to tell it.
            }
        }
    }

    internal static void RaiseQueued()
    {
        while (s_FromOtherThreads.TryDequeue(out var line))
        {
            // Caught line by line, so that the rest of the queue still goes out. The report goes
            // to the console, because logging it here would raise Written again.
            try
            {
                Written?.Invoke(line);
            }
            catch (Exception e)
            {
                Console.Error.WriteLine($"A listener of the log failed: {e.Message}");
            }
        }
    }

    internal static void Reset()
    {
        Handler = ToConsole;
        Written = null;
        WrittenAnywhere = null;
        s_FromOtherThreads.Clear();
    }

    private static void ToConsole(LogLine line)
    {
        if (line.Kind == LogKind.Info)
        {
            Console.WriteLine(line.Text);
            return;
        }
        Console.Error.WriteLine($"{line.Kind.ToString().ToLowerInvariant()}: {line.Text}");
        // Warnings and errors print only their text, though their line carries a stack for other
        // handlers.
        if (line.Kind != LogKind.Exception)
            return;
        // The innermost calls tell where it was; the others would bury the next line.
        foreach (
            string call in line
                .Stack.Split('\n')
                .Where(c => !c.Contains(" System.Environment.") && !c.Contains(" Tumbrix.Engine.Log."))
                .Take(ShownCalls)
        )
            Console.Error.WriteLine(call);
    }
}
