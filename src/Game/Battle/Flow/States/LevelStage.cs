using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Sets a level's arena up with all who fight in it, and clears it again.</summary>
public sealed class LevelStage(
    Instantiator instantiator,
    LevelManager levels,
    ZoningManager zoning,
    OpponentController opponentController,
    GameControllerBridge driver,
    GameplayCamera camera,
    CoinsIncomeManager income
) : IDisposable
{
    /// <summary>Units that are made while the level loads.</summary>
    private const int FirstAllies = 120,
        FirstEnemies = 40;

    public Level Level { get; private set; } = null!;

    public void SetUp(GameplayRoundConfig round)
    {
        Level = levels.GenerateLevel(instantiator, round.LevelIndex + 1, round.LevelConfig, round.RivalMetaProgress);
        zoning.Load(showEnvironments: !Level.UsePlatformSetupSystem);
        Level.SetPlayerController(instantiator.Create<HumanPlayerController>(Level.Root));
        opponentController.Initialize(Level);
        Level.ApplyToAllOpponents(controller => controller.Initialize(Level));
        PrepareUnits(round);
        foreach (var opponent in Level.GetOpponents())
            opponent.Preload();
    }

    public void FollowPlayer() => camera.SetTarget(Level.PlayerController.Transporter, Level.PlayerController.Cannon.MovingElement);

    public void OnFightStarted() => camera.GameplayStarted();

    /// <summary>Whether the units of both crowds die with effects and sounds.</summary>
    public void SetDeathTheatrics(bool on)
    {
        opponentController.CrowdController.DisableDeathTheatrics = !on;
        Level.PlayerController.CrowdController.DisableDeathTheatrics = !on;
    }

    /// <summary>The arena itself stays, as the backdrop of the result.</summary>
    public void Clear()
    {
        GameController.DespawnAllUnitsInstantly();
        opponentController.DeInitialize();
        Level.ApplyToAllOpponents(controller => controller.DeInitialize());
        Level.ClearActiveLevelElements();
    }

    public void Dispose() => UnitSpeedConfigurations.CurrentName = null;

    private void PrepareUnits(GameplayRoundConfig round)
    {
        // The units' numbers are made from the speeds in force now, so those of this mode come first.
        UnitSpeedConfigurations.CurrentName = round.LevelConfig.LevelGameMode switch
        {
            GameMode.MultiFaction => "MultiFaction_Specific",
            GameMode.AI => "AI_Specific",
            _ => GeneralSettings.CurrentUnitSpeedConfiguration,
        };
        driver.ApplyMobParameters(round.MobsConfiguration, income.UseMobSpecialDamageToStructures());
        driver.ApplyChampionsConfig(round.ChampionsConfig);
        driver.WarmPools(FirstAllies, FirstEnemies);
    }
}
