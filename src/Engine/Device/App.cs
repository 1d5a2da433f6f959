using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>The process: its start, its end, and what the system tells it meanwhile.</summary>
public static class App
{
    private const int MostFps = 240;

    private static bool s_HasFocus, s_HadFocus, s_IsShort;

    public static event Action<bool>? FocusChanged;

    /// <summary>Everything is still alive.</summary>
    public static event Action? Quitting;

    public static event Action? LowMemory;

    public static event Action<string>? LinkOpened;

    /// <summary>The link that started the game, else empty.</summary>
    public static string LaunchLink { get; private set; } = "";

    public static bool IsQuitting { get; private set; }

    /// <summary>Ends the game after this frame, as closing the window does.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Opens a web page in the system's browser; nothing but http and https.</summary>
    public static void OpenUrl(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Log.Warn($"'{url}' is no web address, so it stays closed.");
            return;
        }
        if (Time.IsFixed) { Log.Info($"Would open {address.AbsoluteUri}"); return; }
        try
        {
            // One argument and no command line in between, so that nothing in the address can be taken for a command.
            var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { address.AbsoluteUri } };
            using var browser = Process.Start(start);
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or IOException) { Log.Warn($"No browser for {address.AbsoluteUri}: {e.Message}"); }
    }

    public static void CopyText(string text)
    {
        if (Window.IsOpen) Raylib.SetClipboardText(text);
    }

    /// <summary>A desktop has no sheet for sharing: the text waits in the clipboard.</summary>
    public static void Share(string text) => CopyText(text);

    // From outside; everything is told at the start of a frame, in order of arrival

    public static void ReceiveLink(string url) => MainQueue.Current.Post(_ => LinkOpened?.Invoke(url), null);

    internal static void SetFocus(bool focus)
    {
        if (s_HasFocus == focus) return;
        s_HasFocus = focus;
        if (!focus) Input.EndAll();
        MainQueue.Current.Post(_ => FocusChanged?.Invoke(focus), null);
    }

    internal static bool HasScheme(string text)
    {
        int colon = text.IndexOf(':');
        return colon > 1 && char.IsAsciiLetter(text[0]) && text.AsSpan(0, colon).IndexOfAnyExcept("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789+-.") < 0;
    }

    // Run

    /// <summary>Opens the window and runs the game until it is closed. <paramref name="start"/> defines the scenes and loads the first.</summary>
    public static int Run(string[] args, Action start)
    {
        StartOptions options;
        try { options = StartOptions.Parse(args); }
        catch (FormatException e) { Console.Error.WriteLine(e.Message); return 2; }
        if (options.Helps) { Console.WriteLine(StartOptions.Help); return 0; }
        if (options.ListsScenes) { foreach (string name in Showcases.Names) Console.WriteLine(name); return 0; }
        if (options.Checks) return CheckContent();
        if (Preflight.Problem() is { } problem) { Console.Error.WriteLine($"The game needs a window: {problem}"); return 1; }

        bool isFixed = options.Fixed is not null;
        var (width, height) = options.Size ?? (540, 960);
        Window.Open(Device.Product, width, height, smooth: isFixed || Window.HasGraphicsCard, waits: !isFixed);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndCleanly);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndCleanly);
        // What must come out the same each time starts from nothing.
        string? own = isFixed && options.Data is null ? options.Data = Directory.CreateTempSubdirectory("tumbrix-").FullName : null;
        try
        {
            if (options.Size is null && !isFixed) Window.FitMonitor();
            if (options.Journey is not null) return RunJourney(options, start);
            if (!Begin(options, start)) return 2;
            if (isFixed) RunFixed(options);
            else RunFree(options.Profiles);
            if (options.Profiles) Console.Write(Profile.Report());
            End();
            return 0;
        }
        catch (Exception e) when (e is FormatException or IOException) { Console.Error.WriteLine(e.Message); return 2; }
        finally
        {
            Window.Close();
            if (own is not null) Directory.Delete(own, recursive: true);
        }
    }

    /// <summary>Asked once, the game ends as if its window were closed; asked twice, at once.</summary>
    private static void EndCleanly(PosixSignalContext signal)
    {
        signal.Cancel = !IsQuitting;
        Quit();
    }

    private static bool Begin(StartOptions options, Action start)
    {
        Loop.Begin();
        if (options.Data is { } folder) Files.DataFolder = folder;
        LaunchLink = options.Link ?? "";
        if (options.Seed is { } seed) Rng.Reseed(seed);
        if (options.Fixed is not null) Time.StartFixed(options.Date);
        (s_HasFocus, s_HadFocus) = (true, false);
        Screen.SetSize(Window.Width, Window.Height);

        Sound.Start();

        if (options.Scene is null) start();
        else if (!Showcases.Open(options.Scene))
        {
            Console.Error.WriteLine($"No scene is named '{options.Scene}'. There are: {string.Join(", ", Showcases.Names)}");
            return false;
        }
        return true;
    }

    private static void End()
    {
        IsQuitting = true;
        foreach (Action listener in Quitting?.GetInvocationList() ?? [])
        {
            try { listener(); }
            catch (Exception e) { Log.Exception(e); }
        }
        Loop.End();
        Headless.RaiseEnded();
    }

    private static void RunFree(bool tellsStart)
    {
        // Asked to stop, the game ends as if its window were closed: nothing of the player's is lost.
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        static void Stop(PosixSignalContext signal) => signal.Cancel = IsQuitting = true;

        Scene? shown = null;
        bool waits = true;
        var clock = Stopwatch.StartNew();
        double last = 0;
        while (!IsQuitting && !Window.IsClosing)
        {
            double now = clock.Elapsed.TotalSeconds;
            Screen.SetSize(Window.Width, Window.Height);
            Loop.Frame((float)(now - last), draw: true);
            last = now;
            Window.Swap();
            if (tellsStart && Scenes.Active != shown)
            {
                shown = Scenes.Active;
                Console.WriteLine($"{(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:F2} s after the start: {Scenes.Active?.Name}");
            }
            Listen();
            if (waits != Quality.VSync) Window.WaitForMonitor(waits = Quality.VSync);
            // A display without a clock of its own must not make the machine run hot for pictures that nobody sees.
            double length = 1.0 / (Quality.TargetFps > 0 ? Quality.TargetFps : waits ? Window.RefreshRate : MostFps);
            // The window is asked often, so that a short touch isn't lost.
            while (length - (clock.Elapsed.TotalSeconds - last) is > 0.001 and var left)
            {
                Thread.Sleep(left > 0.005 ? 4 : 1);
                Window.Poll();
            }
        }
    }

    /// <summary>As fast as the machine can; only the frames that a picture needs are drawn.</summary>
    private static void RunFixed(StartOptions options)
    {
        var touches = options.Touches is { } file ? TouchScript.Read(file) : null;
        long lastPicture = options.Pictures.Count > 0 ? options.Pictures.Keys.Max() : long.MaxValue;
        while (!IsQuitting && !Window.IsClosing && Time.Frame < lastPicture)
        {
            touches?.PlayUntil(Time.RealNow + options.Fixed!.Value);
            FixedFrame(options.Fixed!.Value, options.Pictures.GetValueOrDefault(Time.Frame + 1));
        }
    }

    private static int RunJourney(StartOptions options, Action start)
    {
        var journey = new Journey(options.Journey!, options.Shots);
        bool isOpen = false;
        try
        {
            while (true)
            {
                if (journey.WantsGame != isOpen)
                {
                    // The wall clock goes on while the game is closed.
                    if (isOpen) { options.Date = Time.Utc; End(); }
                    else if (!Begin(options, start)) return 2;
                    else journey.Watch();
                    isOpen = !isOpen;
                }
                journey.Step();
                if (journey.IsOver) break;
                if (IsQuitting) throw new JourneyException($"{options.Journey}: the game quit by itself");
                if (isOpen && journey.WantsGame) FixedFrame(options.Fixed!.Value, journey.Picture);
            }
            if (isOpen && options.Profiles) Console.Write(Profile.Report());
            if (isOpen) End();
            return 0;
        }
        catch (JourneyException e)
        {
            Console.Error.WriteLine(e.Message);
            if (isOpen) FixedFrame(options.Fixed!.Value, Path.Combine(options.Shots, "failed.png"));
            return 1;
        }
    }

    /// <summary>Draws only for a picture.</summary>
    private static void FixedFrame(float length, string? picture)
    {
        Screen.SetSize(Window.Width, Window.Height);
        using (Profile.Mark("Frame")) Loop.Frame(length, draw: picture is not null);
        if (picture is null)
        {
            // The window stays alive without costing anything.
            if (Time.Frame % 30 == 0) Window.Poll();
            return;
        }
        Window.SavePicture(picture);
        Window.Swap();
    }

    private static void Listen()
    {
        // Some displays never give focus; only one that gave it can take it away.
        bool focus = Raylib.IsWindowFocused();
        s_HadFocus |= focus;
        if (s_HadFocus) SetFocus(focus);

        if (Time.Frame % 300 != 0) return;
        var memory = GC.GetGCMemoryInfo();
        bool isShort = memory.MemoryLoadBytes > memory.HighMemoryLoadThresholdBytes;
        if (isShort && !s_IsShort) LowMemory?.Invoke();
        s_IsShort = isShort;
    }

    private static int CheckContent()
    {
        using var run = Headless.Start();
        var problems = Content.Check();
        foreach (string problem in problems) Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? "The content is sound." : $"{problems.Count} problems in the content.");
        return problems.Count == 0 ? 0 : 1;
    }

    internal static void Reset()
    {
        (FocusChanged, Quitting, LowMemory, LinkOpened) = (null, null, null, null);
        (LaunchLink, IsQuitting, s_IsShort) = ("", false, false);
    }
}
