/*
 * Keeps the ultimate being aimed in one field and those that have struck in a list, and moves one
 * from the first to the second when it is triggered. ShowUltimateSelector has to come first: it
 * takes an ultimate from the pool, and pointer updates steer it until a trigger or a reset empties
 * the field. A new level passes its parameters to the progress controller and warms the pool, and
 * the NONE subphase clears both field and list.
 */
namespace Tumbrix.Battle;

/// <summary>Owns a level's ultimates: the one that is being aimed, and those that have struck. They outlast a chunk, but not the level.</summary>
public sealed class ChunkPlayingUltimatesController(
    UltimatePool pool,
    UltimateProgressController progress,
    RoundManager rounds,
    LevelManager levels,
    GameEventsDispatcher events,
    Lifetime lifetime
) : IInitialize
{
    private readonly List<ChampionUltimateController> m_RunningUltimates = [];
    private ChampionUltimateController? m_UltimateController;

    void IInitialize.Initialize()
    {
        levels.onLevelGenerated.Listen(lifetime, OnLevelGenerated);
        events.onGameSubPhaseChanged.Listen(lifetime, OnGameSubPhaseChanged);
    }

    public void ShowUltimateSelector(UltimateParameters allyUltimateParameters, Thing parent)
    {
        if (m_UltimateController is not null)
        {
            Log.Exception(
                new InvalidOperationException(
                    "ChunkPlayingUltimatesController::ShowUltimateSelector: There shouldn't be more than one ultimate selectors being shown at the same time"
                )
            );
            ResetUltimateIfActive();
        }
        m_UltimateController = pool.Take(allyUltimateParameters, parent);
        m_UltimateController.ShowSelector();
    }

    public void UpdateSelectorPosition(Vector2 pixelPosition, bool hintCancel) =>
        m_UltimateController?.UpdateSelectorPosition(pixelPosition, hintCancel);

    public void TriggerUltimate()
    {
        if (m_UltimateController is not { } ultimate)
        {
            Log.Exception(
                new InvalidOperationException("ChunkPlayingUltimatesController::TriggerUltimate: Trying to trigger an ultimate that wasn't available")
            );
            return;
        }
        // The field is emptied first, so that a later ResetUltimateIfActive cannot put away an
        // ultimate that is striking. It is listed before the strike starts, because the callback
        // takes it out again.
        m_UltimateController = null;
        m_RunningUltimates.Add(ultimate);
        ultimate.TriggerUltimate(finished => m_RunningUltimates.Remove(finished));
    }

    public void ResetUltimateIfActive()
    {
        if (m_UltimateController.IsAlive())
            m_UltimateController.PutAway();
        m_UltimateController = null;
    }

    /// <summary>
    /// The aimed one is put away for reuse, while those still striking are destroyed without
    /// waiting for their callback.
    /// </summary>
    public void Reset()
    {
        ResetUltimateIfActive();
        foreach (var ultimate in m_RunningUltimates)
            ultimate.Destroy();
        m_RunningUltimates.Clear();
    }

    private void OnLevelGenerated(Level level)
    {
        // Progress comes first, as the next line reads the parameters back from it; without any,
        // nothing is warmed.
        progress.Init(rounds.CurrentRound!.UltimatesConfiguration.AllyUltimateParameters);
        if (progress.UltimateParameters is { } ultimate)
            pool.Warm(ultimate);
    }

    private void OnGameSubPhaseChanged(GameSubPhase subPhase)
    {
        if (subPhase == GameSubPhase.NONE)
            Reset();
    }
}
