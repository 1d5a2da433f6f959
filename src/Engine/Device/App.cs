using System.Diagnostics;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>The process: its start, its end, and what the system tells it meanwhile.</summary>
public static class App
{
    /// <summary>Below content: a folder for each prepared player.</summary>
    public const string PlayersFolder = "players";

    private static bool s_HasFocus,
        s_HadFocus,
        s_IsShort;
    private static int s_Collections;

    public static Signal<bool> FocusChanged { get; } = new();

    public static Signal LowMemory { get; } = new();

    public static Signal<string> LinkOpened { get; } = new();

    /// <summary>A text has been shared.</summary>
    public static Signal Shared { get; } = new();

    /// <summary>
    /// The game is over, in the window or in a test, and the next one begins as a new process would: for the little that belongs to the process.
    /// What belongs to a scene, a level first of all, ends with its services.
    /// </summary>
    public static event Action? Ended;

    /// <summary>The link that started the game, else empty.</summary>
    public static string LaunchLink { get; private set; } = "";

    /// <summary>The prepared player with whom the game shall fill its empty data folder; set before the game starts.</summary>
    public static string? Player { get; set; }

    public static bool IsQuitting { get; private set; }

    /// <summary>It has been followed, and a reload shall not follow it again.</summary>
    public static void ForgetLaunchLink() => LaunchLink = "";

    /// <summary>Ends the game after this frame, as closing the window does.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>On fixed frame time, where only frames with a picture are drawn: the next one goes to this file.</summary>
    public static void TakePicture(string file) => WantedPicture = file;

    internal static string? WantedPicture { get; set; }

    /// <summary>Opens a web page in the system's browser; nothing but http and https.</summary>
    public static void OpenUrl(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Log.Warn($"'{url}' is no web address, so it stays closed.");
            return;
        }
        if (Time.IsFixed)
        {
            Log.Info($"Would open {address.AbsoluteUri}");
            return;
        }
        try
        {
            // One argument and no command line in between, so that nothing in the address can be taken for a command.
            var start = OperatingSystem.IsWindows()
                ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { address.AbsoluteUri } };
            using var browser = Process.Start(start);
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or IOException)
        {
            Log.Warn($"No browser for {address.AbsoluteUri}: {e.Message}");
        }
    }

    public static void CopyText(string text)
    {
        if (Window.IsOpen)
            Raylib.SetClipboardText(text);
    }

    /// <summary>A desktop has no sheet for sharing: the text waits in the clipboard.</summary>
    public static void Share(string text)
    {
        CopyText(text);
        Shared.Invoke();
    }

    // From outside; everything is told at the start of a frame, in order of arrival

    /// <summary>
    /// The game was started again, perhaps by a link; else that is empty. The task ends when the game has followed,
    /// and is cancelled when it is closing.
    /// </summary>
    public static Task ReceiveLink(string url)
    {
        var followed = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        MainQueue.Current.Post(
            _ =>
            {
                if (IsQuitting)
                {
                    followed.SetCanceled();
                    return;
                }
                followed.SetResult();
                OpenLink(url);
            },
            null
        );
        return followed.Task;
    }

    private static void OpenLink(string url)
    {
        if (Window.IsOpen && !Time.IsFixed)
            Window.ComeToFront();
        if (url.Length == 0)
            return;
        // So early that nobody listens yet, it counts as the link that started the game.
        if (LinkOpened.IsHeard)
            LinkOpened.Invoke(url);
        else
            LaunchLink = url;
    }

    internal static void SetFocus(bool focus)
    {
        if (s_HasFocus == focus)
            return;
        s_HasFocus = focus;
        if (!focus)
        {
            Input.EndAll();
            Ui.ForgetClicks();
        }
        MainQueue.Current.Post(static now => FocusChanged.Invoke((bool)now!), focus);
    }

    internal static bool HasScheme(string text)
    {
        int colon = text.IndexOf(':');
        return colon > 1
            && char.IsAsciiLetter(text[0])
            && text.AsSpan(0, colon).IndexOfAnyExcept("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789+-.") < 0;
    }

    // Start and end

    /// <summary>
    /// Opens the window and runs the game until it is closed. <paramref name="start"/> defines the scenes and loads the first;
    /// <paramref name="firstPicture"/> is what it shows at once, and is read while the window opens; a wide window shows the one with "-wide" behind its name.
    /// </summary>
    public static int Run(string[] args, Action start, string firstPicture)
    {
        StartOptions options;
        try
        {
            options = StartOptions.Parse(args);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine(e.Message);
            return 2;
        }
        if (options.Helps)
        {
            Console.WriteLine(StartOptions.Help);
            return 0;
        }
        if (options.ListsScenes)
        {
            foreach (string name in Showcases.Names)
                Console.WriteLine(name);
            return 0;
        }
        if (options.Checks)
            return CheckContent();
        if (!options.HasNoWindow)
            return new Runner(options, start, firstPicture).Run();
        return JourneyBatch.Play(options.Journeys, PlayAlone) == 0 ? 0 : 1;

        int PlayAlone(string journey)
        {
            var own = StartOptions.Parse(args);
            own.Journey = journey;
            return new Runner(own, start, firstPicture).Run();
        }
    }

    private static int CheckContent()
    {
        using var run = Headless.Start();
        var problems = Content.Check();
        foreach (string problem in problems)
            Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? "The content is sound." : $"{problems.Count} problems in the content.");
        return problems.Count == 0 ? 0 : 1;
    }

    internal static void Begin(string link)
    {
        LaunchLink = link;
        s_HasFocus = true;
        s_HadFocus = false;
    }

    /// <summary>Everything is closed, written and put back to where a new process has it.</summary>
    internal static void End()
    {
        IsQuitting = true;
        Loop.End();
        RaiseEnded();
    }

    internal static void RaiseEnded() => Ended?.Invoke();

    /// <summary>Asks the system what it knows of the window and the memory.</summary>
    internal static void Listen()
    {
        // Some displays never give focus; only one that gave it can take it away.
        bool focus = Raylib.IsWindowFocused();
        s_HadFocus |= focus;
        if (s_HadFocus)
            SetFocus(focus);

        // These figures are those of the last collection, and asking for them allocates.
        if (GC.CollectionCount(0) == s_Collections)
            return;
        s_Collections = GC.CollectionCount(0);
        var memory = GC.GetGCMemoryInfo();
        bool isShort = memory.MemoryLoadBytes > memory.HighMemoryLoadThresholdBytes;
        if (isShort && !s_IsShort)
            LowMemory.Invoke();
        s_IsShort = isShort;
    }

    internal static void Reset()
    {
        LaunchLink = "";
        IsQuitting = false;
        s_IsShort = false;
        Player = null;
    }
}
