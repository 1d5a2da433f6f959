/*
 * Lets a tester pick chunks and play levels made of them. Pressing a chunk adds it to the
 * selection or removes it, and the row captions show each one's place. Loading writes the
 * selection into the shared level configuration as debug chunks and starts playing; resetting or
 * destroying the panel writes back the values read on creation.
 */
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Chunks, in the order in which they are chosen, make every level until the choice is reset.</summary>
public sealed class LevelsPanel : CheatsPanel
{
    [Inject]
    private LevelProgressionProvider m_Levels = null!;

    private readonly LevelManagerConfig m_Config = Content.Get<LevelManagerConfig>("levels/levels")!;
    private readonly Dictionary<ChunkLink, Button> m_Rows = [];
    private readonly List<ChunkLink> m_SelectedLevels = [];
    /// <summary>
    /// Holds the configured list itself, which stays unchanged because Use assigns another list
    /// instead of editing it.
    /// </summary>
    private (bool IsUsed, List<ChunkLink> Links) m_Shipped;

    protected override void BuildLines(Builder b) =>
        b.Entry("Chunks", r => r.Command("Reset", ResetState).Command("Load", LoadSelectedLevels, "low-confirm"))
            .Grid(cell: new(306, 76), columns: 3, gap: 14, contents: g =>
            {
                foreach (var link in Content.Get<ChunkCategory>("levels/all-chunks")!.ChunkLinks.Distinct())
                {
                    g.Command(out var row, DevControls.Short(link.Name), () => Select(link));
                    m_Rows[link] = row;
                }
            });

    protected override void OnCreate() => m_Shipped = (m_Config.UseDebugChunks, m_Config.DebugChunkLinks);

    protected override void OnDestroy() => (m_Config.UseDebugChunks, m_Config.DebugChunkLinks) = m_Shipped;

    private void Select(ChunkLink link)
    {
        // Remove returns false for a chunk that was not selected, and only then is it added, at
        // the end of the order.
        if (!m_SelectedLevels.Remove(link))
            m_SelectedLevels.Add(link);
        ShowPlaces();
    }

    private void ResetState()
    {
        m_SelectedLevels.Clear();
        ShowPlaces();
        Use(m_Shipped.IsUsed, m_Shipped.Links);
    }

    private void LoadSelectedLevels()
    {
        if (m_SelectedLevels.Count == 0)
            return;
        // The configuration gets a copy, so later presses do not alter it until the next load.
        Use(true, [.. m_SelectedLevels]);
        Play();
    }

    private void Use(bool isUsed, List<ChunkLink> links)
    {
        m_Config.UseDebugChunks = isUsed;
        m_Config.DebugChunkLinks = links;
        // Releases the level configuration after both values are set, so that they are in place
        // for the next one.
        m_Levels.ReleaseLevelConfig();
    }

    private void ShowPlaces()
    {
        foreach (var (link, row) in m_Rows)
        {
            // IndexOf gives -1 for an unselected chunk, so its place is 0 and it gets no number.
            // With A, B and C selected, removing A turns B from 2 into 1.
            int place = m_SelectedLevels.IndexOf(link) + 1;
            row.Style = place > 0 ? "low-confirm" : "low";
            row.Caption = (place > 0 ? $"{place}. " : "") + DevControls.Short(link.Name);
        }
    }
}
