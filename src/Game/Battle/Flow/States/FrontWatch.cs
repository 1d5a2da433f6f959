using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Notices when the front stands, and with it the towers' life: then the champion is needed, and shows it.</summary>
public static class FrontWatch
{
    /// <summary>Seconds until the first toys are there, that a front may stand, and between two looks at it.</summary>
    private const float Opening = 5,
        Patience = 5,
        LooksEvery = 0.25f;

    /// <summary>What stray toys take meanwhile, as a part of the towers' life.</summary>
    private const float Scratch = 0.02f;

    public static IEnumerator<Wait> Watch(LevelDesignChunk chunk, ShootFever champion)
    {
        int lastLife = LifeOf(chunk.Opponents).Life;
        double since = Time.Now + Opening;
        try
        {
            while (true)
            {
                var (life, whole) = LifeOf(chunk.Opponents);
                if (Math.Abs(lastLife - life) > Scratch * whole)
                    (lastLife, since) = (life, Time.Now);
                champion.IsNeeded = Time.Now > since + Patience;
                yield return Wait.Seconds(LooksEvery);
            }
        }
        finally
        {
            champion.IsNeeded = false;
        }
    }

    private static (int Life, int Whole) LifeOf(IReadOnlyList<Opponent> towers)
    {
        var sum = (Life: 0, Whole: 0);
        for (int i = 0; i < towers.Count; i++)
        {
            var tower = towers[i].AttackableComponent;
            sum = (sum.Life + tower.CurrentLife, sum.Whole + tower.GetMaxLife() * FakeHealthMultiplier.Multiplier);
        }
        return sum;
    }
}
