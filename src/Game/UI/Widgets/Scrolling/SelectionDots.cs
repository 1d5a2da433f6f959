/*
 * Keeps a row of dots in step with a set of pages: Init builds one for each page, SetDot marks one
 * of them.
 */
namespace Tumbrix.UI;

/// <summary>A dot for each page; that of the open page is long and yellow.</summary>
public sealed class SelectionDots : Component
{
    private readonly List<SelectionDot> m_Dots = [];

    protected override void Build(Builder b) => b.Size(600, SelectionDot.Size).With<Row>();

    public void Init(int amount, Action<int> selectionCallback)
    {
        // Init may be called again, so the dots of the last call go first.
        foreach (var dot in m_Dots)
            dot.Destroy();
        m_Dots.Clear();
        for (int i = 0; i < amount; i++)
        {
            m_Dots.Add(Create<SelectionDot>(this));
            m_Dots[i].Init(i, selectionCallback);
        }
        SetDot(0);
    }

    public void SetDot(int index)
    {
        for (int i = 0; i < m_Dots.Count; i++)
            m_Dots[i].Select(i == index);
    }
}
