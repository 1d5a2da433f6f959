/*
 * Keeps the hunt's popup on screen for a prepared player.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

[PlayerShowcase("hunt", "day-14")]
public sealed class PresentHuntShowcase : Component
{
    [Inject]
    private IPresentHuntEvent m_Hunt = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    protected override void OnUpdate()
    {
        // Checked on each update: the popup returns after closing but doesn't open over another
        // one.
        if (m_Hunt.IsPlayerOnEvent && m_Frame.GetTopPopup() is null && !m_Frame.IsVisible<PresentsHuntsPopup>())
            m_Frame.Open<PresentsHuntsPopup>(new PresentsHuntsPopupProperties(null));
    }
}
