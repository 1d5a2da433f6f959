using System.Text;

namespace Tumbrix.Data;

/// <summary>
/// The records' files on this device, one folder for each installation. Writing happens beside the game: a frame only hands over its texts.
/// The records of one frame reach the disk together or not at all, so that no coins are paid without the card that they bought.
/// </summary>
public sealed class LocalRecords
{
    private const string FolderPrefix = "records_",
        Journal = "changes";

    private readonly Lock m_Lock = new();
    private readonly Dictionary<string, string> m_New = [],
        m_Waiting = [];
    private Task m_Writing = Task.CompletedTask;
    private string m_Folder = "";

    public void Open(string installation)
    {
        m_Folder = FolderPrefix + installation;
        TakeOverFolder();
        FinishJournal();
    }

    /// <summary>Null when there is no such file; an unreadable one is put aside.</summary>
    public string? Read(string key)
    {
        Flush();
        // Still here: the disk has refused it, and its file is older.
        if (m_Waiting.TryGetValue(key, out string? refused))
            return refused;
        try
        {
            if (Files.Read(PathOf(key)) is not { } text)
                return null;
            if (Decode(text) is { Length: > 0 } json)
                return json;
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException) { }
        PutAside(key);
        return null;
    }

    public void Write(string key, string json) => m_New[key] = json;

    /// <summary>All that was written since the last call belongs together.</summary>
    public void Commit()
    {
        if (m_New.Count > 0)
            Start();
    }

    /// <summary>Returns when everything is on the disk, or the disk has refused it.</summary>
    public void Flush()
    {
        Start();
        m_Writing.Wait();
    }

    public void PutAside(string key) => Files.PutAside(PathOf(key));

    /// <summary>Keeps a text that came from elsewhere and can't be read.</summary>
    public void KeepAside(string key, string json)
    {
        Files.Replace($"{m_Folder}/{key}.server", Encode(json));
        Files.PutAside($"{m_Folder}/{key}.server");
    }

    public void DeleteAll()
    {
        Flush();
        // What the disk has refused until now.
        m_Waiting.Clear();
        Files.DeleteFolder(m_Folder);
    }

    private string PathOf(string key) => $"{m_Folder}/{key}.data";

    private void Start()
    {
        // At once: a writer that is still busy with the last frame must not find half of this one.
        lock (m_Lock)
            foreach (var (key, json) in m_New)
                m_Waiting[key] = json;
        m_New.Clear();
        m_Writing = m_Writing.ContinueWith(_ => WriteWaiting(), TaskScheduler.Default);
    }

    private void WriteWaiting()
    {
        KeyValuePair<string, string>[] batch;
        lock (m_Lock)
        {
            batch = [.. m_Waiting];
            m_Waiting.Clear();
        }
        if (batch.Length == 0)
            return;
        bool isOne = batch.Length == 1;
        if (
            (isOne || Files.Replace($"{m_Folder}/{Journal}", string.Concat(batch.Select(r => $"{r.Key} {Encode(r.Value)}\n")) + "end"))
            && batch.All(r => Files.Replace(PathOf(r.Key), Encode(r.Value)))
        )
        {
            if (!isOne)
                Files.Delete($"{m_Folder}/{Journal}");
            return;
        }
        // The disk refuses: all of it waits for the next try, unless there is something newer.
        lock (m_Lock)
            foreach (var (key, json) in batch)
                m_Waiting.TryAdd(key, json);
    }

    /// <summary>Whoever logs out leaves no folder. One of another name is this player's, whose stored sign-in was damaged.</summary>
    private void TakeOverFolder()
    {
        string own = Files.PathOf(m_Folder);
        if (File.Exists(own))
            Files.PutAside(m_Folder);
        if (
            Directory.Exists(own)
            || !Directory.Exists(Files.DataFolder)
            || Directory.GetDirectories(Files.DataFolder, FolderPrefix + "*") is not [var found]
        )
            return;
        Log.Warn("This device has a new name; the player's records stay.");
        Directory.Move(found, own);
    }

    /// <summary>The game was cut off between the files of one frame: the journal holds them all.</summary>
    private void FinishJournal()
    {
        string journal = $"{m_Folder}/{Journal}";
        if (!Path.Exists(Files.PathOf(journal)))
            return;
        try
        {
            string[][] lines = [.. Files.Read(journal)!.Split('\n').Select(line => line.Split(' '))];
            if (lines is [.. { Length: > 1 } records, ["end"]] && records.All(r => r is [var key, _] && key.All(char.IsAsciiLetterOrDigit)))
            {
                // Once more as one frame: a disk that refuses now leaves the journal for the next start.
                foreach (var (key, json) in Array.ConvertAll(records, r => (r[0], Decode(r[1]))))
                    Write(key, json);
                Flush();
                return;
            }
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException) { }
        Files.PutAside(journal);
    }

    private static string Encode(string json) => Convert.ToBase64String(Encoding.UTF8.GetBytes(json));

    private static string Decode(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));
}
