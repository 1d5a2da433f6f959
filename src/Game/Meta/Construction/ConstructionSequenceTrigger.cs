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
        meta.ShieldDomesController?.FadeOut();
        bool wasInCity = meta.MetaProgress.IsInCityMeta;
        yield return Wait.For(meta.TriggerMainMenuSequenceCoroutine());
        // What a finished base leaves over is built in on the next visit, for there was enough to see. Only who has just moved to the city begins there.
        if (data.Resources > 0 && meta.MetaProgress.IsInCityMeta != wasInCity)
            yield return Wait.For(meta.TriggerMainMenuSequenceCoroutine());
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
