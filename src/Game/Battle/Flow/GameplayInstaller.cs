/*
 * Registers what a level's scene needs: the crowd's bindings through CrowdInstaller, then round,
 * rewards, ultimates and tracking, while input, opponent control and camera are taken from the
 * scene itself.
 */
using Tumbrix.Minigames;

namespace Tumbrix.Battle;

/// <summary>The parts of a level's scene that its rules ask for.</summary>
public sealed class GameplayInstaller : Installer
{
    public override void Install(Bindings b)
    {
        new CrowdInstaller().Install(b);
        b.Bind<PlayerRound>().Interfaces();
        b.Bind<LevelStage>();
        b.Bind<LevelWinnings>();
        b.Bind<StormedRival>();
        b.Bind<OpponentRewards>().Eager();
        b.Bind<GameplayTracking>().Interfaces();
        b.Bind<UltimateProgressController>();
        b.Bind<UltimatePool>();
        b.Bind<ChunkPlayingUltimatesController>().Interfaces().Self();
        b.Bind<LevelPowerUps>().Interfaces();
        b.Bind<Celebration>().Interfaces().Self();
        // The multiplier data is loaded here, while the bindings are made, and handed to the
        // enhancer as a constructor argument.
        b.Bind<GateEnhancer>().Interfaces().Args(Content.Get<GateMultiplierData>("elements/super-gates"));
        b.Bind<LevelPurse>().Interfaces();
        b.Bind<DigLoot>().Interfaces();
        b.FromScene<GameInput>();
        b.FromScene<OpponentController>();
        b.FromScene<GameplayCamera>();
        b.Bind<BattleScreens>();
    }
}
