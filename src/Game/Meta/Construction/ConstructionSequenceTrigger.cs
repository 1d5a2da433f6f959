/*
 * Runs the building sequence on the way to the main menu whenever there are resources to spend,
 * with the shield domes faded out meanwhile. The race ladder and the league's progress follow one
 * after the other, each only if its condition holds.
 */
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
    UIFrame frame
) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.Construction;

    public bool ShouldTriggerSequence => data.Resources > 0;

    public IEnumerator<Wait> TriggerSequence()
    {
        meta.ShieldDomesController?.FadeOut();
        yield return Wait.For(meta.TriggerMainMenuSequenceCoroutine());
        meta.ShieldDomesController?.FadeIn();
        if (race is { PiggyRaceType: PiggyRaceType.ORIGINAL, HasPlayerProgressedTier: true })
        {
            var ladder = frame.Open<PiggyRaceMainScreen>();
            // Also true when no screen was opened or it has been destroyed, so the wait can't hang
            // on a missing ladder.
            yield return Wait.Until(() => ladder is not { Alive: true, State: not ScreenState.Closed });
        }
        if (meta.CanTriggerChampionLeagueShowProgress)
            yield return Wait.For(league.TryShowProgress());
    }
}
