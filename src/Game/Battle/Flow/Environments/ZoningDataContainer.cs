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

    public ZoningData GetZoningData(int level) => ZoningDatas[GetCurrentZoningIndex(level)];

    public override IEnumerable<string> Validate()
    {
        if (DataCount == 0)
            yield return "it needs a zoning";
        if (FirstChangeZoningRate < 1 || ChangeZoningRate < 1)
            yield return "a zoning lasts one level at least";
    }
}
