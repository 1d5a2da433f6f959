/*
 * Lets the star count be set outright; StarsManager turns negative amounts into zero.
 */
namespace Tumbrix.Progression;

public sealed class StarsCheats(StarsManager stars, ICHEATStarsManager cheatStars)
{
    public int StarsCount
    {
        get => stars.Stars;
        set => cheatStars.CHEAT_SetStarsAmount(value);
    }
}
