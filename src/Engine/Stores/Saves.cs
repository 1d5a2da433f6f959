using Newtonsoft.Json;

namespace Tumbrix.Engine;

/// <summary>
/// The files that hold the player's progress. All that one frame changes reaches the disk together or not at all, so a game that is
/// killed finds itself as it was at the end of some frame: no reward without the note that it was claimed, no price without the goods.
/// Writing happens beside the game; a frame only hands over its texts.
/// </summary>
public static class Saves
{
    /// <summary>Holds the texts of several files until each of them is written.</summary>
    private const string Journal = "changes.json";

    private const double SecondsBetweenTries = 5;

    private static readonly Lock s_Lock = new();

    /// <summary>Of this frame; and of earlier ones, for the writer. A file whose text is null goes.</summary>
    private static readonly Dictionary<string, string?> s_New = [],
        s_Waiting = [];
    private static Task s_Writing = Task.CompletedTask;
    private static TaskCompletionSource? s_Awaited;
    private static volatile bool s_IsRefused,
        s_IsLosing;
    private static bool s_IsOpen;
    private static double s_NextTry,
        s_FineUntil;

    /// <summary>The frame ends: who has changes calls <see cref="Write"/> now.</summary>
    public static Signal Gathering { get; } = new();

    /// <summary>For seconds the disk has taken nothing: what the player wins is in this process alone. It is asked again and again.</summary>
    public static bool AreAtRisk => s_IsLosing && Time.RealNow - s_FineUntil > SecondsBetweenTries;

    /// <summary>Grows in each frame that gives the disk or the server something to keep.</summary>
    internal static int Commits { get; private set; }

    /// <summary>The newest text, also when the disk has refused it. Null when there is no such file.</summary>
    public static string? Read(string name)
    {
        Settle();
        return s_New.TryGetValue(name, out string? text) || s_Waiting.TryGetValue(name, out text) ? text : Files.Read(name);
    }

    public static bool Exists(string name)
    {
        Settle();
        return s_New.TryGetValue(name, out string? text) || s_Waiting.TryGetValue(name, out text) ? text is not null : Files.Exists(name);
    }

    public static void Write(string name, string text)
    {
        Open();
        s_New[name] = text;
    }

    /// <summary>Ends when all that has changed by the end of this frame is on the disk, or the disk has refused it.</summary>
    public static Task Written() => MainThread.IsClaimed ? (s_Awaited ??= new()).Task : Task.CompletedTask;

    /// <summary>Doesn't wait for the end of the frame, and returns when the disk has all. Only between two deeds of the game, never within one.</summary>
    public static void Flush()
    {
        Commit(isUrgent: true);
        Settle();
    }

    /// <summary>With all that still waits to be written there. What another program holds just now is gone for the game, and goes as soon as it is free.</summary>
    public static void DeleteFolder(string folder)
    {
        Flush();
        foreach (string name in s_Waiting.Keys.Where(name => name.StartsWith(folder + "/", StringComparison.Ordinal)).Union(Files.NamesIn(folder)))
            s_New[name] = null;
        Flush();
        Files.DeleteEmptyFolder(folder);
    }

    internal static void Commit(bool isUrgent = false)
    {
        Gathering.Invoke();
        if (!s_IsLosing)
            s_FineUntil = Time.RealNow;
        isUrgent |= s_New.Count > 0 || s_Awaited is not null || s_IsRefused && Time.RealNow >= s_NextTry;
        Prefs.HandOver(isUrgent);
        if (!isUrgent && s_New.Count == 0)
            return;
        Commits++;
        Secrets.SaveIfRefused();
        StartWriting(s_Awaited);
        s_Awaited = null;
    }

    /// <summary>Waits for the writer.</summary>
    internal static void Settle()
    {
        Open();
        s_Writing.Wait();
    }

    internal static void Reset()
    {
        s_Waiting.Clear();
        s_IsRefused = s_IsLosing = false;
        s_IsOpen = false;
    }

    private static void StartWriting(TaskCompletionSource? awaited)
    {
        // At once: a writer that is still busy with the last frame must not find half of this one.
        lock (s_Lock)
            foreach (var (name, text) in s_New)
                s_Waiting[name] = text;
        s_New.Clear();
        s_NextTry = Time.RealNow + SecondsBetweenTries;
        s_Writing = s_Writing.ContinueWith(_ => WriteWaiting(), TaskScheduler.Default);
        if (awaited is not null)
            s_Writing.ContinueWith(_ => awaited.SetResult(), TaskScheduler.Default);
    }

    private static void WriteWaiting()
    {
        Dictionary<string, string?> batch;
        lock (s_Lock)
        {
            batch = new(s_Waiting);
            s_Waiting.Clear();
        }
        s_IsRefused = batch.Count > 0 && !TryWrite(batch);
        if (!s_IsRefused)
            return;
        // The disk refuses: all of it waits for the next try, unless there is something newer.
        lock (s_Lock)
            foreach (var (name, text) in batch)
                s_Waiting.TryAdd(name, text);
    }

    private static bool TryWrite(Dictionary<string, string?> batch)
    {
        // One file needs no journal; but one that is left over would undo its newer text at the next start.
        bool hasJournal = batch.Count > 1 || Files.Exists(Journal);
        if (hasJournal && !TryWriteJournal(batch))
            return false;
        if (!batch.All(file => TryWrite(file.Key, file.Value)))
        {
            // Another program may hold the file for long, and the game may be killed before it lets go.
            if (!hasJournal)
                TryWriteJournal(batch);
            return false;
        }
        s_IsLosing = false;
        // When another program holds the journal just now, it stays: it says what the files say, and the next write replaces it.
        if (hasJournal)
            Files.TryDelete(Journal);
        return true;
    }

    private static bool TryWriteJournal(Dictionary<string, string?> batch)
    {
        bool isWritten = Files.Replace(Journal, JsonConvert.SerializeObject(batch));
        s_IsLosing = !isWritten;
        return isWritten;
    }

    private static bool TryWrite(string name, string? text) => text is null ? Files.TryDelete(name) : Files.Replace(name, text);

    /// <summary>The last run may have been cut off between the files of one frame: the journal holds them all.</summary>
    private static void Open()
    {
        if (s_IsOpen)
            return;
        s_IsOpen = true;
        if (!Files.Exists(Journal))
            return;
        try
        {
            var batch = JsonConvert.DeserializeObject<Dictionary<string, string?>>(Files.Read(Journal) ?? "");
            // Asking for a path throws at a name that leads out of the folder.
            if (batch is null || batch.Any(file => Directory.Exists(Files.PathOf(file.Key)) || IsElsewhere(file.Key)))
                throw new JsonException();
            foreach (var (name, text) in batch)
                s_New[name] = text;
            StartWriting(null);
        }
        catch (Exception e) when (e is JsonException or ArgumentException or IOException or UnauthorizedAccessException)
        {
            Files.PutAside(Journal);
        }
    }

    /// <summary>A folder that came from somebody else may hold a link to one of the player's own.</summary>
    private static bool IsElsewhere(string name)
    {
        for (string at = Path.GetDirectoryName(Files.PathOf(name))!; at.Length > Files.DataFolder.Length; at = Path.GetDirectoryName(at)!)
            if (new DirectoryInfo(at).LinkTarget is not null)
                return true;
        return false;
    }
}
