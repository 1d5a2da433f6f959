using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>
/// Says in words what is missing before a window is tried. The window's libraries are loaded while running, so nothing
/// names a missing one: the process would end with a segmentation fault. These three questions are the ones that decide.
/// </summary>
internal static unsafe class Preflight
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
}
