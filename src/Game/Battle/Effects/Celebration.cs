using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a won fight looks like: confetti from the kerbs, a crowd that bursts into stars, and fireworks over the storm.</summary>
public sealed class Celebration(GameEventsDispatcher events, LevelManager levels, EffectPools effects, Lifetime lifetime) : IInitialize
{
    /// <summary>When a crowd leaves, no more than so many of its toys burst.</summary>
    private const int MostCheers = 70;

    private const int Rockets = 22;
    private const float BeforeRockets = 1,
        BetweenRockets = 0.38f;

    /// <summary>Metres from the cannon at which confetti comes from both kerbs.</summary>
    private static readonly float[] s_Fountains = [9, 17, 25];
    private static readonly string[] s_Fireworks = ["firework-sun", "firework-pink", "firework-leaf"];

    /// <summary>Where rockets burst: in the sky behind the pad that follows the chunk.</summary>
    private static readonly Vector3 s_Sky = new(0, 5.8f, 52),
        s_SkyReach = new(6, 2.2f, 2);

    // Its own luck: what is only seen must not change what a seed gives the game.
    private readonly Rng m_Luck = new(1);

    void IInitialize.Initialize() => events.onCompletedChunk.Listen(lifetime, OnChunkWon);

    /// <summary>Just before the player's units are taken off the road.</summary>
    public void BurstCrowd()
    {
        if (!GeneralSettings.GameplayParticles)
            return;
        var cannon = levels.CurrentLevel!.PlayerController.Transporter.Position;
        var everywhere = new CircleColliderData();
        everywhere.Refresh(new(cannon.X, cannon.Z), 2 * Arena.Length);
        var crowd = GameController.UnitsInside(allyUnits: true, everywhere);
        for (int i = 0; i < crowd.Count; i += 1 + crowd.Count / MostCheers)
            effects.Play("cheer", GameController.GetUnit(crowd[i].EntityId).Position);
    }

    private void OnChunkWon(LevelChunk won)
    {
        var chunk = won.LDChunk!;
        // A beaten rival's cannon falls with his towers.
        foreach (var cannon in chunk.AIPlayers)
        {
            effects.Play("cannon-explosion", cannon.Shooter.Position);
            cannon.Active = false;
        }
        if (!GeneralSettings.GameplayParticles)
            return;
        var level = levels.CurrentLevel!;
        foreach (float ahead in s_Fountains)
        {
            effects.Play("confetti-fountain", chunk.ToWorld(new(-Arena.HalfWidth, 0.5f, ahead)));
            effects.Play("confetti-fountain", chunk.ToWorld(new(Arena.HalfWidth, 0.5f, ahead)));
        }
        if (!level.IsLastChunk)
            BurstCrowd();
        else if (level.IsEndLevelSequenceChunk && level.DioramaObstacle is not { IsShielded: true })
            level.PlayerController.Run(Fireworks(chunk));
    }

    private IEnumerator<Wait> Fireworks(LevelDesignChunk chunk)
    {
        yield return Wait.Seconds(BeforeRockets);
        for (int i = 0; i < Rockets; i++)
        {
            // Left and right in turn, so that the countdown between them stays clear.
            var off = new Vector3(m_Luck.NextFloat(0.45f, 1) * (i % 2 * 2 - 1), m_Luck.NextFloat(-1), m_Luck.NextFloat(-1));
            effects.Play(s_Fireworks[i % s_Fireworks.Length], chunk.ToWorld(s_Sky + off * s_SkyReach));
            Sound.Post("firework");
            yield return Wait.Seconds(BetweenRockets);
        }
    }
}
