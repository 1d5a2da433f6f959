using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The last chunk is won, and the crowd storms the enemy's base for bricks.</summary>
public sealed class LevelEndSequenceState(ISubphaseManager subphases, EndLevelSequenceRewardsCollector rewards, LevelManager levels,
    OpponentController opponentController, IRemoteConfig remote, IBattleScreens screens) : IState
{
    public Action OnFinish { get; set; } = null!;

    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_CELEBRATION);
        SetDeathTheatrics(true);
        var config = remote.Get<EndLevelSequenceConfig>();
        rewards.InitRewards(ERewardMode.NoDiorama, config.GetEndBarResourcesByGameMode(levels.CurrentLevel!.Config.LevelGameMode));
        screens.OpenEndSequence(new()
        {
            ShowFortifiedFeedback = config.ShowFortifiedFeedback,
            BarStrengthMultiplierPerBar = config.BarStrengthMultiplierPerBar,
            OnSequenceEnds = OnSequenceEnds,
        });
    }

    public void OnExit()
    {
        SetDeathTheatrics(false);
        rewards.DeInitRewards();
    }

    private void OnSequenceEnds()
    {
        levels.ClearLevel();
        screens.HideEndSequence(OnFinish);
    }

    private void SetDeathTheatrics(bool on) =>
        levels.CurrentLevel!.PlayerController.CrowdController.DisableDeathTheatrics = opponentController.CrowdController.DisableDeathTheatrics = !on;
}
