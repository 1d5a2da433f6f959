/*
 * Binds level choice, matchmaking and reward counting, loading their assets during installation
 * and passing them on as constructor arguments.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>What chooses a level, and what counts its rewards. All of it outlives the level's own scene.</summary>
public sealed class LevelInstaller : Installer
{
    public override void Install(Bindings b)
    {
        // Read at once, so IRemoteConfig must be resolvable before this installer runs.
        var remote = b.Get<IRemoteConfig>().Get<LevelDatasConfig>();
        var levels = Content.Get<LevelManagerConfig>("levels/levels")!;
        b.Bind<BonusLevelManager>().Args(Content.Get<BonusLevelConfiguration>("levels/bonus"));
        // The remote config serves twice: as an argument itself, and to choose the level data from
        // the levels asset, which must therefore exist.
        b.Bind<LevelProgressionProvider>().Args(remote, levels, levels.ChooseLevelDatas(remote), Content.Get<ExoticLevelConfig>("levels/exotic"));
        b.Bind<FlowDifficulty>();
        b.BindDebugPage<FlowDifficultyCheats>();
        b.Bind<RoundManager>();
        // Takes no Args because both constructor parameters are optional: without them it uses
        // "zoning/all" and counts the player's level as 0.
        b.Bind<ZoningManager>();
        b.Bind<LevelManager>().Args(Content.Get<LevelGeneratorParameters>("levels/generator"));

        b.Bind<LocalPlayer>();
        b.Bind<RivalNames>();
        b.Bind<RivalsGenerator>().Args(Content.Get<ArmoryCardsConfig>("cards/all"));
        b.Bind<MatchMaker>();
        b.Bind<DioramaZoningProvider>().Eager();
        b.Bind<LevelCheats>().Interfaces();

        b.Bind<GameplayCollectedBricks>();
        b.Bind<GameplayRewardsManager>();
        b.Bind<ResourcesCollectors>().Interfaces().Self();
        b.Bind<UnpaidWinnings>().Interfaces().Self();
        b.Bind<EndLevelSequenceRewardsCollector>().Args(Content.Get<EndLevelSequenceRewardsConfig>("levels/end-rewards"));
    }
}
