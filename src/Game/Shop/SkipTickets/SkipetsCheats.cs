using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class SkipetsCheats(CheatsManager cheats, SkipetsManager skipets) : IInitialize, IDisposable
{
    public void Add1Skipet() => skipets.Increment(1, EGameLocation.cheating);

    public void ClearSkipets() => skipets.Consume(skipets.NbSkipetsOwned, EGameLocation.cheating, "");

    void IInitialize.Initialize() => cheats.AddDebugPanelOption(this);

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);
}
