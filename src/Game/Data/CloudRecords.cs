using System.Text.RegularExpressions;
using BackendHttp;
using Tumbrix.Backend;

namespace Tumbrix.Data;

/// <summary>
/// The records' copies on the server. Each has a version: one that this device has not seen comes from another device, and the two are merged.
/// No record is sent before the server's copies were seen once, or a new installation would write over the player's progress.
/// Features are built on the records as they were loaded. So what another device did meanwhile waits until the game starts over.
/// </summary>
public sealed partial class CloudRecords(BackendServer server)
{
    public const float CooldownInSeconds = 15;
    private const float SecondsBetweenRestarts = 600;
    private const string CollectionName = "PlayerData";

    // A server that knows no version again must not make the game start over without end.
    private static double s_NextRestart;

    private readonly Dictionary<string, BaseData> m_Pending = [],
        m_Writing = [];
    private IReadOnlyDictionary<string, BaseData> m_Records = new Dictionary<string, BaseData>();
    private double m_LastWrite = -CooldownInSeconds,
        m_LastRead = -CooldownInSeconds;
    private bool m_IsReading,
        m_IsOutdated;

    /// <summary>The account whose copies were all seen. Another one may come while the game runs, if the server has lost the first.</summary>
    private string? m_SeenOf;

    static CloudRecords() => Headless.Ended += () => s_NextRestart = 0;

    /// <summary>The server has a text of a record that this device has not seen. False when the record can't take it in any more.</summary>
    public Func<BaseData, string, bool>? Merge { get; set; }

    /// <summary>Another device went on, and the game must start over to go on from there.</summary>
    public event Action? Outdated;

    /// <summary>A record has a new version, which its file should know.</summary>
    public event Action<string, BaseData>? VersionChanged;

    private bool IsOnline => server.IsUserAuthenticated && Device.Online;

    // Not the wall clock: moving that would stop the exchange.
    private static double Now => Time.RealNow;

    private bool CanRead => IsOnline && !m_IsReading && Now - m_LastRead >= CooldownInSeconds;

    /// <summary>Reads all copies if the server can be asked; calls back in any case.</summary>
    public async void Load(IReadOnlyDictionary<string, BaseData> records, Action whenDone)
    {
        m_Records = records;
        if (CanRead)
        {
            var reading = Read(records.Keys);
            // A start that is made in order to merge must have the copies, however slowly they come.
            await (s_NextRestart > 0 ? reading : Task.WhenAny(reading, Async.Seconds(BackendServer.Patience, clock: Clock.Real)));
        }
        whenDone();
    }

    public static ReadStorageObjectsRequest ReadRequest(IEnumerable<string> keys, string userId) =>
        new()
        {
            ObjectIds =
            [
                .. keys.Select(key => new ReadStorageObjectId
                {
                    Collection = CollectionName,
                    Key = key,
                    UserId = userId,
                }),
            ],
        };

    /// <summary>Sends one batch without waiting for its turn. True when the server then has all that was waiting.</summary>
    public async Task<bool> SendNow(float patience)
    {
        double end = Now + patience;
        m_LastRead = -CooldownInSeconds;
        await Async.Until(() => Now >= end || m_Writing.Count == 0 && !m_IsReading && m_SeenOf == server.UserId);
        if (Now >= end || m_IsOutdated)
            return false;
        var due = m_Pending.ToDictionary(x => x.Key, x => x.Value.Version);
        m_LastWrite = -CooldownInSeconds;
        Tick();
        await Async.Until(() => Now >= end || m_Writing.Count == 0);
        // Each copy that the server has taken comes back with a new version.
        return due.All(x => m_Records.TryGetValue(x.Key, out var record) && record.Version != x.Value) && !m_IsOutdated;
    }

    public void Add(string key, BaseData record) => m_Pending[key] = record;

    /// <summary>These records are no longer anybody's: what is still under way changes nothing.</summary>
    public void Forget()
    {
        m_Records = new Dictionary<string, BaseData>();
        m_Pending.Clear();
        m_Writing.Clear();
    }

