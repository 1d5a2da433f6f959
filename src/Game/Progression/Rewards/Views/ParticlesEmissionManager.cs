namespace Tumbrix.Progression;

public enum ParticleType
{
    Coins = 0,
    Bricks = 1,
    StoryResources = 2,
}

/// <summary>A counter that pays: pieces leave it.</summary>
public interface IParticlesEmitter
{
    void EmitParticles(Vector3 destination, int amount, Action<int>? onIndividualParticleDone, Action onAllParticlesDone);
}

/// <summary>Lets what is paid fly from the counters that are there at the moment to a place on the screen.</summary>
public sealed class ParticlesEmissionManager
{
    private readonly List<(ParticleType Type, IParticlesEmitter Emitter)> m_Emitters = [];

    public void AddEmitter(ParticleType type, IParticlesEmitter emitter) => m_Emitters.Add((type, emitter));

    public void RemoveEmitter(ParticleType type, IParticlesEmitter emitter) => m_Emitters.Remove((type, emitter));

    /// <summary>The end comes once, after the last of the counters that were asked; at once when there is none.</summary>
    public void EmmitParticles(
        ParticleType type,
        int amount,
        Vector3 destination,
        Action<int>? onSingleParticleEnd = null,
        Action? onAllParticlesEnd = null
    )
    {
        var asked = m_Emitters.FindAll(entry => entry.Type == type);
        int waiting = asked.Count;
        if (waiting == 0)
            onAllParticlesEnd?.Invoke();
        foreach (var (_, emitter) in asked)
            emitter.EmitParticles(destination, amount, onSingleParticleEnd, () =>
            {
                if (--waiting == 0)
                    onAllParticlesEnd?.Invoke();
            });
    }
}
