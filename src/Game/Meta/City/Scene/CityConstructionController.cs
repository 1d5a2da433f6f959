namespace Tumbrix.Meta;

/// <summary>On the way to the main menu the city takes in what the player brings home.</summary>
public sealed class CityConstructionController(CityBuildingsController buildings) : IConstructionController
{
    private Func<IEnumerator<Wait>>? m_ClosingRoutine;

    public Signal<int> OnResourcesSpent { get; } = new();

    public void SetExtraRoutine(Func<IEnumerator<Wait>> routine) => m_ClosingRoutine = routine;

    public IEnumerator<Wait> TriggerMainMenuSequenceCoroutine() =>
        buildings.AddBricksSequence(bricks => OnResourcesSpent.Invoke(bricks), TakeClosingRoutine);

    public IEnumerator<Wait> TriggerAfterMainMenuSequenceCoroutine()
    {
        yield return Wait.Frame;
    }

    /// <summary>The city shows it by itself, after a claim.</summary>
    public bool CanTriggerChampionLeagueShowProgress() => false;

    private IEnumerator<Wait>? TakeClosingRoutine()
    {
        var routine = m_ClosingRoutine;
        m_ClosingRoutine = null;
        return routine?.Invoke();
    }
}
