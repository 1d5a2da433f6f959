using Tumbrix.Meta;

namespace Tumbrix.UI;

/// <summary>
/// What happens on each arrival at the main menu: first, with only the base to be seen, what the level brought; then the home page; then what
/// presents something new.
/// </summary>
public sealed class MainMenuSequenceManager(Lazy<IReadOnlyList<ISequenceTrigger>> sequences)
{
    /// <summary>All of that has been shown: the time for messages, offers and the link with which the game was opened.</summary>
    public Signal Arrived { get; } = new();

    /// <summary>One that breaks the sequence leaves the others of its part for the next arrival.</summary>
    public IEnumerator<Wait> RunEnterMainMenuSequence(MainMenuScreen screen, MetaManager metaManager)
    {
        metaManager.HideMetaUi();
        screen.HideEverything();
        yield return Wait.For(Run(order => order < SequenceOrder.HomePageComes));
        screen.ShowHomeScreen();
        metaManager.ShowMetaUi();
        yield return Wait.For(Run(order => order is > SequenceOrder.HomePageComes and < SequenceOrder.Arrived));
        Arrived.Invoke();
    }

    private IEnumerator<Wait> Run(Func<SequenceOrder, bool> belongs) =>
        new SequencesRunner(sequences.Value.Where(sequence => belongs(sequence.Order))).Run();
}
