using System.Text;

namespace Tumbrix.Engine;

/// <summary>Text files of the player, by names below one folder. They may be used from any thread.</summary>
public static class Files
{
    private const int MostTries = 26,
        MillisecondsBetweenTries = 20;

    private static readonly Lock s_Writing = new();
    private static string? s_DataFolder;
    private static bool s_IsTemporary,
        s_HasComplained,
        s_WasThere;

    /// <summary>The folder that holds all that this player has; the start option --data names another.</summary>
    public static string DataFolder
    {
        get => s_DataFolder ??= UsualFolder;
        internal set => s_DataFolder = Path.GetFullPath(value);
    }

    internal static bool IsUsual(string folder) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) == UsualFolder;

    private static string UsualFolder =>
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Tumbrix"
        );

    public static bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>Null when there is no such file.</summary>
    public static string? Read(string name) => Read(name, File.ReadAllText);

    internal static byte[]? ReadBytes(string name) => Read(name, File.ReadAllBytes);

    private static T? Read<T>(string name, Func<string, T> read)
        where T : class
    {
        try
        {
            return Insist(() => read(PathOf(name)));
        }
        catch (Exception e) when (IsMissing(e))
        {
            return null;
        }
    }

    /// <summary>Writes the whole file or leaves the old one as it was. False when the disk refuses.</summary>
    public static bool Replace(string name, string text) => Replace(name, Encoding.UTF8.GetBytes(text));

    public static bool Replace(string name, ReadOnlySpan<byte> bytes) => Replace(name, bytes, ownerOnly: false);

    internal static bool Replace(string name, ReadOnlySpan<byte> bytes, bool ownerOnly)
    {
        string path = PathOf(name),
            half = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            ThrowIfHeld(path);
            lock (s_Writing)
            {
                MakeFolder(Path.GetDirectoryName(path)!);
                // One that came with the folder may be a link to a file elsewhere.
                File.Delete(half);
                using (var file = new FileStream(half, options))
                {
                    file.Write(bytes);
                    file.Flush(flushToDisk: true);
                }
                Insist(() =>
                {
                    File.Move(half, path, overwrite: true);
                    return true;
                });
            }
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!s_HasComplained)
                Log.Error($"Progress can't be kept: {path} can't be written ({e.Message}). Free the folder, or start with --data FOLDER.");
            s_HasComplained = true;
            return false;
        }
    }

    /// <summary>
    /// A full disk may have room for the data folder only later. Where it has gone while the game runs, a new one would hold only what changes from
    /// then on, and the next start would take that for all there is.
    /// </summary>
    private static void MakeFolder(string path)
    {
        if (s_WasThere && !Directory.Exists(DataFolder))
            return;
        Directory.CreateDirectory(path);
        s_WasThere = true;
    }

    /// <summary>A scanner or a backup may hold the file for a moment, and the system then refuses.</summary>
    private static T Insist<T>(Func<T> deed)
    {
        for (int tries = s_HasComplained ? 1 : MostTries; ; tries--)
        {
            try
            {
                return deed();
            }
            catch (Exception e) when (tries > 1 && MayPass(e))
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    /// <summary>Windows also denies access to a file that is in use.</summary>
    private static bool MayPass(Exception e) => e is IOException && !IsMissing(e) || OperatingSystem.IsWindows() && e is UnauthorizedAccessException;

    private static bool IsMissing(Exception e) => e is FileNotFoundException or DirectoryNotFoundException;

    /// <summary>False when another program holds the file, or the disk refuses.</summary>
    public static bool TryDelete(string name)
    {
        try
        {
            string path = PathOf(name);
            ThrowIfHeld(path);
            if (File.Exists(path))
                File.Delete(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Gives a file that can't be used another name, so that nothing takes its place and somebody may look at it.</summary>
    public static void PutAside(string name)
    {
        string path = PathOf(name),
            aside = Path.ChangeExtension(path, "bad");
        for (int number = 2; Path.Exists(aside); number++)
            aside = Path.ChangeExtension(path, $"{number}.bad");
        try
        {
            Directory.Move(path, aside);
            Log.Warn($"{path} can't be read; it is kept as {Path.GetFileName(aside)}.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read and not be put aside: {e.Message}");
        }
    }

    /// <summary>The names of all files in a folder; none when it isn't there.</summary>
    public static IEnumerable<string> NamesIn(string folder) =>
        Directory.Exists(PathOf(folder)) ? Directory.GetFiles(PathOf(folder)).Select(file => $"{folder}/{Path.GetFileName(file)}") : [];

    public static void DeleteEmptyFolder(string name)
    {
        string path = PathOf(name);
        if (Directory.Exists(path) && !Directory.EnumerateFileSystemEntries(path).Any())
            Directory.Delete(path);
    }

    /// <summary>The data folder, or one in it, that the player may not look into; null when all is well.</summary>
    public static string? FindLockedFolder()
    {
        string folder = DataFolder;
        try
        {
            foreach (string inner in Directory.GetDirectories(folder))
            {
                ThrowIfHeld(folder = inner);
                _ = Directory.GetFileSystemEntries(inner);
            }
            return null;
        }
        catch (DirectoryNotFoundException)
        {
            // He has not played yet.
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return folder;
        }
    }

    public static string PathOf(string name)
    {
        string path = Path.GetFullPath(Path.Combine(DataFolder, name));
        string inside = Path.TrimEndingDirectorySeparator(DataFolder) + Path.DirectorySeparatorChar;
        return path.StartsWith(inside, StringComparison.Ordinal) ? path : throw new ArgumentException($"'{name}' leads out of the data folder.");
    }

    /// <summary>The data folder goes when the game has ended, and so after everything that is saved on the way out.</summary>
    public static void EraseAtEnd() => s_IsTemporary = true;

    /// <summary>A folder that ends with the run, so that tests never touch a player's files.</summary>
    internal static void UseTemporaryFolder()
    {
        s_DataFolder = Path.Combine(Path.GetTempPath(), $"tumbrix-{Guid.NewGuid():N}");
        s_IsTemporary = true;
    }

    private static void ThrowIfHeld(string path)
    {
        if (Device.HeldFiles is { } part && path.Contains(part, StringComparison.Ordinal))
            throw new IOException("The test holds this file.");
    }

    internal static void Reset()
    {
        try
        {
            if (s_IsTemporary && Directory.Exists(s_DataFolder))
                Directory.Delete(s_DataFolder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // All but what is still in use is gone. On Windows that is the game's own lock.
        }
        s_DataFolder = null;
        s_IsTemporary = false;
        s_HasComplained = false;
        s_WasThere = false;
    }
}
