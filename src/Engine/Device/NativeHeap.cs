using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>
/// Software OpenGL takes and frees memory for every instance it draws, and the C library gives it back to the system
/// each time: a crowd then takes four times as long. Harmless with a graphics card.
/// </summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1,
        TopPad = -2,
        MapThreshold = -3;

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);

    public static void KeepFreedMemory()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(TrimThreshold, 512 << 20);
            _ = mallopt(TopPad, 64 << 20);
            _ = mallopt(MapThreshold, 32 << 20);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException) { } // Not every C library has this function.
    }
}
