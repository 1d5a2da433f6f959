/*
 * Shows the city's pile as a heap and a label, and animates bricks coming and going. CityModel
 * holds the true number; Move starts the flight and a Count routine that runs the shown number
 * after it. Init must come first, as it supplies the label that each update writes to.
 */
namespace Tumbrix.Meta;

/// <summary>The pile in the scene, with the bricks that fly to it and from it. Its number keeps step with them; the record has changed before.</summary>
public sealed class BricksPileBuilding : Component
{
    private const float PileDelay = 0.45f,
        PileDuration = 0.8f;

    /// <summary>Bricks that come home fall from above the picture.</summary>
    private static readonly Vector3 s_Source = new(0, 20, -2);

    [Inject]
    private CityModel m_City = null!;

    private BrickPileVisual m_Visual = null!;
    private FlyingBricks m_Flying = null!;
    private BricksPileUi m_Label = null!;
    private Routine? m_Count;

    private Vector3 Top => ToWorld(new(0, 1, 0));

    protected override void Build(Builder b) => b.At(-4, 0.2f, -6.7f).Use(out m_Visual).Use(out m_Flying);

    public void Init(BricksPileUi label)
    {
        m_Label = label;
        label.Target = ToWorld(new(0.2f, 0, -1.7f));
        Refresh();
    }

    public void Refresh()
    {
        // A running count is left alone; it ends on the model's number anyway.
        if (m_Count is not { IsRunning: true })
            SetVisualBricks(m_City.Bricks, m_City.BricksCapacity);
    }

    public IEnumerator<Wait> AddBricksSequence(int start, int bricks)
    {
        yield return Wait.For(Move(start, bricks, s_Source, Top));
    }

    /// <summary>
    /// The model has already paid, so the count starts higher: 30 left after spending 20 runs from
    /// 50 down to 30.
    /// </summary>
    public void SpendBricks(int bricks, Vector3 target) => Move(m_City.Bricks + bricks, -bricks, Top, target);

    private Routine Move(int start, int change, Vector3 from, Vector3 to)
    {
        m_Count?.Stop();
        m_Flying.Play(from, to, PileDuration, PileDelay);
        return m_Count = Run(Count(start, change));
    }

    private IEnumerator<Wait> Count(int start, int change)
    {
        // A heaped-up pile may exceed the capacity, so the larger of the two is the ceiling.
        // Adding 30 to 90 at a capacity of 100 stops at 100.
        int capacity = m_City.BricksCapacity,
            most = Math.Max(capacity, m_City.Bricks);
        SetVisualBricks(start, capacity);
        yield return Wait.Seconds(change > 0 ? PileDelay : 0);
        for (float part = 0; part < 1; )
        {
            yield return Wait.Frame;
            part = MathF.Min(1, part + Time.Delta / PileDuration);
            SetVisualBricks(Math.Clamp(start + (int)((double)part * change), 0, most), capacity);
            m_Visual.Bump();
        }
        yield return Wait.Seconds(0.25f);
        // Catches up with changes made to the pile during the count.
        SetVisualBricks(m_City.Bricks, capacity);
    }

    private void SetVisualBricks(int bricks, int capacity)
    {
        m_Label.SetBricks(bricks, capacity);
        m_Visual.SetBricksRatio(bricks / (float)Math.Max(capacity, 1));
    }
}
