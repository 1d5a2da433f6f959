using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>Chooses the next level and its rival. A new player fights his first level against nobody in particular.</summary>
public sealed class MatchmakingState(
    LevelProgressionProvider levels,
    MatchMaker matchMaker,
    RoundManager rounds,
    ProgressionManager progression,
    ITruePvp pvp,
    GameEventsDispatcher events,
    UIFrame frame
) : IState
{
    private const string GuestTag = "MathmakingScreen:Volkrons";

    public Action FinishCallback { get; set; } = null!;

    public void OnEnter()
    {
        SetupRound();
        if (progression.IsFTUE)
            HideMainScreen();
        else
            ShowMatchMakingScreen();
    }

    public void OnExit() { }

    private void ShowMatchMakingScreen()
    {
        var properties = new MatchMakingScreenProperties(UnloadMeta);
        if (pvp.IsFeatureEnabled && pvp.CurrentAttackType is not (TruePvpAttackType.None or TruePvpAttackType.RandomBattle))
            frame.Open<MatchMakerPvpAttackScreen>(properties);
        else if (rounds.CurrentRound!.LevelConfig.Tag?.Contains(GuestTag, StringComparison.Ordinal) == true)
            frame.Open<VolkronsMatchMakingScreen>(properties);
        else
            frame.Open<MatchMakingScreen>(properties);
        events.SetPhase(GamePhase.MATCHMAKING);
    }

    private void UnloadMeta()
    {
        HideMainScreen();
        Scenes.Unload(SceneNumbers.Meta);
    }

    /// <summary>The main menu makes way, and the level begins.</summary>
    private void HideMainScreen()
    {
        frame.GetScreen<MainMenuScreen>()!.Hide();
        FinishCallback();
    }

    /// <summary>A round that is there already, as a story level's is, is played as it stands.</summary>
    private void SetupRound()
    {
        if (rounds.CurrentRound is not null)
            return;
        var level = levels.GetCurrentLevelConfig();
        bool hasMatch = !progression.IsFTUE;
        if (hasMatch)
            matchMaker.SetupMatchMaker(pvp, level.LevelGameMode);
        rounds.CreateRound(level, hasMatch ? matchMaker.CurrentMatch : null);
    }
}
