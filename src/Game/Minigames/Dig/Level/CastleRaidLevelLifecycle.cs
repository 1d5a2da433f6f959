/*
 * Decides once whether a level is lost or won, and reports it through the callbacks it was given.
 * Ally squads are registered as they are made; the check of each frame, an emptied squad or
 * LoseLevel can then end the level. Entering the last chunk shuts off the timed check and
 * LoseLevel, so that an end after it counts as a win.
 */
namespace Tumbrix.Minigames;

public enum LifeCycleStates
{
    PLAYING = 0,
    WIN = 1,
    LOSE = 2,
}

/// <summary>A level is lost when no ally is left in the picture before one has reached the last chunk.</summary>
public sealed class CastleRaidLevelLifecycle(Action onLevelLost, Action? onLevelWon, Action? onLastChunkEntered, double allowedSecondsUnseen)
{
    private const double SecondsBetweenChecks = 1;

    private readonly List<CastleRaidUnitsSquad> m_AllySquads = [];
    private double m_NextCheck,
        m_TimeToLose = double.MaxValue;
    private bool m_LastChunkEntered,
        m_IsStopped;

    public LifeCycleStates State { get; private set; }

    private bool IsRunning => State == LifeCycleStates.PLAYING && !m_IsStopped;
    private bool IsAllyVisible => m_AllySquads.Exists(squad => squad.ExistAliveUnitVisibleToCamera());

    /// <summary>The level is left; whatever its units still do, nobody hears of it.</summary>
    public void Stop() => m_IsStopped = true;

    public void OnSquadCreated(CastleRaidUnitsSquad squad)
    {
        if (squad.TeamId != 0)
            return;
        m_AllySquads.Add(squad);
        squad.OnLastUnitKilled += OnSquadEmptied;
    }

    public void OnLastChunkEntered()
    {
        if (m_LastChunkEntered)
            return;
        m_LastChunkEntered = true;
        if (IsRunning)
            onLastChunkEntered?.Invoke();
    }

    /// <summary>Too late once the castle is reached.</summary>
    public void LoseLevel()
    {
        if (IsRunning && !m_LastChunkEntered)
            End();
    }

    /// <summary>Every frame.</summary>
    public void CheckForLoss(double now)
    {
        if (!IsRunning || m_LastChunkEntered)
            return;
        // The first check that sees no ally sets the deadline, and Min keeps later checks from
        // pushing it back. With 4 seconds allowed, an empty picture at 10 sets 14; an ally seen by
        // the check at 12 clears it.
        if (now > m_TimeToLose)
            End();
        else if (now > m_NextCheck)
        {
            m_NextCheck = now + SecondsBetweenChecks;
            m_TimeToLose = IsAllyVisible ? double.MaxValue : Math.Min(m_TimeToLose, now + allowedSecondsUnseen);
        }
    }

    private void OnSquadEmptied()
    {
        // An ally squad that lives on outside the picture doesn't hold the end back.
        if (IsRunning && !IsAllyVisible)
            End();
    }

    private void End()
    {
        // Set before the callback, so that whatever this sets off finds IsRunning false and can't
        // end the level twice.
        State = m_LastChunkEntered ? LifeCycleStates.WIN : LifeCycleStates.LOSE;
        (m_LastChunkEntered ? onLevelWon : onLevelLost)?.Invoke();
    }
}
