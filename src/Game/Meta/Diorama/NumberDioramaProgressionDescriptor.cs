namespace Tumbrix.Meta;

/// <summary>Generates the numbered dioramas that follow those made by hand: their themes, colours and costs.</summary>
public sealed class NumberDioramaProgressionDescriptor : Asset
{
    /// <summary>Three digits and the landmark.</summary>
    private const int Segments = 4,
        HighestNumber = 999;

    /// <summary>All players get the same isles from it, and are in the middle of them: another seed changes what they have built.</summary>
    public int Seed = 1;

    /// <summary>The number of the last one.</summary>
    public int TotalNumberDiorama = 100;

    public List<DioramaData> DioramaTier1 = [],
        DioramaTier2 = [],
        DioramaTier3 = [];

    /// <summary>The last ordinal of each tier. Ordinals count the numbered dioramas from 0.</summary>
    public List<int> TiersRanges = [];

    /// <summary>Bricks for each segment of the first one, and how many more each later one takes.</summary>
    public List<int> SegmentsInitialCosts = [],
        SegmentCostIncreasePerDiorama = [];

    /// <summary>The ordinal after which costs stop growing, and that from which they are drawn from the ranges.</summary>
    public int StopCalculatingAt = 13,
        StartUsingRandomSegmentCostAt = 34;
    public List<CostRange> SegmentsCostRange = [];

    /// <summary>No isle has the theme or the colour of the one before.</summary>
    public List<DioramaProgressionStep> GenerateSteps(int madeByHand, int colors)
    {
        var luck = new Rng(Seed);
        List<DioramaProgressionStep> steps = [];
        for (int n = 0; n < TotalNumberDiorama - madeByHand; n++)
        {
            var step = new DioramaProgressionStep { SegmentsResources = CostsOf(n, luck), DioramaData = TierOf(n)[0] };
            if (steps is [.., var before])
            {
                step.DioramaData = luck.NextPick(TierOf(n).FindAll(data => data != before.DioramaData));
                step.ColorVariation = (before.ColorVariation + luck.NextInt(1, colors)) % colors;
            }
            steps.Add(step);
        }
        return steps;
    }

    public override IEnumerable<string> Validate()
    {
        if (DioramaTier1.Count < 2 || DioramaTier2.Count < 2 || DioramaTier3.Count < 2)
            yield return "each tier needs two dioramas to change between";
        if (SegmentsInitialCosts.Count != Segments || SegmentCostIncreasePerDiorama.Count != Segments || SegmentsCostRange.Count != Segments)
            yield return $"costs are needed for {Segments} segments";
        if (TotalNumberDiorama > HighestNumber)
            yield return "an isle has room for three digits";
    }

    private List<DioramaData> TierOf(int ordinal) =>
        TiersRanges.FindIndex(last => ordinal <= last) switch
        {
            0 => DioramaTier1,
            1 => DioramaTier2,
            _ => DioramaTier3,
        };

    private List<int> CostsOf(int ordinal, Rng luck) =>
        ordinal >= StartUsingRandomSegmentCostAt
            ? SegmentsCostRange.ConvertAll(range => luck.NextInt(range.Min, range.Max))
            : [.. SegmentsInitialCosts.Zip(SegmentCostIncreasePerDiorama, (first, more) => first + more * Math.Min(ordinal, StopCalculatingAt))];

    /// <summary>Without its maximum.</summary>
    public readonly record struct CostRange(int Min, int Max);
}
