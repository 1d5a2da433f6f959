namespace Tumbrix.Battle;

/// <summary>How much of an event's resource the gates of a level hold.</summary>
public class ResourcesGateCollectionSettings : Asset
{
    public Sprite? Icon;

    /// <summary>None for the usual counter.</summary>
    public Template<CollectionGateUI>? GateUIPrefab;

    public MinMax ResourcesPerLevel = 100;
    public int ResourcesToCollectMultiple = 10;

    /// <summary>A chunk's share of the level's amount is larger or smaller by up to this part.</summary>
    public float ResourcesVariationPerChunk = 0.2f;

    /// <summary>Drawn anew each time.</summary>
    public int ResourcesToCollectPerLevel => GetResourcesToCollect(ResourcesPerLevel, ResourcesToCollectMultiple);

    public static int GetResourcesToCollect(MinMax resourcesToCollectPerLevel, int resourcesToCollectMultiple)
    {
        int amount = Num.Round(resourcesToCollectPerLevel.At(Rng.Float(), Rng.Float()));
        return Num.Round(amount / (float)resourcesToCollectMultiple) * resourcesToCollectMultiple;
    }

    public override IEnumerable<string> Validate()
    {
        if (Icon is null)
            yield return "has no Icon";
        if (ResourcesToCollectMultiple < 1)
            yield return "the ResourcesToCollectMultiple is 1 at least";
    }
}
