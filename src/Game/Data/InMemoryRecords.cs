namespace Tumbrix.Data;

/// <summary>Gives every record its first values and keeps nothing: progress ends with the run.</summary>
public sealed class InMemoryRecords
{
    private readonly List<BaseData> m_Records = [];

    public void AddDataToSystem(BaseData data) => m_Records.Add(data);

    public void LoadAll(Action onLoaded)
    {
        foreach (var record in m_Records)
        {
            record.InitFromDefaults();
            record.OnLoaded();
        }
        onLoaded();
    }
}
