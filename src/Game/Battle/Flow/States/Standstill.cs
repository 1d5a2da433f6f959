using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>While the player looks at another window his fight stands still, as on a phone. It goes on with his next touch.</summary>
public sealed class Standstill(TimeScaleManager time, IBattleScreens screens)
{
    private Component m_Host = null!;
    private Action<bool>? m_IgnoreInput;
    private Routine? m_Wait;

    /// <param name="host">Lives as long as the level.</param>
    /// <param name="ignoreInput">For whom the finger that is lifted now means something.</param>
    public void Allow(Component host, Lifetime fight, Action<bool>? ignoreInput = null)
    {
        (m_Host, m_IgnoreInput) = (host, ignoreInput);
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
            m_Wait = m_Host.Run(UntilTouched());
    }

    private IEnumerator<Wait> UntilTouched()
    {
        time.AnimateToTimeScale(this, 0, 0);
        m_IgnoreInput?.Invoke(true);
        screens.ShowHand(true);
        yield return Wait.Frame;
        yield return Wait.Until(() => Input.Pointer.Pressed);
        m_IgnoreInput?.Invoke(false);
        End();
    }

    private void End()
    {
        if (m_Wait is null)
            return;
        m_Wait = null;
        screens.ShowHand(false);
        time.AnimateToTimeScale(this, 1, 0);
    }
}
