using System.Globalization;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>The one window. Without it everything but drawing runs.</summary>
internal static unsafe class Window
{
    private const int LeastWidth = 270,
        LeastHeight = 480,
        IconSize = 128;
    private const string Maximized = "maximized";

    private static (int Width, int Height)? s_Pretended;
    private static bool s_HasUnshown;
    private static bool s_WasToldToClose;

    public static bool IsOpen { get; private set; }

    /// <summary>Pictures may take their time: edges are smooth and shadows fine.</summary>
    public static bool IsSmooth { get; private set; }

    /// <summary>In pixels; a run without a window has the size of the canvas. One that pretends a size uses the lower left of its window.</summary>
    public static int Width => s_Pretended?.Width ?? (IsOpen ? Raylib.GetRenderWidth() : Screen.CanvasWidth);

    public static int Height => s_Pretended?.Height ?? (IsOpen ? Raylib.GetRenderHeight() : Screen.CanvasHeight);

    /// <summary>The library forgets with each poll that the window was told to close.</summary>
    public static bool IsClosing => s_WasToldToClose || Raylib.WindowShouldClose();

    public static bool IsMinimized => Raylib.IsWindowMinimized();

    /// <summary>Without one the processor draws, and smooth edges would take three times as long.</summary>
    public static bool HasGraphicsCard { get; } = !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");

