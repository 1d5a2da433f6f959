using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>On the way to the main menu the player builds in what he brings home.</summary>
public sealed class ConstructionSequenceTrigger : ISequenceTrigger
{
    private readonly DioramaProgressData m_Data;
    private readonly MetaManager m_MetaManager;

    public ConstructionSequenceTrigger(DioramaProgressData data, MetaManager metaManager, MainMenuSequenceManager sequences)
    {
        (m_Data, m_MetaManager) = (data, metaManager);
        sequences.AddPreMainMenuSequence(this);
    }

    public SequenceOrder Order => SequenceOrder.Construction;

    public bool ShouldTriggerSequence => m_Data.Resources > 0;

    public bool ShouldBreakSequenceAfterComplete => false;

    public IEnumerator<Wait> TriggerSequence() => m_MetaManager.TriggerMainMenuSequenceCoroutine();
}
