/*
 * Adds swallowing and bursting to the walking champion. Each update first runs the base behaviour,
 * then applies this object as a command to the other side's units within reach; Apply notes the
 * type and original team of those who can be eaten, adds their cost to the total and kills them.
 * The total drives the counter and the figure's size, and when it reaches the maximum he deals
 * himself deadly damage. When his figure signals SpawnAbsorbedUnits, the noted units come out on
 * his side, followed by the explosion. CleanBeforePooling empties list and total for the next
 * fight.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Swallows the other side's units around him and swells, until he bursts: then they all fight for his side.</summary>
public sealed class ChampionBigBlobBehaviour : ChampionBehaviourSimple, IUnitCommand, IReadsChampionSkill
{
    public float AbsorbRadius = 5;
    public AbsorbedUnitCost NormalUnitCost,
        StrongerUnitCost,
        GiantUnitCost,
        ChampionUnitCost;

    /// <summary>His size when he is full.</summary>
    public float FullScale = 1.6f;
    public string AbsorbEffect = "",
        AbsorbSound = "";

    /// <summary>Those whom he lets out appear within so many metres, and fly apart.</summary>
    public float SpawnRadius = 2,
        SpawnBoostSpeed = 7,
        SpawnBoostDuration = 0.5f;

    public DamageSource DamageSource = DamageSource.Mob;
    public DamageType DamageType = DamageType.Normal;
    public float ExplosionRadius = 2,
        ExplosionPushIntensity = 7;
    public NumberProgression DamageToUnitsProgression,
        DamageToStructuresProgression,
        SpecialDamageToStructuresProgression;

    [Inject]
    private EffectPools m_Effects = null!;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    /// <summary>
    /// Shared by the swallowing and the explosion, and set anew before each use.
    /// </summary>
    private readonly CircleColliderData m_Area = new();
    private readonly List<(UnitType Type, int OriginalTeamId)> m_AbsorbedUnits = [];
    private IUnitCommand[] m_Absorb = [];
    private ChampionCounterDisplay m_Counter = null!;
    private AreaDamage m_Explosion;
    private Lifetime? m_Fight;

    /// <summary>That fills the ultimate, as a felled unit does.</summary>
    public static Signal<ChampionUltimateFillsEvent> OnUnitEatenByBlob { get; } = new();

    /// <summary>
    /// The sum of the costs, not a head count: a unit that costs 5 adds 5 here and one entry to the
    /// list.
    /// </summary>
    public int TotalAbsorbedUnits { get; private set; }

    public int MaximumAbsorbedUnits { get; private set; } = 40;

    ChampionSkillType IReadsChampionSkill.SkillType => ChampionSkillType.Primary;

    public override void Init(ChampionData championData, UnitOpti unit, ChampionUiController championUiController)
    {
        base.Init(championData, unit, championUiController);
        int level = championData.Level;
        // At least 1, since UpdateBehaviour divides by it.
        MaximumAbsorbedUnits = Math.Max(1, Num.Round(championData.StatOf(ChampionSkillType.Primary)));
        m_Explosion = new(
            DamageSource,
            DamageType,
            DamageToUnitsProgression.GetIntegerValueAtLevel(level),
            DamageToStructuresProgression.GetIntegerValueAtLevel(level),
            SpecialDamageToStructuresProgression.GetIntegerValueAtLevel(level)
        );
        m_Absorb = [this];
        m_Fight = new(this);
        // Bound to m_Fight, which CleanBeforePooling disposes; otherwise a reused blob would
        // listen twice. The handler empties the list but leaves the total, so counter and size
        // stay as they are.
        m_Events.onCompletedChunk.Listen(m_Fight, KeepAbsorbedUnits);
        m_Counter = championUiController.ShowCounter();
        m_Counter.SetCounter(TotalAbsorbedUnits, MaximumAbsorbedUnits);
    }

    public override void UpdateBehaviour(float deltaTime)
    {
        const float SwellPerSecond = 3;
        base.UpdateBehaviour(deltaTime);
        AbsorbUnitsAround();
        // With 10 of 40 and a FullScale of 1.6 he aims at 1 + 0.6 × 0.25 = 1.15; at 3 a second he
        // gets there from 1 in 0.05 seconds.
        float size = Num.Lerp(1, FullScale, (float)TotalAbsorbedUnits / MaximumAbsorbedUnits);
        Figure.Scale = new(Num.Towards(Figure.Scale.X, size, SwellPerSecond * deltaTime));
    }

    public override void CleanBeforePooling()
    {
        m_Fight?.Dispose();
        TotalAbsorbedUnits = 0;
        m_AbsorbedUnits.Clear();
        base.CleanBeforePooling();
    }

    protected override void OnSignal(ChampionSignal signal)
    {
        base.OnSignal(signal);
        // While the world stands still the fight is over, and nobody may come into it.
        if (signal == ChampionSignal.SpawnAbsorbedUnits && GameController.Enabled)
            SpawnAbsorbedUnits();
    }

    /// <summary>If he bursts as the chunk is won, nobody may come out: the road has been cleared by then.</summary>
    private void KeepAbsorbedUnits(LevelChunk chunk) => m_AbsorbedUnits.Clear();

    /// <summary>All who are in reach go in, also beyond the most that he holds.</summary>
    private void AbsorbUnitsAround()
    {
        int before = TotalAbsorbedUnits;
        m_Area.Refresh(Position.xz(), AbsorbRadius);
        GameController.ApplyCommandsToAllUnitsInside(allyUnits: TeamId != 0, m_Absorb, m_Area);
        // Counter, sound and bursting wait for a change of the total, so they are not repeated on
        // ticks in which nobody was swallowed.
        if (TotalAbsorbedUnits == before)
            return;
        m_Counter.SetCounter(TotalAbsorbedUnits, MaximumAbsorbedUnits);
        Sound.Post(AbsorbSound, this);
        // 38 of 40 and a unit that costs 5 make 43, hence no test for equality.
        if (TotalAbsorbedUnits >= MaximumAbsorbedUnits)
            GameController.InflictDamageToUnit(UnitId, TeamId, int.MaxValue, DamageSource.Champion, DamageType.ChampionAttack);
    }

    void IUnitCommand.Apply(UnitOpti unit)
    {
        // The hint for one he cannot eat is given while he is still empty, and again on each tick
        // in which such a unit is in reach.
        if (!unit.CanBeEatenByBlob && TotalAbsorbedUnits == 0)
            m_Counter.ShowSlippery();
        // One already at zero life is left out, or he would be counted and later let out although
        // he had fallen.
        if (!unit.CanBeEatenByBlob || GameController.GetAttackable(unit.Id.EntityId).CurrentLife <= 0)
            return;
        m_AbsorbedUnits.Add((unit.Type, unit.OriginalTeamId));
        TotalAbsorbedUnits += CostOf(unit.Type).GetCost(MaximumAbsorbedUnits);
        GameController.KillUnit(unit.Id, DeathAnim.Instant);
        m_Effects.Play(AbsorbEffect, unit.Position);
        OnUnitEatenByBlob.Invoke(new(1, unit.Position, TeamId));
    }

    private AbsorbedUnitCost CostOf(UnitType type) =>
        type switch
        {
            UnitType.NORMAL => NormalUnitCost,
            UnitType.STRONGER => StrongerUnitCost,
            UnitType.GIANT => GiantUnitCost,
            UnitType.CHAMPION => ChampionUnitCost,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    private void SpawnAbsorbedUnits()
    {
        foreach (var (type, originalTeamId) in m_AbsorbedUnits)
        {
            var offset = (Rng.InDisc() * SpawnRadius).ToVector3xz();
            var id = GameController.SpawnUnit(type, originalTeamId, TeamId, WithinKerbs(Position + offset), Forward);
            // The spawn can fail, and without a valid id there is no unit to push.
            if (!id.IsValid())
                continue;
            MovementController.BoostUnit(
                id,
                SpawnBoostSpeed,
                SpawnBoostDuration,
                Num.Unit(offset),
                MovementOpti.BoostSource.SpawnAtPosition,
                ignoreUnitBaseSpeed: true
            );
            ((UnitBridgeBase)GameController.GetUnit(id.EntityId).Bridge!).OnBlobed(TeamId);
        }
        // Emptied so that a second signal lets nobody out twice.
        m_AbsorbedUnits.Clear();
        m_Area.Refresh(Position.xz(), ExplosionRadius);
        m_Explosion.Inflict(TeamId, m_Area, new BoostAwayFromPositionCommand(ExplosionPushIntensity, Position, MovementOpti.BoostSource.HitBoost));
    }

    /// <summary>Nobody comes out behind a kerb or a wall, where he would be lost.</summary>
    private Vector3 WithinKerbs(Vector3 place)
    {
        const float Height = 0.3f,
            Clearance = 0.4f;
        var way = place - Position;
        float length = way.Length();
        // The ray reaches 0.4 further than the place, so a wall just behind it counts as well. For
        // a place 2 away with a wall at 1.5 he comes out at 1.1; with a wall at 0.3 he comes out
        // where the blob stands.
        float free = Physics.GroundRay(new(Position + new Vector3(0, Height, 0), Num.Unit(way)), length + Clearance, layers: -1);
        return Position + Num.Unit(way) * MathF.Max(0, free - Clearance);
    }
}

/// <summary>How much room a swallowed unit takes.</summary>
public record struct AbsorbedUnitCost(int Cost, AbsorbedUnitCost.CostType Type)
{
    public enum CostType
    {
        Unit,

        /// <summary>A percentage of all that the blob holds.</summary>
        Percentage,
    }

    /// <summary>
    /// A percentage of 25 with a maximum of 40 costs 10; a cost of type Unit ignores the maximum.
    /// Dividing by 100f keeps the fraction until the rounding.
    /// </summary>
    public readonly int GetCost(int maximumAbsorbedUnits) => Type == CostType.Unit ? Cost : Num.Round(Cost / 100f * maximumAbsorbedUnits);
}
