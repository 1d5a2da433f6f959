using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>
/// Says in words what is missing before a window is tried. The window's libraries are loaded while running, so nothing
/// names a missing one: the process would end with a segmentation fault. These three questions are the ones that decide.
/// </summary>
internal static unsafe class Preflight
{
    public static string? Problem()
    {
        if (!OperatingSystem.IsLinux()) return null;
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11)) return "libX11.so.6 is missing: apt-get install libx11-6";
        if (!NativeLibrary.TryLoad("libGLX.so.0", out var glx)) return "libGLX.so.0 is missing: apt-get install libgl1 libglx-mesa0 libgl1-mesa-dri";

        var open = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay");
        var close = (delegate* unmanaged<nint, int>)NativeLibrary.GetExport(x11, "XCloseDisplay");
        var configurations = (delegate* unmanaged<nint, int, int*, nint>)NativeLibrary.GetExport(glx, "glXGetFBConfigs");
        nint display = open(null);
        if (display == 0)
            return $"no display at DISPLAY='{Environment.GetEnvironmentVariable("DISPLAY")}'. Without a screen: apt-get install xvfb xauth, then xvfb-run -a -s \"-screen 0 1080x1920x24\" ./play";
        int count = 0;
        configurations(display, 0, &count);
        close(display);
        return count > 0 ? null : "the display offers no OpenGL: apt-get install libglx-mesa0 libgl1-mesa-dri libxext6 libxxf86vm1";
    }
}
