using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>On the way to the main menu the player builds in what he brings home.</summary>
public sealed class ConstructionSequenceTrigger(
    DioramaProgressData data,
    MetaManager meta,
    ChampionsLeagueManager league,
    IPiggyRaceManager race,
    UIFrame frame,
    IOnLaunchDeepLinkRunner links
) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.Construction;

    public bool ShouldTriggerSequence => data.Resources > 0;

    public IEnumerator<Wait> TriggerSequence()
    {
        league.NoteStanding();
        meta.ShieldDomesController?.FadeOut();
        int index;
        do
        {
            index = data.DioramaIndex;
            yield return Wait.For(meta.TriggerMainMenuSequenceCoroutine());
        } while (data.Resources > 0 && data.DioramaIndex != index); // What a finished base has left over goes into the next.
        meta.ShieldDomesController?.FadeIn();
        if (race is { PiggyRaceType: PiggyRaceType.ORIGINAL, HasPlayerProgressedTier: true })
        {
            var ladder = frame.Open<PiggyRaceMainScreen>();
            yield return Wait.Until(() => ladder is not { Alive: true, State: not ScreenState.Closed });
        }
        // Who is on his way elsewhere, as to his cards after a defeat, sees his league the next time.
        if (meta.CanTriggerChampionLeagueShowProgress && !links.HasLink)
            yield return Wait.For(league.TryShowProgress());
    }
}
