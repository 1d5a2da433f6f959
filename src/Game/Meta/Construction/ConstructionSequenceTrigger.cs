using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>On the way to the main menu the player builds in what he brings home.</summary>
public sealed class ConstructionSequenceTrigger : ISequenceTrigger
{
    private readonly DioramaProgressData m_Data;
    private readonly MetaManager m_MetaManager;
    private readonly ChampionsLeagueManager m_League;

    public ConstructionSequenceTrigger(
        DioramaProgressData data,
        MetaManager metaManager,
        ChampionsLeagueManager league,
        MainMenuSequenceManager sequences
    )
    {
        (m_Data, m_MetaManager) = (data, metaManager);
        m_League = league;
        sequences.AddPreMainMenuSequence(this);
    }

    public SequenceOrder Order => SequenceOrder.Construction;

    public bool ShouldTriggerSequence => m_Data.Resources > 0;

    public bool ShouldBreakSequenceAfterComplete => false;

    public IEnumerator<Wait> TriggerSequence()
    {
        m_MetaManager.ShieldDomesController?.FadeOut();
        yield return Wait.For(m_MetaManager.TriggerMainMenuSequenceCoroutine());
        m_MetaManager.ShieldDomesController?.FadeIn();
        if (m_MetaManager.CanTriggerChampionLeagueShowProgress)
            yield return Wait.For(m_League.TryShowProgress());
    }
}
