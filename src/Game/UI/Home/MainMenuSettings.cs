namespace Tumbrix.UI;

/// <summary>What the main menu consists of. A feature that arrives brings its page in with a line of content/ui/main-menu.json.</summary>
public sealed class MainMenuSettings : Asset
{
    /// <summary>From left to right.</summary>
    public List<NavBarPage> Pages = [];

    public List<ProgressWidgetEntry> ProgressWidgets = [];

    public override IEnumerable<string> Validate()
    {
        foreach (var page in Pages)
            if (page.Button != ENavBarButton.HomeScreen && !typeof(INavBarScreen).IsAssignableFrom(page.Page?.Class))
                yield return $"{page.Button} has no page";
        if (!Pages.Exists(p => p.Button == ENavBarButton.HomeScreen))
            yield return "needs the home page";
    }
}

public sealed class NavBarPage
{
    public ENavBarButton Button;
    public Sprite? Icon;
    public string NameKey = "";

    /// <summary>The component of the page; made when it is first opened. The home page is part of the main menu itself.</summary>
    public ITemplate<Component>? Page;

    /// <summary>Stands on the button and decides about its badge and whether it is there at all.</summary>
    public ITemplate<Component>? Feature;
}

public sealed class ProgressWidgetEntry
{
    public ITemplate<HomeScreenProgressWidgetBase> Widget = null!;
    public EProgressWidgetPriority Priority;
}
