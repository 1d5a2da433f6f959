using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>A prepared player knows that there are advertisements.</summary>
public sealed class FirstAdShare : PlayerShare
{
    [Inject]
    private NoAdsManager m_NoAds = null!;

    public override Task Give()
    {
        m_NoAds.SetFirstAdExplanationPopupAsShown();
        return Task.CompletedTask;
    }
}
