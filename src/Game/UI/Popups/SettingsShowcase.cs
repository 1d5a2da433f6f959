/*
 * Asks the frame on each update and opens the settings popup only while it isn't visible.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>The settings, again whenever they were closed.</summary>
[PlayerShowcase("settings", "day-3")]
public sealed class SettingsShowcase : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    protected override void OnUpdate()
    {
        if (!m_Frame.IsVisible<SettingsPopup>())
            m_Frame.Open<SettingsPopup>();
    }
}
