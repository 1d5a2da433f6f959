/*
 * Keeps the sequences that follow waiting while coins fly on the home screen, and is skipped when
 * none do.
 */
namespace Tumbrix.UI;

public sealed class LevelCoinsSequenceTrigger(UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.LevelCoins;

    public bool ShouldTriggerSequence => Home.AreCoinsFlying;

    private HomeScreen Home => frame.GetScreen<MainMenuScreen>()!.HomeScreen;

    public IEnumerator<Wait> TriggerSequence()
    {
        yield return Wait.Until(() => !Home.AreCoinsFlying);
    }
}
