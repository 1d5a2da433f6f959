using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// The road before the player's line glows red where enemies come close to it: the nearer, the stronger. Where none of his own is left before them,
/// it warns of them from afar, and a sign shows the place.
/// </summary>
public sealed class PlayerAlarm : Component
{
    private const float GlowLength = 7;

    /// <summary>Who comes at most so many metres behind the first glows with him; and the glow fades out so far beside them.</summary>
    private const float Abreast = 3,
        GlowFringe = 1.6f;

    /// <summary>The road is watched in so many lanes, and one of the player's own holds up so many enemies in his.</summary>
    private const int Lanes = 4,
        HeldByOne = 4;
    private const float LaneWidth = 2 * Arena.HalfWidth / Lanes;

    /// <summary>Who presses against a wall's end stands so far beside it.</summary>
    private const float WallMargin = 0.7f;

    /// <summary>The sign hangs over the road before the first, and never behind the cannon.</summary>
    private const float SignHeight = 2.4f,
        SignAhead = 1.5f,
        LeastSignDistance = 5;

    private static readonly ShaderValue s_Color = new("_Color");

    /// <summary>How far ahead of the line enemies are noticed. The fastest need more than five seconds for it.</summary>
    public float Reach = 18;

    /// <summary>Seconds between two looks at the danger.</summary>
    public float AlarmTimer = 0.1f;

    /// <summary>Nearness is 1 - (distance + offset) / range. The glow is full from 4.5 metres on: two seconds for the fastest red toys.</summary>
    public float ThreatRange = 7,
        ThreatOffset = -3.5f;

    /// <summary>Those whom nobody stops count as so many metres nearer.</summary>
    public float UnguardedOffset = -3.5f;

    /// <summary>How much of its glow the alarm loses in a second.</summary>
    public float FadeOutSpeed = 5;

    /// <summary>How strongly it glows for each nearness of the enemy.</summary>
    public Curve FadeInCurve = Curve.Lines((0, 0), (0.85f, 1));
    public string AlarmEvent = "alarm";

    /// <summary>The sound comes with this much danger, and not again for so many seconds.</summary>
    public float AlarmLevel = 0.45f,
        AlarmPause = 4;

    /// <summary>It glows on whatever phase the game goes into.</summary>
    public bool IsDebugMode;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private readonly HashSet<Thing> m_Threats = [];

    /// <summary>The player's own. They warn themselves of those whom they hold up.</summary>
    private readonly List<TeamBasedAttackableObstacle> m_Walls = [];
    private readonly RectangleColliderData m_WayToLine = new();
    private readonly Lane[] m_Lanes = new Lane[Lanes];
    private UnitTouchBridge m_Bridge = null!;
    private Model m_Glow = null!;
    private WarningSign m_Sign = null!;
    private Routine? m_Watch;
    private float m_Alpha;
    private double m_NextAlarm;

    /// <summary>Nobody gets to the line in this chunk.</summary>
    private bool m_IsSafe;

    /// <summary>0 to 1.</summary>
    public float ThreatLevel { get; private set; }

    public bool IsRunning { get; private set; }

    /// <summary>Only while chunks are fought.</summary>
    public void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    /// <param name="place">Metres from the middle of the road.</param>
    public bool GlowsAt(float place) => ThreatLevel > 0 && MathF.Abs(place - m_Glow.LocalPosition.X) < m_Glow.Scale.X;

    protected override void Build(Builder b) =>
        b.Child("Zone", zone => zone.At(0, 0, Reach / 2)
                    .With<GeoRectangleTrigger>(out var area, a =>
                    {
                        a.Width = Reach;
                        a.Height = 2 * Arena.HalfWidth + 2;
                        a.CanInteractWithEnemy = true;
                    })
                    .With(out m_Bridge, bridge => bridge.Trigger = area))
            .Model(out m_Glow, GlowMesh(), Content.Get<Material>("materials/film")!)
            .Use(out m_Sign);

    protected override void OnCreate()
    {
        m_Bridge.ActivateInChunk(false);
        m_Bridge.Init(OnUnitTouch);
        StopAlarm();
        m_GameEventsDispatcher.onGamePhaseChanged.Listen(this, OnGamePhaseChanged);
        m_GameEventsDispatcher.onStartChunk.Listen(this, FindWalls);
    }

    protected override void OnLateUpdate()
    {
        if (IsRunning && ThreatLevel <= 0)
            Show(Num.Towards(m_Alpha, 0, FadeOutSpeed * Time.Delta));
    }

    private void OnUnitTouch(UnitOpti unit)
    {
        if (!m_IsSafe && unit.Bridge is Thing threat)
            AddThreat(threat);
    }

    /// <summary>It counts until it is switched off or destroyed.</summary>
    public void AddThreat(Thing threat)
    {
        m_Threats.Add(threat);
        if (IsRunning)
            return;
        IsRunning = true;
        // The last watch may still sleep, and would wake up beside the new one.
        m_Watch?.Stop();
        m_Watch = Run(Watch());
    }

    private IEnumerator<Wait> Watch()
    {
        while (IsRunning)
        {
            EvaluateDanger();
            yield return Wait.Seconds(AlarmTimer);
        }
    }

