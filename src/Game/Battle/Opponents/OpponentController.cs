/*
 * Runs one enemy team through a level. Initialize takes the level and makes the brain, and
 * ActivateOpponents then starts the fight of a chunk: it enlists the opponents that have life,
 * stores the two callbacks and hands the list to the brain, which OnUpdate ticks while IsActive
 * holds. Damage and death events take opponents off the list, and once it is empty a flag is
 * raised that the next OnUpdate turns into the defeat callback. DisableOpponents ends a fight
 * early, and DeInitialize also clears the crowd at once.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>One enemy team in a level: its crowd, its opponents of the current chunk, and the brain that decides when they fire.</summary>
public sealed class OpponentController : Component
{
    /// <summary>
    /// ActivateOpponents deconstructs this by position, so the order of the two numbers matters:
    /// both are floats and a swap would still compile.
    /// </summary>
    public readonly record struct UnitMultipliers(float DifficultyFactor, float MobSpawnMultiplier);

    /// <summary>The further enemy teams of a chunk bring controllers of their own.</summary>
    public int TeamID = 1;

    /// <summary>From its charges a second the enemy takes the size of his waves.</summary>
    public IncrementalData ChargeSpeedIncrementalData = Content.Get<IncrementalData>("opponents/charge-speed")!;
    public OpponentDataCollection DataCollection = Content.Get<OpponentDataCollection>("opponents/data")!;
    public OpponentData.EOpponentDataType OpponentDataType = OpponentData.EOpponentDataType.EASY;

    /// <summary>Waves may bring giants and champions.</summary>
    public static bool UseGiantEnemies { get; set; } = true;

    [Inject]
    private ProgressionManager m_ProgressionManager = null!;

    [Inject]
    private CheatsManager m_CheatsManager = null!;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    /// <summary>
    /// Filled by EnableOpponent and emptied by DisableOpponent alone, so that membership and event
    /// subscriptions go together.
    /// </summary>
    private readonly List<Opponent> m_AliveOpponents = [];
    private CrowdController m_CrowdController = null!;
    private NormalOpponentBrain m_Brain = null!;
    private Level m_Level = null!;
    private Action? m_OnDefeatedAll,
        m_OnOpponentDeath;
    /// <summary>
    /// Raised in CheckAllDead and read in OnUpdate, which puts off the end of the fight until the
    /// damage or death event has run through.
    /// </summary>
    private bool m_AllOpponentsAreDead;

    /// <summary>
    /// The setting is static and outlives a level, so it goes back to true when the app ends.
    /// </summary>
    static OpponentController() => App.Ended += () => UseGiantEnemies = true;

    /// <summary>The fight of a chunk runs for this team.</summary>
    public bool IsActive { get; private set; }

    /// <summary>
    /// Asks the level and not the list of this fight, so it also counts opponents that haven't been
    /// enabled. It needs Initialize first.
    /// </summary>
    public bool HasOpponentsLeft => m_Level.GetOpponents(m_CrowdController.TeamID).Any(opponent => opponent.AttackableComponent.CurrentLife > 0);

    public float DifficultyMultiplier { get; private set; } = 1;

    public float MobSpawnMultiplier { get; private set; } = 1;

    public CrowdController CrowdController => m_CrowdController;

    public CrowdController? HumanPlayerCrowd => m_Driver.Units.GetCrowdController(0);

    public NormalOpponentBrain Brain => m_Brain;

    /// <summary>
    /// Looked up at each call, so a change of OpponentDataType counts from the next read.
    /// </summary>
    public OpponentData Data => DataCollection.GetOpponentData(OpponentDataType)!;

    /// <summary>Charges a second, by which waves are sized.</summary>
    public float HumanPlayerChargeSpeed => ChargeSpeedIncrementalData.GetCurrentValue() / Data.HumanErrorOffset;

    /// <summary>
    /// TeamID is copied to the crowd here, and later code reads the crowd's, so it must be set
    /// before the build.
    /// </summary>
    protected override void Build(Builder b) => b.Use(out m_CrowdController, c => c.TeamID = TeamID);

    // A level

    public void Initialize(Level level)
    {
        m_Level = level;
        m_Brain = new(m_ProgressionManager, m_CheatsManager);
    }

    public void DeInitialize()
    {
        m_CrowdController.ClearUnitsInstantly();
        DisableOpponents();
    }

    // A chunk

    public void ActivateOpponents(
        UnitMultipliers unitMultipliers,
        OpponentChampionsFireChance opponentChampionsFireChance,
        float initialWaitingTime,
        Action onDefeatedAllCallback,
        Action onOpponentDeath
    )
    {
        // The callbacks and the flag are set before anyone is enlisted. The list isn't cleared
        // here: opponents of an earlier fight must have gone through DisableOpponent, or they
        // would be listed and subscribed twice.
        m_OnDefeatedAll = onDefeatedAllCallback;
        m_OnOpponentDeath = onOpponentDeath;
        m_AllOpponentsAreDead = false;
        foreach (var opponent in m_Level.GetOpponents(m_CrowdController.TeamID))
            if (opponent.AttackableComponent.CurrentLife > 0)
                EnableOpponent(opponent);

        if (m_AliveOpponents.Count == 0)
        {
            // Without opponents the chunk counts as beaten within this very call, and neither
            // IsActive nor the brain is touched.
            ZorvicLogger.LogError("OpponentController::ActivateController - Activating opponents when no opponents to activate");
            m_OnDefeatedAll();
            return;
        }
        IsActive = true;
        (DifficultyMultiplier, MobSpawnMultiplier) = unitMultipliers;
        m_Brain.Init(this, m_AliveOpponents, m_Level.CurrentChunk!, initialWaitingTime, opponentChampionsFireChance);
    }

    public void DisableOpponents()
    {
        // Runs backwards because DisableOpponent removes the entry from this list.
        for (int i = m_AliveOpponents.Count - 1; i >= 0; i--)
            DisableOpponent(m_AliveOpponents[i]);
        DeactivateController();
    }

    /// <summary>
    /// Stops the fight but leaves the opponents listed and subscribed. The brain may still be null
    /// here, when Initialize was never called.
    /// </summary>
    public void DeactivateController()
    {
        IsActive = false;
        MobSpawnMultiplier = 1;
        m_Brain?.Stop();
    }

    public void ClearUnitsAndStopBrain()
    {
        m_Brain.Stop();
        m_CrowdController.ClearUnits();
    }

    /// <summary>The first of those that are left takes the part of the rival's base.</summary>
    public void ProtectLastOpponent()
    {
        if (m_AliveOpponents.Count > 0)
            m_AliveOpponents[0].SetEndLevelSequenceState();
    }

    /// <summary>How many still fight.</summary>
    public int GetActiveOpponents()
    {
        int count = 0;
        foreach (var opponent in m_AliveOpponents)
            if (opponent.IsActive && opponent.AttackableComponent.IsAlive)
                count++;
        return count;
    }

    protected override void OnUpdate()
    {
        if (!IsActive)
            return;
        m_Brain.Tick();
        if (!m_AllOpponentsAreDead)
            return;
        // Both flags fall before the callback, so one defeat is reported once. The units are
        // cleared and the brain is stopped only after the callback has returned.
        IsActive = m_AllOpponentsAreDead = false;
        m_OnDefeatedAll!();
        ClearUnitsAndStopBrain();
    }

    protected override void OnDestroy() => m_Brain?.Stop();

    // Opponents

    private void EnableOpponent(Opponent opponent)
    {
        opponent.Init(m_CrowdController);
        opponent.Activate();
        opponent.AttackableComponent.OnTakenDamage += OnOpponentDamaged;
        opponent.OnDead += OnOpponentDead;
        m_AliveOpponents.Add(opponent);
    }

    private void DisableOpponent(Opponent opponent)
    {
        opponent.Disable();
        opponent.AttackableComponent.OnTakenDamage -= OnOpponentDamaged;
        opponent.OnDead -= OnOpponentDead;
        m_AliveOpponents.Remove(opponent);
    }

    private void OnOpponentDead(Opponent opponent)
    {
        // Goes off the list first, so the callback already finds the opponent gone.
        DisableOpponent(opponent);
        m_OnOpponentDeath!();
        CheckAllDead();
    }

    /// <summary>One that is protected from death stands on without life: for the fight it is beaten.</summary>
    private void OnOpponentDamaged(int damage)
    {
        // The event doesn't say who was hit, so the whole list is searched for those without life.
        // The death callback isn't called for them.
        for (int i = m_AliveOpponents.Count - 1; i >= 0; i--)
            if (m_AliveOpponents[i].AttackableComponent.CurrentLife <= 0)
                DisableOpponent(m_AliveOpponents[i]);
        CheckAllDead();
    }

    private void CheckAllDead()
    {
        // Outside a fight an empty list means nothing, as after DisableOpponents.
        if (IsActive && m_AliveOpponents.Count == 0)
            m_AllOpponentsAreDead = true;
    }
}
