using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Lets bricks fly from where they were knocked off to the counter, or to whoever borrows them.</summary>
public sealed class CollectedResources : Component
{
    /// <summary>Seconds between two bricks that fly, so that twelve at most are in the air. Each carries what was won since the last.</summary>
    private const float Gap = 0.07f;

    public string UpdatedSfxEvent = "brick";

    [Inject]
    private GameplayCollectedBricks m_GameplayCollectedBricks = null!;

    private EarnedResourcesDisplay m_ResourcesDisplay = null!;
    private readonly Rng m_Rng = new(1);
    private TargetedParticleSpawner m_ParticleSpawner = null!;
    private Action<int>? m_OnResourceCollected;
    private readonly Queue<int> m_Carried = new();
    private Action m_OnArrived = null!;
    private Vector3 m_Source;
    private int m_Waiting;
    private double m_NextFlight;

    protected override void Build(Builder b) =>
        b.Size(290, 76).Use(out m_ResourcesDisplay).Use(out m_ParticleSpawner, s => s.Flight = Content.Get<Flight>("ui/flights/battle-bricks")!);

    /// <summary>The end sequence lets them fly to its bar, and hears of each as it is won.</summary>
    public void ChangeTarget(Thing target, Action<int> onResourceCollected)
    {
        m_ParticleSpawner.Target = target;
        m_OnResourceCollected = onResourceCollected;
    }

    public void RestoreTarget()
    {
        m_ParticleSpawner.Target = m_ResourcesDisplay.Target;
        m_OnResourceCollected = null;
    }

    protected override void OnCreate()
    {
        m_OnArrived = OnArrived;
        RestoreTarget();
    }

    protected override void OnEnable()
    {
        m_ResourcesDisplay.Resources = m_GameplayCollectedBricks.CollectedResources;
        m_GameplayCollectedBricks.OnResourceCollected.Listen(WhileOn, OnResourceCollected);
    }

    protected override void OnDisable()
    {
        m_ParticleSpawner.Clear();
        m_Waiting = 0;
    }

    protected override void OnUpdate()
    {
        if (m_Waiting != 0 && Time.RealNow >= m_NextFlight)
            SendBrick();
    }

    private void SendBrick()
    {
        m_NextFlight = Time.RealNow + Gap;
        m_Carried.Enqueue(m_Waiting);
        m_Waiting = 0;
        var aside = m_Rng.NextInDisc();
        var place = Camera.Main?.ToScreen(m_Source + new Vector3(aside.X, 0, aside.Y - 1)) ?? default;
        m_ParticleSpawner.EmitParticleAtPosition(place with { Z = 0 }, 1, m_OnArrived);
    }

    private void OnResourceCollected(ResourceCollectionData data)
    {
        m_Source = data.WorldPosition;
        m_Waiting += data.Amount;
        m_OnResourceCollected?.Invoke(data.Amount);
    }

    private void OnArrived()
    {
        Sound.Post(UpdatedSfxEvent, this);
        m_ResourcesDisplay.Resources += m_Carried.Dequeue();
    }
}
