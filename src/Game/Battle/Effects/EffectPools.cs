namespace Tumbrix.Battle;

/// <summary>Short effects of the battle by the name of their file. One returns to its pool when its last particle is gone.</summary>
public sealed class EffectPools(Instantiator instantiator)
{
    /// <summary>The limit for each kind of effect: where more toys fall within half a second, nobody misses a puff.</summary>
    private const int MostAtOnce = 120;

    private sealed class Pool
    {
        public readonly Stack<Particles> Idle = new(MostAtOnce);
        public int Playing;
    }

    private readonly Dictionary<string, Pool> m_Pools = [];

    /// <summary>Has so many ready, so that none is made in the middle of a fight.</summary>
    public void Prepare(string effect, int count = MostAtOnce)
    {
        if (effect.Length == 0)
            return;
        var pool = PoolOf(effect);
        while (pool.Idle.Count + pool.Playing < count)
        {
            var made = Make(effect, pool);
            made.Prepare();
            made.Active = false;
            pool.Idle.Push(made);
        }
    }

    public void Play(string effect, Vector3 place)
    {
        if (effect.Length == 0)
            return;
        var pool = PoolOf(effect);
        if (pool.Playing == MostAtOnce)
            return;
        if (!pool.Idle.TryPop(out var particles))
            particles = Make(effect, pool);
        pool.Playing++;
        particles.Position = place;
        particles.Active = true;
        particles.Play();
    }

    private Pool PoolOf(string effect) => m_Pools.TryGetValue(effect, out var pool) ? pool : m_Pools[effect] = new();

    private Particles Make(string effect, Pool pool)
    {
        var made = instantiator.Create(new Template<Particles>(p => p.File = $"fx/{effect}"));
        made.Stopped += () =>
        {
            made.Active = false;
            pool.Idle.Push(made);
            pool.Playing--;
        };
        return made;
    }
}
