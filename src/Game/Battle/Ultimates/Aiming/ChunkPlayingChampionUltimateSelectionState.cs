using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The player aims his ultimate while the game crawls. However this state is left, time runs again and no marker stays.</summary>
public sealed class ChunkPlayingChampionUltimateSelectionState(
    ISubphaseManager subphases,
    ChunkPlayingUltimatesController ultimates,
    UltimateProgressController progress,
    LevelManager levels,
    TimeScaleManager time,
    BattleScreens screens,
    Lifetime lifetime
) : IState
{
    private const float AimingTimeScale = 0.025f,
        BlendSeconds = 0.2f;

    private Lifetime? m_Stay;
    private bool m_ShowingSelector;

    /// <summary>Called after a strike, and after a cancel.</summary>
    public Action OnFinished { get; set; } = null!;

    public void OnEnter()
    {
        m_ShowingSelector = true;
        m_Stay = new(lifetime);
        App.FocusChanged.Listen(m_Stay, OnFocusChanged);
        subphases.ChangeSubPhase(GameSubPhase.ULTIMATE);
        time.AnimateToTimeScale(this, AimingTimeScale, BlendSeconds);
        var ultimate = progress.UltimateParameters!;
        ultimates.ShowUltimateSelector(ultimate, levels.CurrentLevel!.CurrentChunk!.Platform!);
        screens.ShowUltimate(ultimates.UpdateSelectorPosition, TriggerUltimate, OnFinished);
        if (ultimate.AutoAim)
            TriggerUltimate();
        else
            Sound.Post("ultimateAim");
    }

    public void OnExit()
    {
        m_Stay?.Dispose();
        if (m_ShowingSelector)
        {
            progress.OnUltimateAimCanceled();
            ultimates.ResetUltimateIfActive();
            HideSelector();
        }
        // After a strike too: when play ends before time is back, nobody waits for it any more.
        time.AnimateToTimeScale(this, 1, BlendSeconds);
        subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);
    }

    private void TriggerUltimate()
    {
        progress.OnUltimateUsed();
        ultimates.TriggerUltimate();
        HideSelector();
        time.AnimateToTimeScale(this, 1, BlendSeconds, OnFinished);
    }

    private void HideSelector()
    {
        m_ShowingSelector = false;
        screens.HideUltimateSelector();
    }

    /// <summary>Losing the focus lifts the finger, which the player did not mean.</summary>
    private void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus && m_ShowingSelector)
            OnFinished();
    }
}