    private void EvaluateDanger()
    {
        // The dead are back in their pool.
        m_Threats.RemoveWhere(static threat => !threat.IsAlive() || !threat.ActiveInTree);
        if (m_Threats.Count == 0)
        {
            StopAlarm();
            return;
        }
        var (distance, place, isGuarded) = FindDanger();
        float left = float.MaxValue,
            right = float.MinValue;
        foreach (var threat in m_Threats)
            if (DistanceOf(threat) <= distance + Abreast)
                (left, right) = (Math.Min(left, ToLocal(threat.Position).X), Math.Max(right, ToLocal(threat.Position).X));

        ThreatLevel = FadeInCurve.At(1 - (distance + ThreatOffset + (isGuarded ? 0 : UnguardedOffset)) / ThreatRange);
        m_Glow.LocalPosition = new((left + right) / 2, 0, 0);
        m_Glow.Scale = new((right - left) / 2 + GlowFringe, 1, 1);
        m_Sign.LocalPosition = new(place, SignHeight, MathF.Max(distance - SignAhead, LeastSignDistance));
        m_Sign.Active = !isGuarded && m_GameEventsDispatcher.CurrentPhase != GamePhase.FAILURE;
        if (ThreatLevel > 0)
            Show(Num.Clamp01(ThreatLevel));
        if (ThreatLevel < AlarmLevel || Time.Now < m_NextAlarm)
            return;
        m_NextAlarm = Time.Now + AlarmPause;
        Sound.Post(AlarmEvent, this);
    }

    private float DistanceOf(Thing threat) => MathF.Abs(Vector3.Dot(Position - threat.Position, Forward));

    /// <summary>Where the enemy is nearest. A lane in which nobody stops him counts as so much nearer: one toy that slips past at the kerb is worse than a front that holds.</summary>
    private (float Distance, float Place, bool IsGuarded) FindDanger()
    {
        Array.Fill(m_Lanes, new(float.MaxValue, 0, 0));
        foreach (var threat in m_Threats)
        {
            if (IsBehindWall(threat))
                continue;
            ref var lane = ref LaneOf(threat);
            lane.Distance = Math.Min(lane.Distance, DistanceOf(threat));
        }
        foreach (var threat in m_Threats)
        {
            ref var lane = ref LaneOf(threat);
            if (DistanceOf(threat) <= lane.Distance + Abreast)
                (lane.Enemies, lane.Places) = (lane.Enemies + 1, lane.Places + ToLocal(threat.Position).X);
        }

        (float Distance, float Place, bool IsGuarded) worst = (float.MaxValue, 0, true);
        for (int i = 0; i < Lanes; i++)
        {
            var lane = m_Lanes[i];
            if (lane.Distance == float.MaxValue)
                continue;
            bool isGuarded = HeldByOne * CountGuards(i, lane.Distance) >= lane.Enemies;
            if (lane.Distance + (isGuarded ? 0 : UnguardedOffset) < worst.Distance + (worst.IsGuarded ? 0 : UnguardedOffset))
                worst = (lane.Distance, lane.Places / lane.Enemies, isGuarded);
        }
        return worst;
    }

    private ref Lane LaneOf(Thing threat) => ref m_Lanes[Math.Clamp((int)((ToLocal(threat.Position).X + Arena.HalfWidth) / LaneWidth), 0, Lanes - 1)];

    /// <summary>Those of the player's own who stand before the enemies of a lane.</summary>
    private int CountGuards(int lane, float distance)
    {
        var middle = ToWorld(new((lane + 0.5f) * LaneWidth - Arena.HalfWidth, 0, distance / 2));
        m_WayToLine.Refresh(middle, Forward, Right, new(LaneWidth, distance));
        return GameController.CountUnitsInside(allyUnits: true, m_WayToLine);
    }

    private bool IsBehindWall(Thing threat)
    {
        foreach (var wall in m_Walls)
            if (
                wall.IsAlive()
                && wall.ActiveInTree
                && DistanceOf(threat) >= DistanceOf(wall)
                && MathF.Abs(ToLocal(threat.Position).X - ToLocal(wall.Position).X) <= wall.Size.X / 2 + WallMargin
            )
                return true;
        return false;
    }

    private void FindWalls(LevelChunk chunk)
    {
        m_Walls.Clear();
        chunk.LDChunk!.AllBelow(m_Walls);
        m_Walls.RemoveAll(wall => wall.TeamId != 0);
        m_IsSafe = chunk.LDChunk.Below<SafetyLine>() is not null;
    }

    private void StopAlarm()
    {
        m_Sign.Active = false;
        m_Threats.Clear();
        IsRunning = false;
        ThreatLevel = 0;
        Show(0);
    }

    private void Show(float alpha)
    {
        m_Alpha = alpha;
        m_Glow.Active = alpha > 0;
        m_Glow.Set(s_Color, Rgba.White.WithAlpha(alpha));
    }

    /// <summary>After a defeat the danger stays to be seen.</summary>
    private void OnGamePhaseChanged(GamePhase phase)
    {
        if (phase != GamePhase.FAILURE && !IsDebugMode)
            StopAlarm();
    }

    /// <summary>A strip of road, as wide as its scale to each side, that fades out ahead and at its sides.</summary>
    private static Mesh GlowMesh()
    {
        const float Solid = 0.6f;
        var mesh = new Mesh();
        var red = Palette.Of("red");
        foreach (float z in new[] { 0, GlowLength })
        foreach (float x in new[] { -1, -Solid, Solid, 1 })
            mesh.AddCorner(new(x, 0.03f, z), Vector3.UnitY, colour: red.WithAlpha(z > 0 || MathF.Abs(x) > Solid ? 0 : 0.95f));
        for (int i = 0; i < 3; i++)
        {
            mesh.AddTriangle(i, i + 4, i + 1);
            mesh.AddTriangle(i + 1, i + 4, i + 5);
        }
        return mesh;
    }

    /// <summary>The distance of its first enemy, and those who come with him, with the sum of their places across the road.</summary>
    private record struct Lane(float Distance, int Enemies, float Places);
}
