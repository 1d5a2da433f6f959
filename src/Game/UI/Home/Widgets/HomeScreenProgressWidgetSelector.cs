/*
 * Keeps the progress widgets sorted by falling priority, so that the first whose ShouldShowWidget
 * is true is the one to show. They come from the main menu settings at build time or are added
 * later, and either way pass through Prepare before they are sorted. Sorting, removing and a
 * widget's own request all make the choice anew.
 */
namespace Tumbrix.UI;

/// <summary>Shows the most important of the progress widgets that want to be seen.</summary>
public sealed class HomeScreenProgressWidgetSelector : Component
{
    private readonly List<(HomeScreenProgressWidgetBase Widget, EProgressWidgetPriority Priority)> m_ProgressWidgets = [];

    public bool ShowsAny => m_ProgressWidgets.Exists(static x => x.Widget.Active);

    protected override void Build(Builder b)
    {
        b.Size(540, 112);
        foreach (var entry in Content.Get<MainMenuSettings>("ui/main-menu")!.ProgressWidgets)
        {
            b.Use(out var widget, entry.Widget, w => w.Active = false);
            m_ProgressWidgets.Add((widget, entry.Priority));
        }
    }

    protected override void OnCreate()
    {
        foreach (var (widget, _) in m_ProgressWidgets)
            Prepare(widget);
        Sort();
    }

    public void AddProgressionWidget(HomeScreenProgressWidgetBase widget, EProgressWidgetPriority priority)
    {
        Prepare(widget);
        widget.SetParent(this);
        m_ProgressWidgets.Add((widget, priority));
        Sort();
    }

    public void RemoveProgressionWidget(HomeScreenProgressWidgetBase widget)
    {
        m_ProgressWidgets.RemoveAll(x => x.Widget == widget);
        UpdateWidgetsVisibility();
    }

    public void UpdateWidgetsVisibility()
    {
        foreach (var (widget, _) in m_ProgressWidgets)
            widget.Hide();
        // When no widget wants to show, Find returns the default tuple, whose Widget is null, and
        // all stay hidden.
        m_ProgressWidgets.Find(x => x.Widget.ShouldShowWidget).Widget?.Show();
    }

    private void Prepare(HomeScreenProgressWidgetBase widget)
    {
        widget.Init();
        widget.OnRequestedToBeShown.Listen(this, UpdateWidgetsVisibility);
    }

    private void Sort()
    {
        // Comparing b with a puts the highest first: MobWars (2), PiggyRace (1), Diorama (0).
        m_ProgressWidgets.Sort((a, b) => b.Priority.CompareTo(a.Priority));
        UpdateWidgetsVisibility();
    }
}
