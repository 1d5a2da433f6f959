/*
 * Stops time for 1.3 real seconds, lets it run at a fifth of its speed for 0.7 more, and then
 * eases it back to normal over 0.3. At the start of that easing the victors are created, the
 * player's crowd is cleared and OnContinue is called.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The defeat, felt before it is read: the world stands still, then crawls, then goes on.</summary>
public sealed class GameplayPreFailureState(Instantiator instantiator, LevelManager levels, TimeScaleManager time, BattleScreens screens) : IState
{
    private const float Standstill = 1.3f,
        SlowMotion = 0.7f,
        SlowScale = 0.2f,
        BackToNormal = 0.3f;

    private const string StandstillSound = "standstill",
        LoseSound = "lose";

    /// <summary>
    /// Not null only while the sequence is pending, which tells OnExit whether time still has to be
    /// restored.
    /// </summary>
    private Tween? m_DeathSequence;

    public Action OnContinue { get; set; } = null!;

    public void OnEnter()
    {
        screens.CloseGame();
        time.AnimateToTimeScale(this, 0, 0);
        Sound.Post(StandstillSound);
        // Runs on the real clock, since game time stands at scale 0 and its pauses would not end.
        m_DeathSequence = Tween
            .Sequence(Tween.Pause(Standstill), Tween.Call(GoOnSlowly), Tween.Pause(SlowMotion))
            .On(Clock.Real)
            .Then(() =>
            {
                // Forgotten before OnContinue, which may leave this state: OnExit then finds
                // nothing to kill and does not cut the easing short.
                m_DeathSequence = null;
                time.AnimateToTimeScale(this, 1, BackToNormal);
                var level = levels.CurrentLevel!;
                instantiator.Create<Victors>(level.Root);
                level.PlayerController.CrowdController.ClearUnits();
                OnContinue();
            });
    }

    private void GoOnSlowly()
    {
        time.AnimateToTimeScale(this, SlowScale, 0);
        Sound.Post(LoseSound);
    }

    public void OnExit()
    {
        if (m_DeathSequence is null)
            return;
        m_DeathSequence.Kill();
        m_DeathSequence = null;
        time.AnimateToTimeScale(this, 1, 0);
    }
}
