using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Swallows the finger while a ticket is torn off.</summary>
public sealed class SkipetsInputBlocker : UIScreen
{
    public override bool HoldsInput => true;

    protected override void Build(Builder b) => b.Fill().HitArea();
}
