using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The journey of a player on his sixth base, again whenever it was closed.</summary>
[PlayerShowcase("journey", "day-3")]
public sealed class DioramaJourneyShowcase : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    protected override void OnUpdate()
    {
        if (!m_Frame.IsVisible<DioramaJourneyScreen>())
            m_Frame.Open<DioramaJourneyScreen>(new DioramaJourneyScreenProperties());
    }
}
