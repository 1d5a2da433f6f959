using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A gate copies each unit that crosses it: one copy at once, the others a moment apart, so that they don't push each other off the road.</summary>
public sealed class Gate : Effector, IChunkElement, ICheckedContent
{
    /// <summary>Tall enough to stand clear of the crowd that presses through it.</summary>
    private const float Height = 1.85f;

    /// <summary>Metres by which the rail that marks its place is longer.</summary>
    public const float RailMargin = 0.5f;

    /// <summary>Times the size of a post's model, across.</summary>
    private const float PostWidth = 1.7f;

    /// <summary>The number grows with its worth, up to this multiplier, as far as the gate has room.</summary>
    private const float SmallestLabel = 1.05f,
        LargestLabel = 1.55f,
        LargestAt = 20;

    /// <summary>What each unit adds to the heat, and the part of it that is lost in a second: a whole stream keeps a gate hot, a stray toy doesn't.</summary>
    private const float HeatOfATouch = 0.33f,
        Cooling = 1.8f;

    private static readonly Rgba s_HotLabel = new(1, 0.86f, 0.2f),
        s_IdleLabel = new(0.62f, 0.66f, 0.72f);

    public int StartMultiplier = 5;
    public float SpawnDelay = 0.025f;
    public GateVisualType DefaultGateType;

    /// <summary>Metres between the posts.</summary>
    public float Width = 3;

    /// <summary>Metres above the road.</summary>
    public float LabelHeight = 0.88f * Height;

    /// <summary>May become a super gate.</summary>
    public bool IsAvailableForEnhancement = true;
    public string SoundSmallGate = "gateSmall",
        SoundMediumGate = "gateMedium",
        SoundBigGate = "gateBig";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private readonly CopyQueue<UnitDuplicateParameters> m_SpawnQueue;
    private readonly Node[] m_Visuals = new Node[3];
    private readonly TouchedModel[] m_Films = new TouchedModel[3];
    private GateBridge m_Bridge = null!;
    private GeoLineTrigger m_Line = null!;
    private WorldLabel m_Label = null!;
    private float m_Heat;
    private bool m_CanSpawn;

    public Gate() => m_SpawnQueue = new(Copy, done: parameters => parameters.Recycle());

    /// <summary>One of the player's units has touched the gate.</summary>
    public event Action? OnTouched;

    /// <summary>A unit of any side has touched it; for what chunk files wire to it.</summary>
    public event Action? Touched;

    public int CurrentMultiplier { get; private set; }

    public GateVisualType Kind { get; private set; }
    public bool IsSpecialGate => Kind != GateVisualType.Regular;

    /// <summary>Who gathers an event's resource here.</summary>
    public ResourcesCollector? Collector { get; set; }

    protected override void Build(Builder b)
    {
        float half = Width / 2;
        b.With(out m_Line, l =>
            {
                l.Point1 = new(-half, 0);
                l.Point2 = new(half, 0);
                l.CanInteractWithAlly = true;
            })
            .With(out m_Bridge, bridge => bridge.LineTrigger = m_Line)
            .Use(out m_Label, l =>
            {
                l.Style = "hero";
                l.IsInFront = true;
                l.LocalPosition = new(0, LabelHeight, -0.3f);
            });
        foreach (var (type, kind) in new[] { (GateVisualType.Regular, "normal"), (GateVisualType.Super, "super"), (GateVisualType.PowerUp, "power") })
        {
            b.Child(kind, v => v.Model($"gate-post-{kind}", m => (m.LocalPosition, m.Scale) = (new(-half, 0, 0), new(PostWidth, Height, PostWidth)))
                    .Model($"gate-post-{kind}", m => (m.LocalPosition, m.Scale) = (new(half, 0, 0), new(PostWidth, Height, PostWidth)))
                    .Use(out m_Films[(int)type], film =>
                    {
                        film.File = $"gate-film-{kind}";
                        film.Scale = new(Width, Height, 1);
                        film.Light = 0.6f;
                    }));
            m_Visuals[(int)type] = b.Node.Find(kind)!;
            var film = m_Films[(int)type].Model;
            for (int i = 0; i < film.Materials.Count; i++)
                if (film.Materials[i].Phase == DrawPhase.Film)
                    film.SetMaterial(i, Content.Get<Material>("materials/gate")!);
        }
    }

