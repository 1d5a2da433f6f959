using System.Diagnostics;

namespace Tumbrix.Engine;

/// <summary>
/// One game at a time has a data folder open: two would write over each other's winnings. The system itself ends the lock
/// with its process, so a crash leaves nothing behind that keeps the next start away.
/// </summary>
public sealed class FolderLock : IDisposable
{
    /// <summary>It stays when the game has ended: two starts could each lock a file that somebody deletes in between.</summary>
    internal const string FileName = "lock";

    /// <summary>A game that is just starting can't be asked yet, and one that is closing still writes.</summary>
    private static readonly TimeSpan s_Patience = TimeSpan.FromSeconds(20);

    private readonly FileStream? m_File;

    private FolderLock(FileStream? file) => m_File = file;

    /// <summary>Null when a game has this folder open. That one has been handed the link, which may be empty, and has come to the front.</summary>
    /// <exception cref="IOException">The game that has it open doesn't answer.</exception>
    public static FolderLock? TakeOrHandOver(string folder, string link)
    {
        var waiting = Stopwatch.StartNew();
        while (waiting.Elapsed < s_Patience)
        {
            if (TryTake(folder) is { } taken)
                return taken;
            if (LinkPipe.HandOver(folder, link))
                return null;
            Thread.Sleep(20);
        }
        throw new IOException($"Another game has {folder} open and doesn't answer. End it, or start with --data FOLDER.");
    }

    /// <exception cref="IOException">A game has it open.</exception>
    public static FolderLock Take(string folder) => TryTake(folder) ?? throw new IOException($"A game has {folder} open.");

    /// <summary>Null when another process has it. Where nothing can be written nothing can be lost either, and the lock is an empty one.</summary>
    public static FolderLock? TryTake(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException e) when (IsHeld(e))
        {
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new(null);
        }
    }

    public void Dispose() => m_File?.Dispose();

    /// <summary>Each system has a number of its own for it.</summary>
    private static bool IsHeld(IOException e) =>
        (e.HResult & 0xffff)
        == (
            OperatingSystem.IsWindows() ? 32
            : OperatingSystem.IsMacOS() ? 35
            : 11
        );
}
