namespace Tumbrix.Engine;

/// <summary>Something on the graphics card that quads take their colours from.</summary>
internal interface IPictureSource
{
    uint Id { get; }
}

/// <summary>What a canvas draws, in order. A new draw call begins only where more than four pictures meet.</summary>
internal sealed class QuadList
{
    public const int PicturesInRun = 4;

    private readonly List<int> m_Starts = [];
    private readonly List<IPictureSource?> m_Pictures = [];

    public Quad[] Items { get; private set; } = new Quad[64];

    public int Count { get; private set; }

    public int Runs => m_Starts.Count;

    /// <summary>Grows with every change: whoever keeps a copy sees that it is old.</summary>
    public int Version { get; private set; }

    public (int Start, int End) Run(int run) => (m_Starts[run], run + 1 < m_Starts.Count ? m_Starts[run + 1] : Count);

    public IPictureSource? Picture(int run, int slot) => m_Pictures[run * PicturesInRun + slot];

    public void Clear()
    {
        Count = 0;
        Version++;
        m_Starts.Clear();
        m_Pictures.Clear();
        BeginRun();
    }

    public ref Quad Add()
    {
        if (Count == Items.Length)
        {
            var larger = new Quad[Count * 2];
            Items.CopyTo(larger, 0);
            Items = larger;
        }
        return ref Items[Count++];
    }

    /// <summary>The slot from which the next quad can read this picture.</summary>
    public int SlotOf(IPictureSource picture)
    {
        int first = m_Pictures.Count - PicturesInRun;
        for (int slot = 0; slot < PicturesInRun; slot++)
        {
            if (m_Pictures[first + slot] == picture)
                return slot;
            if (m_Pictures[first + slot] is not null)
                continue;
            m_Pictures[first + slot] = picture;
            return slot;
        }
        BeginRun();
        m_Pictures[^PicturesInRun] = picture;
        return 0;
    }

    private void BeginRun()
    {
        m_Starts.Add(Count);
        for (int i = 0; i < PicturesInRun; i++)
            m_Pictures.Add(null);
    }
}
