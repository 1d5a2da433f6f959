using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>For a page that gives rewards and has no room for counters: each shows at the upper edge only while its kind flies in, in place of the title.</summary>
public sealed class RewardCounters : Component
{
    private bool IsAnyShown
    {
        get
        {
            for (int i = 0; i < Children.Count; i++)
                if (Children[i].Below<Text>() is not null)
                    return true;
            return false;
        }
    }

    protected override void Build(Builder b) =>
        b.Size(1080, 76)
            .Pin(Align.Top)
            .At(0, -14)
            .Piece(out SpendCurrencyDisplay coins, x => x.AutoVisibility = true, at: new(-170, 0), pin: Align.Right)
            .Piece(out StarsCollector stars, x => x.AlwaysVisible = false, at: new(-480, 0), pin: Align.Right)
            .Piece(out SkipetsCollector tickets, x => x.AlwaysVisible = false, at: new(-480, 0), pin: Align.Right)
            .Piece(out PowerUpsCollector powerUps, at: new(-760, 0), pin: Align.Right);

    // A popup's title stands lower, so only a page's gives way.
    protected override void OnLateUpdate()
    {
        if ((Above<FeaturePage>() ?? Parent!.Below<FeaturePage>()) is { } page)
            page.Title.Alpha = IsAnyShown ? 0 : 1;
    }
}
