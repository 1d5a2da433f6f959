/*
 * Carries an optional callback for closing, settable so that one screen can hand it to the next.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

public class MobWarsScreenProperties(Action? onScreenClosed) : ScreenPropertiesBase
{
    public Action? OnScreenClosed { get; set; } = onScreenClosed;
}
