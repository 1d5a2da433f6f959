using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

/// <summary>For whoever tunes chunks and waves: plays the first levels with three players, and tells how each chunk went. Run it by its name with "-explicit only -showLiveOutput".</summary>
public sealed class ChunkTuning(ITestOutputHelper output)
{
    private const float Frame = 0.03f, Patience = 120;

    private enum Player
    {
        /// <summary>Holds, and never steers.</summary>
        Still,
        /// <summary>Goes to and fro, and looks at nothing.</summary>
        Weaving,
        /// <summary>Shoots at what comes near, else through the best gate.</summary>
        Careful,
    }

    [Fact(Explicit = true)]
    public void Play_the_first_levels()
    {
        var chunks = Content.Get<ChunkCategory>("levels/first-levels")!.ChunkLinks;
        for (int i = 0; i < chunks.Count; i++)
            foreach (var player in Enum.GetValues<Player>()) output.WriteLine($"level {i / 2 + 1}, {chunks[i].Name,-20} {player,-8} {Play(chunks[i].Name!, i / 2, player)}");
    }

    private static string Play(string chunk, int level, Player player)
    {
        GameController.StartOver();
        using var run = Headless.Start(seed: 3);
        var showcase = run.Create<ChunkShowcase>(b => new ChunkShowcase.Services().Install(b), s => (s.File, s.PlaysItself, s.Level) = (chunk, false, level));
        run.Frames(2);
        bool lost = false;
        PlayerLine.OnCrossed += () => lost = true;
        var gates = showcase.Design.AllBelow(new List<Gate>());
        float time = 0, aim = 0;
        int allies = 0, enemies = 0;
        for (; time < Patience && !lost && showcase.TimesWon == 0; time += Frame)
        {
            var cannon = showcase.Player!.Cannon;
            if (player == Player.Weaving) aim = 4 * MathF.Sin(time * 0.8f);
            // Looks six times a second.
            else if (player == Player.Careful && Rng.Float(0, 1) < 0.2f) aim = Threat() ?? gates.Where(gate => gate.IsActive).MaxBy(gate => gate.CurrentMultiplier)?.Position.X ?? 0;
            cannon.MovingElement.SetMovement(new(aim - cannon.Position.X, 0, 0));
            cannon.Shooter.FireAllUnits();
            run.Frames(1, Frame);
            allies = Math.Max(allies, GameController.GetUnitCount(0));
            enemies = Math.Max(enemies, GameController.GetUnitCount(1));
        }
        string end = showcase.TimesWon > 0 ? "won" : lost ? "LOST" : "not over";
        return $"{end,-8} after {time,3:0} s; at most {allies} against {enemies}; towers {string.Join(' ', showcase.Design.Opponents.Select(o => FakeHealthMultiplier.Shown(o.AttackableComponent.CurrentLife)))}";
    }

    private static float? Threat() => Scenes.All(new List<MobBridge>()).Where(mob => mob.TeamId != 0 && mob.IsAliveInWorld && mob.Position.Z < 19).MinBy(mob => mob.Position.Z)?.Position.X;
}
