namespace Tumbrix.Meta;

/// <summary>Builds the bricks in that the player brings home.</summary>
public interface IConstructionController
{
    /// <summary>So many bricks have just been built in, and are saved with this frame. What is still to be seen of them owes nobody anything.</summary>
    Signal<int> OnResourcesSpent { get; }

    /// <summary>Runs once, in the next construction, when the bricks are built in.</summary>
    void SetExtraRoutine(Func<IEnumerator<Wait>> routine);

    IEnumerator<Wait> TriggerMainMenuSequenceCoroutine();

    /// <summary>Follows it: what has become possible through it is introduced.</summary>
    IEnumerator<Wait> TriggerAfterMainMenuSequenceCoroutine();

    /// <summary>The progress in the league may be shown after it.</summary>
    bool CanTriggerChampionLeagueShowProgress();
}
