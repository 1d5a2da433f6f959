using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The one move from the islands to the city.</summary>
public sealed class DioramaToCityTransition(CityData data, MetaProgress progress, PlayerShields shields, UIFrame frame, Instantiator instantiator)
{
    /// <summary>The move is saved before it is shown: whoever closes the game meanwhile wakes up in the city, with his bricks.</summary>
    public IEnumerator<Wait> TriggerLeaveDioramaRoutine()
    {
        int reached = Math.Max(progress.ProgressIndex, 0) + 1;
        CompleteCityTransition();
        progress.Refresh();
        var sequence = instantiator.Create(new Template<LeaveDioramaSequence>(x => x.MementoLevel = reached));
        try
        {
            yield return Wait.For(sequence.TriggerLeaveDioramaRoutine());
        }
        finally
        {
            sequence.Destroy();
        }
    }

    public IEnumerator<Wait> TriggerEnterCityRoutine(CityController city)
    {
        bool isDone = false;
        yield return Wait.For(city.StartTransitionIntroRoutine());
        frame.Open<MetaTransitionPopup>(new MetaTransitionPopupProperties(() => isDone = true));
        yield return Wait.Until(() => isDone);
        yield return Wait.For(city.ConstructionController.TriggerMainMenuSequenceCoroutine());
        yield return Wait.For(city.ConstructionController.TriggerAfterMainMenuSequenceCoroutine());
    }

    private void CompleteCityTransition()
    {
        shields.Reset();
        data.TransitionData.CompleteTransition();
        data.Save();
    }
}
