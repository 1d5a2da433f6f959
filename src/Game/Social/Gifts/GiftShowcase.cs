/*
 * Opens the gift popup at start with a sample gift built in code: 2000 coins and 1 of the shields
 * reward, which fill two of its four slots.
 */
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Social;

[Showcase("gift", Services = typeof(Trial))]
public sealed class GiftShowcase : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    protected override void OnStart() =>
        m_Frame.Open<GiftPopup>(new GiftPopupProperties(new("sample", "", [Reward("coins", 2000), Reward("shields", 1)])));

    private static RewardDefinition Reward(string name, int amount) => new(Content.Get<RewardTypeDefinition>("rewards/" + name), amount);
}
