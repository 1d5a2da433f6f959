using Tumbrix.Meta;

namespace Tumbrix.UI;

/// <summary>
/// What happens on each arrival at the main menu: first, with only the base to be seen, what the level brought; then the home page; then what
/// presents something new.
/// </summary>
public sealed class MainMenuSequenceManager
{
    private readonly SequencesRunner m_PreMainMenuSequence = new(),
        m_BreakablePreMainMenuSequence = new();

    /// <summary>All of that has been shown: the time for messages, offers and the link with which the game was opened.</summary>
    public event Action? Arrived;

    /// <summary>Shown before the home page, which is hidden so long.</summary>
    public void AddPreMainMenuSequence(ISequenceTrigger sequence) => m_PreMainMenuSequence.Add(sequence);

    /// <summary>Shown over the home page; one that breaks the sequence leaves the others for the next arrival.</summary>
    public void AddBreakableSequence(ISequenceTrigger sequence) => m_BreakablePreMainMenuSequence.Add(sequence);

    public IEnumerator<Wait> RunEnterMainMenuSequence(MainMenuScreen screen, MetaManager metaManager)
    {
        metaManager.HideMetaUi();
        screen.HideEverything();
        yield return Wait.For(m_PreMainMenuSequence.Run());
        screen.ShowHomeScreen();
        metaManager.ShowMetaUi();
        yield return Wait.For(m_BreakablePreMainMenuSequence.Run());
        Arrived?.Invoke();
    }
}
