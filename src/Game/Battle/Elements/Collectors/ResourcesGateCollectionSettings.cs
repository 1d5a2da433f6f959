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

    /// <summary>A level's amount, by chunk: the first lies on top.</summary>
    public Stack<int> SplitOver(int chunks) => Split(ResourcesToCollectPerLevel, chunks, ResourcesVariationPerChunk);

    /// <summary>Each chunk takes about its part of what the later ones have left, and the first gets the rest.</summary>
    internal static Stack<int> Split(int amount, int chunks, float variation)
    {
        var amounts = new Stack<int>();
        for (int i = 1; i < chunks; i++)
        {
            amounts.Push(Math.Clamp(Num.Round((1f / chunks + Rng.Float(-variation, variation)) * amount), 0, amount));
            amount -= amounts.Peek();
        }
        amounts.Push(amount);
        return amounts;
    }

    public override IEnumerable<string> Validate()
    {
        if (Icon is null)
            yield return "has no Icon";
        if (ResourcesToCollectMultiple < 1)
            yield return "the ResourcesToCollectMultiple is 1 at least";
    }
}
