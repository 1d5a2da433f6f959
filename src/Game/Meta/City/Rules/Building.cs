/*
 * Joins a building's saved record with the rules of its level, and turns changes into a save, a
 * fresh state and a signal. The constructor and LevelUpTo make the jobs for the level; a job calls
 * SaveAndRefresh when its state changes, and a claimed upgrade leads through OnUpgradeJobClaimed
 * to LevelUpTo. State is derived from the jobs, so it is up to date only after Refresh, which
 * CityModel runs once its buildings are loaded and whenever the pile changes.
 */
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>
/// Worked out by Building.Refresh from the two jobs. Idle also covers an upgrade whose costs can't
/// be met yet.
/// </summary>
public enum EState
{
    Idle = 0,
    JobRunning = 1,
    JobCompleted = 2,
    Upgradable = 3,
    Upgrading = 4,
    UpgradeCompleted = 5,
}

/// <summary>One building of the city: its construction, its experience and level, and the two jobs of that level.</summary>
public sealed class Building
{
    /// <summary>A stored share that is so near to a whole brick means that brick.</summary>
    private const float BrickTolerance = 0.01f;

    private readonly CityModel m_City;
    private readonly BuildingData m_Data;
    private readonly Instantiator m_Instantiator;
    private readonly CityTracking m_Tracking;
    private readonly CurrencyManager m_Currency;
    private readonly RewardsManager m_Rewards;
    private readonly BonusLevelManager m_BonusLevels;
    private readonly TaskSignals m_Signals;

    public Building(
        CityModel city,
        BuildingConfig config,
        BuildingData data,
        Instantiator instantiator,
        CityTracking tracking,
        CurrencyManager currency,
        RewardsManager rewards,
        BonusLevelManager bonusLevels,
        TaskSignals signals
    )
    {
        m_City = city;
        BuildingConfig = config;
        m_Data = data;
        m_Instantiator = instantiator;
        m_Tracking = tracking;
        m_Currency = currency;
        m_Rewards = rewards;
        m_BonusLevels = bonusLevels;
        m_Signals = signals;
        InitJobs();
    }

    /// <summary>Whatever shows it should look again.</summary>
    public Signal OnChanged { get; } = new();

    /// <summary>What it had before, and what it gained.</summary>
    public event Action<int, int>? OnXpAdded;

    /// <summary>True when the new level has a new model.</summary>
    public event Action<bool>? OnLeveledUp;

    public BuildingConfig BuildingConfig { get; }

    public EBuildingId Id => m_Data.Id;
    public int Level => m_Data.Level;
    public int VisualLevel => m_Data.VisualLevel;
    public int Xp => m_Data.Xp;
    public int XpForNextLevel => BuildingConfig.ExpForLevel(Level);
    public bool IsMaxLevel => BuildingConfig.IsMaxLevel(Level);

    /// <summary>None for the town hall.</summary>
    public BuildingJob? CurrentBuildingJob { get; private set; }

    /// <summary>None at the last level.</summary>
    public UpgradeJob? UpgradeJob { get; private set; }

    public EState State { get; private set; }
    public bool IsUpgrading => UpgradeJob is { IsIdle: false };
    public bool AreJobsLockedByBaseLevel => BuildingConfig.AreJobsLockedByBaseLevel(m_City.TownHallLevel);

    public BuildingConstructionState ConstructionState => m_Data.ConstructionState;
    public bool IsBuilt => ConstructionState == BuildingConstructionState.Built;
    /// <summary>
    /// The cast cuts off the fraction, so a float share of 29 bricks that comes out as 28.9999
    /// would lose one; with the tolerance it gives 29, while 28.5 stays 28.
    /// </summary>
    public int CurrentBricks => (int)(m_Data.BuiltPercentage * BuildingConfig.BricksToBuild + BrickTolerance);
    public int RemainingBricksToBuild => BuildingConfig.BricksToBuild - CurrentBricks;

    public int SkillPoints => Id == EBuildingId.TownHall ? 0 : Level - 1;

    /// <summary>
    /// Counts on the experience items standing in the order of the building ids: id 2 takes the
    /// item two places after xp_town_hall.
    /// </summary>
    private Item XpItem => Item.xp_town_hall + (int)Id;

    private bool CanUpgrade => UpgradeJob?.CheckIfCanDoJob() ?? false;

    // Construction

    public void SetConstructionState(BuildingConstructionState state)
    {
        m_Data.ConstructionState = state;
        SaveAndRefresh();
    }

    public void AddBricksToBuilt(int bricks)
    {
        // Surplus bricks are dropped: 18 laid of 20 plus 5 gives 20, and 3 count for nothing.
        int laid = Math.Clamp(CurrentBricks + bricks, 0, BuildingConfig.BricksToBuild);
        m_Data.BuiltPercentage = laid / (float)BuildingConfig.BricksToBuild;
        if (laid == BuildingConfig.BricksToBuild && !IsBuilt)
        {
            m_Data.ConstructionState = BuildingConstructionState.Built;
            m_Rewards.GiveReward(BuildingConfig.BuiltStarsRewardDefinition, EGameLocation.base_upgrade_claim, Id.ToString());
            OnUpgradeDone();
            m_City.NotifyProgression();
        }
        SaveAndRefresh();
    }

    // Experience and levels

    public void AddXp(int xp, EGameLocation location, string subPlacement)
    {
        if (IsMaxLevel || xp <= 0)
            return;
        int before = Xp;
        m_Data.Xp += xp;
        EconomyTracking.Track(location, subPlacement, XpItem, xp, Xp);
        OnXpAdded?.Invoke(before, xp);
        SaveAndRefresh();
        m_City.NotifyProgression();
        // Only the gain that crosses the threshold is reported: at a need of 100, going from 90 to
        // 110 is, from 110 to 115 is not.
        if (before < XpForNextLevel)
            TrackUpgradeAvailable();
    }

