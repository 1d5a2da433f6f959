using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Data;

/// <summary>A piece of the player's state that outlives the game's run: one class a record, one instance a class. Who changes it ends with <see cref="Save"/>.</summary>
public abstract class BaseData
{
    /// <summary>Members that only a newer game knows. It finds them again when the player has used this one in between.</summary>
    [JsonExtensionData]
    private readonly Dictionary<string, JToken> m_Unknown = [];

    public event Action<BaseData>? OnSave;

    /// <summary>The server's version of this record, as this device last saw it.</summary>
    public string? Version { get; set; }

    /// <summary>When each device saved this record last: trusted Unix seconds.</summary>
    public Dictionary<string, long> Devices { get; set; } = [];

    /// <summary>The time in <see cref="Devices"/> with which this run saved it last.</summary>
    [JsonIgnore]
    public long LastSave { get; private set; }

    /// <summary>False while it holds nothing but first values.</summary>
    [JsonIgnore]
    public bool WasSaved => Devices.Count > 0;

    /// <summary>Folds a copy from the cloud into this one.</summary>
    public abstract void MergeWith(BaseData other);

    public virtual void OnLoaded() { }

    /// <summary>The player has left: what a record keeps elsewhere beside its file must go too.</summary>
    public virtual void OnErased() { }

    /// <summary>This copy of another account has taken the file's place: what a record keeps elsewhere must follow.</summary>
    public virtual void OnTakenOver() { }

    /// <summary>The values of a first run.</summary>
    public abstract void InitFromDefaults();

    public void Save() => OnSave?.Invoke(this);

    /// <summary>For a property whose every change saves the record.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Save();
    }

    /// <summary>Every stored value of another copy, so that nothing of this one survives.</summary>
    protected void TakeAll(BaseData other) => Json.Record.Copy(other, this, except: typeof(BaseData));

    public void Init()
    {
        InitFromDefaults();
        Save();
    }

    /// <summary>Whether this copy was made with all that the other one has.</summary>
    public bool Knows(BaseData other) => other.Devices.All(x => Devices.TryGetValue(x.Key, out long time) && time >= x.Value);

    /// <summary>Whether this copy was made from the other one. The times alone would lie when this device lost its files and began anew.</summary>
    public bool WentOnFrom(BaseData other) => Version is { Length: > 0 } && other.WasSaved && Knows(other);

    /// <summary>Whether the other copy brings nothing new: the same state, or an earlier one that was sent from here while the answer was lost.</summary>
    public bool Includes(BaseData other) => WentOnFrom(other) && (other.Version == Version || other.Knows(this));

    /// <summary>Later than the last time, even within one second or on a clock that was set back: other devices tell by it that there is something new.</summary>
    public void NoteSave(string device, long time) => Devices[device] = LastSave = Math.Max(time, Devices.GetValueOrDefault(device) + 1);

    public void MergeDevices(BaseData other)
    {
        foreach (var (name, value) in other.m_Unknown)
            m_Unknown[name] = value;
        foreach (var (device, time) in other.Devices)
            Devices[device] = Devices.TryGetValue(device, out long known) ? Math.Max(known, time) : time;
    }
}
