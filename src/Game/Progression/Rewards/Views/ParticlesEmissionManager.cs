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

/// <summary>A counter that gains: pieces come to it.</summary>
public interface IParticlesReceiver
{
    void ReceiveParticles(Vector3 origin, int amount, Action<int>? onIndividualParticleDone, Action onAllParticlesDone);
}

/// <summary>Lets resources fly between the counters that are there at the moment and a place on the screen.</summary>
public sealed class ParticlesEmissionManager
{
    private readonly Dictionary<ParticleType, List<IParticlesEmitter>> m_Emitters = [];
    private readonly Dictionary<ParticleType, List<IParticlesReceiver>> m_Receivers = [];

    public void AddEmitter(ParticleType type, IParticlesEmitter emitter) => Add(m_Emitters, type, emitter);

    public void RemoveEmitter(ParticleType type, IParticlesEmitter emitter) => m_Emitters.GetValueOrDefault(type)?.Remove(emitter);

    public void AddReceiver(ParticleType type, IParticlesReceiver receiver) => Add(m_Receivers, type, receiver);

    public void RemoveReceiver(ParticleType type, IParticlesReceiver receiver) => m_Receivers.GetValueOrDefault(type)?.Remove(receiver);

    public void EmmitParticles(
        ParticleType type,
        int amount,
        Vector3 destination,
        Action<int>? onSingleParticleEnd = null,
        Action? onAllParticlesEnd = null
    ) => AskAll(m_Emitters, type, (emitter, done) => emitter.EmitParticles(destination, amount, onSingleParticleEnd, done), onAllParticlesEnd);

    public void ReceiveParticles(
        ParticleType type,
        int amount,
        Vector3 origin,
        Action<int>? onSingleParticleEnd = null,
        Action? onAllParticlesEnd = null
    ) => AskAll(m_Receivers, type, (receiver, done) => receiver.ReceiveParticles(origin, amount, onSingleParticleEnd, done), onAllParticlesEnd);

    private static void Add<T>(Dictionary<ParticleType, List<T>> lists, ParticleType type, T one)
    {
        if (!lists.TryGetValue(type, out var list))
            lists[type] = list = [];
        list.Add(one);
    }

    /// <summary>The end comes once, after the last of those that were asked; at once when there is nobody.</summary>
    private static void AskAll<T>(Dictionary<ParticleType, List<T>> lists, ParticleType type, Action<T, Action> ask, Action? onAllParticlesEnd)
    {
        var asked = lists.GetValueOrDefault(type)?.ToArray() ?? [];
        int waiting = asked.Length;
        if (waiting == 0)
            onAllParticlesEnd?.Invoke();
        foreach (var one in asked)
            ask(one, () =>
            {
                if (--waiting == 0)
                    onAllParticlesEnd?.Invoke();
            });
    }
}
