/*
 * Finds the part of a monitor that a window can use, by asking the system through function
 * pointers looked up at run time. `Of` picks the query for the running system, and each query
 * returns null when a function is missing or gives no answer. `Of` then cuts the answer to the
 * monitor's bounds, or falls back to the whole monitor.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>What the task bar, panels and docks leave of a monitor. The window library doesn't tell it on every system.</summary>
internal static unsafe class FreeArea
{
    /// <summary>As Windows has it.</summary>
    internal struct Edges
    {
        /// <summary>
        /// Right and Bottom lie just past the area: `Around(100, 0, 1920, 1080)` has Right 2020, so
        /// Width is a plain difference.
        /// </summary>
        public int Left,
            Top,
            Right,
            Bottom;

        public readonly int Width => Right - Left;
        public readonly int Height => Bottom - Top;

        public static Edges Around(int left, int top, int width, int height) =>
            new()
            {
                Left = left,
                Top = top,
                Right = left + width,
                Bottom = top + height,
            };

        /// <summary>
        /// Touching edges count as inside, so an area holds itself.
        /// </summary>
        public readonly bool Holds(Edges other) => other.Left >= Left && other.Top >= Top && other.Right <= Right && other.Bottom <= Bottom;
    }

    /// <summary>
    /// Windows fills this through a pointer, so the order and size of the fields must stay: 4 + 16
    /// + 16 + 4 = 40 bytes.
    /// </summary>
    private struct WindowsMonitor
    {
        public int Size;
        public Edges Whole,
            Free;
        public int Flags;
    }

    /// <summary>
    /// With two monitors of 1920x1080 side by side and a 27 high panel on top, X11 may tell 0, 27,
    /// 3840, 1080; for the second monitor that is cut to 1920, 27, 3840, 1080.
    /// </summary>
    public static Edges Of(int monitor)
    {
        var place = Raylib.GetMonitorPosition(monitor);
        var whole = Edges.Around((int)place.X, (int)place.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var told =
            OperatingSystem.IsWindows() ? OnWindows()
            : OperatingSystem.IsMacOS() ? OnMac(monitor)
            : UnderX11();
        if (told is not { } free)
            return whole;
        // Under X11 it spans all monitors.
        var common = new Edges
        {
            Left = Math.Max(whole.Left, free.Left),
            Top = Math.Max(whole.Top, free.Top),
            Right = Math.Min(whole.Right, free.Right),
            Bottom = Math.Min(whole.Bottom, free.Bottom),
        };
        // An answer that doesn't overlap this monitor leaves a width or height of zero or less,
        // and the whole monitor is used.
        return common is { Width: > 0, Height: > 0 } ? common : whole;
    }

    private static Edges? OnWindows()
    {
        const int nearest = 2;
        if (!Find("user32.dll", "MonitorFromWindow", out nint monitorOf) || !Find("user32.dll", "GetMonitorInfoW", out nint describe))
            return null;
        // `GetMonitorInfoW` requires the size to be set before the call.
        var monitor = new WindowsMonitor { Size = sizeof(WindowsMonitor) };
        // Windows is asked by window, not by index: it names the monitor the window is on, or else
        // the nearest.
        nint handle = ((delegate* unmanaged<void*, int, nint>)monitorOf)(Raylib.GetWindowHandle(), nearest);
        return ((delegate* unmanaged<nint, WindowsMonitor*, int>)describe)(handle, &monitor) != 0 ? monitor.Free : null;
    }

    private static Edges? OnMac(int monitor)
    {
        // Resolved as the binding's assembly does it, to reach the GLFW inside raylib that already
        // runs; a separate copy would not be initialised.
        nint library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
        if (
            !NativeLibrary.TryGetExport(library, "glfwGetMonitors", out nint list)
            || !NativeLibrary.TryGetExport(library, "glfwGetMonitorWorkarea", out nint area)
        )
            return null;
        int count,
            left,
            top,
            width,
            height;
        // The array belongs to GLFW and must not be freed here.
        nint* monitors = ((delegate* unmanaged<int*, nint*>)list)(&count);
        if (monitor >= count)
            return null;
        ((delegate* unmanaged<nint, int*, int*, int*, int*, void>)area)(monitors[monitor], &left, &top, &width, &height);
        return Edges.Around(left, top, width, height);
    }

    private static Edges? UnderX11()
    {
        const string x11 = "libX11.so.6";
        const int number = 6;
        if (
            !Find(x11, "XOpenDisplay", out nint open)
            || !Find(x11, "XDefaultRootWindow", out nint rootOf)
            || !Find(x11, "XInternAtom", out nint atomOf)
            || !Find(x11, "XGetWindowProperty", out nint read)
            || !Find(x11, "XFree", out nint free)
            || !Find(x11, "XCloseDisplay", out nint close)
        )
            return null;
        // Null takes the display named in the environment. This connection is separate from the
        // window's, and every path after it has opened must close it.
        nint display = ((delegate* unmanaged<byte*, nint>)open)(null);
        if (display == 0)
            return null;
        nint root = ((delegate* unmanaged<nint, nint>)rootOf)(display),
            atom,
            type,
            count,
            left;
        int format;
        // Stays null if the property can't be read, which the checks below rely on.
        nint* area = null;
        fixed (byte* name = "_NET_WORKAREA\0"u8)
            atom = ((delegate* unmanaged<nint, byte*, int, nint>)atomOf)(display, name, 0);
        ((delegate* unmanaged<nint, nint, nint, nint, nint, int, nint, nint*, int*, nint*, nint*, nint**, int>)read)(
            display,
            root,
            atom,
            0,
            4,
            0,
            number,
            &type,
            &format,
            &count,
            &left,
            &area
        );
        // Xlib hands out 32-bit items as C longs, hence `nint`. They are left, top, width and
        // height: 0, 27, 1920, 1053 gives Bottom 1080.
        Edges? result =
            area is null || count < 4
                ? null
                : new Edges
                {
                    Left = (int)area[0],
                    Top = (int)area[1],
                    Right = (int)(area[0] + area[2]),
                    Bottom = (int)(area[1] + area[3]),
                };
        // Xlib allocated the buffer, so `XFree` must release it, after the values are copied out.
        if (area is not null)
            ((delegate* unmanaged<void*, int>)free)(area);
        ((delegate* unmanaged<nint, int>)close)(display);
        return result;
    }

    /// <summary>
    /// The library is not unloaded, so the pointer stays valid after the return.
    /// </summary>
    private static bool Find(string library, string name, out nint function)
    {
        function = 0;
        return NativeLibrary.TryLoad(library, out nint handle) && NativeLibrary.TryGetExport(handle, name, out function);
    }
}
