namespace Tumbrix.Engine;

/// <summary>
/// Where the processor draws, the picture of all that has stood still for a while is kept, and the next one begins with it:
/// most of the scenery then costs nothing until the camera moves.
/// </summary>
public sealed class StillPicture(RenderTarget shown) : IDisposable
{
    /// <summary>Pictures for which a thing must have stood still, and the most copies of one that are compared each time.</summary>
    private const int Rest = 8,
        MostCopies = 64;

    private readonly RenderTarget m_Kept = new(shown.Width, shown.Height);
    private int m_World,
        m_Wanted,
        m_Has;

    public List<Batch> Still { get; } = [];

    public List<Batch> Moving { get; } = [];

    public bool IsThere => m_Has == m_Wanted && Still.Count > 0;

    /// <summary>While the camera moves, nothing stands still.</summary>
    /// <param name="world">Changes with the camera and the light.</param>
    public void Sort(List<Batch> solids, int world)
    {
        Still.Clear();
        Moving.Clear();
        bool isSame = world == m_World;
        m_World = m_Wanted = world;
        foreach (var batch in solids)
        {
            bool canRest = isSame && batch.Count <= MostCopies && batch.Material.Pictures.Length == 0;
            if (canRest)
                batch.Watch();
            if (!canRest || batch.Rest < Rest)
            {
                Moving.Add(batch);
                continue;
            }
            Still.Add(batch);
            m_Wanted += HashCode.Combine(batch, batch.Fingerprint);
        }
    }

    public void Show() => m_Kept.CopyTo(shown);

    /// <summary>Call it when only the still ones are drawn.</summary>
    public void Keep()
    {
        if (Still.Count == 0)
            return;
        shown.CopyTo(m_Kept);
        shown.Begin();
        m_Has = m_Wanted;
    }

    public void Dispose() => m_Kept.Dispose();
}
