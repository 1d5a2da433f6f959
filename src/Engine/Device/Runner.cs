using System.Diagnostics;
using System.Runtime;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>Turns the frames of one process: for a player, for pictures, or for a journey.</summary>
internal sealed class Runner(StartOptions options, Action start, string firstPicture)
{
    private const string Icon = "pictures/cards/mob.png",
        WindowKey = "Window",
        StartProfile = "start.profile";
    private const int MostFps = 240,
        RestInMilliseconds = 20;
    private const int Fine = 0,
        NotHeld = 1;

    public const int WrongStart = 2;

    /// <summary>They hold for as long as the process lives: Windows would not let go of one that is being answered.</summary>
    private static PosixSignalRegistration[]? s_Signals;

    private bool IsFixed => options.Fixed is not null;

    private bool PreparesPlayer => options.Player is not null || Showcases.StartsPlayer(options.Scene);

    public int Run()
    {
        if (WhyNotToStart() is { } reason)
        {
            Preflight.Tell(reason);
            return WrongStart;
        }
        if (IsFixed)
            Device.ForgetCulture();
        // What must come out the same each time starts from nothing, and a scene leaves no trace in the player's folder.
        bool needsOwnFolder = options.Data is null && (IsFixed || PreparesPlayer || options.Scene is not null);
        string? own = needsOwnFolder ? Directory.CreateTempSubdirectory("tumbrix-").FullName : null;
        options.Data ??= own;
        FolderLock? folder = null;
        try
        {
            folder = IsFixed ? FolderLock.Take(options.Data!) : FolderLock.TakeOrHandOver(options.Data ?? Files.DataFolder, options.Link ?? "");
            if (folder is null)
            {
                Console.WriteLine("The game runs already, and comes to the front.");
                return Fine;
            }
            if (options.Scene is null && !options.HasNoWindow)
                Texture.Expect(Content.PathOf(firstPicture + ".png"));
            if (!IsFixed)
                CompileAhead();
            OpenWindow();
            s_Signals ??= Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], s =>
                PosixSignalRegistration.Create(s, EndCleanly)
            );
            if (!IsFixed)
                Window.Dress(Content.PathOf(Icon));
            if (options.Record is { } file)
                Sound.Recording = new(file);
            return options.Journey is null ? RunGame() : RunJourney(new(options.Journey, options));
        }
        catch (Exception e) when (e is FormatException or IOException or PlatformNotSupportedException)
        {
            Preflight.Tell(e.Message);
            return WrongStart;
        }
        finally
        {
            // A journey may end while the game is closed, with a clock that it has moved.
            Time.Reset();
            Device.Reset();
            Async.Lag = 0;
            Sound.Recording?.Dispose();
            Window.Close();
            folder?.Dispose();
            if (Directory.Exists(own))
                Directory.Delete(own, recursive: true);
        }
    }

    private string? WhyNotToStart()
    {
        if (options is { Player: not null, Scene: not null } && !Showcases.StartsPlayer(options.Scene))
            return $"The scene '{options.Scene}' has no player.";
        if (PreparesPlayer && options.Data is { } data && (IsUsed(data) || Files.IsUsual(data)))
            return $"A prepared player needs an empty folder of his own, and {data} is none. To go on with him, leave --player out.";
        return null;
    }

    private void OpenWindow()
    {
        var (width, height) = options.Size ?? (540, 960);
        var room = options.Proofreads ? Proofs.Room : (Width: width, Height: height);
        if (!options.HasNoWindow)
            Window.Open(Device.Product, room.Width, room.Height, smooth: IsFixed || Window.HasGraphicsCard, waits: !IsFixed);
        if (options.HasNoWindow || options.Proofreads)
            Window.Pretend(width, height);
    }

    private int RunGame()
    {
        if (!Begin())
            return WrongStart;
        if (IsFixed)
            RunFixed();
        else
            RunFree();
        End();
        return Fine;
    }

    private static bool IsUsed(string folder) => Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any();

    /// <summary>What the last start had to compile is compiled on another core this time.</summary>
    private void CompileAhead()
    {
        string folder = options.Data ?? Files.DataFolder;
        try
        {
            Directory.CreateDirectory(folder);
            // A folder that came from somebody else may hold a link to one of the player's own files, and the profile would go there.
            if (new FileInfo(Path.Combine(folder, StartProfile)) is { LinkTarget: not null } link)
                link.Delete();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return;
        }
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(StartProfile);
    }

    /// <summary>
    /// The game ends as if its window were closed, and nothing of the player's is lost; at once only for who presses Ctrl+C again.
    /// A system that shuts down sends several signals together.
    /// </summary>
    private static void EndCleanly(PosixSignalContext signal)
    {
        signal.Cancel = !App.IsQuitting || signal.Signal != PosixSignal.SIGINT;
        App.Quit();
        // Windows ends the process with this answer, and grants a few seconds for it, in which the game ends by itself.
        if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT)
            Thread.Sleep(Timeout.Infinite);
    }

    private bool Begin()
    {
        Loop.Begin();
        App.Begin(options.Link ?? "");
        // Only the first start of a run prepares the player; later ones find him in the data folder.
        App.Player = options.Player;
        options.Player = null;
        if (options.Data is { } folder)
            Files.DataFolder = folder;
        if (options.Seed is { } seed)
            Rng.Reseed(seed);
        if (IsFixed)
            Time.StartFixed(options.Date);
        else if (options.Size is null)
            Window.Restore(Prefs.Text(WindowKey));
        Screen.SetSize(Window.Width, Window.Height);
        if (!IsFixed && options.Scene is null && Content.Sprite(Screen.IsWide ? firstPicture + "-wide" : firstPicture) is { } picture)
        {
            Window.Show(picture.Texture);
            Profile.Reach("first picture");
            Profile.TellReached(options.Profiles);
        }
        Sound.Start();

        if (options.Scene is null)
            start();
        else if (!Showcases.Open(options.Scene, start))
        {
            Console.Error.WriteLine($"No scene is named '{options.Scene}'. There are: {string.Join(", ", Showcases.Names)}");
            return false;
        }
        return true;
    }

    private void End()
    {
        if (options.Profiles)
            Console.WriteLine($"{Profile.Report()}Last picture: {Renderer.DrawCalls} draw calls, {Renderer.Triangles:N0} triangles");
        App.End();
    }

    // For a player

    private void RunFree()
    {
        using var links = new LinkPipe(Files.DataFolder, App.ReceiveLink);
        Scene? shown = null;
        bool waits = true;
        var clock = Stopwatch.StartNew();
        double last = 0;
        while (!App.IsQuitting && !Window.IsClosing)
        {
            SoundCard.Rest(Window.IsMinimized);
            // Nobody sees it, so the game stands still until there is news from outside.
            if (Window.IsMinimized && !MainQueue.Current.HasNews)
            {
                Thread.Sleep(RestInMilliseconds);
                Window.Poll();
                App.Listen();
                continue;
            }
            double now = clock.Elapsed.TotalSeconds;
            Screen.SetSize(Window.Width, Window.Height);
            using (Profile.Mark("Frame"))
                Loop.Frame((float)(now - last), draw: !Window.IsMinimized);
            last = now;
            Window.Swap();
            if (Scenes.Active is { } scene && scene != shown)
            {
                shown = scene;
                Profile.Reach(scene.Name);
            }
            Profile.TellReached(options.Profiles);
            App.Listen();
            if (waits != Quality.VSync)
            {
                waits = Quality.VSync;
                Window.WaitForMonitor(waits);
            }
            RestUntil(clock, last + 1.0 / FrameRate(waits));
        }
        if (options.Size is null && !Window.IsMinimized)
            Prefs.Set(WindowKey, Window.Shape);
    }

    /// <summary>A display without a clock of its own must not make the machine run hot for pictures that nobody sees.</summary>
    private static double FrameRate(bool waitsForMonitor)
    {
        if (Quality.TargetFps > 0)
            return Quality.TargetFps;
        return waitsForMonitor ? Window.RefreshRate : MostFps;
    }

    /// <summary>The window is asked often meanwhile, so that a short touch isn't lost.</summary>
    private static void RestUntil(Stopwatch clock, double seconds)
    {
        while (seconds - clock.Elapsed.TotalSeconds is > 0.001 and var left)
        {
            Thread.Sleep(left > 0.005 ? 4 : 1);
            Window.Poll();
        }
    }

    // On fixed frame time: as fast as the machine can

    private void RunFixed()
    {
        var touches = options.Touches is { } file ? TouchScript.Read(file) : null;
        long lastPicture = options.Pictures.Count > 0 ? options.Pictures.Keys.Max() : long.MaxValue;
        while (!App.IsQuitting && !Window.IsClosing && Time.Frame < lastPicture)
        {
            touches?.PlayUntil(Time.RealNow + options.Fixed!.Value);
            FixedFrame(options.Pictures.GetValueOrDefault(Time.Frame + 1));
        }
    }

    // Compiled once and for all: replaced in mid-loop, it would allocate, and a journey that idles would blame the game.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int RunJourney(Journey journey)
    {
        bool isOpen = false;
        try
        {
            while (!journey.IsOver || isOpen)
            {
                // Also while the game is closed, a journey writes into no other folder.
                Files.DataFolder = options.Data!;
                journey.Step();
                bool wantsGame = journey.WantsGame && !journey.IsOver;
                if (wantsGame && !isOpen)
                {
                    journey.BeforeOpening();
                    if (!Begin())
                        return WrongStart;
                    journey.AfterOpening();
                }
                else if (wantsGame)
                    FixedFrame(journey.Picture is { } name ? Path.Combine(options.Shots, name) : null, journey.FrameSeconds);
                if (App.IsQuitting)
                    journey.NoteOwnQuit();
                isOpen |= wantsGame;
                if (isOpen && (!journey.WantsGame || journey.IsOver))
                {
                    // The wall clock goes on while the game is closed.
                    options.Date = Time.Utc;
                    End();
                    isOpen = false;
                }
            }
            // What was logged while the game closed counts too.
            journey.Step();
            return Fine;
        }
        catch (JourneyException e)
        {
            Console.Error.WriteLine(e.Message);
            if (!isOpen)
                return NotHeld;
            FixedFrame(Path.Combine(options.Shots, "failed.png"));
            End();
            return NotHeld;
        }
    }

    /// <summary>Draws only for a picture.</summary>
    private void FixedFrame(string? picture, float? seconds = null)
    {
        picture ??= App.WantedPicture;
        App.WantedPicture = null;
        Screen.SetSize(Window.Width, Window.Height);
        using (Profile.Mark("Frame"))
            Loop.Frame(seconds ?? options.Fixed!.Value, draw: picture is not null);
        // The server is done before a journey moves the clock or pulls the cable.
        Async.AwaitOutside();
        if (!Window.IsOpen)
            return;
        if (picture is null)
        {
            // The window stays alive without costing anything.
            if (Time.Frame % 30 == 0)
                Window.Poll();
            return;
        }
        Window.SavePicture(picture);
        Window.Swap();
    }
}
