using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>One side's crowd: the only door by which its units enter the world, and where their deaths are seen.</summary>
public sealed class CrowdController : Component
{
    private const int UnitsToDespawnPerFrame = 100;
    private const float PreviewSeconds = 1.5f,
        AiTimeBeforeDeath = 0.2f;

    /// <summary>Seconds between two fallen toys that are seen flying over the crowd.</summary>
    private const float ToppleEvery = 0.09f;

    /// <summary>Seconds between two sparks of blows. Heavy toys seldom fall, and their front would look asleep without them.</summary>
    private const float SparkEvery = 0.05f;

    /// <summary>As many as both sides' blows can strike, and as can be seen flying, before the first of them is gone.</summary>
    private const int MostSparks = 20,
        MostToppled = 12;

    /// <summary>How long a dead unit stays in sight in normal levels.</summary>
    public float TimeBeforeDeath = 0.2f;
    public int TeamID = -1;

    /// <summary>Effects where a unit dies, in the colours of its side, and on one that a gate has just multiplied.</summary>
    public string DeathFX = "",
        MultipliedFX = "gate-copy";
    public string DeathSound = "unitFall";

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly Dictionary<GenerationalId, double> m_PreviewUnits = [];
    private readonly List<GenerationalId> m_UnitsToDie = [];
    private GameSubPhase m_GameSubPhase;
    private GamePhase m_GamePhase;
    private string m_ToppledFX = "";
    private double m_NextTopple,
        m_NextSpark;

    /// <summary>After every death of a unit of this crowd.</summary>
    public Signal onUnitDie { get; } = new();

    /// <summary>Deaths play no effect, and the dead vanish at once.</summary>
    public bool DisableDeathTheatrics { get; set; }

    public float CurrentTimeBeforeDeath { get; set; }

    /// <summary>One of its giants carries the rival's flag.</summary>
    public bool HasFlagBearer { get; set; }

    public int CurrentUnitCount => GameController.GetUnitCount(TeamID);

    /// <summary>Answers an invalid id while the player moves on to the next chunk.</summary>
    public GenerationalId AddUnit(Vector3 position, Vector3 direction, UnitType type)
    {
        if (m_GameSubPhase == GameSubPhase.ROUND_TRANSITION)
            return GenerationalId.Invalid;
        var id = GameController.SpawnUnit(type, TeamID, TeamID, position, direction);
        if (m_GamePhase == GamePhase.MAIN_MENU && id.IsValid())
            m_PreviewUnits[id] = Time.Now + PreviewSeconds;
        return id;
    }

    public void OnUnitDeath(UnitBridgeBase unit)
    {
        if (!DisableDeathTheatrics)
        {
            PlayFXOnUnit(unit, DeathFX);
            if (Time.Now >= m_NextTopple)
            {
                m_NextTopple = Time.Now + ToppleEvery;
                PlayFXOnUnit(unit, m_ToppledFX);
            }
            Sound.Post(unit.FallSound.Length > 0 ? unit.FallSound : DeathSound, unit);
        }
        onUnitDie.Invoke();
    }

    public void OnUnitHit(UnitBridgeBase unit)
    {
        if (Time.Now < m_NextSpark)
            return;
        m_NextSpark = Time.Now + SparkEvery;
        PlayFXOnUnit(unit, "clash");
    }

    public void OnUnitMultiply(UnitBridgeBase unit) => PlayFXOnUnit(unit, MultipliedFX);

    public void PlayFXOnUnit(UnitBridgeBase unit, string effect)
    {
        if (GeneralSettings.GameplayParticles && unit.IsAlive())
            m_Effects.Play(effect, unit.Position);
    }

    /// <summary>Spread over frames, so that no single one pays for thousands.</summary>
    public void ClearUnits() => Run(DespawnAllUnits());

    public IEnumerator<Wait> DespawnAllUnits()
    {
        bool done;
        do
        {
            done = GameController.DespawnUnits(TeamID, UnitsToDespawnPerFrame);
            yield return Wait.Frame;
        } while (!done);
    }

    public void ClearUnitsInstantly() => GameController.DespawnUnitsInstantly(TeamID);

    public void SetBonusLevelMode() => CurrentTimeBeforeDeath = 0;

    public void SetAIGameMode() => CurrentTimeBeforeDeath = AiTimeBeforeDeath;

    public void SetNormalGameMode() => CurrentTimeBeforeDeath = TimeBeforeDeath;

    protected override void OnCreate()
    {
        CurrentTimeBeforeDeath = TimeBeforeDeath;
        if (DeathFX.Length == 0)
            DeathFX = $"fall-{TeamID}";
        m_ToppledFX = $"toppled-{TeamID}";
        m_Driver.Units.RegisterCrowdController(this);
        m_Effects.Prepare("clash", MostSparks);
        m_Effects.Prepare(m_ToppledFX, MostToppled);
        m_Effects.Prepare(DeathFX);
        m_Effects.Prepare(MultipliedFX);
        m_GamePhase = m_GameEventsDispatcher.CurrentPhase;
        m_GameEventsDispatcher.onGameSubPhaseChanged.Listen(this, OnGameSubPhaseChanged);
        m_GameEventsDispatcher.onGamePhaseChanged.Listen(this, OnGamePhaseChanged);
    }

    /// <summary>Units leave the world while their scene objects still exist.</summary>
    protected override void OnSceneClosing() => m_Driver.Units.UnregisterCrowdController(this);

    protected override void OnDestroy() => m_Driver.Units.UnregisterCrowdController(this);

    protected override void OnUpdate()
    {
        if (m_PreviewUnits.Count == 0)
            return;
        foreach (var (id, vanishAt) in m_PreviewUnits)
            if (vanishAt <= Time.Now)
                m_UnitsToDie.Add(id);
        foreach (var id in m_UnitsToDie)
        {
            m_PreviewUnits.Remove(id);
            GameController.KillUnit(id, DeathAnim.Disappear);
        }
        m_UnitsToDie.Clear();
    }

    private void OnGameSubPhaseChanged(GameSubPhase subPhase)
    {
        m_GameSubPhase = subPhase;
        KillPreviewUnits();
    }

    private void OnGamePhaseChanged(GamePhase phase)
    {
        m_GamePhase = phase;
        KillPreviewUnits();
    }

    private void KillPreviewUnits()
    {
        foreach (var id in m_PreviewUnits.Keys)
            GameController.KillUnit(id, DeathAnim.Disappear);
        m_PreviewUnits.Clear();
    }
}
