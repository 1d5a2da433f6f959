namespace Tumbrix.UI;

/// <summary>A widget that is part of the home page from the start, and decides by itself when it shows: a file under content/ui/home.</summary>
public sealed class HomeEntry : Asset
{
    public ITemplate<HomeScreenWidget> Widget = null!;
    public HomePlace Place;

    public override IEnumerable<string> Validate()
    {
        if (Widget is null)
            yield return "needs a widget";
    }
}
