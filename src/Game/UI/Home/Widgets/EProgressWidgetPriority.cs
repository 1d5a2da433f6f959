namespace Tumbrix.UI;

/// <summary>The higher one shows.</summary>
public enum EProgressWidgetPriority
{
    Diorama = 0,
    PiggyRace = 1,
    MobWars = 2,
}
