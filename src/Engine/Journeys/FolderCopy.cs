namespace Tumbrix.Engine;

/// <summary>The files of a folder as they were at one moment.</summary>
internal sealed class FolderCopy(string folder)
{
    private readonly Dictionary<string, byte[]> m_Files = FilesIn(folder).ToDictionary(f => f, Read);

    /// <summary>The data folder as a kill would leave it now. The server has done what it was asked, and the game never hears of it.</summary>
    public static FolderCopy OfRunningGame()
    {
        Async.AwaitOutside();
        Saves.Settle();
        return new(Files.DataFolder);
    }

    public void PutBack()
    {
        foreach (string file in FilesIn(folder).Where(file => !m_Files.ContainsKey(file)))
            File.Delete(file);
        foreach (var (file, bytes) in m_Files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
        }
    }

    /// <summary>The lock belongs to the process, which goes on.</summary>
    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) != FolderLock.FileName);

    /// <summary>The server has its database open.</summary>
    private static byte[] Read(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
