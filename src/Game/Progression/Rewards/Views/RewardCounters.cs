using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>For a page that gives rewards and has no room for counters: each shows at the upper edge only while its kind flies in.</summary>
public sealed class RewardCounters : Component
{
    public float FromTop = 14;

    protected override void Build(Builder b)
    {
        b.Size(1080, 76)
            .Pin(Align.Top)
            .At(0, -FromTop)
            .Piece(out SpendCurrencyDisplay coins, x => x.AutoVisibility = true, at: new(-170, 0), pin: Align.Right)
            .Piece(out StarsCollector stars, x => x.AlwaysVisible = false, at: new(-480, 0), pin: Align.Right)
            .Piece(out SkipetsCollector tickets, x => x.AlwaysVisible = false, at: new(-480, 0), pin: Align.Right)
            .Piece(out PowerUpsCollector powerUps, at: new(-760, 0), pin: Align.Right);
    }
}
