namespace Tumbrix.Battle;

/// <summary>A chunk that is fought in several rounds: each time its boss falls, the next one stands there with guards of its own.</summary>
public sealed class ChunkExtraRoundsManager : Component
{
    /// <summary>Seconds: first the boss lands, then guard after guard.</summary>
    private const float BetweenDrops = 0.16f;

    public List<Round> Rounds = [];

    private readonly List<Thing> m_Objects = [];
    private LevelDesignChunk m_Chunk = null!;
    private MultiRoundBoss m_MultiRoundBoss = null!;

    /// <summary>0 is the first.</summary>
    public int CurrentRound { get; private set; }

    public int MaxRounds => Rounds.Count;

    /// <summary>Another one follows.</summary>
    public bool HasRound => CurrentRound < Rounds.Count - 1;

    /// <summary>Must be called before the chunk looks for its opponents.</summary>
    public void Init(LevelDesignChunk chunk)
    {
        m_Chunk = chunk;
        BuildRound();
    }

    /// <summary>The first callback clears the arena while the boss falls, the second begins the next fight.</summary>
    public void GoNextRound(Action deInitCallback, Action nextRoundCallback) => m_MultiRoundBoss.TriggerDeathAnimation(deInitCallback, () =>
        {
            foreach (var made in m_Objects)
                made.Destroy();
            CurrentRound++;
            BuildRound();
            for (int i = 0; i < m_Chunk.Opponents.Count; i++)
                m_Chunk.Opponents[i].DropIn(after: i * BetweenDrops);
            nextRoundCallback();
        });

    /// <summary>The fight was left while its boss fell.</summary>
    public void CancelNextRound() => m_MultiRoundBoss.DropCallbacks();

    private void BuildRound()
    {
        m_Objects.Clear();
        var round = Rounds[CurrentRound];
        m_MultiRoundBoss = Make(round.Boss);
        List<Opponent> opponents = [m_MultiRoundBoss.Opponent];
        foreach (var spawn in round.Opponents)
            opponents.Add(Make(spawn));
        foreach (var spawn in round.Objects)
            Make(spawn);
        m_Chunk.Opponents = opponents;
    }

    private T Make<T>(Spawn<T> spawn)
        where T : Component
    {
        var made = Create(spawn.Prefab, this, part => part.LocalPosition = spawn.At);
        m_Objects.Add(made);
        return made;
    }

    public sealed class Round
    {
        public Spawn<MultiRoundBoss> Boss = new();
        public List<Spawn<Opponent>> Opponents = [];
        public List<Spawn<Effector>> Objects = [];
    }

    public sealed class Spawn<T>
        where T : Component
    {
        public ITemplate<T> Prefab = null!;
        public Vector3 At;
    }
}
