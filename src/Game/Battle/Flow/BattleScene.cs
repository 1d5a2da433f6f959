using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>All that stands in a level's scene before the level itself is built.</summary>
public sealed class BattleScene : Component
{
    protected override void Build(Builder b) =>
        b.Air()
            .Camera()
            .Use<GameplayCamera>(camera =>
            {
                // With the camera's own numbers it would lean only beyond the end of the cannon's rail.
                camera.MaxLateralFollowWeight = 0.5f;
                camera.MinNormalizedValue = 0;
            })
            .Use(Content.Template<GameControllerBridge>("units/driver")!)
            .Use<OpponentController>()
            .Use<PoolManager>()
            .Use(Content.Template<EnvironmentManager>("levels/backgrounds")!, environments => environments.Active = false)
            // Over the numbers and bars of the arena: a finger that comes down on one of them fires all the same.
            .Canvas(c => c.Use<GameInput>(), order: 1)
            .Use<GameplayFlow>();
}
