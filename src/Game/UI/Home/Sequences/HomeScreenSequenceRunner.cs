namespace Tumbrix.UI;

/// <summary>Plays what is due on the home page: when the page appears, and when a trigger says that it has become ready. Features add themselves here.</summary>
public sealed class HomeScreenSequenceRunner
{
    private readonly SequencesRunner m_UiSequencesRunner = new();
    private HomeScreen? m_HomeScreen;
    private bool m_IsSequenceRunnerActive,
        m_IsRunning;

    /// <summary>The arrival is over, and nothing plays.</summary>
    public bool IsQuiet => m_IsSequenceRunnerActive && !m_IsRunning;

    public void Init(HomeScreen homeScreen) => m_HomeScreen = homeScreen;

    public void DeInit() => m_HomeScreen = null;

    public void AddTriggerSequence(ISequenceTrigger sequence) => m_UiSequencesRunner.Add(sequence);

    public void RemoveTriggerSequence(ISequenceTrigger sequence) => m_UiSequencesRunner.Remove(sequence);

    public void AddReadyToTriggerSequence<T>(T sequence)
        where T : ISequenceTrigger, IReadyToTriggerSequence
    {
        sequence.OnSequenceReadyToTrigger += RunSequenceRunnerIfPossible;
        AddTriggerSequence(sequence);
    }

    public void ActivateSequenceRunner()
    {
        m_IsSequenceRunnerActive = true;
        RunSequenceRunnerIfPossible();
    }

    /// <summary>What plays already goes on.</summary>
    public void DisableSequenceRunner() => m_IsSequenceRunnerActive = false;

    /// <summary>A request that comes while something plays is dropped: what is due will be asked, or waits for the next time.</summary>
    public void RunSequenceRunnerIfPossible()
    {
        if (m_HomeScreen is { Active: true } home && m_IsSequenceRunnerActive && !m_IsRunning)
            home.Run(RunSequenceRunner(home));
    }

    private IEnumerator<Wait> RunSequenceRunner(HomeScreen home)
    {
        m_IsRunning = true;
        // Also when the page leaves or the player starts a level in the middle of it.
        try
        {
            yield return Wait.For(m_UiSequencesRunner.Run());
            yield return Wait.For(home.ShowHomeScreen());
        }
        finally
        {
            m_IsRunning = false;
        }
    }
}
