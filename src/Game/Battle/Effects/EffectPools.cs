namespace Tumbrix.Battle;

/// <summary>Short effects of the battle by the name of their file. One returns to its pool when its last particle is gone.</summary>
public sealed class EffectPools(Instantiator instantiator)
{
    private readonly Dictionary<string, Stack<Particles>> m_Idle = [];

    public void Play(string effect, Vector3 place)
    {
        if (effect.Length == 0) return;
        if (!m_Idle.TryGetValue(effect, out var idle)) m_Idle[effect] = idle = new();
        if (!idle.TryPop(out var particles)) particles = Make(effect, idle);
        particles.Position = place;
        particles.Active = true;
        particles.Play();
    }

    private Particles Make(string effect, Stack<Particles> idle)
    {
        var made = instantiator.Create(new Template<Particles>(p => p.File = $"fx/{effect}"));
        made.Stopped += () => { made.Active = false; idle.Push(made); };
        return made;
    }
}
