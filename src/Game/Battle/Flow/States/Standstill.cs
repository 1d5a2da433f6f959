using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>While the player looks at another window his fight stands still, as on a phone. It goes on with his next touch.</summary>
public sealed class Standstill(TimeScaleManager time, IBattleScreens screens)
{
    private HumanPlayerController m_Player = null!;
    private Routine? m_Wait;

    public void Allow(HumanPlayerController player, Lifetime fight)
    {
        m_Player = player;
        App.FocusChanged.Listen(fight, OnFocusChanged);
    }

    /// <summary>The fight is over, perhaps because he goes home from a standstill.</summary>
    public void Forbid()
    {
        m_Wait?.Stop();
        End();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus && m_Wait is null)
            m_Wait = m_Player.Run(UntilTouched());
    }

    private IEnumerator<Wait> UntilTouched()
    {
        time.AnimateToTimeScale(this, 0, 0);
        // The finger is lifted now, and the player meant nothing by it.
        m_Player.SetIgnoreInput(true);
        screens.ShowStage(FightStage.StandsStill);
        yield return Wait.Frame;
        yield return Wait.Until(() => Input.Pointer.Pressed);
        m_Player.SetIgnoreInput(false);
        End();
    }

    private void End()
    {
        if (m_Wait is null)
            return;
        m_Wait = null;
        screens.ShowStage(FightStage.Running);
        time.AnimateToTimeScale(this, 1, 0);
    }
}