    /// <param name="smooth">Four samples a pixel: smooth edges.</param>
    public static void Open(string title, int width, int height, bool smooth, bool waits)
    {
        if (Preflight.Problem() is { } problem)
            throw new PlatformNotSupportedException($"The game needs a window: {problem}");
        SoftwareOpenGl.KeepFreedMemory();
        if (!smooth)
            SoftwareOpenGl.DrawAside();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Else the library itself waits for as long as the window is minimized, and hears nobody.
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (smooth ? ConfigFlags.Msaa4xHint : 0) | (waits ? ConfigFlags.VSyncHint : 0)
        );
        Raylib.SetTraceLogCallback(&Preflight.Hear);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        WaitingClicks.Follow(Raylib.GetWindowHandle());
        Raylib.SetExitKey(KeyboardKey.Null);
        IsOpen = true;
        IsSmooth = smooth;
        s_HasUnshown = false;
        s_WasToldToClose = false;
        s_Pretended = null;
    }

    /// <summary>For a player: an icon, and a size below which nothing could be read.</summary>
    public static void Dress(string iconFile)
    {
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        // On macOS the icon belongs to the program, not to its window.
        if (OperatingSystem.IsMacOS())
            return;
        var icon = Texture.Load(iconFile);
        Raylib.ImageFormat(ref icon, PixelFormat.UncompressedR8G8B8A8);
        Raylib.ImageAlphaCrop(ref icon, 0);
        int side = Math.Max(icon.Width, icon.Height);
        Raylib.ImageResizeCanvas(ref icon, side, side, (side - icon.Width) / 2, (side - icon.Height) / 2, Color.Blank);
        Raylib.ImageResize(ref icon, IconSize, IconSize);
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
    }

    public static void Pretend(int width, int height) => s_Pretended = (width, height);

    public static float Dpi => IsOpen ? 96 * Raylib.GetWindowScaleDPI().X : 0;

    /// <summary>Where the player has it and how large, in words for <see cref="Restore"/>.</summary>
    public static string Shape =>
        Raylib.IsWindowMaximized() || CoversMonitor
            ? Maximized
            : string.Create(
                CultureInfo.InvariantCulture,
                $"{Raylib.GetWindowPosition().X} {Raylib.GetWindowPosition().Y} {Raylib.GetScreenWidth()} {Raylib.GetScreenHeight()}"
            );

    /// <summary>As in the system's full screen, which shows no title. With one, a window of that size would not fit.</summary>
    private static bool CoversMonitor =>
        Raylib.GetCurrentMonitor() is var monitor
        && Raylib.GetScreenWidth() >= Raylib.GetMonitorWidth(monitor)
        && Raylib.GetScreenHeight() >= Raylib.GetMonitorHeight(monitor);

    /// <summary>As the player left it. The first time, or when no monitor has room for that any more, it fits the one on which it opened.</summary>
    public static void Restore(string shape)
    {
        if (PlaceOf(shape) is { } place)
            Place(place);
        else
            FitMonitor();
        if (shape == Maximized)
        {
            int before = Width;
            Raylib.MaximizeWindow();
            AwaitSystem(() => Width != before);
        }
        // What is drawn into takes the new size with the next swap.
        Raylib.SwapScreenBuffer();
    }

    private static FreeArea.Edges? PlaceOf(string shape)
    {
        int[] numbers = [.. shape.Split(' ').Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        if (numbers is not [var left, var top, >= LeastWidth and var width, >= LeastHeight and var height])
            return null;
        var place = FreeArea.Edges.Around(left, top, width, height);
        return Enumerable.Range(0, Raylib.GetMonitorCount()).Any(monitor => FreeArea.Of(monitor).Holds(place)) ? place : null;
    }

    /// <summary>Upright, in the middle of what is free of the monitor. The tenth that it leaves has room for its title.</summary>
    private static void FitMonitor()
    {
        var free = FreeArea.Of(Raylib.GetCurrentMonitor());
        int height = Math.Min(free.Height * 9 / 10, free.Width * 16 / 9),
            width = height * 9 / 16;
        if (height > 0)
            Place(FreeArea.Edges.Around(free.Left + (free.Width - width) / 2, free.Top + (free.Height - height) / 2, width, height));
    }

    private static void Place(FreeArea.Edges place)
    {
        Raylib.SetWindowSize(place.Width, place.Height);
        Raylib.SetWindowPosition(place.Left, place.Top);
        AwaitSystem(() => Height == place.Height);
    }

    /// <summary>The system answers a moment later; a picture drawn before would fill the old size only.</summary>
    private static void AwaitSystem(Func<bool> hasAnswered)
    {
        for (int i = 0; i < 100 && !hasAnswered(); i++)
        {
            Thread.Sleep(2);
            Hear();
        }
    }

    /// <summary>Pictures a second that the monitor shows; 60 when it doesn't say.</summary>
    public static int RefreshRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) is >= 30 and var rate ? rate : 60;

    public static void WaitForMonitor(bool waits)
    {
        if (waits)
            Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }

    /// <summary>Takes in what the window heard since.</summary>
    public static void Poll()
    {
        WaitingClicks.Begin();
        Hear();
        Input.Listen(WaitingClicks.Found);
    }

    private static void Hear()
    {
        Raylib.PollInputEvents();
        s_WasToldToClose |= Raylib.WindowShouldClose();
    }

    /// <summary>Ends a picture and takes in what the window heard since. A processor that draws goes on with it until the next one begins.</summary>
    public static void Swap()
    {
        Rlgl.DrawRenderBatchActive();
        s_HasUnshown = true;
        if (IsSmooth)
            ShowLast();
        Poll();
    }

    /// <summary>Pictures so far. A processor that draws has then read all that it was given for them.</summary>
    public static long Shown { get; private set; }

    /// <summary>Call it before anything is drawn into the window.</summary>
    public static void ShowLast()
    {
        if (s_HasUnshown)
        {
            Raylib.SwapScreenBuffer();
            Shown++;
        }
        s_HasUnshown = false;
    }

    /// <summary>Covers the window with a picture, before there is anything else to draw.</summary>
    public static void Show(Texture picture)
    {
        float scale = MathF.Max((float)Width / picture.Width, (float)Height / picture.Height);
        var size = new Vector2(picture.Width, picture.Height) * scale;
        var texture = new Texture2D
        {
            Id = picture.Id,
            Width = picture.Width,
            Height = picture.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.DrawTexturePro(
            texture,
            new(0, 0, picture.Width, picture.Height),
            new((Width - size.X) / 2, (Height - size.Y) / 2, size.X, size.Y),
            default,
            0,
            Color.White
        );
        Swap();
        ShowLast();
    }

    /// <summary>Reads what is drawn but not yet shown.</summary>
    public static void SavePicture(string path)
    {
        if (Gl.TakeError() is not 0 and var error)
            Log.Error($"OpenGL refused something, which may be missing in {path}: error 0x{error:x}.");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var image = Raylib.LoadImageFromScreen();
        Raylib.ImageCrop(ref image, new(0, image.Height - Height, Width, Height));
        Raylib.ExportImage(image, path);
        Raylib.UnloadImage(image);
    }

    public static void ComeToFront()
    {
        if (IsMinimized)
            Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Raylib.CloseWindow();
    }
}
