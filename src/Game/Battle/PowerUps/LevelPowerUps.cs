/*
 * Drives PowerUpsManager from the game's signals: a generated level starts it, the start of a
 * chunk may open the offer, and the sub-phase NONE ends it. The offer screen calls ShowUse only
 * after a card has already asked the manager for the use, so ShowUse adds nothing but sound and
 * sparks.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Brings the power-ups into one level: the offer before each fight, and their end with the level.</summary>
public sealed class LevelPowerUps(
    PowerUpsManager powerUps,
    LevelManager levels,
    RoundManager rounds,
    ProgressionManager progression,
    GameEventsDispatcher events,
    EffectPools effects,
    UIFrame frame,
    Lifetime lifetime
) : IInitialize
{
    private const string Effect = "power-up";

    void IInitialize.Initialize()
    {
        powerUps.ForgetLevel();
        levels.onLevelGenerated.Listen(lifetime, OnLevelGenerated);
        events.onStartChunk.Listen(lifetime, OnStartChunk);
        events.onGameSubPhaseChanged.Listen(lifetime, OnGameSubPhaseChanged);
    }

    private void OnLevelGenerated(Level level)
    {
        // LevelIndex counts from 0 and the manager from 1: index 1 becomes level 2, which meets
        // the default UnlockLevel of 2.
        powerUps.StartLevel(level, rounds.CurrentRound!.LevelIndex + 1, level.IsBonusLevel, progression.BonusLevel);
        frame.Prepare<PowerUpsSelectorScreen>();
    }

    private void OnStartChunk(LevelChunk chunk)
    {
        // TryOffer must stay last, because it may hand out the gift: the checks before it keep
        // that from happening when no screen would open.
        if (levels.CurrentLevel is { Config.CanShowPowerUps: true } && !frame.IsVisible<PowerUpsSelectorScreen>() && powerUps.TryOffer())
            frame.Open<PowerUpsSelectorScreen>(new PowerUpsSelectorProperties(ShowUse));
    }

    private void OnGameSubPhaseChanged(GameSubPhase subPhase)
    {
        if (subPhase == GameSubPhase.NONE)
            powerUps.EndLevel();
    }

    /// <summary>Sparks rise from what has become better.</summary>
    private void ShowUse(EPowerUpType type)
    {
        var level = levels.CurrentLevel!;
        Sound.Post("powerUp");
        if (type != EPowerUpType.Gate)
            effects.Play(Effect, level.PlayerController.Cannon.Position);
        else
            foreach (var gate in level.GetGates(includeInactive: false, []).Where(gate => gate.Kind == GateVisualType.PowerUp))
                effects.Play(Effect, gate.Position);
    }
}
