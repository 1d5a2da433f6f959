/*
 * A trial scene that plays the homecoming over and over: Play adds bricks, runs the main menu
 * sequence, counts the round and pauses for a second. The keys go through Begin, which puts
 * another base in place and starts Play afresh.
 */
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Meta;

/// <summary>A player who comes home with bricks again and again. Keys 1 to 9 begin with another base, N with a numbered one.</summary>
[Showcase("construction", Services = typeof(Trial))]
public sealed class ConstructionShowcase : Component
{
    public int BricksEachTime = 600;
    public int Times = int.MaxValue;

    [Inject]
    private MetaManager m_Meta = null!;

    [Inject]
    private DioramaManager m_Manager = null!;

    [Inject]
    private PlayerDiorama m_Diorama = null!;

    [Inject]
    private IDioramaConfigProvider m_Provider = null!;

    [Inject]
    private Instantiator m_Instantiator = null!;

    public MetaManager Meta => m_Meta;

    public DioramaManager Manager => m_Manager;

    public PlayerDiorama Diorama => m_Diorama;

    /// <summary>How often he has come to an end.</summary>
    public int TimesDone { get; private set; }

    protected override void OnStart()
    {
        m_Meta.InitMeta(m_Instantiator);
        Run(Play());
    }

    protected override void OnUpdate()
    {
        // Key 1 gives index 0, key 9 index 8.
        for (int i = 0; i < 9; i++)
            if (Keys.Down(Key.D1 + i))
                Begin(i);
        if (Keys.Down(Key.N))
            Begin(Rng.Int(12, m_Provider.DioramasCount));
    }

    private void Begin(int dioramaIndex)
    {
        // The running Play has to stop first, or it would go on adding bricks beside the new one.
        // The old worlds are destroyed before InitMeta sets up the next.
        StopAll();
        m_Diorama.SetIndex(dioramaIndex, m_Provider.GetDioramaConfiguration(dioramaIndex));
        foreach (var old in Scenes.All(new List<DioramaWorldController>()))
            old.Destroy();
        m_Meta.InitMeta(m_Instantiator);
        Run(Play());
    }

    private IEnumerator<Wait> Play()
    {
        for (int i = 0; i < Times; i++)
        {
            m_Manager.AddResources(BricksEachTime, EGameLocation.level_end);
            yield return Wait.For(m_Meta.TriggerMainMenuSequenceCoroutine());
            // Counts only rounds whose sequence ran to its end, and Begin does not set it back.
            TimesDone++;
            yield return Wait.Seconds(1);
        }
    }
}
