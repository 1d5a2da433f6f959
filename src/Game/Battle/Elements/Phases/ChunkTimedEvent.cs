namespace Tumbrix.Battle;

/// <summary>Something that repeats from the start of its chunk until the chunk is won.</summary>
public abstract class ChunkTimedEvent : Component
{
    /// <summary>Seconds before a change in which what changes gives a sign: who fires then has his toys there in time.</summary>
    public const float Sign = 2;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private LevelDesignChunk? m_Parent;
    private Routine? m_Loop;

    public void StartLoop()
    {
        EndLoop();
        m_Loop = Run(ChunkLoop());
    }

    public virtual void EndLoop() => m_Loop?.Stop();

    protected abstract IEnumerator<Wait> ChunkLoop();

    protected override void OnCreate()
    {
        m_Parent = this.Above<LevelDesignChunk>();
        m_GameEventsDispatcher.onStartChunk.Listen(this, OnStartChunk);
        m_GameEventsDispatcher.onCompletedChunk.Listen(this, OnCompletedChunk);
    }

    protected virtual void OnWon() => EndLoop();

    private void OnStartChunk(LevelChunk chunk)
    {
        if (chunk.LDChunk == m_Parent)
            StartLoop();
    }

    private void OnCompletedChunk(LevelChunk chunk)
    {
        if (chunk.LDChunk == m_Parent)
            OnWon();
    }
}
