namespace Tumbrix.Minigames;

/// <summary>A storey of a level, from y = 0 to its height. It is entered once, by the first ally who crosses its threshold.</summary>
public sealed class CastleRaidChunk : Component, ICheckedContent
{
    public int Width = 10,
        Height = 10;

    /// <summary>Above the floor. Who only has dug as far as the sand before the castle hasn't reached it.</summary>
    public float Threshold;

    /// <summary>Takes over while this is the chunk entered last.</summary>
    public VirtualCamera? Camera;

    /// <summary>How it is meant to be dug, and the way that risks more and pays more if it has one. The chunk's scene plays them.</summary>
    public Spline? SafeWay,
        RichWay;

    private CastleRaidUnitDetector m_UnitEnteredDetector = null!;

    public void ActivateChunk() => Camera?.Enabled = true;

    public void DeactivateChunk() => Camera?.Enabled = false;

    public void ActivateChunkEnterDetection(Action onChunkEntered) =>
        m_UnitEnteredDetector.OnUnitEntered += _ =>
        {
            m_UnitEnteredDetector.Disable();
            onChunkEntered();
        };

    public IEnumerable<string> Validate()
    {
        if (Height <= 0)
            yield return "a chunk needs a Height";
        if (SafeWay is null)
            yield return "names no SafeWay";
    }

    protected override void Build(Builder b) =>
        b.Child("Threshold", c => c.At(0, Threshold).Use(out m_UnitEnteredDetector, detector => detector.Size = new(Width, 0.5f)));
}
