/*
 * Describes the canvas of the interface and the layers that UIFrame builds from it, in list order.
 */
namespace Tumbrix.UI;

public sealed class UISettings : Asset
{
    public string SortingLayerName = "Default";
    public int OrderInLayer = 10000;
    public Vector2 ReferenceResolution = new(1080, 1920);
    public List<SystemLayerInfo> LayerInfos = [];

    public override IEnumerable<string> Validate()
    {
        // UIFrame looks these two up without a check, so GetTopScreen and GetTopPopup would throw
        // without them; a missing Toast layer gives null.
        foreach (var id in new[] { ELayerId.Screens, ELayerId.Popups })
            if (!LayerInfos.Exists(l => l.LayerId == id))
                yield return $"needs a layer {id}";
    }
}

public sealed class SystemLayerInfo
{
    public ELayerId LayerId;
    public LayerType LayerType;
    public bool BlockInputOnTransitions = true;
}
