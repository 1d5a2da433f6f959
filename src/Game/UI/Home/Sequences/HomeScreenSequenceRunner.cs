using Tumbrix.Battle;

namespace Tumbrix.UI;

/// <summary>Plays what is due on the home page: when the page appears, and when a trigger says that it has become ready.</summary>
public sealed class HomeScreenSequenceRunner(
    Lazy<IReadOnlyList<ISequenceTrigger>> sequences,
    GameEventsDispatcher events,
    UIFrame frame,
    Lifetime lifetime
)
{
    private readonly SequencesRunner m_UiSequencesRunner = new([]);
    private HomeScreen? m_HomeScreen;
    private bool m_IsSequenceRunnerActive,
        m_IsRunning;

    /// <summary>The player is at home and is shown nothing: what comes unasked may show itself.</summary>
    public bool IsQuiet =>
        m_HomeScreen is { ActiveInTree: true } && m_IsSequenceRunnerActive && !m_IsRunning && frame.IsClear && frame.GetTopScreen() is MainMenuScreen;

    public void Init(HomeScreen homeScreen)
    {
        m_HomeScreen = homeScreen;
        // Another page finds them here.
        if (sequences.IsValueCreated)
            return;
        // Packs, too: whoever left the page on which he bought them before they could be opened.
        foreach (var sequence in sequences.Value.Where(sequence => sequence.Order is SequenceOrder.BoosterPacks or > SequenceOrder.Arrived))
            AddTriggerSequence(sequence);
    }

    public void DeInit() => m_HomeScreen = null;

    /// <summary>For widgets, which come and go.</summary>
    public void AddTriggerSequence(ISequenceTrigger sequence, Lifetime until)
    {
        AddTriggerSequence(sequence);
        until.Token.Register(() => m_UiSequencesRunner.Remove(sequence));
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

    private void AddTriggerSequence(ISequenceTrigger sequence)
    {
        m_UiSequencesRunner.Add(sequence);
        if (sequence is IReadyToTriggerSequence late)
            late.OnSequenceReadyToTrigger.Listen(lifetime, RunSequenceRunnerIfPossible);
    }

    private IEnumerator<Wait> RunSequenceRunner(HomeScreen home)
    {
        m_IsRunning = true;
        // Also when the page leaves or the player starts a level in the middle of it.
        try
        {
            yield return Wait.For(m_UiSequencesRunner.Run(isOver: () => events.CurrentPhase == GamePhase.MATCHMAKING));
            yield return Wait.For(home.ShowHomeScreen());
        }
        finally
        {
            m_IsRunning = false;
        }
    }
}
