/*
 * Offers debug actions that restart or finish the loadout challenge through its manager, and log
 * the saved event and the running mission.
 */
namespace Tumbrix.Events;

public sealed class LoadoutChallengeCheats(LoadoutChallengeManager challenge, LoadoutChallengeData data)
{
    public void RestartChallenge() => challenge.CHEAT_ClearChallenge();

    public void ForceComplete()
    {
        // The manager's own handler just saves and raises a flag; the check after it announces the
        // reward, which brings up the claim button.
        challenge.ChallengeMission?.CHEAT_ForceComplete();
        challenge.CheckChallengeCompletion();
    }

    public void DebugEventInfo() =>
        Log.Info($"\n Starting time: {data.StartingTime}\n Event duration: {data.EventDurationInHours}\n State: {data.State}");

    public void DebugChallengeInfo()
    {
        // Outside the event there is no mission, and nothing is logged.
        if (challenge.ChallengeMission is { } mission)
            Log.Info(
                $"\n Target type: {mission.CounterType}\n Current amount: {mission.CurrentAmount}\n Target amount: {mission.TargetAmount}"
                    + $"\n Reward type: {mission.Reward.RewardTypeDef}\n Reward amount: {mission.Reward.Amount}"
                    + string.Concat(challenge.ChallengeCardsList.Select(card => $"\n Card: {card.CardTrackingName}"))
            );
    }
}
