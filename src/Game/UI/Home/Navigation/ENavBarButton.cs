/*
 * Identifies the bar's pages; their order on screen follows MainMenuSettings.Pages.
 */
namespace Tumbrix.UI;

public enum ENavBarButton
{
    Armory = 0,
    HomeScreen = 1,
    Shop = 2,
    SeasonScreen = 4,
    ChampionsLeague = 5,
    PreludeSeasonScreen = 6,
}
