namespace Tumbrix.Battle;

/// <summary>Carries the cannons from chunk to chunk. The path has two points for each: where the cannon fights, and the pad behind the chunk.</summary>
public sealed class PlayerTransporter : Component
{
    private const int PointsCount = 2;

    /// <summary>Metres a second, and how fast it turns to where it goes.</summary>
    public float MoveSpeed = 5,
        RotateLerpSpeed = 8;

    private readonly List<Node> m_NextPoints = new(PointsCount);
    private readonly List<Cannon> m_Cannons = [];
    private IReadOnlyList<Node> m_Path = [];
    private Cannon m_MainCannon = null!;
    private Particles m_Dust = null!;
    private int m_CurrentPathIndex;

    protected override void Build(Builder b) => b.Particles(out m_Dust, "fx/travel-dust");

    public void Initialize(Cannon cannon, IReadOnlyList<Node> path)
    {
        m_MainCannon = cannon;
        m_Path = path;
        m_CurrentPathIndex = 0;
        Position = default;
        Rotation = Quaternion.Identity;
    }

    /// <summary>Extra cannons only.</summary>
    public void AddCannon(Cannon cannon) => m_Cannons.Add(cannon);

    public void RemoveCannon(Cannon cannon) => m_Cannons.Remove(cannon);

    /// <summary>Travels to the first chunk.</summary>
    public void Intro(Action? onArrived) => Run(Travel(StartIntro, FinishIntro, onArrived));

    /// <summary>To the next chunk. The cannons first go back to the middle, for as long as the finished chunk takes to sink.</summary>
    public void MoveToNextPoint(Action? onArrived, float delay) => Run(Travel(cannon => StartMovement(cannon, delay), FinishMovement, onArrived));

    /// <summary>All cannons get ready and settle at the same time; the main one is waited for.</summary>
    private IEnumerator<Wait> Travel(Func<Cannon, IEnumerator<Wait>> start, Func<Cannon, IEnumerator<Wait>> finish, Action? onArrived)
    {
        SetPoints();
        foreach (var cannon in m_Cannons)
            Run(start(cannon));
        yield return Wait.For(start(m_MainCannon));
        m_Dust.Play();
        yield return Wait.For(MoveToTarget());
        m_Dust.Stop();
        foreach (var cannon in m_Cannons)
            Run(finish(cannon));
        yield return Wait.For(finish(m_MainCannon));
        onArrived?.Invoke();
    }

    private static IEnumerator<Wait> StartIntro(Cannon cannon)
    {
        cannon.MovingElement.Enabled = false;
        if (cannon.Model.ShouldMoveOnIntro)
            yield return Wait.For(cannon.Model.StartChunk());
        else
            cannon.Model.ShowIntro();
    }

    private static IEnumerator<Wait> FinishIntro(Cannon cannon)
    {
        if (cannon.Model.ShouldMoveOnIntro)
            yield return Wait.For(cannon.Model.FinishChunk());
        cannon.MovingElement.Enabled = true;
    }

    private static IEnumerator<Wait> StartMovement(Cannon cannon, float delay)
    {
        cannon.MovingElement.Enabled = false;
        yield return Wait.For(cannon.MovingElement.Center(delay));
        yield return Wait.For(cannon.Model.StartChunk());
    }

    private static IEnumerator<Wait> FinishMovement(Cannon cannon)
    {
        yield return Wait.For(cannon.Model.FinishChunk());
        cannon.MovingElement.Enabled = true;
    }

    private void SetPoints()
    {
        m_NextPoints.Clear();
        for (int i = 1; i <= PointsCount; i++)
            if (m_CurrentPathIndex + i < m_Path.Count)
                m_NextPoints.Add(m_Path[m_CurrentPathIndex + i]);
        m_CurrentPathIndex += PointsCount;
    }

    private IEnumerator<Wait> MoveToTarget()
    {
        foreach (var point in m_NextPoints)
        {
            Vector3 start = Position,
                target = point.Position;
            float duration = Vector3.Distance(start, target) / MoveSpeed;
            for (float t = 0; t < duration; t += Time.Delta)
            {
                Position = start + (target - start) * Num.Clamp01(t / duration);
                Rotation = Num.Slerp(Rotation, Num.Look(target - Position, Vector3.UnitY, Rotation), RotateLerpSpeed * Time.Delta);
                yield return Wait.Frame;
            }
        }
        if (m_NextPoints.Count == 0)
            yield break;
        Position = m_NextPoints[^1].Position;
        Rotation = m_NextPoints[^1].Rotation;
    }
}
