using BackendHttp;
using Tumbrix.Backend;

namespace Tumbrix.Data;

/// <summary>
/// The records' copies on the server. Each has a version: one that this device has not seen comes from another device, and the two are merged.
/// No record is sent before the server's copies were seen once, or a new installation would write over the player's progress.
/// </summary>
public sealed class CloudRecords(BackendServer server)
{
    public const float CooldownInSeconds = 15;
    private const string CollectionName = "PlayerData";

    private readonly Dictionary<string, BaseData> m_Pending = [], m_Writing = [];
    private IReadOnlyDictionary<string, BaseData> m_Records = new Dictionary<string, BaseData>();
    private double m_LastWrite = -CooldownInSeconds, m_LastRead = -CooldownInSeconds;
    private bool m_IsReading, m_HasSeenAll;

    /// <summary>The server holds a record newer than this device's: the text to take in. True when the record changed.</summary>
    public Func<BaseData, string, bool>? Merge { get; set; }

    public bool HasPending => m_Pending.Count + m_Writing.Count > 0;

    private bool IsOnline => Device.Online && server.IsUserAuthenticated;

    /// <summary>Reads all copies if the server can be asked; calls back in any case.</summary>
    public async void Load(IReadOnlyDictionary<string, BaseData> records, Action whenDone)
    {
        m_Records = records;
        if (CanRead()) await Read([.. records.Keys]);
        whenDone();
    }

    public void Add(string key, BaseData record) => m_Pending[key] = record;

    public void Forget()
    {
        m_Pending.Clear();
        m_Writing.Clear();
    }

    public async void Tick()
    {
        if (m_Pending.Count == 0 || m_Writing.Count > 0 || m_IsReading || !IsOnline) return;
        if (!m_HasSeenAll)
        {
            if (CanRead()) await Read([.. m_Records.Keys]);
            return;
        }
        if (Now - m_LastWrite < CooldownInSeconds) return;
        m_LastWrite = Now;
        foreach (var (key, record) in m_Pending) m_Writing[key] = record;
        // A record that is saved while its copy is under way waits here again for the next batch.
        m_Pending.Clear();
        foreach (var (key, record) in m_Writing.ToArray()) Write(key, record);
    }

    // Not the wall clock: moving that would stop the exchange.
    private static double Now => Time.RealNow;

    private bool CanRead() => IsOnline && !m_IsReading && Now - m_LastRead >= CooldownInSeconds;

    private async Task<bool> Read(string[] keys)
    {
        m_IsReading = true;
        m_LastRead = Now;
        try
        {
            var request = new ReadStorageObjectsRequest { ObjectIds = [.. keys.Select(k => new ReadStorageObjectId { Collection = CollectionName, Key = k, UserId = server.UserId })] };
            var answer = await server.Client!.SendAsync(Routes.ReadStorageObjects, request);
            foreach (var copy in answer.Objects) TakeIn(copy);
            m_HasSeenAll |= keys.Length == m_Records.Count;
            return true;
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to read records. Reason: {e.Message}");
            return false;
        }
        finally { m_IsReading = false; }
    }

    private void TakeIn(StorageObject copy)
    {
        if (copy.Key is null || !m_Records.TryGetValue(copy.Key, out var record))
        {
            Log.Warn($"Object key not present after reading from cloud : {copy.Key}");
            return;
        }
        if (record.Version == copy.Version)
        {
            // Changed here, and closed before the change was sent.
            if (copy.Value != Json.Record.Write(record)) Add(copy.Key, record);
            return;
        }
        Log.Info($"[Storage] Version mismatch: {copy.Key}");
        if (string.IsNullOrEmpty(copy.Value) || Merge?.Invoke(record, copy.Value) != true) Log.Error($"The server's copy of {copy.Key} can't be read; this device's record stays.");
        record.Version = copy.Version;
        Add(copy.Key, record);
        record.Save();
    }

    private async void Write(string key, BaseData record)
    {
        try
        {
            var one = new WriteStorageObject { Collection = CollectionName, Key = key, Value = Json.Record.Write(record), Version = record.Version };
            var answer = await server.Client!.SendAsync(Routes.WriteStorageObjects, new() { Objects = [one] });
            if (answer.Acks.Count == 0) throw new InvalidDataException("no acks received");
            record.Version = answer.Acks[0].Version;
            Written?.Invoke(key, record);
        }
        catch (BackendApiError e) when (e.GrpcStatusCode == BackendApiError.InvalidArgument)
        {
            // Another device was faster: its copy comes in, and the merged record goes out with the next batch.
            Log.Info($"[Storage] version mismatch on Writing to Cloud, we need to read again : {key}");
            m_Pending.TryAdd(key, record);
            await Read([key]);
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to write {key}. {e.Message}");
            m_Pending.TryAdd(key, record);
        }
        m_Writing.Remove(key);
    }

    /// <summary>A record has a new version, which its file should know.</summary>
    public event Action<string, BaseData>? Written;
}
