using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>Once on each device, after the first level, points at the play button.</summary>
public sealed class BattlePresentationSequenceTrigger : ISequenceTrigger
{
    private const int BattleHighlightLevel = 2;
    private const string PresentedKey = "GU_HighLightBattle_presented"; // no text

    private readonly ProgressionManager m_ProgressionManager;
    private readonly UIFrame m_Frame;
    private readonly NewFooterConfiguration m_FooterConfig;

    public BattlePresentationSequenceTrigger(
        ProgressionManager progression,
        UIFrame frame,
        NewFooterConfiguration footer,
        MainMenuSequenceManager sequences
    )
    {
        m_ProgressionManager = progression;
        m_Frame = frame;
        m_FooterConfig = footer;
        sequences.AddBreakableSequence(this);
    }

    public SequenceOrder Order => SequenceOrder.BattlePresentation;

    public bool ShouldTriggerSequence => m_ProgressionManager.Level + 1 == BattleHighlightLevel && !AlreadyPresented;

    private static bool AlreadyPresented => Prefs.Int(PresentedKey) == 1;

    public IEnumerator<Wait> TriggerSequence()
    {
        m_Frame.Open(
            m_FooterConfig.Enabled ? typeof(BattleHighlightPopupSmall) : typeof(BattleHighlightPopup),
            new BattleHighlightPopupScreenProperties(() => Prefs.Set(PresentedKey, 1))
        );
        yield return Wait.Until(() => AlreadyPresented);
    }
}
