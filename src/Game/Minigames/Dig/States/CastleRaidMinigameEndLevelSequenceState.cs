/*
 * Entering switches the round to its celebration phase, prepares the bar rewards and opens the end
 * sequence on the screens. Once that sequence reports its end, OnTimerEnds runs and OnFinish is
 * handed to the call that hides it. Both callbacks start as null, so whoever creates the state
 * must set them before entering it.
 */
using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Minigames;

/// <summary>A unit has reached the last chunk. For some seconds the squad storms the castle for bricks.</summary>
public sealed class CastleRaidMinigameEndLevelSequenceState(
    ISubphaseManager subphases,
    EndLevelSequenceRewardsCollector rewards,
    IRemoteConfig remote,
    BattleScreens screens
) : IState
{
    private const float BelowCastle = -400;

    public Action OnTimerEnds { get; set; } = null!;
    public Action OnFinish { get; set; } = null!;

    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_CELEBRATION);
        screens.OnEndLevelSequenceStarted();
        var config = remote.Get<EndLevelSequenceConfig>();
        rewards.InitRewards(ERewardMode.NoDiorama, config.GetEndBarResourcesByGameMode(GameMode.CastleRaid));
        screens.OpenEndSequence(
            new()
            {
                ShowFortifiedFeedback = config.ShowFortifiedFeedback,
                BarStrengthMultiplierPerBar = config.BarStrengthMultiplierPerBar,
                RewardsHeight = BelowCastle,
                OnSequenceEnds = OnSequenceEnds,
            }
        );
    }

    public void OnExit() => rewards.DeInitRewards();

    private void OnSequenceEnds()
    {
        OnTimerEnds();
        // OnFinish is passed on, not called here, so it runs when HideEndSequence calls it.
        screens.HideEndSequence(OnFinish);
    }
}
