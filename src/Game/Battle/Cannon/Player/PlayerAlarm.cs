using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The road before the player's line glows red while enemies come close to it: the nearer, the stronger.</summary>
public sealed class PlayerAlarm : Component
{
    private const float GlowLength = 7;

    private static readonly ShaderValue s_Color = new("_Color");

    /// <summary>How far ahead of the line enemies are noticed: none glows farther off.</summary>
    public float Reach = 10.5f;

    /// <summary>Seconds between two looks at the danger.</summary>
    public float AlarmTimer = 0.1f;

    /// <summary>Nearness is 1 - (distance + offset) / range. The glow is full from 4.5 metres on: two seconds for the fastest red toys.</summary>
    public float ThreatRange = 7,
        ThreatOffset = -3.5f;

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
    private UnitTouchBridge m_Bridge = null!;
    private Model m_Glow = null!;
    private Routine? m_Watch;
    private float m_Alpha;
    private double m_NextAlarm;

    /// <summary>0 to 1.</summary>
    public float ThreatLevel { get; private set; }

    public bool IsRunning { get; private set; }

    /// <summary>Only while chunks are fought.</summary>
    public void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    protected override void Build(Builder b) =>
        b.Child("Zone", zone => zone.At(0, 0, Reach / 2)
                    .With<GeoRectangleTrigger>(out var area, a =>
                    {
                        a.Width = Reach;
                        a.Height = 2 * Arena.HalfWidth + 2;
                        a.CanInteractWithEnemy = true;
                    })
                    .With(out m_Bridge, bridge => bridge.Trigger = area))
            .Model(out m_Glow, GlowMesh(), Content.Get<Material>("materials/film")!);

    protected override void OnCreate()
    {
        m_Bridge.ActivateInChunk(false);
        m_Bridge.Init(OnUnitTouch);
        StopAlarm();
        m_GameEventsDispatcher.onGamePhaseChanged.Listen(this, OnGamePhaseChanged);
    }

    protected override void OnLateUpdate()
    {
        if (IsRunning && ThreatLevel <= 0)
            Show(Num.Towards(m_Alpha, 0, FadeOutSpeed * Time.Delta));
    }

    private void OnUnitTouch(UnitOpti unit)
    {
        if (unit.Bridge is Thing threat)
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
        float distance = float.MaxValue;
        foreach (var threat in m_Threats)
            distance = Math.Min(distance, MathF.Abs(Vector3.Dot(Position - threat.Position, Forward)));
        ThreatLevel = FadeInCurve.At(1 - (distance + ThreatOffset) / ThreatRange);
        if (ThreatLevel > 0)
            Show(Num.Clamp01(ThreatLevel));
        if (ThreatLevel < AlarmLevel || Time.Now < m_NextAlarm)
            return;
        m_NextAlarm = Time.Now + AlarmPause;
        Sound.Post(AlarmEvent, this);
    }

    private void StopAlarm()
    {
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

    /// <summary>A strip of road that fades out ahead.</summary>
    private static Mesh GlowMesh()
    {
        var mesh = new Mesh();
        var red = Palette.Of("red");
        for (int i = 0; i < 4; i++)
        {
            bool isFar = i > 1;
            mesh.AddCorner(
                new(i % 2 == 0 ? -Arena.HalfWidth : Arena.HalfWidth, 0.03f, isFar ? GlowLength : 0),
                Vector3.UnitY,
                colour: red.WithAlpha(isFar ? 0 : 0.95f)
            );
        }
        mesh.AddTriangle(0, 2, 1);
        mesh.AddTriangle(1, 2, 3);
        return mesh;
    }
}