    public async void Tick()
    {
        if (m_Records.Count == 0 || m_Writing.Count > 0)
            return;
        if (m_IsOutdated)
        {
            if (Now < s_NextRestart)
                return;
            s_NextRestart = Now + SecondsBetweenRestarts;
            Outdated?.Invoke();
            return;
        }
        if (m_SeenOf != server.UserId)
        {
            if (CanRead)
                await Read(m_Records.Keys);
            return;
        }
        if (m_Pending.Count == 0 || Now - m_LastWrite < CooldownInSeconds || m_IsReading || !IsOnline)
            return;
        m_LastWrite = Now;
        foreach (var (key, record) in m_Pending)
            m_Writing[key] = record;
        // A record that is saved while its copy is under way waits here again for the next batch.
        m_Pending.Clear();
        foreach (var (key, record) in m_Writing.ToArray())
            Write(key, record);
    }

    private async Task Read(IEnumerable<string> keys)
    {
        m_IsReading = true;
        m_LastRead = Now;
        string user = server.UserId;
        var missing = keys.ToHashSet();
        bool isAll = missing.Count == m_Records.Count;
        try
        {
            var answer = await server.Client!.SendAsync(Routes.ReadStorageObjects, ReadRequest(missing, user));
            if (m_Records.Count == 0)
                return;
            foreach (var copy in answer.Objects)
            {
                if (copy.Key is not null && missing.Remove(copy.Key))
                    TakeIn(copy, m_Records[copy.Key]);
                else
                    Log.Warn($"[Storage] Object key not present after reading from cloud : {copy.Key}");
            }
            foreach (string key in missing)
                SendOwn(key);
            if (isAll)
                m_SeenOf = user;
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to read records. Reason: {e.Message}");
        }
        finally
        {
            m_IsReading = false;
        }
    }

    private void TakeIn(StorageObject copy, BaseData record)
    {
        BackendLog.LogInfo($"[Storage] Read from Cloud: {copy.Key}");
        if (record.Version != copy.Version)
        {
            Log.Info($"[Storage] Version mismatch: {copy.Key}");
            if (Merge?.Invoke(record, copy.Value ?? "") == false)
            {
                m_IsOutdated = true;
                return;
            }
            record.Version = copy.Version;
            VersionChanged?.Invoke(copy.Key!, record);
        }
        // Merged just now, or changed here and closed before the change was sent.
        if (Content(copy.Value ?? "") != Content(Json.Record.Write(record)))
            SendOwn(copy.Key!);
    }

    /// <summary>A copy names the version before its own, so that member always differs.</summary>
    private static string Content(string text) => VersionMember.Replace(text, "");

    [GeneratedRegex(
        """
            "Version":(null|"[^"]*")
            """
    )]
    private static partial Regex VersionMember { get; }

    /// <summary>First values are no news for the server.</summary>
    private void SendOwn(string key)
    {
        if (m_Records[key].WasSaved)
            Add(key, m_Records[key]);
    }

    private async void Write(string key, BaseData record)
    {
        StorageObjectAck? written = null;
        Exception? failure = null;
        try
        {
            var one = new WriteStorageObject
            {
                Collection = CollectionName,
                Key = key,
                Value = Json.Record.Write(record),
                Version = record.Version,
            };
            written = (await server.Client!.SendAsync(Routes.WriteStorageObjects, new() { Objects = [one] })).Acks.FirstOrDefault();
        }
        catch (Exception e)
        {
            failure = e;
        }

        if (!m_Writing.ContainsKey(key))
            return;
        if (written != null)
        {
            BackendLog.LogInfo($"[Storage] Saved to Cloud: {key}");
            record.Version = written.Version;
            VersionChanged?.Invoke(key, record);
        }
        else
        {
            m_Pending.TryAdd(key, record);
            if (failure is BackendApiError { GrpcStatusCode: BackendApiError.InvalidArgument })
            {
                // Another device was faster, or the answer to the last write was lost.
                Log.Info($"[Storage] version mismatch on Writing to Cloud, we need to read again : {key}");
                await Read([key]);
            }
            else
                BackendLog.LogError($"Failed to write {key}. {failure?.Message ?? "No acks received."}");
        }
        m_Writing.Remove(key);
    }
}
