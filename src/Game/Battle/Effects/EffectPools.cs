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

    public void Play(string effect, Vector3 place)
    {
        if (effect.Length == 0)
            return;
        if (!m_Pools.TryGetValue(effect, out var pool))
            m_Pools[effect] = pool = new();
        if (pool.Playing == MostAtOnce)
            return;
        if (!pool.Idle.TryPop(out var particles))
            particles = Make(effect, pool);
        pool.Playing++;
        particles.Position = place;
        particles.Active = true;
        particles.Play();
    }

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
