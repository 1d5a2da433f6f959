/*
 * Runs one level as a sequence of states inside LevelPlayingState. SetUp creates the controller
 * and gives it the callbacks for losing and for reaching the last chunk, Begin enters the digging
 * state, and Clear stops the controller. A loss ends the level directly, while the last chunk
 * leads through the end sequence to OnWin.
 */
using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Minigames;

/// <summary>A level of the dig game is played: the player digs until a unit enters the last chunk, then the squad storms the castle.</summary>
public sealed class CastleRaidMinigameGameplayPlayingState(
    GamePlayData gamePlayData,
    Instantiator instantiator,
    GameEventsDispatcher events,
    LevelManager levels,
    RoundManager rounds,
    BattleScreens screens,
    IPerformanceAdapter performance
) : LevelPlayingState(gamePlayData, instantiator, events, rounds, screens, performance)
{
    private CastleRaidMinigameController m_Controller = null!;

    protected override List<string> SetUp(GameplayRoundConfig round)
    {
        m_Controller = levels.GenerateCastleRaidGameController(Instantiator);
        m_Controller.Init(round.LevelConfig.CastleRaidLevelDefinition!, round.MobsConfiguration, LoseGame, onLevelWon: null, TriggerEndLevelSequence);
        return [m_Controller.Level.Name];
    }

    protected override void Begin() =>
        Machine.SetCurrentState(Instantiator.New<CastleRaidMinigameChunksPlayingState>(this, Instantiator.New<Standstill>()));

    protected override void Clear() => m_Controller.Stop();

    private void TriggerEndLevelSequence()
    {
        // Both callbacks are set before the state is entered, because entering opens the sequence
        // that will use them.
        var storm = Instantiator.New<CastleRaidMinigameEndLevelSequenceState>(this);
        storm.OnTimerEnds = m_Controller.ClearUnits;
        storm.OnFinish = OnWin;
        Machine.SetCurrentState(storm);
        // Success is settled as the storm begins; OnWin follows only when the storm has finished.
        Settle(EndGameReason.Success);
    }

    private void LoseGame()
    {
        Settle(EndGameReason.Fail);
        OnLose();
    }
}
