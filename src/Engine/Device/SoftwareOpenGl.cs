using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>What helps a processor that draws for want of a graphics card. Call it before the window opens.</summary>
internal static partial class SoftwareOpenGl
{
    private const int TrimThreshold = -1,
        TopPad = -2,
        MapThreshold = -3;

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);

    /// <summary>
    /// It takes and frees memory for every instance it draws, and the C library gives it back to the system
    /// each time: a crowd then takes four times as long. Harmless with a graphics card.
    /// </summary>
    public static void KeepFreedMemory() =>
        CLibrary.TryOnLinux(() =>
        {
            _ = mallopt(TrimThreshold, 512 << 20);
            _ = mallopt(TopPad, 64 << 20);
            _ = mallopt(MapThreshold, 32 << 20);
        });

    /// <summary>Mesa then draws on a thread of its own while the game goes on. It would say on the console that it was told so.</summary>
    public static void DrawAside()
    {
        CLibrary.SetVariable("mesa_glthread", "true");
        CLibrary.SetVariable("MESA_DEBUG", "silent");
    }
}