    /// <summary>What is left of the experience counts for the next level.</summary>
    public void LevelUpTo(int level)
    {
        // Read before the level changes, since both follow from it. With 120 experience and a need
        // of 100, 20 stay; at the last level nothing is taken.
        int cost = IsMaxLevel ? 0 : XpForNextLevel,
            stage = VisualLevel;
        m_Data.Level = Math.Clamp(level, 1, BuildingConfig.MaxLevel);
        m_Data.VisualLevel = BuildingConfig.GetVisualLevelFromLevel(Level);
        m_Data.Xp = Math.Max(0, Xp - cost);
        if (cost > 0)
            EconomyTracking.Track(EGameLocation.base_upgrade_start, Id.ToString(), XpItem, -cost, Xp);
        // Comes after the new level is set, as that picks the job configs, and before the signals,
        // so that listeners find the new jobs.
        InitJobs();
        m_City.Data.Save();
        m_City.NotifyProgression();
        TrackUpgradeAvailable();
        OnUpgradeDone();
        OnLeveledUp?.Invoke(VisualLevel > stage);
        // The town hall's level opens jobs and upgrades of the others.
        m_City.RefreshBuildings();
        m_Signals.Report(CounterType.UpgradeBuilding, Level, Id);
    }

    // Jobs

    public void SaveAndRefresh()
    {
        m_City.Data.Save();
        Refresh();
    }

    public void Refresh()
    {
        // The first match wins, upgrade before production: a running upgrade hides a finished
        // production. A missing job matches no pattern, and CanUpgrade is asked only when neither
        // job runs or waits for its claim.
        State = (UpgradeJob, CurrentBuildingJob) switch
        {
            ({ IsCompleted: true }, _) => EState.UpgradeCompleted,
            ({ IsRunning: true }, _) => EState.Upgrading,
            (_, { IsCompleted: true }) => EState.JobCompleted,
            (_, { IsRunning: true }) => EState.JobRunning,
            _ => CanUpgrade ? EState.Upgradable : EState.Idle,
        };
        OnChanged.Invoke();
    }

    internal void StopJobs()
    {
        // Takes only the clocks off the timers and leaves the records as they are. A clock left
        // behind would go on ticking on the record its successor uses.
        CurrentBuildingJob?.Deinit();
        UpgradeJob?.Deinit();
    }

    /// <summary>The new jobs go on with the old ones' records, so a running production ends by the new level's time.</summary>
    private void InitJobs()
    {
        StopJobs();
        CurrentBuildingJob = null;
        UpgradeJob = null;
        if (BuildingConfig.GetJobConfigForLevel(Level) is { } production)
        {
            var job = production.CostOf(JobCostDefinition.EType.Cards) is null
                ? NewJob<BuildingJob>(production, m_Data.JobData)
                : NewJob<CardsJob>(production, m_Data.JobData);
            // Start has paid by now, so the cost is added back: 30 bricks left after a cost of 20
            // are reported as 50.
            job.OnStarted += () => m_Tracking.TrackBuildingJobStart(Id, Level, CanUpgrade, m_City.BricksCapacity, m_City.Bricks + job.BrickCost);
            job.OnClaimed += NotifyJobCompleted;
            CurrentBuildingJob = job;
        }
        if (BuildingConfig.GetUpgradeJobConfigForLevel(Level) is { } upgrade)
        {
            UpgradeJob = NewJob<UpgradeJob>(upgrade, m_Data.UpgradeJobData);
            UpgradeJob.OnStarted += () => m_Tracking.TrackBuildingUpgradeStart(Id, Level);
            UpgradeJob.OnClaimed += OnUpgradeJobClaimed;
        }
    }

    /// <summary>
    /// Job and clock must get the same JobData: the clock looks at the state the job writes there,
    /// and its Init resumes ticking if that is Running.
    /// </summary>
    private T NewJob<T>(JobConfig config, JobData data)
        where T : Job =>
        m_Instantiator.New<T>(
            new JobParts(
                this,
                config,
                data,
                m_Instantiator.New<JobTimeCycle>(config, data),
                m_Instantiator.New<JobCosts>(this, config, m_City),
                m_Instantiator.New<JobRewards>(this, config, m_City)
            )
        );

    private void NotifyJobCompleted()
    {
        m_City.NotifyJobCompleted();
        m_Signals.Report(CounterType.CompleteBuildingJob, 1, Id);
        m_Tracking.TrackBuildingJobClaim(Id, Level, CanUpgrade, m_City.BricksCapacity, m_City.Bricks);
    }

    private void OnUpgradeJobClaimed()
    {
        // Reports the level being left, so it must precede LevelUpTo. Claim has already set the
        // shared record to idle, so the next upgrade job begins idle.
        m_Tracking.TrackBuildingUpgradeClaim(Id, Level);
        LevelUpTo(Level + 1);
    }

    /// <summary>Each new level of the town hall brings a bonus level, as a finished diorama does.</summary>
    private void OnUpgradeDone()
    {
        // A finished construction comes here too; the level check keeps a town hall at level 1
        // from bringing a bonus level.
        if (Id == EBuildingId.TownHall && Level > 1)
            m_BonusLevels.BonusLevelFlag = true;
    }

    private void TrackUpgradeAvailable()
    {
        if (UpgradeJob is { } upgrade && Xp >= XpForNextLevel)
            m_Tracking.TrackBuildingUpgradeAvailable(Id, Level, upgrade.CoinsCost, m_Currency.Coins);
    }
}
