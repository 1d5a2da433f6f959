using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Meta;

/// <summary>The player's base and the bricks that wait to be built into it. The base never goes back to an earlier diorama, not even by way of an old copy.</summary>
public sealed class DioramaProgressData : BaseData
{
    private const string BackupKey = "dioramaIndexBackup";

    /// <summary>Beyond a lifetime of building; up to here all sums of segments and bricks fit their numbers.</summary>
    private const int HighestIndex = 10_000;

    private int m_Resources;

    // Stored as it is: reading another device's old copy must neither raise it to this one's diorama nor move the backup.
    [JsonProperty("DioramaIndex")]
    private int m_DioramaIndex;

    /// <summary>Bricks beyond it are not there.</summary>
    [JsonIgnore]
    public int MaxResources { get; set; } = int.MaxValue;

    public int Resources
    {
        get => Math.Min(m_Resources, MaxResources);
        set => m_Resources = value;
    }

    [JsonIgnore]
    public int DioramaIndex
    {
        get => m_DioramaIndex;
        set => SetPlayerDioramaIndex(value);
    }
    public int DioramaSegmentIndex { get; set; }
    public int DioramaSegmentSpentResources { get; set; }
    public bool IsDamaged { get; set; }

    /// <summary>The player's level when he finished the last diorama, and the last segment.</summary>
    public int LastDioramaCompletedLevel { get; set; }
    public int LastSegmentCompletedLevel { get; set; }
    public int HighestBrickLootRecord { get; set; }

    /// <summary>In the same segment the bricks decide, built or not.</summary>
    private (int, int, int) Progress => (DioramaIndex, DioramaSegmentIndex, DioramaSegmentSpentResources + Resources);

    /// <summary>-1 when there is none.</summary>
    public static int GetBackUp() => Math.Min(Prefs.Int(BackupKey, -1), HighestIndex);

    public static void SetBackupValue(int value) => Prefs.Set(BackupKey, value);

    public void BackUpDioramaIndex() => SetBackupValue(m_DioramaIndex);

    public void SetPlayerDioramaIndex(int value)
    {
        value = Math.Clamp(value, 0, HighestIndex);
        int backup = GetBackUp(),
            previous = Math.Min(m_DioramaIndex, HighestIndex);
        m_DioramaIndex = Math.Max(Math.Max(value, previous), backup);
        BackUpDioramaIndex();
        if (m_DioramaIndex != previous)
            Save();
        if (m_DioramaIndex != value)
            Log.Error($"Detected an error when updating the diorama index. Values:  new={value}, previous={previous}, backup={backup}");
    }

    public override void InitFromDefaults()
    {
        Resources = 0;
        // The file may be lost and its backup not: that is what the backup is for, and no error.
        SetPlayerDioramaIndex(GetBackUp());
        DioramaSegmentIndex = DioramaSegmentSpentResources = LastDioramaCompletedLevel = LastSegmentCompletedLevel = HighestBrickLootRecord = 0;
        IsDamaged = false;
    }

    public override void OnLoaded()
    {
        m_Resources = Math.Max(m_Resources, 0);
        SetPlayerDioramaIndex(m_DioramaIndex);
    }

    public override void OnErased() => SetBackupValue(0);

    public override void OnTakenOver() => BackUpDioramaIndex();

    public override void MergeWith(BaseData other)
    {
        var o = (DioramaProgressData)other;
        if (o.Progress.CompareTo(Progress) > 0)
        {
            Resources = o.Resources;
            SetPlayerDioramaIndex(o.DioramaIndex);
            DioramaSegmentIndex = o.DioramaSegmentIndex;
            DioramaSegmentSpentResources = o.DioramaSegmentSpentResources;
            LastDioramaCompletedLevel = o.LastDioramaCompletedLevel;
            LastSegmentCompletedLevel = o.LastSegmentCompletedLevel;
            IsDamaged = o.IsDamaged;
            Save();
        }
        HighestBrickLootRecord = Math.Max(HighestBrickLootRecord, o.HighestBrickLootRecord);
    }
}
