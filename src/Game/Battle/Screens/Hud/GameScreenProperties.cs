/*
 * Hands the level's leave callback and its bonus flag to the game screen.
 */
using Tumbrix.UI;

namespace Tumbrix.Battle;

public sealed class GameScreenProperties(Action onHomeButtonPressed, bool isBonusLevel) : ScreenPropertiesBase
{
    public Action OnHomeButtonPressed => onHomeButtonPressed;

    public bool IsBonusLevel => isBonusLevel;
}
