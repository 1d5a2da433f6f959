using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The fight in a chunk. It stands ready first, and begins with the player's touch.</summary>
public sealed class ChunkFight(
    ChunkOpponents opponents,
    LevelStage stage,
    BonusLevelManager bonusLevels,
    GameEventsDispatcher events,
    GameInput input,
    BattleScreens screens,
    Standstill standstill
)
{
    private Action m_OnEnemiesDown = null!;

    /// <summary>None while nobody fights.</summary>
    private Lifetime? m_Fight;
    private Lifetime m_UntilTouched = null!,
        m_UntilDecided = null!;

    private HumanPlayerController Player => stage.Level.PlayerController;

    public void StandReady(Lifetime stay, Action onLineCrossed, Action onEnemiesDown)
    {
        End();
        m_OnEnemiesDown = onEnemiesDown;
        m_Fight = new(stay);
        m_UntilTouched = new(m_Fight);
        m_UntilDecided = new(m_Fight);
        // What an earlier round left running harms nobody before the first touch.
        GameController.Enabled = false;
        PlayerLine.OnCrossed.Listen(m_UntilDecided, onLineCrossed);
        opponents.CountKills(m_Fight);
        stage.SetDeathTheatrics(true);
        Player.SetIgnoreInput(false);
        input.Enable();
        GameInput.OnInputDown.Listen(m_UntilTouched, _ => Begin(m_Fight));
        events.TriggerOnStartChunk(stage.Level.CurrentChunk!);
        screens.ShowHand(stage.Level.IsInitialChunk);
        m_Fight.Token.Register(Player.Run(TakeHeldFinger()).Stop);
    }

    public void End()
    {
        if (m_Fight is not { } fight)
            return;
        m_Fight = null;
        screens.ShowHand(false);
        // A boss's next round, and who goes on after a defeat, get the offer anew.
        screens.ClosePowerUps();
        screens.SetUltimateCollectorActive(false);
        if (!stage.Level.IsBonusLevel)
            opponents.Disable();
        Player.SetIgnoreInput(true);
        input.Disable();
        stage.SetDeathTheatrics(false);
        fight.Dispose();
    }

    /// <summary>Who never lifted his finger goes on firing, and who puts it down a moment before the road is free again.</summary>
    private IEnumerator<Wait> TakeHeldFinger()
    {
        // Others still hear that the chunk stands ready.
        yield return Wait.Frame;
        for (bool isFirst = true; ; isFirst = false)
        {
            yield return Wait.Until(() => !screens.IsCovered);
            input.TakeHeldFinger(fromMiddle: isFirst);
            yield return Wait.Until(() => screens.IsCovered);
        }
    }

    private void Begin(Lifetime fight)
    {
        m_UntilTouched.Dispose();
        GameController.Enabled = true;
        screens.ShowHand(false);
        screens.SetUltimateCollectorActive(true);
        screens.OnChunkStarted();
        stage.OnFightStarted();
        standstill.Allow(m_UntilDecided);
        if (stage.Level.IsBonusLevel)
            fight.Token.Register(Player.Run(CountDown()).Stop);
        else
            ActivateOpponents();
    }

    private void ActivateOpponents()
    {
        opponents.Activate(OnTeamDown);
        // A chunk without opponents is won by now.
        if (m_Fight is not null)
            opponents.ProtectLastOpponentIfNeeded();
    }

    private void OnTeamDown()
    {
        if (m_Fight is null || opponents.IsAnyActive)
            return;
        // While a boss falls, somebody may still take his last steps over the line.
        m_UntilDecided.Dispose();
        // Nor does the finger that is lifted now send a champion after nobody.
        Player.SetIgnoreInput(true);
        m_OnEnemiesDown();
    }

    private IEnumerator<Wait> CountDown()
    {
        for (int seconds = bonusLevels.BonusLevelDuration; seconds > 0; seconds--)
        {
            events.TriggerOnBonusLevelTimerUpdated(seconds);
            yield return Wait.Seconds(1);
        }
        OnTeamDown();
    }
}
