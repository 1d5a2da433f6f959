using System.Security.Cryptography;
using System.Text;
using BackendHttp;
using Newtonsoft.Json;
using Tumbrix.Backend;
using Tumbrix.Core;

namespace Tumbrix.Data;

/// <summary>
/// Registers, loads and saves every record of the player. A record that changes is written to this device at the end of the frame, and to the server in batches.
/// </summary>
public sealed class DataManager : ITick, IDisposable
{
    private readonly Dictionary<string, BaseData> m_DatasToLoad = [];
    private readonly Dictionary<BaseData, Action> m_LoadDataCallbacks = [];
    private readonly Dictionary<Type, BaseData> m_DataByTypes = [];
    private readonly Dictionary<string, BaseData> m_DataToSave = [];
    private readonly LocalRecords m_Local = new();
    private readonly CloudRecords m_Cloud;

    /// <summary>Longer than that of its scene: the other services change their records until they are disposed.</summary>
    private readonly Lifetime m_Lifetime = new();
    private string m_DeviceName = "";
    private bool m_IsInitialized;
    private Action? m_WhenLoaded;

    /// <param name="records">In the order in which they are loaded.</param>
    public DataManager(BackendServer server, IReadOnlyList<BaseData> records)
    {
        foreach (var record in records)
            AddDataToSystem(record);
        m_Cloud = new(server, m_Local);
        Saves.Gathering.Listen(m_Lifetime, SavePendingDatas);
    }

    /// <inheritdoc cref="CloudRecords.Outdated"/>
    public Signal Outdated => m_Cloud.Outdated;

    public IReadOnlyDictionary<Type, BaseData> DataByTypes => m_DataByTypes;

    /// <summary>Only before the load; the order of registration is the order of loading.</summary>
    public void AddDataToSystem(BaseData data, Action? onLoadCallback = null)
    {
        if (m_IsInitialized)
            return;
        m_DatasToLoad[KeyOf(data)] = data;
        if (onLoadCallback is not null)
            m_LoadDataCallbacks[data] = onLoadCallback;
    }

    public void SetDeviceId(string id)
    {
        // The id opens the player's account, so only a trace of it goes into files.
        m_DeviceName = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)))[..16];
        m_Local.Open(m_DeviceName);
    }

    public void LoadAll(Action finishCallback)
    {
        m_DataByTypes.Clear();
        foreach (var (key, record) in m_DatasToLoad)
            LoadLocal(key, record);
        m_Cloud.Load(m_DatasToLoad, () =>
        {
            m_IsInitialized = true;
            foreach (var record in m_DatasToLoad.Values)
            {
                m_DataByTypes[record.GetType()] = record;
                TellLoaded(record);
                record.OnSave += AddDataToSave;
                m_LoadDataCallbacks.GetValueOrDefault(record)?.Invoke();
            }
            m_WhenLoaded?.Invoke();
            finishCallback();
        });
    }

    /// <summary>At once if the records are loaded already.</summary>
    public void WhenLoaded(Action callback)
    {
        if (m_IsInitialized)
            callback();
        else
            m_WhenLoaded += callback;
    }

    /// <summary>In place of <see cref="LoadAll"/>: a new player of whom nothing is kept.</summary>
    public void LoadDefaults()
    {
        foreach (var record in m_DatasToLoad.Values)
        {
            record.InitFromDefaults();
            record.OnLoaded();
        }
    }

    /// <summary>Another copy of a record; null when the text can't be read.</summary>
    public static BaseData? CreateFromRawData(Type type, string rawData)
    {
        var record = (BaseData)Activator.CreateInstance(type)!;
        return Fill(record, rawData) ? record : null;
    }

    public void Tick()
    {
        // The server gets the records as they are between two frames, never half of what one frame changes.
        if (m_DataToSave.Count == 0)
            m_Cloud.Tick();
    }

    public void Dispose()
    {
        Saves.Flush();
        m_Lifetime.Dispose();
        if (App.IsQuitting)
            m_Cloud.SendAtEnd();
    }

    /// <inheritdoc cref="CloudRecords.SendNow"/>
    public Task<bool> SendToCloud(float patience)
    {
        SavePendingDatas();
        return m_Cloud.SendNow(patience);
    }

    /// <summary>Erases this device's records. Nothing is saved any more until a reload makes new ones.</summary>
    public void ClearData()
    {
        m_DataToSave.Clear();
        foreach (var record in m_DataByTypes.Values)
        {
            record.OnSave -= AddDataToSave;
            record.OnErased();
        }
        m_DataByTypes.Clear();
        m_Cloud.Forget();
        m_Local.DeleteAll();
    }

    /// <summary>Another account's records take the place of these, for the reload that follows.</summary>
    public void ClearOldDataAndWriteNewOne(IEnumerable<(string Key, string Json)> newStorage)
    {
        LocalRecords.KeepGivenUp(m_DatasToLoad);
        ClearData();
        foreach (var (key, json) in newStorage.Where(x => m_DatasToLoad.ContainsKey(x.Key)))
        {
            m_Local.Write(key, json);
            CreateFromRawData(m_DatasToLoad[key].GetType(), json)?.OnTakenOver();
        }
        Saves.Flush();
    }

    /// <summary>
    /// This device comes back from another server. Its records went on from the copies that lie here, so they take their place;
    /// what other devices changed meanwhile comes in like any news of theirs. False for copies of a game that was never played here.
    /// </summary>
    public bool ReturnTo(IEnumerable<StorageObject> copies)
    {
        var known = new List<(BaseData Record, BaseData Copy, string? Version)>();
        foreach (var copy in copies)
        {
            if (m_DatasToLoad.TryGetValue(copy.Key ?? "", out var record) && CreateFromRawData(record.GetType(), copy.Value ?? "") is { } read)
                known.Add((record, read, copy.Version));
        }
        if (!known.Exists(x => x.Copy.Devices.ContainsKey(m_DeviceName)))
            return false;
        foreach (var (record, _, version) in known.Where(x => x.Record.WentOnFrom(x.Copy)))
        {
            record.Version = version;
            m_Local.Write(KeyOf(record), record);
        }
        return true;
    }

    private static string KeyOf(BaseData record) => record.GetType().Name;

    /// <summary>One record that stumbles over its values must not keep the game from starting.</summary>
    private static void TellLoaded(BaseData record)
    {
        try
        {
            record.OnLoaded();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    private void LoadLocal(string key, BaseData record)
    {
        string? text = m_Local.Read(key);
        if (text is not null && Fill(record, text))
            return;
        if (text is not null)
            m_Local.PutAside(key);
        record.InitFromDefaults();
    }

    /// <summary>A broken text leaves the record as it was.</summary>
    internal static bool Fill(BaseData record, string text)
    {
        try
        {
            if (!Json.Record.Fits(record.GetType(), text))
                throw new JsonReaderException("This is another kind of text.");
            Json.Record.Fill(record, text);
            record.Version ??= "";
            return true;
        }
        catch (JsonException e)
        {
            Log.Error($"Data {KeyOf(record)} parse error: {e.Message}");
            return false;
        }
    }

    private void AddDataToSave(BaseData record)
    {
        if (m_DataToSave.TryAdd(KeyOf(record), record))
            record.NoteSave(m_DeviceName, TrustedTime.Timestamp);
    }

    private void SavePendingDatas()
    {
        if (m_DataToSave.Count == 0)
            return;
        foreach (var (key, record) in m_DataToSave)
        {
            m_Local.Write(key, record);
            m_Cloud.Add(key);
        }
        m_DataToSave.Clear();
    }
}
