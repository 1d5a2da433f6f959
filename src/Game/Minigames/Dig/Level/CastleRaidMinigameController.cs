/*
 * Assembles a level in Init: the chunks, the sand with its view and clipper, the surroundings, and
 * last the pieces in the chunks, which get this controller to ask for squads and units. Squads of
 * both teams share one unit factory, one death distance and one list of gates. In each frame the
 * camera follows the latest ally squad, then the late update moves the death plane and lets the
 * lifecycle judge. Init must run before the first late update, which needs the lifecycle.
 */
using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>Builds one level of the dig game and runs it.</summary>
public sealed class CastleRaidMinigameController : Component
{
    public const string File = "dig/controller";

    public DiggableSand DiggableSand = null!;
    public RuntimeCircleClipper RuntimeCircleClipper = null!;
    public CastleRaidCamera SquadCamera = null!;
    public Link<Template<CastleRaidUnit>> Unit;
    public Link<Template<CastleRaidUnitsSquad>> AllySquad,
        EnemySquad;

    /// <summary>Units that stand below the camera's height plus this distance are left behind; or else all that stand outside the picture.</summary>
    public float CameraDistanceToDeathZone = 10;
    public bool DeathZoneUseCameraFrustum;
    public double AllowedSecondsToHaveNoVisibleUnits = 4;

    private readonly List<CastleRaidUnitsSquad> m_Squads = [];
    private readonly List<CastleRaidMultiplierGate> m_Gates = [];
    private Node m_LevelDesignElementsRoot = null!;
    private SandView m_SandView = null!;
    private CastleRaidEnvironmentController m_Environment = null!;
    private CastleRaidUnitFactory m_UnitFactory = null!;
    private CastleRaidUnitsDeathDistanceController m_DeathDistance = null!;
    private CastleRaidLevelLifecycle m_Lifecycle = null!;

    public CastleRaidLevelLifecycle Lifecycle => m_Lifecycle;

    public CastleRaidLevel Level { get; private set; } = null!;
    public GameplayMobsConfiguration MobsConfiguration { get; private set; } = null!;

    /// <summary>The player's squad that was made last; the camera follows it.</summary>
    public CastleRaidUnitsSquad? Allies { get; private set; }

    public void Init(
        CastleRaidLevelDefinition definition,
        GameplayMobsConfiguration mobs,
        Action onLevelLost,
        Action? onLevelWon,
        Action? onLastChunkEntered
    )
    {
        MobsConfiguration = mobs;
        m_Lifecycle = new(onLevelLost, onLevelWon, onLastChunkEntered, AllowedSecondsToHaveNoVisibleUnits);
        // Comes before the sand and the surroundings, which are built to Level.Height, the sum of
        // the chunks: three of 10 give 30.
        Level = new(definition, Instantiator, m_LevelDesignElementsRoot);
        // Handlers run in the order they are added, so the counters are hidden before the
        // lifecycle tells the caller of Init.
        Level.OnLastChunkEntered += HideSquadCounters;
        Level.OnLastChunkEntered += m_Lifecycle.OnLastChunkEntered;

        definition.Ground.Apply();
        DiggableSand.BuildSand(Level.Height, m_LevelDesignElementsRoot.Position);
        m_SandView.Show(DiggableSand);
        RuntimeCircleClipper.Init(DiggableSand, m_SandView);
        m_Environment.Init(DiggableSand.ResolutionX, Level.Height, definition.Ground);

        Level.StartLevel();
        // CreateSquad hands this list to each squad, so it is filled before a piece gets the
        // controller and can ask for one.
        m_LevelDesignElementsRoot.AllBelow(m_Gates);
        foreach (var hollow in m_LevelDesignElementsRoot.AllBelow(new List<IClipInitializable>()))
            hollow.Init(RuntimeCircleClipper);
        foreach (var piece in m_LevelDesignElementsRoot.AllBelow(new List<ICastleRaidInitializable>()))
            piece.Init(this);
        // Stays last: an ally squad made while the pieces were set up gives the starting height.
        // Without one the camera starts from 0.
        SquadCamera.Begin(Allies?.CenterPosition.Y ?? 0, this);
    }

    public CastleRaidUnitsSquad CreateSquad(int teamId)
    {
        // Team 0 is the player's; any other number gets the enemy's template and parameters.
        var squad = Create((teamId == 0 ? AllySquad : EnemySquad).Load()!, this);
        squad.Name = teamId == 0 ? "AllySquad" : "EnemySquad";
        var mob = teamId == 0 ? MobsConfiguration.AllyMobParameters : MobsConfiguration.EnemyMobParameters;
        // The squad gets the way back to the same factory that AddUnitToSquad takes its units
        // from.
        squad.Init(teamId, mob, m_DeathDistance, m_Gates, m_UnitFactory.ReturnUnitToPool);
        m_Squads.Add(squad);
        m_Lifecycle.OnSquadCreated(squad);
        if (teamId == 0)
            Allies = squad;
        return squad;
    }

    public CastleRaidUnit AddUnitToSquad(CastleRaidUnitsSquad squad, Vector2 position)
    {
        var unit = m_UnitFactory.CreateUnit(squad.TeamId);
        squad.AddUnit(unit, position);
        return unit;
    }

    /// <summary>
    /// Covers both teams. ForEach throws if its list changes meanwhile, so nothing set off by
    /// HideCounter may create a squad; the same holds for ClearUnits.
    /// </summary>
    public void HideSquadCounters() => m_Squads.ForEach(squad => squad.HideCounter());

    public void ClearUnits() => m_Squads.ForEach(squad => squad.ClearUnits());

    /// <summary>Play is over. The level stays in the picture until something covers it, but is neither dug nor judged any more.</summary>
    public void Stop()
    {
        // The updates of each frame go on after this, so the camera still follows the allies,
        // while the lifecycle returns early from its checks.
        m_Lifecycle.Stop();
        RuntimeCircleClipper.Enabled = false;
    }

    protected override void Build(Builder b) => b.Child(out m_LevelDesignElementsRoot).Use(out m_SandView).Use(out m_Environment);

    protected override void OnCreate()
    {
        m_UnitFactory = new(Instantiator, Unit.Load()!);
        // The choice is read once, here; changing DeathZoneUseCameraFrustum later has no effect.
        m_DeathDistance = new(DeathZoneUseCameraFrustum);
    }

    protected override void OnUpdate()
    {
        if (Allies is not null)
            SquadCamera.Follow(Allies.CenterPosition.Y, Allies.FrontHeight);
    }

    /// <summary>Only now does the main camera stand where this level wants it, also in the first frame.</summary>
    protected override void OnLateUpdate()
    {
        // The distance grows with the window's tallness: 10 at a tallness of 1.5 gives 15.
        m_DeathDistance.UpdateDeathPlane(Camera.Main!, CameraDistanceToDeathZone * Screen.Tallness);
        m_Lifecycle.CheckForLoss(Time.Now);
    }

    protected override void OnDestroy() => m_UnitFactory.Dispose();
}
