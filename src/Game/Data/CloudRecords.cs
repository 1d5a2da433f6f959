using BackendHttp;
using Tumbrix.Backend;

namespace Tumbrix.Data;

/// <summary>
/// The records' copies on the server: read when the game starts, and written when a record has changed, some times a minute and at the end.
/// Each copy has a version. One that this device has not seen comes from another device, or its answer was lost;
/// until it was read nothing is written, or a new installation would write over the player's progress.
/// What is due goes in one request, all or nothing, as a frame's files do: so no other device finds the goods without the price.
/// Features are built on the records as they were loaded. So what another device did meanwhile waits until the game starts over.
/// </summary>
public sealed class CloudRecords(BackendServer server, LocalRecords local)
{
    public const float CooldownInSeconds = 15;
    private const string CollectionName = "PlayerData";
    private static readonly TimeSpan s_PatienceAtEnd = TimeSpan.FromSeconds(2);

    /// <summary>A record, and up to which of its changes the server has it.</summary>
    private sealed class Entry(BaseData record)
    {
        public readonly BaseData Record = record;
        public int Changes,
            Sent;

        public bool IsDue => Sent < Changes;
    }

    /// <summary>The game starts over in order to go on from another device's copies, so it must have them, however slowly they come.</summary>
    private static bool s_IsFollowing;

    private Dictionary<string, Entry> m_Entries = [];
    private double m_NextExchange;
    private float m_Cooldown = CooldownInSeconds;
    private Task m_Exchange = Task.CompletedTask;
    private bool m_AreInUse;

    /// <summary>The account whose copies were all seen. Another one may come while the game runs, if the server has lost the first.</summary>
    private string? m_SeenOf;

    static CloudRecords() => App.Ended += () => s_IsFollowing = false;

    /// <summary>Another device went on, and the game must start over to go on from there.</summary>
    public Signal Outdated { get; } = new();

    private bool IsOnline => server.IsUserAuthenticated && Device.Online;

    private bool AreSeen => m_SeenOf is not null && m_SeenOf == server.UserId;

    // Not the wall clock: moving that would stop the exchange.
    private static double Now => Time.RealNow;

