using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>
/// Says in words what is missing before a window is tried. The window's libraries are loaded while running, so nothing
/// names a missing one: the process would end with a segmentation fault. These three questions are the ones that decide.
/// </summary>
internal static unsafe partial class Preflight
{
    private static bool s_IsFine;

    public static string? Problem()
    {
        if (!OperatingSystem.IsLinux() || s_IsFine)
            return null;
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11))
            return "libX11.so.6 is missing: apt-get install libx11-6";
        if (!NativeLibrary.TryLoad("libGLX.so.0", out var glx))
            return "libGLX.so.0 is missing: apt-get install libgl1 libglx-mesa0 libgl1-mesa-dri";

        var open = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay");
        var configurations = (delegate* unmanaged<nint, int, int*, nint>)NativeLibrary.GetExport(glx, "glXGetFBConfigs");
        nint display = open(null);
        if (display == 0)
            return $"no display at DISPLAY='{Environment.GetEnvironmentVariable("DISPLAY")}'. Without a screen: apt-get install xvfb xauth, then xvfb-run -a -s \"-screen 0 1080x1920x24\" ./play";
        int count = 0;
        configurations(display, 0, &count);
        // The connection stays open: a virtual display starts anew when its last one ends, and would refuse the window meanwhile.
        s_IsFine = count > 0;
        return s_IsFine ? null : "the display offers no OpenGL: apt-get install libglx-mesa0 libgl1-mesa-dri libxext6 libxxf86vm1";
    }

    /// <summary>Says why the game doesn't start. On Windows a player has no console: he gets a box with it.</summary>
    public static void Tell(string reason)
    {
        Console.Error.WriteLine(reason);
        const int withCross = 0x10;
        if (OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null)
            _ = MessageBox(0, reason, Device.Product, withCross);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, int kind);

    /// <summary>For the library while it opens the window: without OpenGL it would go on without one, and crash.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    public static void Hear(int kind, sbyte* format, sbyte* values)
    {
        string problem = Logging.GetLogMessage((nint)format, (nint)values);
        // Of Windows', Linux' and macOS' own parts of it.
        if (problem.Contains("WGL: ") || problem.Contains("GLX: ") || problem.Contains("NSGL: "))
        {
            Tell($"The game needs OpenGL 3.3, which a new driver for the graphics card may bring.\n{problem}");
            Environment.Exit(Runner.WrongStart);
        }
        Console.Error.WriteLine(problem);
    }
}
