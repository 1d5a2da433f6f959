using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>The units of one team that came from one spawner, with all their copies.</summary>
public sealed class CastleRaidUnitsSquad : Component
{
    /// <summary>Mirrored for a squad on the right, so that the number stays in the picture.</summary>
    public Vector3 SquadCounterOffset = new(1.75f, 0.9f, -1);
    public string CounterPlate = "dig-ally";
    public CastleRaidRestDirection SquadRestDirection;

    /// <summary>The force that pushes its units ahead, and that which pushes them after an enemy.</summary>
    public Vector2 SquadDefaultVelocity;
    public float SquadAttackEngageVelocity;
    public float TimeToDieInsideCameraDeathZone = 1;
    public bool UseCenterGravityForce;
    public string DeathEffect = "",
        DeathSound = "unitFall";

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly List<CastleRaidUnit> m_Units = [];
    private CastleRaidSquadCounter m_SquadCounter = null!;
    private CastleRaidUnitsDeathDistanceController m_DeathDistance = null!;
    private IReadOnlyList<CastleRaidMultiplierGate> m_Gates = [];
    private Action<CastleRaidUnit> m_ReturnUnitToPool = null!;
    private bool m_IsCounterVisible = true;

    public event Action? OnLastUnitKilled;

    /// <summary>Gates that owe it copies. While there are any, it is not lost.</summary>
    public int Debtors { get; set; }

    public int TeamId { get; private set; }
    public MobParameters MobParameters { get; private set; } = null!;

    /// <summary>An empty squad stays where its last units were.</summary>
    public Vector2 CenterPosition { get; private set; }

    /// <summary>Where its foremost unit is.</summary>
    public float FrontHeight { get; private set; }

    /// <summary>The living ones, in the order they joined.</summary>
    public IReadOnlyList<CastleRaidUnit> Units => m_Units;

    public void Init(
        int teamId,
        MobParameters mob,
        CastleRaidUnitsDeathDistanceController deathDistance,
        IReadOnlyList<CastleRaidMultiplierGate> gates,
        Action<CastleRaidUnit> returnUnitToPool
    )
    {
        TeamId = teamId;
        MobParameters = mob;
        m_DeathDistance = deathDistance;
        m_Gates = gates;
        m_ReturnUnitToPool = returnUnitToPool;
    }

    public void AddUnit(CastleRaidUnit unit, Vector2 position)
    {
        if (m_Units.Count == 0)
            (CenterPosition, FrontHeight) = (position, position.Y);
        m_Units.Add(unit);
        unit.Init(this, position);
    }

    public void ClearUnits()
    {
        for (int i = m_Units.Count - 1; i >= 0; i--)
            m_Units[i].Die(0);
    }

    public void HideCounter() => m_IsCounterVisible = false;

    public bool ExistAliveUnitVisibleToCamera() => m_Units.Exists(unit => m_DeathDistance.InsideFrustum(unit.Position));

    internal void OnUnitDied(CastleRaidUnit unit)
    {
        m_Effects.Play(DeathEffect, unit.Position with { Z = -0.8f });
        Sound.Post(DeathSound);
        m_Units.Remove(unit);
        if (m_Units.Count == 0 && Debtors == 0)
            OnLastUnitKilled?.Invoke();
    }

    internal void OnUnitDisappear(CastleRaidUnit unit) => m_ReturnUnitToPool(unit);

    protected override void Build(Builder b) => b.Use(out m_SquadCounter, counter =>
        {
            counter.Plate = CounterPlate;
            counter.Active = false;
        });

    protected override void OnStep()
    {
        var sum = Vector2.Zero;
        float front = float.MinValue;
        foreach (var unit in m_Units)
        {
            sum += unit.Place;
            front = MathF.Max(front, unit.Place.Y);
            unit.UpdateDeathZoneState(m_DeathDistance.IsInDeathZone(unit.Position), TimeToDieInsideCameraDeathZone);
        }
        if (m_Units.Count > 0)
            (CenterPosition, FrontHeight) = (sum / m_Units.Count, front);
        else
            HideCounter();
        var place = new Vector3(CenterPosition, 0) + SquadCounterOffset * new Vector3(CenterPosition.X > 1 ? -1 : 1, 1, 1);
        foreach (var gate in m_Gates)
            place = gate.KeepClear(place);
        m_SquadCounter.SetTargetPosition(place);
        m_SquadCounter.SetCounter(m_Units.Count);
        m_SquadCounter.Active = m_IsCounterVisible;
    }
}