    /// <summary>Reads all copies if the server can be asked; calls back in any case.</summary>
    public async void Load(IReadOnlyDictionary<string, BaseData> records, Action whenDone)
    {
        m_Entries = records.ToDictionary(x => x.Key, x => new Entry(x.Value));
        if (IsOnline)
        {
            m_Exchange = Read();
            await (s_IsFollowing ? m_Exchange : Task.WhenAny(m_Exchange, Async.Seconds(BackendServer.Patience, clock: Clock.Real)));
        }
        s_IsFollowing = false;
        m_AreInUse = true;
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

    /// <summary>The record has changed, and its file has the change.</summary>
    public void Add(string key)
    {
        if (m_Entries.TryGetValue(key, out var entry))
            entry.Changes++;
    }

    /// <summary>Sends what has changed without waiting for its turn. True when the server has all of it.</summary>
    public async Task<bool> SendNow(float patience)
    {
        double end = Now + patience;
        var due = m_Entries.Values.Select(x => (Entry: x, x.Changes)).ToArray();
        (m_NextExchange, m_Cooldown) = (Now, 1);
        await Async.Until(() => Now >= end || !Device.Online || m_Entries.Count == 0 || HasAll());
        m_Cooldown = CooldownInSeconds;
        return HasAll();

        bool HasAll() => AreSeen && m_Entries.Count > 0 && due.All(x => x.Entry.Sent >= x.Changes);
    }

    /// <summary>The game ends. Whoever goes on at another device in a minute shall find the last seconds there, too.</summary>
    public void SendAtEnd()
    {
        if (IsOnline && AreSeen && m_Exchange.IsCompleted && IsAnyDue())
            server.Client!.SendAtEnd(Routes.WriteStorageObjects, WriteRequest(), s_PatienceAtEnd);
    }

    /// <summary>These records are no longer anybody's: what is still under way changes nothing.</summary>
    public void Forget() => m_Entries = [];

    public void Tick()
    {
        if (m_Entries.Count == 0 || !m_AreInUse || !IsOnline || !m_Exchange.IsCompleted || Now < m_NextExchange)
            return;
        if (!AreSeen)
            m_Exchange = Read();
        else if (IsAnyDue())
            m_Exchange = Write();
    }

    /// <summary>Asked in every frame, so without an enumerator on the heap.</summary>
    private bool IsAnyDue()
    {
        foreach (var entry in m_Entries.Values)
            if (entry.IsDue)
                return true;
        return false;
    }

    private async Task Read()
    {
        m_NextExchange = Now + m_Cooldown;
        string user = server.UserId;
        var entries = m_Entries;
        try
        {
            var answer = await server.Client!.SendAsync(Routes.ReadStorageObjects, ReadRequest(entries.Keys, user));
            if (m_Entries != entries)
                return;
            var missing = entries.Keys.ToHashSet();
            foreach (var copy in answer.Objects)
            {
                if (copy.Key is not null && missing.Remove(copy.Key))
                {
                    if (!TakeIn(copy, entries[copy.Key]))
                    {
                        // Until it does, nothing more is exchanged.
                        Forget();
                        s_IsFollowing = true;
                        Outdated.Invoke();
                        return;
                    }
                }
                else
                    Log.Warn($"[Storage] Object key not present after reading from cloud : {copy.Key}");
            }
            // First values are no news for the server.
            foreach (var entry in missing.Select(key => entries[key]).Where(entry => entry.Record.WasSaved))
                entry.Changes++;
            m_SeenOf = user;
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to read records. Reason: {e.Message}");
        }
    }

    /// <summary>False when it brings something new, and the record is in use.</summary>
    private bool TakeIn(StorageObject copy, Entry own)
    {
        BackendLog.LogInfo($"[Storage] Read from Cloud: {copy.Key}");
        var record = own.Record;
        string text = copy.Value ?? "";
        var other = DataManager.CreateFromRawData(record.GetType(), text);
        if (record.Version != copy.Version)
        {
            Log.Info($"[Storage] Version mismatch: {copy.Key}");
            // With the versions that it now knows a refused write is tried again at once.
            m_NextExchange = Now;
            // One that can't be read is kept, and changes nothing.
            if (other is null)
                local.KeepAside(copy.Key!, text);
            else if (!record.Includes(other))
            {
                if (m_AreInUse)
                    return false;
                Join(record, other, text);
            }
            record.Version = copy.Version;
            local.Write(copy.Key!, record);
        }
        // Merged just now, or changed here and closed before the change was sent.
        if (other is not null && record.WasSaved && !other.Knows(record))
            own.Changes++;
        return true;
    }

    /// <summary>Only two copies that both went on are merged: merging would bring back what was spent since.</summary>
    private static void Join(BaseData record, BaseData other, string text)
    {
        if (other.Knows(record))
        {
            DataManager.Fill(record, text);
            return;
        }
        record.MergeWith(other);
        record.MergeDevices(other);
    }

    private WriteStorageObjectsRequest WriteRequest() =>
        new()
        {
            Objects =
            [
                .. m_Entries
                    .Where(x => x.Value.IsDue)
                    .Select(x => new WriteStorageObject
                    {
                        Collection = CollectionName,
                        Key = x.Key,
                        Value = Json.Record.Write(x.Value.Record),
                        Version = x.Value.Record.Version,
                    }),
            ],
        };

    private async Task Write()
    {
        m_NextExchange = Now + m_Cooldown;
        // A record that changes while its copy is under way stays due.
        var due = m_Entries.Where(x => x.Value.IsDue).ToDictionary(x => x.Key, x => (Entry: x.Value, UpTo: x.Value.Changes));
        try
        {
            foreach (var ack in (await server.Client!.SendAsync(Routes.WriteStorageObjects, WriteRequest())).Acks)
            {
                if (ack.Key is null || !due.TryGetValue(ack.Key, out var sent) || m_Entries.GetValueOrDefault(ack.Key) != sent.Entry)
                    continue;
                BackendLog.LogInfo($"[Storage] Saved to Cloud: {ack.Key}");
                sent.Entry.Sent = sent.UpTo;
                sent.Entry.Record.Version = ack.Version;
                local.Write(ack.Key, sent.Entry.Record);
            }
        }
        catch (BackendApiError e) when (e.GrpcStatusCode == BackendApiError.InvalidArgument)
        {
            // Another device was faster, or the answer to the last write was lost.
            Log.Info("[Storage] version mismatch on Writing to Cloud, we need to read again");
            m_SeenOf = null;
            m_NextExchange = Now;
        }
        catch (Exception e)
        {
            BackendLog.LogError($"Failed to write {string.Join(", ", due.Keys)}. {e.Message}");
        }
    }
}
