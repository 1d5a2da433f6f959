using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>
/// The window library only tells whether the button is down now, so a click that begins and ends within one frame would be lost: a tap on a
/// touchpad, or any click on a slow machine. Of several turns of the wheel it keeps the last. Under X11 the events can be read while they still
/// wait for the library, and on Windows on their way to it.
/// </summary>
internal static unsafe partial class WaitingClicks
{
    private const int ButtonPress = 4,
        ButtonRelease = 5,
        LeftButton = 1,
        WheelAway = 4,
        WheelBack = 5;

    private static readonly nint s_CurrentDisplay = Function("libGL.so.1", "glXGetCurrentDisplay"),
        s_CheckIfEvent = Function("libX11.so.6", "XCheckIfEvent");
    private static readonly List<(bool IsDown, Vector2 Place)> s_Found = [];

    private static nint s_Library;

    /// <summary>Presses and releases of the left button since the last <see cref="Begin"/> in their order, from the window's upper left.</summary>
    public static ReadOnlySpan<(bool IsDown, Vector2 Place)> Found => CollectionsMarshal.AsSpan(s_Found);

    /// <summary>Of the wheel, among the same events; null when there were none.</summary>
    public static float? Turns { get; private set; }

    /// <summary>Xlib's XButtonEvent on a 64-bit system, at the size of any event.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct ButtonEvent
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(64)]
        public int X;

        [FieldOffset(68)]
        public int Y;

        [FieldOffset(84)]
        public int Button;
    }

    /// <summary>Call it before the library hears its events. They stay in the queue.</summary>
    public static void Begin()
    {
        s_Found.Clear();
        Turns = null;
        if (s_CurrentDisplay != 0 && s_CheckIfEvent != 0 && ((delegate* unmanaged<nint>)s_CurrentDisplay)() is not 0 and var display)
        {
            var check = (delegate* unmanaged<nint, ButtonEvent*, delegate* unmanaged<nint, ButtonEvent*, nint, int>, nint, int>)s_CheckIfEvent;
            ButtonEvent unused;
            check(display, &unused, &Note, 0);
        }
    }

    /// <summary>On Windows the messages of this window come here first.</summary>
    public static void Follow(void* window)
    {
        const int procedure = -4;
        if (OperatingSystem.IsWindows())
            s_Library = SetWindowLongPtr((nint)window, procedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Note);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int index, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint what, nint place);

    [UnmanagedCallersOnly]
    private static nint Note(nint window, uint message, nint what, nint place)
    {
        const int pressed = 0x201,
            released = 0x202,
            wheel = 0x20A,
            asksForGestures = 0x2CC,
            noHolding = 1;
        const float turn = 120;
        // A finger that rests on a touch screen would be no press but the right button, and here it fires the cannon.
        if (message == asksForGestures)
            return noHolding;
        if (message is pressed or released)
            s_Found.Add((message == pressed, new((short)place, (short)(place >> 16))));
        else if (message == wheel)
            Turns = (Turns ?? 0) + (short)(what >> 16) / turn;
        return CallWindowProc(s_Library, window, message, what, place);
    }

    /// <summary>Accepts no event, so that Xlib shows them all and takes none away.</summary>
    [UnmanagedCallersOnly]
    private static int Note(nint display, ButtonEvent* waiting, nint argument)
    {
        if (*waiting is { Type: ButtonPress or ButtonRelease, Button: LeftButton })
            s_Found.Add((waiting->Type == ButtonPress, new(waiting->X, waiting->Y)));
        else if (*waiting is { Type: ButtonPress, Button: WheelAway or WheelBack })
            Turns = (Turns ?? 0) + (waiting->Button == WheelAway ? 1 : -1);
        return 0;
    }

    private static nint Function(string library, string name) =>
        OperatingSystem.IsLinux()
        && Environment.Is64BitProcess
        && NativeLibrary.TryLoad(library, out nint handle)
        && NativeLibrary.TryGetExport(handle, name, out nint function)
            ? function
            : 0;
}
