using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// All that crowds do, at full size: two that meet, gates and walls in their way, giants, and units that are made strong or enraged.
/// For looking at units, and for measuring.
/// </summary>
[Showcase("fight", Services = typeof(FightInstaller))]
public sealed class CrowdFight : Component
{
    private const float Length = 54,
        WallAt = 12;
    private const int UnitsPerRow = 11;
    private const float RowSeconds = 0.1f,
        GiantSeconds = 2,
        RebuildSeconds = 8,
        ModifierSeconds = 3;

    /// <summary>Both crowds together.</summary>
    public int Size = 1500;
    public int GateMultiplier = 4;

    public sealed class FightInstaller : Installer
    {
        public override void Install(Bindings b)
        {
            b.Bind<GameEventsDispatcher>();
            b.Bind<CheatsManager>().Interfaces().Self();
            b.Bind<ZoningManager>();
            new CrowdInstaller().Install(b);
        }
    }

    [Inject]
    private GameEventsDispatcher m_Dispatcher = null!;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    private readonly CircleColliderData m_Area = new();
    private CrowdController m_Allies = null!,
        m_Enemies = null!;

    protected override void Build(Builder b)
    {
        b.Use(Content.Template<GameControllerBridge>("units/driver")!).Use<Platform>(road => road.Ahead = Length);
        b.Air()
            .Camera()
            .VirtualCamera(v =>
            {
                v.Position = new(0, 25, -8);
                v.Euler = new(45, 0, 0);
                v.FieldOfView = 50;
            });
        b.Use(out m_Allies, new Template<CrowdController>(c => c.TeamID = 0)).Use(out m_Enemies, new Template<CrowdController>(c => c.TeamID = 1));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            b.Use<Gate>(g =>
            {
                g.StartMultiplier = GateMultiplier;
                g.Width = 5.4f;
                g.LocalPosition = new(side * 3, 0, 6);
            });
        // Each crowd ends at the other's home.
        b.Use<PlayerLine>(line => line.LocalPosition = new(0, 0, -3));
        b.Use<TeamBasedAttackableObstacle>(tower =>
        {
            tower.Look = "tower-big";
            tower.LookScale = 1.6f;
            tower.Size = new(2 * Arena.HalfWidth, 1);
            tower.TeamAffected = UnitTeam.ALLY;
            tower.Health = 0;
            tower.IsDeathProtected = true;
            tower.LabelHeight = 0;
            tower.HitSound = "";
            tower.LocalPosition = new(0, 0, Length - 3);
        });
    }

    protected override void OnStart()
    {
        GameController.AssignWorldPartitioner(new(new(-20, 0, -20), new(20, 0, Length + 20)));
        // In such a crowd a giant must be worth fifty mobs to get anywhere.
        var mobs = new MobParameters
        {
            Level = 1,
            Health = 100,
            DamageToUnits = 100,
            DamageToStructures = 100,
            SpecialDamageToStructures = 100,
            PushPower = 100,
            CannonFireRateModifier = 1,
            EnemyFireRateModifier = 1,
            SpeedModifier = 1,
            BoostDurationModifier = 1,
            BoostSpeedModifier = 1,
            GiantHealthIncrease = 4900,
            GiantDamageIncreaseToUnits = 4900,
            GiantPushPower = 500,
            GiantDamageToStructures = 500,
            Multiplicable = true,
            CanBeEatenByBlob = true,
            StopWhenAttacked = true,
        };
        m_Driver.ApplyMobParameters(new(mobs, mobs), useSpecialDamageToStructures: false);
        m_Dispatcher.TriggerOnGameSubPhaseChanged(GameSubPhase.ROUND_PLAY);
        GameController.Enabled = true;
        // The gates make a whole stream of the player's.
        Run(SendRows(m_Allies, 0, Vector3.UnitZ, RowSeconds * GateMultiplier));
        Run(SendRows(m_Enemies, Length - 6, -Vector3.UnitZ, RowSeconds));
        Run(SendGiants());
        Run(ChangeUnits());
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            BuildWall(new(side * 3.5f, 0, WallAt));
    }

    private IEnumerator<Wait> SendRows(CrowdController crowd, float z, Vector3 direction, float every)
    {
        while (true)
        {
            for (int i = 0; i < UnitsPerRow && crowd.CurrentUnitCount < Size / 2; i++)
                crowd.AddUnit(new(i - (UnitsPerRow - 1) / 2f + Rng.Float(-0.2f, 0.2f), 0, z + Rng.Float(-0.2f, 0.2f)), direction, UnitType.NORMAL);
            yield return Wait.Seconds(every);
        }
    }

    private IEnumerator<Wait> SendGiants()
    {
        while (true)
        {
            yield return Wait.Seconds(GiantSeconds);
            m_Enemies.AddUnit(new(Rng.Float(-4f, 4f), 0, Length - 8), -Vector3.UnitZ, UnitType.GIANT);
        }
    }

    /// <summary>Behind the walls the player's units become strong on the left and enraged on the right, the enemy's the other way round.</summary>
    private IEnumerator<Wait> ChangeUnits()
    {
        IUnitCommand[] strong = [new ApplyModifierCommand(new StrengthModifier(1.5f, ModifierSeconds, sourceId: 0))];
        IUnitCommand[] enraged = [new ApplyModifierCommand(new RageModifier(1.5f, 1.5f, ModifierSeconds))];
        while (true)
        {
            yield return Wait.Seconds(ModifierSeconds / 2);
            foreach (bool ally in (ReadOnlySpan<bool>)[true, false])
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                m_Area.Refresh(new(side * 3.5f, ally ? WallAt - 2.5f : Length - 20), 2.5f);
                GameController.ApplyCommandsToAllUnitsInside(ally, side < 0 == ally ? strong : enraged, m_Area);
            }
        }
    }

    private void BuildWall(Vector3 place)
    {
        var wall = Create(Content.Template<AttackableObstacle>("elements/wall-long")!, this, w => (w.Health, w.LocalPosition) = (300, place));
        wall.Died += () => Run(Rebuild(wall));
    }

    private IEnumerator<Wait> Rebuild(AttackableObstacle wall)
    {
        yield return Wait.Seconds(RebuildSeconds);
        BuildWall(wall.LocalPosition);
        wall.Destroy();
    }
}
