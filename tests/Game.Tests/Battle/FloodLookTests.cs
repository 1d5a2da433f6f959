/*
 * Plays the gate chunk and follows one toy that is spawned behind the player's line, noting where
 * its body is and where it is drawn. The drawn toy must stay before the muzzle until the body has
 * caught up and both places agree.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class FloodLookTests
{
    [Fact]
    public void A_toy_behind_the_muzzle_is_seen_before_it_and_is_itself_again_once_it_has_walked_on()
    {
        using var run = Headless.Start(seed: 1);
        MobBridge? toy = null;
        var way = new List<(Vector3 Body, Vector3 Seen)>();
        var trial = new LevelTrial(run) { Watch = Follow };
        trial.Play(["chunks/gate"], level: 1, standsAt: 0, patience: 5);

        Assert.InRange(way[0].Body.Z, -3, -2);
        Assert.All(way, step => Assert.True(step.Seen.Z > 2));
        Assert.Equal(way[^1].Body, way[^1].Seen);

        void Follow(float seconds)
        {
            var line = Scenes.All(new List<PlayerLine>())[0];
            if (toy is null && seconds > 0.2f)
            {
                GameController.SpawnUnit(UnitType.NORMAL, 0, 0, line.ToWorld(new(4, 0, -3)), line.Forward);
                // The toy was put 4 to the side, so the greatest X in the line's own space picks
                // it out from the others.
                toy = Scenes.All(new List<MobBridge>()).MaxBy(mob => line.ToLocal(mob.Position).X);
            }
            else if (seconds is > 0.3f and < 1.7f)
                way.Add((line.ToLocal(toy!.Position), line.ToLocal(toy.Below<CrowdUnit>()!.Position)));
        }
    }
}
