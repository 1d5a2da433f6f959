using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The first press waits for the server. If that fails, the next lets the player go, and the game keeps trying.</summary>
/// <param name="isSeason">Whether the button stands under the season's result. One under a week's doesn't acknowledge a season that has ended since.</param>
public sealed class GodTierAckButtonController(IGodTierManager godTier, Button button, bool isSeason) : AsyncButtonControllerBase
{
    private bool m_IsFirstClaim = true;

    protected override void OnButtonClickedInternal()
    {
        if (!isSeason && godTier.IsEventFinished)
        {
            Finished = true;
            return;
        }
        if (m_IsFirstClaim)
        {
            m_IsFirstClaim = false;
            godTier.ClaimRewards(() => Finished = true, AllowAgain, AllowAgain);
            return;
        }
        godTier.ClaimRewardsWithRetry();
        Finished = true;
    }

    private void AllowAgain()
    {
        button.Interactable = true;
        button.Deny();
    }
}
