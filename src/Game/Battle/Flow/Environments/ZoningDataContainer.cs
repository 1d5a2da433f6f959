namespace Tumbrix.Battle;

/// <summary>Zonings that follow one another as the player's level grows. Levels are counted from 0.</summary>
public sealed class ZoningDataContainer : Asset
{
    public List<ZoningData> ZoningDatas = [];

    /// <summary>Levels until the first change, and between any two later ones.</summary>
    public int FirstChangeZoningRate = 3,
        ChangeZoningRate = 1;

    public int DataCount => ZoningDatas.Count;

    public int GetCurrentZoningIndex(int level) =>
        level < FirstChangeZoningRate ? 0 : ((level - FirstChangeZoningRate) / ChangeZoningRate + 1) % DataCount;

    public ZoningData GetZoningData(int level) => GetZoningDataAtListIndex(GetCurrentZoningIndex(level));

    public ZoningData GetNextZoningData(int level) => GetZoningDataAtListIndex((GetCurrentZoningIndex(level) + 1) % DataCount);

    public ZoningData GetZoningDataAtListIndex(int index) => ZoningDatas[index];

    public int GetFirstZoningChangeRate() => FirstChangeZoningRate;

    public int GetCurrentZoningChangeRate(int level) => level < FirstChangeZoningRate ? FirstChangeZoningRate : ChangeZoningRate;

    /// <summary>How much of the way to the next change is done: 0 to below 1.</summary>
    public float GetUnlockPercent(int level)
    {
        int rate = GetCurrentZoningChangeRate(level),
            done = level < FirstChangeZoningRate ? level : level - FirstChangeZoningRate;
        return (float)(done % rate) / rate;
    }

    public override IEnumerable<string> Validate()
    {
        if (DataCount == 0)
            yield return "it needs a zoning";
        if (FirstChangeZoningRate < 1 || ChangeZoningRate < 1)
            yield return "a zoning lasts one level at least";
    }
}
