/*
 * Backs a debug page that opens the daily reward screen without asking whether a reward is due,
 * and sets a chosen tier and duration through VipClub's ordinary path, rewards and sync included.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

public sealed class VipCheats(VipClub club, VIPData data, UIFrame frame)
{
    public EVipType NewType { get; set; } = EVipType.Gold;

    public EDuration NewDuration { get; set; }

    public void ShowDailyReward() => frame.Open<VipDailyRewardScreen>();

    public void SetSubscription() => club.SetSubscription(NewType, NewDuration);

    public void CancelSubscription()
    {
        club.Change(EVipType.None, EVipType.None);
        data.RewardToGive = "InitialId";
        data.Save();
    }
}
