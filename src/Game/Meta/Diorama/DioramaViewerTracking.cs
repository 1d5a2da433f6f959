using Tumbrix.Core;

namespace Tumbrix.Meta;

/// <summary>Reports which of his dioramas the player looks at.</summary>
public sealed class DioramaViewerTracking(TrackingManager tracking)
{
    public void OnDioramaViewerOpened(int dioramaIndex, bool comingSoon) =>
        tracking.TrackCustomEvent(
            "diorama_viewed",
            new Dictionary<string, object?> { ["diorama_index"] = dioramaIndex, ["diorama_type"] = comingSoon ? "coming soon" : "normal" }
        );
}
