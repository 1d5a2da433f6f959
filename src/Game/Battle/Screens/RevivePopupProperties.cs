/*
 * Carries the callbacks for the two answers to the revive popup, with the level's tag, which may
 * be null.
 */
using Tumbrix.UI;

namespace Tumbrix.Battle;

public sealed class RevivePopupProperties(Action reviveCallback, Action skipCallback, string? levelTag) : ScreenPropertiesBase
{
    public Action ReviveCallback => reviveCallback;

    public Action SkipCallback => skipCallback;

    public string? LevelTag => levelTag;
}
