namespace Tumbrix.Battle;

/// <summary>A lost level's units leave the world at once. Likenesses of the enemy's stay where they stood, and jump for joy until the result covers them.</summary>
public sealed class Victors : Component
{
    private const float JumpHeight = 0.9f,
        JumpsPerSecond = 2.6f;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    private readonly List<CrowdUnit> m_Toys = [];
    private float m_Seconds;

    protected override void OnCreate()
    {
        foreach (var mob in m_Driver.Units.Mobs)
            if (mob is { TeamId: not 0, IsDead: false } && mob.Below<CrowdUnit>() is { } toy)
                m_Toys.Add(Copy(toy));
    }

    protected override void OnUpdate()
    {
        m_Seconds += Time.Delta;
        // Each begins a little later than another.
        for (int i = 0; i < m_Toys.Count; i++)
            m_Toys[i].Lift = JumpHeight * MathF.Abs(MathF.Sin(MathF.PI * MathF.Max(0, m_Seconds * JumpsPerSecond - i * 0.618034f % 1)));
    }

    private CrowdUnit Copy(CrowdUnit toy)
    {
        var likeness = Create<CrowdUnit>(this);
        likeness.Show(toy.File);
        likeness.Position = toy.Position;
        likeness.Rotation = toy.Rotation;
        likeness.Scale = toy.WorldScale;
        likeness.TeamColor = toy.TeamColor;
        likeness.StandOut();
        likeness.Play(toy.Clip);
        return likeness;
    }
}
