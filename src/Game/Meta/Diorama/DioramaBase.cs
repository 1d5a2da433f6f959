/*
 * Holds a base's position as diorama, segment and bricks in that segment, and derives costs,
 * remainders and progress from it. IncrementProgress moves the position forward, across segments
 * and dioramas if the bricks suffice; DecreaseProgress moves it back, but not out of the current
 * diorama. Signals report these changes to listeners, while two virtual hooks tell the derived
 * class that the segment or diorama index has moved. Configuration must belong to DioramaIndex, so
 * the two are replaced together.
 */
namespace Tumbrix.Meta;

/// <summary>Bricks that go into one segment, and how much of it stands then, 0 to 1.</summary>
public readonly record struct SegmentShare(int Segment, int Bricks, float Progress);

/// <summary>How far one base is built: the segment under construction and the bricks in it.</summary>
public abstract class DioramaBase
{
    /// <summary>
    /// Values are stored unchecked and no signal is raised. DioramaFactory.Sanitise is what fits
    /// stored or received numbers to a configuration.
    /// </summary>
    private protected DioramaBase(int dioramaIndex, DioramaConfiguration configuration, int segmentIndex, int segmentSpentResources, bool isDamaged)
    {
        DioramaIndex = dioramaIndex;
        Configuration = configuration;
        DioramaSegmentIndex = segmentIndex;
        DioramaSegmentSpentResources = segmentSpentResources;
        IsDamaged = isDamaged;
    }

    public Signal<DioramaBase> OnSegmentProgressed { get; } = new();
    public Signal<DioramaBase> OnSegmentCompleted { get; } = new();
    public Signal<DioramaBase> OnDioramaInitialized { get; } = new();
    public Signal<DioramaBase> OnDioramaCompleted { get; } = new();
    public Signal<DioramaBase> OnDioramaDamaged { get; } = new();
    public Signal<DioramaBase> OnDioramaRepaired { get; } = new();

    public DioramaConfiguration Configuration { get; private set; }
    public int DioramaIndex { get; private set; }

    /// <summary>The segment under construction.</summary>
    public int DioramaSegmentIndex { get; private set; }
    public int DioramaSegmentSpentResources { get; private set; }
    public bool IsDamaged { get; private set; }

    public abstract int Shields { get; }

    public bool HasShield => Shields > 0;
    public bool IsComingSoon => Configuration.IsComingSoon;
    public int SegmentsCount => Configuration.SegmentsCount;

    /// <summary>Only while it is told that the diorama is completed: then the next one begins.</summary>
    public bool IsCompleted => DioramaSegmentIndex == SegmentsCount;

    public string DioramaTrackingType => IsComingSoon ? "coming soon" : "normal";

    public int RemainingResourcesToCompleteCurrentSegment => GetSegmentResources(DioramaSegmentIndex) - DioramaSegmentSpentResources;
    /// <summary>
    /// In the last segment the sum runs over an empty range and adds 0.
    /// </summary>
    public int RemainingResourcesToBeFinished => RemainingResourcesToCompleteCurrentSegment + SumOf(DioramaSegmentIndex + 1, SegmentsCount);
    public int ResourcesSpent => DioramaSegmentSpentResources + SumOf(0, DioramaSegmentIndex);

    /// <summary>0 to 1: the average of the segments.</summary>
    public float ProgressFactor => Enumerable.Range(0, SegmentsCount).Average(segment => GetDioramaProgressFactorForSegment(DioramaIndex, segment));

    public int GetSegmentResources(int segmentIndex) => Configuration.GetSegmentResources(segmentIndex);

    /// <summary>
    /// Tuples compare by diorama first, then by segment. For a base at diorama 2, segment 3, with
    /// 40 of 100 bricks, (1, 5) gives 1, (2, 4) gives 0 and (2, 3) gives 0.4.
    /// </summary>
    public float GetDioramaProgressFactorForSegment(int dioramaIndex, int segmentIndex) =>
        (dioramaIndex, segmentIndex).CompareTo((DioramaIndex, DioramaSegmentIndex)) switch
        {
            < 0 => 1,
            > 0 => 0,
            _ => DioramaSegmentSpentResources / (float)GetSegmentResources(segmentIndex),
        };

    public int GetRemainingResourcesToCompleteSegment(int dioramaIndex, int segmentIndex) =>
        dioramaIndex < DioramaIndex ? 0
        : (dioramaIndex, segmentIndex) == (DioramaIndex, DioramaSegmentIndex) ? RemainingResourcesToCompleteCurrentSegment
        : GetSegmentResources(segmentIndex);

    public bool IsSegmentDamaged(int segmentIndex) => IsDamaged && segmentIndex == DioramaSegmentIndex;

    /// <summary>Where so many bricks will go, up to the end of this diorama.</summary>
    public List<SegmentShare> ShareOut(int bricks)
    {
        // A forecast that leaves the base unchanged. With segments of 100 bricks and 40 already
        // spent, 130 bricks give a share of 60 with progress 1, then one of 70 with progress 0.7.
        // Bricks beyond the last segment appear in no share.
        var shares = new List<SegmentShare>();
        int spent = DioramaSegmentSpentResources;
        // Bricks already spent count for the first segment alone, so spent drops to 0 before the
        // next.
        for (int segment = DioramaSegmentIndex; segment < SegmentsCount && bricks > 0; segment++, spent = 0)
        {
            int cost = GetSegmentResources(segment),
                share = Math.Min(cost - spent, bricks);
            shares.Add(new(segment, share, (spent + share) / (float)cost));
            bricks -= share;
        }
        return shares;
    }

