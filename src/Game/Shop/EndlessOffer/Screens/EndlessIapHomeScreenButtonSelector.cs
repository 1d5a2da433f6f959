/*
 * Puts a side button on the home screen that opens the popup of the running variant. Tile, icon
 * and timer are set at each showing and the popup is chosen at the click, so both go by the
 * manager's variant at that moment.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The way to the week's chain, in its variant's looks, until it is over or used up.</summary>
public sealed class EndlessIapHomeScreenButtonSelector : HomeScreenWidget
{
    [Inject]
    private IEndlessIapManager m_EndlessIap = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private SideButton m_Side = null!;

    public override bool IsVisible => m_EndlessIap is { IsFeatureEnabled: true, IsPlayerOnEvent: true, ClaimedEverything: false };

    private bool IsBounty => m_EndlessIap.VariantType == EndlessIapVariantsType.InfiniteBounty;

    protected override void Build(Builder b) => b.With(out m_Side, x => x.Icon = "icons/offer-loop");

    protected override void OnCreate() => m_Side.Clicked += () => m_Frame.Open(IsBounty ? typeof(InfiniteBountyPopup) : typeof(EndlessIapPopup));

    /// <summary>
    /// The week can end or the last step be claimed while the button is on screen, so it checks
    /// again here and hides itself.
    /// </summary>
    protected override void OnUpdate()
    {
        if (!IsVisible)
            Hide();
    }

    protected override void ShowInternal()
    {
        m_Side.Tile = IsBounty ? "mint" : "violet";
        m_Side.Picture.Sprite = Content.Sprite(IsBounty ? "icons/offer-trail" : "icons/offer-loop");
        m_Side.ShowTimer(() => m_EndlessIap.RemainingTime);
    }
}
