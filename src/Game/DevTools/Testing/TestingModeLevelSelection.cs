/*
 * Picks one chunk name per position from a pool, by chance, from the list or from a saved
 * selection. Init has to come first, since it sets the pool and the number of positions; every
 * pick then goes through Set, which keeps the name and the button's caption together.
 */
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>One kind of level: a file of its pool for each position.</summary>
public sealed class TestingModeLevelSelection : Component
{
    private const int MostPositions = 2;

    private readonly Button[] m_Pickers = new Button[MostPositions];
    private string[] m_Pool = [],
        m_Selected = [];

    public IReadOnlyList<string> Selected => m_Selected;

    protected override void Build(Builder b) =>
        b.Size(1000, DevControls.LineHeight)
            .Row(gap: 16, contents: r =>
            {
                foreach (int position in Enumerable.Range(0, MostPositions))
                    r.Command(out m_Pickers[position], $"Chunk {position + 1}", () => Choose(position), "low-confirm", new(340, 76));
                r.Command("Randomize", Randomize);
            });

    /// <summary>
    /// Positions may be at most MostPositions, as each needs a picker; the pickers left over are
    /// hidden.
    /// </summary>
    public void Init(IEnumerable<string> pool, int positions)
    {
        m_Pool = [.. pool.Distinct()];
        m_Selected = new string[positions];
        for (int i = 0; i < MostPositions; i++)
            m_Pickers[i].Active = i < positions;
        Randomize();
    }

    /// <summary>Each position gets something new, as long as the pool has any.</summary>
    public void Randomize()
    {
        for (int i = 0; i < m_Selected.Length; i++)
        {
            // Positions not yet redrawn still hold their old names, which are excluded too. With
            // the pool a, b, c and a, b selected, the first position gets c and the second then
            // gets a.
            string[] unused = [.. m_Pool.Except(m_Selected)];
            Set(i, Rng.Pick(unused.Length > 0 ? unused : m_Pool));
        }
    }

    /// <exception cref="KeyNotFoundException">The pool has no such file any more; its position keeps the random one.</exception>
    public void Restore(IReadOnlyList<string> names)
    {
        // Needs a name for each position. If a later one is missing from the pool, the earlier
        // positions have already been restored.
        for (int i = 0; i < m_Selected.Length; i++)
            Set(i, m_Pool.Contains(names[i]) ? names[i] : throw new KeyNotFoundException($"There is no '{names[i]}'."));
    }

    private void Choose(int position) =>
        TestingModeListSelection
            .Of(this)
            .Show(m_Pickers[position].Name, [.. m_Pool.Select(DevControls.Short)], m_Pickers[position].Caption, i => Set(position, m_Pool[i]));

    private void Set(int position, string name)
    {
        m_Selected[position] = name;
        m_Pickers[position].Caption = DevControls.Short(name);
    }
}
