using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>While the player looks at another window his fight stands still, as on a phone.</summary>
public sealed class Standstill(TimeScaleManager time)
{
    public void Allow(Lifetime fight)
    {
        App.FocusChanged.Listen(fight, hasFocus => time.AnimateToTimeScale(this, hasFocus ? 1 : 0, 0));
        fight.Token.Register(() => time.AnimateToTimeScale(this, 1, 0));
    }
}
