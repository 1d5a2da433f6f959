namespace Tumbrix.Meta;

/// <summary>Generates the numbered dioramas that follow those made by hand: their themes, colours and costs.</summary>
public sealed class NumberDioramaProgressionDescriptor : Asset
{
    public const int HighestNumber = 9999;

    /// <summary>Four digits and the landmark; an isle of three digits has one segment less.</summary>
    private const int Segments = 5;

    /// <summary>All players get the same isles from it, and are in the middle of them: another seed changes what they have built.</summary>
    public int Seed = 1;

    /// <summary>The number of the last one.</summary>
    public int TotalNumberDiorama = 100;

    public List<DioramaData> DioramaTier1 = [],
        DioramaTier2 = [],
        DioramaTier3 = [];

    /// <summary>The look of the digits, by tier. A tier without one takes the first.</summary>
    public List<string> DigitLooks = ["digit"];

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
            int tier = TierOf(n);
            var choice = DioramasOf(tier);
            var step = new DioramaProgressionStep
            {
                SegmentsResources = CostsOf(n, BaseModel.DigitsOf(madeByHand + n + 1) + 1, luck),
                DioramaData = choice[0],
                DigitLook = DigitLooks.ElementAtOrDefault(tier) ?? DigitLooks[0],
            };
            if (steps is [.., var before])
            {
                step.DioramaData = luck.NextPick(choice.FindAll(data => data != before.DioramaData));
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
            yield return "an isle has room for four digits";
        foreach (string look in DigitLooks.Where(look => Enumerable.Range(0, 10).Any(figure => !Content.Exists($"models/{look}-{figure}.toy"))))
            yield return $"'{look}' lacks the model of a digit";
    }

    /// <summary>0 to 2. The last one goes on beyond its range.</summary>
    private int TierOf(int ordinal) => Math.Min(TiersRanges.Count(last => ordinal > last), 2);

    private List<DioramaData> DioramasOf(int tier) =>
        tier switch
        {
            0 => DioramaTier1,
            1 => DioramaTier2,
            _ => DioramaTier3,
        };

    private List<int> CostsOf(int ordinal, int segments, Rng luck) =>
        ordinal >= StartUsingRandomSegmentCostAt
            ? SegmentsCostRange[..segments].ConvertAll(range => luck.NextInt(range.Min, range.Max))
            :
            [
                .. SegmentsInitialCosts[..segments]
                    .Zip(SegmentCostIncreasePerDiorama, (first, more) => first + more * Math.Min(ordinal, StopCalculatingAt)),
            ];

    /// <summary>The maximum itself is not in the range.</summary>
    public readonly record struct CostRange(int Min, int Max);
}
