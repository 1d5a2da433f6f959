using BackendHttp;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>On the way to the main menu the player builds in what he brings home.</summary>
public sealed class ConstructionSequenceTrigger : ISequenceTrigger
{
    private readonly DioramaProgressData m_Data;
    private readonly MetaManager m_MetaManager;
    private readonly ChampionsLeagueManager m_League;
    private readonly IPiggyRaceManager m_Race;
    private readonly UIFrame m_Frame;

    public ConstructionSequenceTrigger(
        DioramaProgressData data,
        MetaManager metaManager,
        ChampionsLeagueManager league,
        IPiggyRaceManager race,
        UIFrame frame,
        MainMenuSequenceManager sequences
    )
    {
        m_Data = data;
        m_MetaManager = metaManager;
        m_League = league;
        m_Race = race;
        m_Frame = frame;
        sequences.AddPreMainMenuSequence(this);
    }

    public SequenceOrder Order => SequenceOrder.Construction;

    public bool ShouldTriggerSequence => m_Data.Resources > 0;

    public IEnumerator<Wait> TriggerSequence()
    {
        m_MetaManager.ShieldDomesController?.FadeOut();
        yield return Wait.For(m_MetaManager.TriggerMainMenuSequenceCoroutine());
        m_MetaManager.ShieldDomesController?.FadeIn();
        if (m_Race is { PiggyRaceType: PiggyRaceType.ORIGINAL, HasPlayerProgressedTier: true })
        {
            var ladder = m_Frame.Open<PiggyRaceMainScreen>();
            yield return Wait.Until(() => ladder is not { Alive: true, State: not ScreenState.Closed });
        }
        if (m_MetaManager.CanTriggerChampionLeagueShowProgress)
            yield return Wait.For(m_League.TryShowProgress());
    }
}
