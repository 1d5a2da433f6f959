/*
 * Runs a coroutine that opens the waiting packs one after another, each in a fresh
 * BoosterPackOpeningSequence, and closes the screen at the end. A pack stays among the waiting
 * ones until its sequence has given it, and the loop relies on that to count and to stop.
 */
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The screen on which packs are opened. It stays until none is left, the newest first.</summary>
public sealed class BoosterPackOpeningSelector : UIScreen
{
    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    private CelebrationGround m_Ground = null!;
    private BoosterPackOpeningSequence? m_Sequence;

    protected override void Build(Builder b) => b.Fill().Group(out _).With<SimpleFadeTransition>(t => Transition = t).Use(out m_Ground);

    protected override void OnOpening() => Run(OpenAll());

    protected override void OnClosed()
    {
        m_Sequence?.Destroy();
        m_Sequence = null;
    }

    private IEnumerator<Wait> OpenAll()
    {
        for (int current = 1; m_Packs.CollectedBoosterPacksAmount > 0; current++)
        {
            var pack = m_Packs.OpenBoosterPack();
            m_Ground.Show(pack.CollectedPack.BoosterPackConfig.Look);
            m_Sequence?.Destroy();
            m_Sequence = Create<BoosterPackOpeningSequence>(this);
            // The current pack is still among the waiting ones, hence the - 1. With three packs
            // this gives 1/3, then 2/3; a pack that arrives meanwhile raises the total.
            m_Sequence.SetStep(current, current - 1 + m_Packs.CollectedBoosterPacksAmount);
            yield return Wait.For(m_Sequence.AnimateFullscreen(pack));
            // An opening that failed would be tried for ever.
            if (m_Packs.CollectedBoosterPacks.Contains(pack.CollectedPack))
                break;
        }
        UI_Close();
    }
}
