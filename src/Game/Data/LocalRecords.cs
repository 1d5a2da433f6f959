using System.Buffers;
using System.Text;

namespace Tumbrix.Data;

/// <summary>The records' files on this device, one folder for each installation. They are among the <see cref="Saves"/>.</summary>
public sealed class LocalRecords
{
    private const string FolderPrefix = "records_";

    private string m_Folder = "";

    public void Open(string installation)
    {
        m_Folder = FolderPrefix + installation;
        // Nothing may be under way to a folder that gets another name.
        Saves.Flush();
        TakeOverFolder();
    }

    /// <summary>Null when there is no such file; an unreadable one is put aside.</summary>
    public string? Read(string key)
    {
        try
        {
            if (Saves.Read(PathOf(key)) is not { } text)
                return null;
            if (Decode(text) is { Length: > 0 } json)
                return json;
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            // Putting it aside says so in the log.
        }
        PutAside(key);
        return null;
    }

    public void Write(string key, BaseData record) => Write(key, Json.Record.Write(record));

    public void Write(string key, string json) => Saves.Write(PathOf(key), Encode(json));

    public void PutAside(string key) => Files.PutAside(PathOf(key));

    /// <summary>Keeps a text that came from elsewhere and can't be read.</summary>
    public void KeepAside(string key, string json)
    {
        Files.Replace($"{m_Folder}/{key}.server", Encode(json));
        Files.PutAside($"{m_Folder}/{key}.server");
    }

    /// <summary>What a device gives up for another account's records stays on its disk, where somebody can bring it back.</summary>
    public static void KeepGivenUp(IReadOnlyDictionary<string, BaseData> records)
    {
        string shelf = $"given-up/{Time.Utc:yyyy-MM-dd-HHmmss}";
        foreach (var (key, record) in records)
            Saves.Write($"{shelf}/{key}.data", Encode(Json.Record.Write(record)));
        Log.Info($"This device's records give way to another account's, and are kept in {shelf}.");
    }

    public void DeleteAll() => Saves.DeleteFolder(m_Folder);

    private string PathOf(string key) => $"{m_Folder}/{key}.data";

    /// <summary>Whoever logs out leaves no records. Those of another name, the last ones, are this player's, whose stored sign-in was damaged.</summary>
    private void TakeOverFolder()
    {
        string own = Files.PathOf(m_Folder);
        if (File.Exists(own))
            Files.PutAside(m_Folder);
        if (Directory.Exists(own) || !Directory.Exists(Files.DataFolder))
            return;
        var left = Directory.GetDirectories(Files.DataFolder, FolderPrefix + "*").Select(folder => Path.GetFileName(folder)).Where(HoldsRecords);
        if (left.MaxBy(LastChange) is not { } found)
            return;
        Log.Warn("This device has a new name; the player's records stay.");
        try
        {
            Directory.Move(Files.PathOf(found), own);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // They are good where they are.
            m_Folder = found;
        }
    }

    /// <summary>Files that another program held when they were erased may still lie there.</summary>
    private static bool HoldsRecords(string folder) => Files.NamesIn(folder).Any(Saves.Exists);

    private static DateTime LastChange(string folder) => Files.NamesIn(folder).Max(name => File.GetLastWriteTimeUtc(Files.PathOf(name)));

    private static string Encode(string json)
    {
        byte[] room = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetByteCount(json));
        string text = Convert.ToBase64String(room, 0, Encoding.UTF8.GetBytes(json, room));
        ArrayPool<byte>.Shared.Return(room);
        return text;
    }

    private static string Decode(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));
}