    public void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    public void SetMultiplier(int value)
    {
        CurrentMultiplier = value;
        m_Label.Show(value, "x");
        m_Label.Size = MathF.Min(Num.Lerp(SmallestLabel, LargestLabel, value / LargestAt), Width / m_Label.Width);
    }

    public void SetSuperGate(bool on) => SetVisual(on ? GateVisualType.Super : GateVisualType.Regular);

    public void SetPowerUpGate(bool on) => SetVisual(on ? GateVisualType.PowerUp : GateVisualType.Regular);

    public void ResetToDefault()
    {
        SetMultiplier(StartMultiplier);
        SetVisual(DefaultGateType);
    }

    /// <summary>One that doesn't work has an empty frame.</summary>
    public override void ChangeActiveState(bool active)
    {
        m_Bridge.SetActive(active);
        foreach (var film in m_Films)
            film.Active = active;
    }

    public void OnUnitTouch(UnitDuplicateParameters parameters)
    {
        if (!IsActive)
        {
            parameters.Recycle();
            return;
        }
        int multiplier = CurrentMultiplier,
            team = parameters.UnitTeam;
        Copy(parameters);
        if (multiplier > 2)
            m_SpawnQueue.Add(parameters, multiplier - 2, SpawnDelay);
        else
            parameters.Recycle();
        if (m_CanSpawn)
            Sound.Post(
                multiplier <= 2 ? SoundSmallGate
                    : multiplier <= 5 ? SoundMediumGate
                    : SoundBigGate,
                this
            );
        foreach (var film in m_Films)
            film.Touch();
        m_Heat = MathF.Min(1, m_Heat + HeatOfATouch);
        if (team == 0)
            OnTouched?.Invoke();
        Touched?.Invoke();
    }

    /// <summary>Copies of a team that is taken off the field come no more.</summary>
    public void CancelSpawning(int teamId) => m_SpawnQueue.RemoveAll(p => p.UnitTeam == teamId);

    public void CancelSpawning() => m_SpawnQueue.Clear();

    protected override void OnCreate()
    {
        ResetToDefault();
        m_Line.CanInteractWithEnemy = this.Above<LevelDesignChunk>()?.GatesMultiplyEnemies ?? true;
        m_Bridge.Init(this);
        m_GameEventsDispatcher.onGameSubPhaseChanged.Listen(this, OnGameSubPhaseChanged);
    }

    protected override void OnUpdate()
    {
        m_Heat = Num.Towards(m_Heat, 0, Cooling * MathF.Max(m_Heat, 0.1f) * Time.Delta);
        m_Label.LocalPosition = new(0, LabelHeight + NumberRise, -0.3f);
        m_Label.Color = IsActive ? Rgba.Lerp(Rgba.White, s_HotLabel, Num.Clamp01(4 * m_Heat - 1.2f)) : s_IdleLabel;
        m_Label.Bump(0.7f * (m_Films[0].Swing + m_Heat));
        if (IsNext)
            m_Label.ShowAsNext();
        m_SpawnQueue.Tick();
    }

    public IEnumerable<string> Validate()
    {
        if (StartMultiplier is < 2 or > 99)
            yield return $"a gate multiplies by 2 to 99, not by {StartMultiplier}";
        if (Width <= 0)
            yield return "a gate needs a width";
        if (SpawnDelay < 0)
            yield return "the SpawnDelay must not be negative";
        var half = Width / 2 * Right;
        if (!Arena.Holds(Position - half) || !Arena.Holds(Position + half))
            yield return "stands outside the arena";
        if (
            Position.Y > Arena.Reach
            && this.Above<LevelDesignChunk>()?.AllBelow(new List<GateMover>(), inactive: true).Exists(mover => mover.Gate == this) != true
        )
            yield return "hangs over the road, and no GateMover brings it down";
    }

    private void Copy(UnitDuplicateParameters parameters)
    {
        if (m_CanSpawn)
            GameController.SpawnUnit(parameters);
    }

    private void SetVisual(GateVisualType type)
    {
        Kind = type;
        for (int i = 0; i < m_Visuals.Length; i++)
            m_Visuals[i].Active = i == (int)type;
    }

    private void OnGameSubPhaseChanged(GameSubPhase subPhase) => m_CanSpawn = subPhase.IsUnitGenerationPhase();
}
