using Tumbrix.Core;

namespace Tumbrix.Progression;

public sealed class StarsCheats(CheatsManager cheats, StarsManager stars, ICHEATStarsManager cheatStars) : IInitialize, IDisposable
{
    public int StarsCount
    {
        get => stars.Stars;
        set => cheatStars.CHEAT_SetStarsAmount(value);
    }

    void IInitialize.Initialize() => cheats.AddDebugPanelOption(this);

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);
}
