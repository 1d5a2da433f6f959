using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>All that stands in a level's scene before the level itself is built.</summary>
public sealed class BattleScene : Component
{
    protected override void Build(Builder b) =>
        b.Air()
            .Camera()
            .Use<GameplayCamera>()
            .Use(Content.Template<GameControllerBridge>("units/driver")!)
            .Use<OpponentController>()
            .Use<PoolManager>()
            .Use(Content.Template<EnvironmentManager>("levels/backgrounds")!, environments => environments.Active = false)
            .Canvas(c => c.Use<GameInput>())
            .Use<GameplayFlow>();
}
