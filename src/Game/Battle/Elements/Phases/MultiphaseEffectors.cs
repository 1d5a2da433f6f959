/*
 * Runs the phases of a chunk as a cycle. The base class starts ChunkLoop with the chunk and ends
 * it when the chunk is won; the loop moves CurrentPhaseID on, and RefreshPhases hands the change
 * to the PhaseControllers. OnStart has to come before that, since InitPhase makes the tween slots
 * that SetActivePhase uses.
 */
namespace Tumbrix.Battle;

/// <summary>Takes the phases of a chunk in turn: one is active, and the next one is announced shortly before it starts.</summary>
public sealed class MultiphaseEffectors : ChunkTimedEvent, ICheckedContent
{
    public List<PhaseController> Phases = [];

    /// <summary>The first phase, then the current one.</summary>
    public int CurrentPhaseID;

    [Inject]
    private Lazy<OpponentController> m_OpponentController = null!;

    public PhaseController CurrentPhase => Phases[CurrentPhaseID];

    public PhaseController NextPhase => Phases[(CurrentPhaseID + 1) % Phases.Count];

    public void RefreshPhases()
    {
        for (int i = 0; i < Phases.Count; i++)
            Phases[i].SetActivePhase(i == CurrentPhaseID, Phases[i].AnimTime);
    }

    public override void EndLoop()
    {
        base.EndLoop();
        // The loop may be stopped in the middle of an announcement. CurrentPhaseID moves on only
        // after one, so NextPhase is still the phase that shows its sign.
        NextPhase.Announce(false);
    }

    protected override void OnStart()
    {
        for (int i = 0; i < Phases.Count; i++)
            Phases[i].InitPhase(i == CurrentPhaseID);
    }

    protected override IEnumerator<Wait> ChunkLoop()
    {
        while (Enabled)
        {
            var next = NextPhase;
            float sign = next.PreActiveTime;
            // The sign is part of the running phase: with a PhaseTime of 6 and a PreActiveTime of
            // 2 it comes after 4 seconds, and the change 2 seconds later.
            yield return Wait.Seconds(CurrentPhase.PhaseTime - sign);
            next.Announce(true);
            yield return Wait.Seconds(sign);
            next.Announce(false);
            CurrentPhaseID = (CurrentPhaseID + 1) % Phases.Count;
            RefreshPhases();
            var brain = m_OpponentController.Value.Brain;
            brain.Clear();
            if (CurrentPhase.HasUnitWaves)
                brain.ForceShoot(CurrentPhase.GetAndIncrementUnitWave());
        }
    }

    public IEnumerable<string> Validate()
    {
        if (Phases.Count == 0)
            yield return "has no Phases";
        else if (CurrentPhaseID < 0 || CurrentPhaseID >= Phases.Count)
            yield return $"there is no phase {CurrentPhaseID}";
    }
}
