using System.Text;

namespace Tumbrix.Data;

/// <summary>
/// The records' files on this device, one folder for each installation. Writing happens beside the game: a frame only hands over its texts.
/// The records of one frame reach the disk together or not at all, so that no coins are paid without the card that they bought.
/// </summary>
public sealed class LocalRecords
{
    private const string Journal = "changes";

    private readonly Lock m_Lock = new();
    private readonly Dictionary<string, string> m_Waiting = [];
    private Task m_Writing = Task.CompletedTask;
    private string m_Folder = "";

    public void Open(string folder)
    {
        m_Folder = folder;
        FinishJournal();
    }

    /// <summary>Null when there is no such file; an unreadable one is put aside.</summary>
    public string? Read(string key)
    {
        Flush();
        string? text = Files.Read(PathOf(key));
        if (text is null) return null;
        if (Decode(text) is { Length: > 0 } json) return json;
        PutAside(key);
        return null;
    }

    public void Write(string key, string json)
    {
        lock (m_Lock) m_Waiting[key] = json;
    }

    /// <summary>All that was written since the last call belongs together.</summary>
    public void Commit()
    {
        lock (m_Lock)
            if (m_Waiting.Count > 0) m_Writing = m_Writing.ContinueWith(_ => WriteWaiting(), TaskScheduler.Default);
    }

    /// <summary>Returns when everything is on the disk.</summary>
    public void Flush()
    {
        Commit();
        m_Writing.Wait();
    }

    /// <summary>Keeps a file that can't be used under another name, for whoever wants to look at it.</summary>
    public void PutAside(string key)
    {
        if (Files.Read(PathOf(key)) is not { } text) return;
        Log.Warn($"The record {key} can't be read; it is kept as {key}.bad.");
        Files.Replace($"{m_Folder}/{key}.bad", text);
        Files.Delete(PathOf(key));
    }

    public void DeleteAll()
    {
        Flush();
        Files.DeleteFolder(m_Folder);
    }

    private string PathOf(string key) => $"{m_Folder}/{key}.data";

    private void WriteWaiting()
    {
        KeyValuePair<string, string>[] batch;
        lock (m_Lock)
        {
            batch = [.. m_Waiting];
            m_Waiting.Clear();
        }
        if (batch.Length == 0) return;
        if (batch.Length > 1 && !Files.Replace($"{m_Folder}/{Journal}", string.Concat(batch.Select(r => $"{r.Key} {Encode(r.Value)}\n")) + "end")) return;
        foreach (var (key, json) in batch) Files.Replace(PathOf(key), Encode(json));
        if (batch.Length > 1) Files.Delete($"{m_Folder}/{Journal}");
    }

    /// <summary>The game was cut off between the files of one frame: the journal holds them all.</summary>
    private void FinishJournal()
    {
        string[] lines = Files.Read($"{m_Folder}/{Journal}")?.Split('\n') ?? [];
        if (lines.Length == 0) return;
        if (lines[^1] == "end")
            foreach (string line in lines[..^1])
                if (line.Split(' ') is [var key, var text]) Files.Replace(PathOf(key), text);
        Files.Delete($"{m_Folder}/{Journal}");
    }

    private static string Encode(string json) => Convert.ToBase64String(Encoding.UTF8.GetBytes(json));

    private static string? Decode(string text)
    {
        try { return Encoding.UTF8.GetString(Convert.FromBase64String(text)); }
        catch (FormatException) { return null; }
    }
}
