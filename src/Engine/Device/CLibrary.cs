using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>What Linux asks of its C library. Not every one has all functions; then nothing happens.</summary>
internal static partial class CLibrary
{
    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int replaces);

    /// <summary>For other libraries of this process, which don't see .NET's own. What the player has set himself stays.</summary>
    public static void SetVariable(string name, string value) => TryOnLinux(() => _ = setenv(name, value, replaces: 0));

    public static void TryOnLinux(Action act)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            act();
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException) { }
    }
}
