using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class NoAdsCheats(CheatsManager cheats, NoAdsManager noAds) : IInitialize, IDisposable
{
    public ENoAdsType Type { get; set; }

    public void SetNoAds() => noAds.AddNoAds(Type, EGameLocation.cheating);

    public void RemoveNoAds()
    {
        foreach (var kind in Enum.GetValues<ENoAdsType>())
            noAds.RemoveNoAds(kind, EGameLocation.cheating);
    }

    void IInitialize.Initialize() => cheats.AddDebugPanelOption(this);

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);
}