    /// <summary>Spends bricks, through as many segments and dioramas as they complete.</summary>
    public void IncrementProgress(int resourceAmount, IDioramaConfigProvider provider)
    {
        // An amount of zero or less changes nothing and raises no signal. Each pass fills at most
        // one segment, so listeners hear of the segments one after another.
        while (resourceAmount > 0)
        {
            int bricks = Math.Min(resourceAmount, RemainingResourcesToCompleteCurrentSegment);
            DioramaSegmentSpentResources += bricks;
            resourceAmount -= bricks;
            OnSegmentProgressed.Invoke(this);
            // If the segment still lacks bricks, the whole amount went into it, so resourceAmount
            // is 0 and the loop ends here.
            if (RemainingResourcesToCompleteCurrentSegment > 0)
                continue;

            // Raised before the index moves, so that listeners read the finished segment from
            // DioramaSegmentIndex, as DioramaTracking does.
            OnSegmentCompleted.Invoke(this);
            DioramaSegmentIndex++;
            DioramaSegmentSpentResources = 0;
            OnSegmentIndexUpdated();
            if (DioramaSegmentIndex == SegmentsCount)
            {
                // Listeners still see the finished diorama's index here, with IsCompleted true.
                // SetIndex must come afterwards, since it resets the position; leftover bricks
                // then go into the next diorama at its own costs.
                OnDioramaCompleted.Invoke(this);
                SetIndex(DioramaIndex + 1, provider.GetDioramaConfiguration(DioramaIndex + 1));
                OnDioramaInitialized.Invoke(this);
            }
        }
    }

    /// <summary>Bricks that an attacker took. He never reaches into an earlier diorama.</summary>
    public void DecreaseProgress(int resourceAmount)
    {
        // With nothing built there is nothing to take: the base isn't marked as damaged and no
        // signal goes out.
        if (DioramaSegmentIndex == 0 && DioramaSegmentSpentResources == 0)
            return;
        IsDamaged = true;
        while (resourceAmount > 0)
        {
            // An empty segment means stepping back into the one before, which counts as full. With
            // 10 bricks in segment 2 and a cost of 100 for segment 1, a loss of 30 takes those 10,
            // then 20 more, and leaves segment 1 at 80.
            if (DioramaSegmentSpentResources == 0)
            {
                // At the very start the rest of the amount is dropped. DioramaManager therefore
                // measures the loss by comparing ResourcesSpent before and after.
                if (DioramaSegmentIndex == 0)
                    break;
                DioramaSegmentIndex--;
                DioramaSegmentSpentResources = GetSegmentResources(DioramaSegmentIndex);
            }
            int bricks = Math.Min(resourceAmount, DioramaSegmentSpentResources);
            DioramaSegmentSpentResources -= bricks;
            resourceAmount -= bricks;
        }
        OnDioramaDamaged.Invoke(this);
    }

    public void Repair()
    {
        IsDamaged = false;
        OnDioramaRepaired.Invoke(this);
    }

    /// <summary>The base begins with its first brick.</summary>
    public void SetIndex(int dioramaIndex, DioramaConfiguration configuration)
    {
        // The position is complete before the hook runs. IsDamaged keeps its value, and
        // OnDioramaInitialized is left to IncrementProgress.
        DioramaSegmentIndex = DioramaSegmentSpentResources = 0;
        DioramaIndex = dioramaIndex;
        Configuration = configuration;
        OnDioramaIndexUpdated();
    }

    /// <summary>Shows another state than the real one: an enemy base in battle, a base in a profile.</summary>
    public void OverrideDioramaSegmentSpentResourcesFromGameplay(int spentResources) => DioramaSegmentSpentResources = spentResources;

    /// <summary>
    /// Sets the field without range check, signal or hook; the caller has to keep segment and spent
    /// bricks consistent.
    /// </summary>
    public void OverrideDioramaSegmentIndexFromGameplay(int segmentIndex) => DioramaSegmentIndex = segmentIndex;

    /// <summary>Index and costs change together.</summary>
    private protected void Place(int dioramaIndex, DioramaConfiguration configuration)
    {
        // Unlike SetIndex, this keeps segment and bricks and calls no hook.
        DioramaIndex = dioramaIndex;
        Configuration = configuration;
    }

    /// <summary>
    /// Called from IncrementProgress after the bricks are reset to 0. The index may equal
    /// SegmentsCount at this moment, which is no valid segment.
    /// </summary>
    private protected virtual void OnSegmentIndexUpdated() { }

    private protected virtual void OnDioramaIndexUpdated() { }

    /// <summary>
    /// The end is excluded: from 0 to 3 adds segments 0, 1 and 2.
    /// </summary>
    private int SumOf(int from, int to)
    {
        int bricks = 0;
        for (int i = from; i < to; i++)
            bricks += GetSegmentResources(i);
        return bricks;
    }
}
