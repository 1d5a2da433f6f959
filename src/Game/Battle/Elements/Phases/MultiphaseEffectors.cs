namespace Tumbrix.Battle;

/// <summary>Takes the phases of a chunk in turn: one is active, and the next one is announced shortly before it starts.</summary>
public sealed class MultiphaseEffectors : ChunkTimedEvent, ICheckedContent
{
    public List<PhaseController> Phases = [];

    /// <summary>The first phase, then the current one.</summary>
    public int CurrentPhaseID;

    [Inject]
    private Lazy<OpponentController> m_OpponentController = null!;

    /// <summary>A sign has told that the next phase comes.</summary>
    private bool m_IsPromised;

    /// <summary>In so many seconds the next phase begins.</summary>
    public event Action<float>? ChangeIsNear;

    public PhaseController CurrentPhase => Phases[CurrentPhaseID];

    public PhaseController NextPhase => Phases[(CurrentPhaseID + 1) % Phases.Count];

    public void RefreshPhases()
    {
        for (int i = 0; i < Phases.Count; i++)
            Phases[i].SetActivePhase(i == CurrentPhaseID, Phases[i].AnimTime);
    }

    /// <summary>A round may end between a sign and its change. Then the next one begins as the sign has said.</summary>
    public override void StartLoop()
    {
        if (m_IsPromised)
            GoToNext();
        base.StartLoop();
    }

    public override void EndLoop()
    {
        base.EndLoop();
        NextPhase.PreActiveFeedbackGroup?.Hide();
    }

    protected override void OnStart()
    {
        for (int i = 0; i < Phases.Count; i++)
        {
            Phases[i].InitPhase(i == CurrentPhaseID);
            Phases[i].Finished += Skip;
        }
    }

    protected override IEnumerator<Wait> ChunkLoop()
    {
        while (Enabled)
        {
            var next = NextPhase;
            float sign = next.PreActiveTime;
            yield return Wait.Seconds(CurrentPhase.PhaseTime - sign);
            next.PreActiveFeedbackGroup?.Show();
            CurrentPhase.GiveSign(sign);
            next.GiveSign(sign);
            ChangeIsNear?.Invoke(sign);
            m_IsPromised = true;
            yield return Wait.Seconds(sign);
            next.PreActiveFeedbackGroup?.Hide();
            Advance();
        }
    }

    /// <summary>The next phase begins at once, and lasts its whole time.</summary>
    private void Skip()
    {
        Advance();
        StartLoop();
    }

    private void GoToNext()
    {
        m_IsPromised = false;
        CurrentPhaseID = (CurrentPhaseID + 1) % Phases.Count;
        RefreshPhases();
    }

    private void Advance()
    {
        GoToNext();
        var brain = m_OpponentController.Value.Brain;
        brain.Clear();
        if (CurrentPhase.HasUnitWaves)
            brain.ForceShoot(CurrentPhase.GetAndIncrementUnitWave());
    }

    public IEnumerable<string> Validate()
    {
        if (Phases.Count == 0)
            yield return "has no Phases";
        else if (CurrentPhaseID < 0 || CurrentPhaseID >= Phases.Count)
            yield return $"there is no phase {CurrentPhaseID}";
    }
}
