/*
 * Plays the battle in plain collections, one rule after another, as the yardstick for the fast
 * version. Units, attackables and movements are records in lists indexed by entity number; a
 * method copies one out, changes it and must store it again. Blows lower life at once, but
 * removal, news to structures and the effects of triggers are queued and worked off at fixed
 * points of the tick. The tick sets velocities and moves nobody: the caller does that between
 * ticks. Only enemy units are filed in the grid, where allies look for them.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>
/// The same battle, written down rule by rule, with hash maps, lists and records that are copied out and in.
/// The fast one must come to the same end, and is measured against this one.
/// </summary>
public sealed class PlainCrowd(IGameControllerBridge driver, Vector3 min, Vector3 max) : ICrowd
{
    /// <summary>
    /// Allies search their own cell and the eight around it, so an enemy less than 2 metres away on
    /// both axes is always among those searched.
    /// </summary>
    private const int CellSize = 2,
        AllyAttacksPerTick = 50;

    private readonly int m_OriginX = (int)MathF.Floor(min.X),
        m_OriginZ = (int)MathF.Floor(min.Z);
    /// <summary>
    /// Holds the entity numbers of enemy units; a cell is null until first used. From -10 to 10
    /// there are 20 / 2 = 10 cells on an axis.
    /// </summary>
    private readonly List<int>?[,] m_Cells = new List<int>[
        ((int)MathF.Ceiling(max.X) - (int)MathF.Floor(min.X)) / CellSize,
        ((int)MathF.Ceiling(max.Z) - (int)MathF.Floor(min.Z)) / CellSize
    ];

    /// <summary>
    /// Other is the id of the touched trigger, or of the pushable behind it.
    /// </summary>
    private readonly record struct Contact(GenerationalId Unit, GenerationalId Other);

    /// <summary>
    /// Damage to a structure whose bridge has not been told yet. Units never come here, as their
    /// bridge is told at once.
    /// </summary>
    private readonly record struct DamageEvent(int Index, int Team, int Damage, DamageSource Source);

    private sealed record Pushable(GenerationalId Id, IPushableBridge Bridge)
    {
        public int AllyPower,
            EnemyPower;
    }

    /// <summary>
    /// The flag gathers the touches of a tick, so the bridge hears of them once, however many units
    /// arrive.
    /// </summary>
    private sealed record Line(GenerationalId Id, IPlayerLineBridge Bridge)
    {
        public bool IsTouched;
    }

    /// <summary>
    /// These four lists share the entity number as index and grow together in NewId. Numbers start
    /// at 1, so slot 0 stays invalid, and loops over the lists must skip invalid ids.
    /// </summary>
    private readonly List<UnitOpti> m_Units = [];
    private readonly List<AttackableOpti> m_Attackables = [];
    private readonly List<MovementOpti> m_Movements = [];
    private readonly List<HashSet<int>> m_Collisions = [];
    private TriggerOpti[] m_Triggers = new TriggerOpti[64];
    /// <summary>
    /// Sorted by id, so that of two targets equally far away the one with the lower id is found
    /// first.
    /// </summary>
    private readonly SortedDictionary<int, TargetOpti> m_Targets = [];
    private readonly PlainSet<GenerationalId> m_AllUnits = new(),
        m_AllyUnits = new(),
        m_EnemyUnits = new();
    /// <summary>
    /// One set for each collider type, whose number is the index.
    /// </summary>
    private readonly PlainSet<GenerationalId>[] m_TriggersByType = [new(), new(), new()];
    private readonly Dictionary<int, int> m_AliveCount = [];
    private readonly Queue<GenerationalId> m_ToReuse = new();
    private readonly Dictionary<int, (GenerationalId Id, IGateBridge Bridge)> m_Gates = [];
    private readonly Dictionary<int, ObstacleOpti> m_Obstacles = [];
    private readonly Dictionary<int, (GenerationalId Id, IOpponentBridge Bridge, int Team)> m_Opponents = [];
    private readonly SortedDictionary<int, Line> m_Lines = [];
    private readonly SortedDictionary<int, Pushable> m_Pushables = [];
    private readonly Dictionary<int, IUnitGuideBridge> m_Guides = [];
    private readonly Dictionary<int, IUnitTouchListener> m_Listeners = [];
    /// <summary>
    /// Deaths wait here until ComputeEntityDeath, so the sets of units do not shrink while a fight
    /// walks through them.
    /// </summary>
    private readonly List<(GenerationalId Id, DeathAnim Anim)> m_DeadUnits = [];
    private readonly List<GenerationalId> m_DeadStructures = [],
        m_GoneTargets = [];
    private readonly List<DamageEvent> m_DamageEvents = [];
    /// <summary>
    /// Contacts are all found before any takes effect, so units spawned by a gate do not join the
    /// search that found it.
    /// </summary>
    private readonly List<Contact> m_AttackableContacts = [],
        m_OtherContacts = [],
        m_PushableContacts = [];
    private readonly Dictionary<int, UnitData> m_Scalers = [];
    /// <summary>
    /// Where the next tick goes on with allies' attacks and with their search for targets, since
    /// each tick handles only a share of them.
    /// </summary>
    private int m_AllyAttackFirstIndex,
        m_NextTargeting;
    private int m_LastId;

    public GenerationalId SpawnUnit(UnitType type, int originalTeamId, int teamId, Vector3 position, Vector3 direction)
    {
        // A used slot comes back with a higher generation: after 7 in generation 1 has died and
        // been handed back, the next unit is 7 in generation 2, and ids still held for the old one
        // no longer match.
        var id = m_ToReuse.Count > 0 ? m_ToReuse.Dequeue() : NewId();
        id.Generation++;
        // Stats come from the team the unit first belonged to, while teamId decides whom it
        // fights.
        var data = driver.GetUnitData(originalTeamId, type)!;
        var bridge = driver.SpawnUnit(type, originalTeamId, teamId)!;
        (teamId == 0 ? m_AllyUnits : m_EnemyUnits).Add(id);
        m_AllUnits.Add(id);
        m_AliveCount[teamId] = m_AliveCount.GetValueOrDefault(teamId) + 1;
        // CameFrom starts at the position itself, so a new unit has no path behind it that could
        // cross a trigger.
        m_Units[id.EntityId] = new(id, [])
        {
            Position = position,
            CameFrom = position.xz(),
            Bridge = bridge,
            Type = type,
            TeamId = teamId,
            OriginalTeamId = originalTeamId,
            DamageSource = data.DamageSource,
            DetectionRadius = data.DetectionRadius,
            DetectionRadiusSqr = data.DetectionRadius * data.DetectionRadius,
            TriggerCollisionRadius = data.ColliderScale * data.InitialScale,
            AttackRadiusMultiplier = data.AttackRadiusMultiplier,
            AttackRadius = data.InitialScale * data.AttackRadiusMultiplier,
            DefaultDamageToUnits = data.DamageToUnits,
            DamageToUnits = data.DamageToUnits,
            DefaultDamageToStructures = data.DamageToStructures,
            DamageToStructures = data.DamageToStructures,
            DefaultSpecialDamageToStructures = data.SpecialDamageToStructures,
            SpecialDamageToStructures = data.SpecialDamageToStructures,
            DefaultPushPower = data.PushPower,
            PushPower = data.PushPower,
            Multiplicable = data.Multiplicable,
            CanBeEatenByBlob = data.CanBeEatenByBlob,
        };
        m_Attackables[id.EntityId] = new(id)
        {
            DefaultMaxLife = data.DefaultMaxLife,
            CurrentLife = data.DefaultMaxLife,
            CanBeDamaged = true,
            IsLinkedToUnit = true,
            DamageModifiersBySource = data.DamageModifiers,
        };
        if (data.UseScaler)
            m_Scalers[id.EntityId] = data;
        m_Collisions[id.EntityId] = [];
        // Allies are not filed, since only allies search the grid.
        if (teamId != 0 && CellAt(position) is { } cell)
            cell.Add(id.EntityId);
        // Only allies look for targets. Enemies ignore the given direction and take the driver's.
        m_Movements[id.EntityId] = new(id)
        {
            Position = position,
            BaseSpeed = data.Speed,
            DefaultBaseSpeed = data.Speed,
            ShouldTarget = teamId == 0,
            DefaultDirection = teamId == 0 ? direction : driver.EnemyUnitDirection,
            StopWhenAttacked = data.StopWhenAttacked,
            ShootBoostSpeed = data.BoostSpeed,
            ShootBoostDuration = data.BoostDuration,
        };
        bridge.Place(position, driver.GetLayer(teamId, type), data.ColliderScale);
        bridge.SetScale(data.InitialScale);
        bridge.SetComponents(id, data);
        return id;
    }

    /// <summary>
    /// Spawns an ordinary unit first, then lays the snapshot's values over it. What is not in the
    /// snapshot, such as radii and damage source, comes fresh from the unit data.
    /// </summary>
    public GenerationalId SpawnUnit(UnitDuplicateParameters p)
    {
        var id = SpawnUnit(p.UnitType, p.OriginalUnitTeam, p.UnitTeam, p.Position, p.Direction);
        var unit = GetUnit(id.EntityId);
        unit.Bridge!.OnMultiplied();
        unit.DefaultDamageToUnits = p.DefaultDamageToUnits;
        unit.DamageToUnits = p.DamageToUnits;
        unit.DefaultDamageToStructures = p.DefaultDamageToStructures;
        unit.DamageToStructures = p.DamageToStructures;
        unit.SpecialDamageToStructures = p.SpecialDamageToStructures;
        unit.DefaultPushPower = p.DefaultPushPower;
        unit.PushPower = p.PushPower;
        var life = GetAttackable(id.EntityId);
        life.DefaultMaxLife = p.MaxLife;
        life.CurrentLife = p.CurrentLife;
        var movement = GetMovement(id.EntityId);
        movement.DefaultDirection = p.DefaultDirection;
        // Snapshot stored only the surplus: a unit of base speed 4 running at 6 gives 2, which
        // brings the copy from 4 to 6.
        movement.BaseSpeed += p.AddedSpeed;
        movement.Boosts = [.. p.Boosts];
        Set(unit, life, movement);
        // The numbers copied above were taken with these modifiers in force, so the clones are
        // added without the Init that Enrage calls.
        foreach (var applied in p.AppliedModifiers)
        {
            unit.Modifiers.Add(applied.Clone(id));
            unit.Bridge.OnModifierApplied(applied.ModifierType);
        }
        // The copy counts as having met the same triggers, among them the gate that made it.
        // Without this it would be multiplied again by that gate.
        foreach (int trigger in p.Collisions)
            m_Collisions[id.EntityId].Add(trigger);
        return id;
    }

    /// <summary>
    /// Hand an id back once, after its unit has died: the next spawn overwrites the slot.
    /// </summary>
    public void AddUnitToReusePool(GenerationalId id) => m_ToReuse.Enqueue(id);

    /// <summary>
    /// Life drops to 0 at once, so fights pass the unit over, while the removal waits. An outdated
    /// id does nothing, and an id queued twice is removed once, as RemoveUnit checks it again.
    /// </summary>
    public void KillUnit(GenerationalId id, DeathAnim deathAnim)
    {
        var life = GetAttackable(id.EntityId);
        if (life.Id != id)
            return;
        life.CurrentLife = 0;
        m_Attackables[id.EntityId] = life;
        m_DeadUnits.Add((id, deathAnim));
    }

    public void InflictDamageToUnit(GenerationalId id, int attackedByTeam, int damage, DamageSource source, DamageType type)
    {
        if (GetAttackable(id.EntityId).Id == id)
            InflictDamage(id.EntityId, attackedByTeam, damage, source, type);
    }

    /// <summary>
    /// Walks the slots by entity number and removes up to amount living units of the team before it
    /// returns. The result is true when the walk reached the last slot: with ten slots and amount
    /// 3, a third unit found in slot 6 gives false, and finding only two gives true.
    /// </summary>
    public bool DespawnUnits(int team, int amount)
    {
        int index = 0;
        for (int queued = 0; queued < amount && index < m_Units.Count; index++)
        {
            var unit = GetUnit(index);
            if (!unit.Id.IsValid() || unit.TeamId != team || GetAttackable(index).CurrentLife <= 0)
                continue;
            m_DeadUnits.Add((unit.Id, DeathAnim.Disappear));
            queued++;
        }
        foreach (var gate in m_Gates.Values)
            gate.Bridge.CancelSpawning(team);
        ComputeEntityDeath();
        return index >= m_Units.Count;
    }

    /// <summary>
    /// CameFrom is left alone, so the next tick sees the whole way since the last one. An enemy
    /// that can no longer be filed in the grid is killed, unless it is already dead.
    /// </summary>
    public void MoveUnit(GenerationalId id, Vector3 position)
    {
        var unit = GetUnit(id.EntityId);
        if (unit.Id != id)
            return;
        // Must come before the new position is stored, because the old one tells which cell to
        // leave.
        if (unit.TeamId != 0 && !MoveAttackable(id.EntityId, unit.Position, position) && GetAttackable(id.EntityId).CurrentLife > 0)
            KillUnit(id, DeathAnim.Instant);
        unit.Position = position;
        m_Units[id.EntityId] = unit;
        var movement = GetMovement(id.EntityId);
        movement.Position = position;
        m_Movements[id.EntityId] = movement;
    }

    public void Enrage(GenerationalId id, float strengthFactor, float speedFactor, float seconds)
    {
        var template = new PlainRage(this, strengthFactor, speedFactor, seconds);
        var modifiers = GetUnit(id.EntityId).Modifiers;
        // A unit carries one modifier of this type at most: a second rage is applied to the
        // present one and does not stack.
        if (modifiers.Find(m => m.ModifierType == template.ModifierType) is { } present)
        {
            present.Reapply(template);
            return;
        }
        template.Init(id);
        modifiers.Add(template);
    }

    /// <summary>
    /// The velocity is fixed now: with base speed 4 and speed 1.5 it is 6 along the direction, even
    /// if the base speed changes later.
    /// </summary>
    public void BoostUnit(GenerationalId id, float speed, float seconds, Vector3 direction)
    {
        var movement = GetMovement(id.EntityId);
        if (movement.Id == id)
            movement.Boosts.Add(new(seconds, MovementController.Clock(), direction * speed * movement.BaseSpeed, MovementOpti.BoostSource.Turbo));
    }

    /// <summary>
    /// The gate and its trigger share one id, by which Meet finds the gate from a contact.
    /// Obstacles, opponents, lines, guides and listeners do the same.
    /// </summary>
    public GenerationalId RegisterGate(IGateBridge gate)
    {
        var id = NewId();
        m_Gates.Add(id.EntityId, (id, gate));
        CreateTrigger(id, gate.Trigger!);
        return id;
    }

    public GenerationalId RegisterObstacle(IObstacleBridge obstacle, bool isTarget, int life, bool isDeathProtected)
    {
        var id = NewId();
        // With life 0 and protection it still takes damage. Without either it gets no attackable,
        // its trigger counts as an ordinary one, and Meet makes units die on it.
        bool canBeDamaged = life > 0 || isDeathProtected;
        m_Obstacles.Add(
            id.EntityId,
            new(id, obstacle)
            {
                CanBeDamaged = canBeDamaged,
                CanInteractWithAlly = true,
                CanInteractWithEnemy = true,
                IsTarget = isTarget,
            }
        );
        if (isTarget)
            m_Targets.Add(id.EntityId, new(id) { Position = obstacle.Position, IsTargetForAlly = true });
        CreateTrigger(id, obstacle.Trigger!, isLinkedToAttackable: canBeDamaged);
        if (canBeDamaged)
        {
            m_Attackables[id.EntityId] = new(id)
            {
                DefaultMaxLife = life,
                CurrentLife = life,
                CanBeDamaged = true,
                IsDeathProtected = isDeathProtected,
                IsLinkedToObstacle = true,
                ShouldReceiveSpecialDamageOnDeath = isDeathProtected,
                DamageModifiersBySource = DamageModifiers.One,
            };
        }
        return id;
    }

    /// <summary>
    /// The position and life are read from the bridge once, here. Its trigger is always linked to
    /// an attackable, so contacts lead to Attack.
    /// </summary>
    public GenerationalId RegisterOpponent(int team, IOpponentBridge opponent)
    {
        var id = NewId();
        m_Opponents.Add(id.EntityId, (id, opponent, team));
        m_Targets.Add(id.EntityId, new(id) { Position = opponent.Position, IsTargetForAlly = true });
        CreateTrigger(id, opponent.Trigger!, isLinkedToAttackable: true);
        m_Attackables[id.EntityId] = new(id)
        {
            DefaultMaxLife = opponent.DefaultMaxLife,
            CurrentLife = opponent.CurrentLife,
            CanBeDamaged = opponent.CanBeDamaged,
            IsDeathProtected = opponent.IsDeathProtected,
            IsLinkedToOpponent = true,
            DamageModifiersBySource = DamageModifiers.One,
        };
        return id;
    }

    public GenerationalId RegisterPlayerLine(IPlayerLineBridge line)
    {
        var id = NewId();
        m_Lines.Add(id.EntityId, new(id, line));
        CreateTrigger(id, line.Trigger!, catchesPassing: true);
        return id;
    }

    /// <summary>
    /// Takes three ids: one for the pushable and one for the trigger of each side. The triggers
    /// point back to the pushable, since their own ids lead to nothing.
    /// </summary>
    public GenerationalId RegisterPushable(IPushableBridge pushable)
    {
        var id = NewId();
        m_Pushables.Add(id.EntityId, new(id, pushable));
        CreateTrigger(NewId(), pushable.AllyTrigger, pushable: id);
        CreateTrigger(NewId(), pushable.EnemyTrigger, pushable: id);
        return id;
    }

    public GenerationalId RegisterUnitGuide(IUnitGuideBridge guide)
    {
        var id = NewId();
        m_Guides.Add(id.EntityId, guide);
        CreateTrigger(id, guide.Trigger!);
        return id;
    }

    public GenerationalId RegisterUnitTouchListener(IUnitTouchListener listener)
    {
        var id = NewId();
        m_Listeners.Add(id.EntityId, listener);
        CreateTrigger(id, listener.Trigger);
        return id;
    }

    public void UnregisterGate(GenerationalId id)
    {
        if (m_Gates.Remove(id.EntityId))
            RemoveTriggers(id.EntityId);
    }

    /// <summary>
    /// Ends at once for an id that is no obstacle, on which ComputeEntityDeath relies when it
    /// passes opponents. Units still aiming at it are released later in the tick, through
    /// m_GoneTargets.
    /// </summary>
    public void UnregisterObstacle(GenerationalId id)
    {
        if (!m_Obstacles.Remove(id.EntityId))
            return;
        if (m_Targets.Remove(id.EntityId))
            m_GoneTargets.Add(id);
        RemoveTriggers(id.EntityId);
        FreeAttackable(id.EntityId);
    }

    public UnitOpti GetUnit(int entityId) => m_Units[entityId];

    public AttackableOpti GetAttackable(int entityId) => m_Attackables[entityId];

    public MovementOpti GetMovement(int entityId) => m_Movements[entityId];

    /// <summary>
    /// All three are stored under the unit's id, so they must belong to the same unit.
    /// </summary>
    public void Set(UnitOpti unit, AttackableOpti life, MovementOpti movement)
    {
        m_Units[unit.Id.EntityId] = unit;
        m_Attackables[unit.Id.EntityId] = life;
        m_Movements[unit.Id.EntityId] = movement;
    }

    public void Tick(float deltaTime)
    {
        // Damage dealt and units killed since the last tick are settled first, so the limit and
        // the fights below see up-to-date counts.
        ComputeAttackableDamageTakenEvents();
        ComputeEntityDeath();
        LimitUnits();
        UpdateAttackableModifiers(deltaTime);
        ComputeAllyAttacks();
        // Enemies fight only among themselves here, which takes living units of both team 1 and
        // team 2.
        if (m_AliveCount.GetValueOrDefault(1) > 0 && m_AliveCount.GetValueOrDefault(2) > 0)
            ComputeEnemyAttacks();
        foreach (var triggers in m_TriggersByType)
            ComputeCollisionUnits(triggers);
        // Only now may the old place be forgotten: the search above needed the way from there, and
        // the next tick starts from here.
        for (int i = 0; i < m_Units.Count; i++)
            m_Units[i] = m_Units[i] with { CameFrom = m_Units[i].Position.xz() };
        ComputeCollisionResults();
        ComputePushableCollisionResults();
        // Again, so that structures hear of this tick's blows and the fallen are gone before
        // targets are chosen.
        ComputeAttackableDamageTakenEvents();
        ComputeEntityDeath();
        foreach (var line in m_Lines.Values.Where(l => l.IsTouched))
        {
            line.IsTouched = false;
            line.Bridge.OnUnitTouch();
        }
        // Comes before targeting, so that a unit whose target has just fallen can pick another in
        // the same tick.
        foreach (var target in m_GoneTargets)
            RemoveTarget(target);
        m_GoneTargets.Clear();
        ComputeAllyUnitsTargeting();
        ComputeUnitsVelocity();
        ComputeUnitScale();
    }

    /// <summary>
    /// Draws as many different units as there are too many. A repeated draw moves on to the next
    /// one not yet drawn; killing leaves m_AllUnits as it is, so the indices hold. A champion is
    /// spared but uses up its draw: with 3 too many and one champion drawn, two die.
    /// </summary>
    private void LimitUnits()
    {
        int over =
            m_AliveCount.GetValueOrDefault(0) + m_AliveCount.GetValueOrDefault(1) + m_AliveCount.GetValueOrDefault(2) - GameController.UNITS_LIMIT;
        var limited = new HashSet<int>();
        for (; over > 0; over--)
        {
            int drawn = Rng.Int(0, m_AllUnits.Count);
            while (!limited.Add(m_AllUnits[drawn].EntityId))
                drawn = (drawn + 1) % m_AllUnits.Count;
            var id = m_AllUnits[drawn];
            if (GetUnit(id.EntityId).Type != UnitType.CHAMPION)
                KillUnit(id, DeathAnim.Instant);
        }
    }

    private void UpdateAttackableModifiers(float deltaTime)
    {
        for (int i = 0; i < m_Units.Count; i++)
        {
            var unit = GetUnit(i);
            if (!unit.Id.IsValid())
                continue;
            foreach (var modifier in unit.Modifiers)
                modifier.Update(deltaTime);
            // Backwards, so that RemoveAt does not shift entries still to be looked at. The
            // modifier takes back its effect before it is dropped.
            for (int m = unit.Modifiers.Count - 1; m >= 0; m--)
            {
                if (!unit.Modifiers[m].Finished)
                    continue;
                unit.Modifiers[m].RemoveFromUnit();
                unit.Modifiers.RemoveAt(m);
            }
        }
    }

    /// <summary>
    /// Handles 50 allies a tick and goes on from there: of 120, the ticks take 0 to 49, 50 to 99,
    /// 100 to 119, then start over. Dead ones count among the 50. If the set has shrunk below the
    /// start index, the tick fights nothing and resets it.
    /// </summary>
    private void ComputeAllyAttacks()
    {
        int k = m_AllyAttackFirstIndex;
        for (int n = 0; n < AllyAttacksPerTick && k < m_AllyUnits.Count; n++, k++)
        {
            int ally = m_AllyUnits[k].EntityId;
            var life = GetAttackable(ally);
            if (life.CurrentLife <= 0 || !life.CanBeDamaged)
                continue;
            var unit = GetUnit(ally);
            float radius = unit.AttackRadius;
            var (cellX, cellZ) = CellOf(unit.Position);
            for (int x = cellX - 1; x <= cellX + 1; x++)
            {
                for (int z = cellZ - 1; z <= cellZ + 1; z++)
                {
                    if (!IsInside(x, z) || m_Cells[x, z] is not { } cell)
                        continue;
                    for (int i = 0; i < cell.Count; i++)
                    {
                        var other = GetAttackable(cell[i]);
                        if (other.CurrentLife <= 0 || !other.IsLinkedToUnit || !other.CanBeDamaged)
                            continue;
                        TryFight(GetUnit(ally), GetUnit(cell[i]), ref radius);
                    }
                }
            }
        }
        m_AllyAttackFirstIndex = k >= m_AllyUnits.Count ? 0 : k;
    }

    /// <summary>
    /// Compares every enemy unit with every other, without grid or share, so 1500 units mean 2.25
    /// million pairs. Each pair comes up from both sides, and can exchange again with what strength
    /// is left if both still live.
    /// </summary>
    private void ComputeEnemyAttacks()
    {
        for (int i = 0; i < m_EnemyUnits.Count; i++)
        {
            var life = GetAttackable(m_EnemyUnits[i].EntityId);
            if (life.CurrentLife <= 0 || !life.CanBeDamaged)
                continue;
            var unit = GetUnit(m_EnemyUnits[i].EntityId);
            float radius = unit.AttackRadius;
            for (int j = 0; j < m_EnemyUnits.Count; j++)
            {
                var other = GetUnit(m_EnemyUnits[j].EntityId);
                if (other.TeamId == unit.TeamId)
                    continue;
                var otherLife = GetAttackable(m_EnemyUnits[j].EntityId);
                if (otherLife.CurrentLife <= 0 || !otherLife.CanBeDamaged)
                    continue;
                TryFight(GetUnit(unit.Id.EntityId), other, ref radius);
            }
        }
    }

    /// <summary>
    /// The reach is the larger of the two, and through ref it stays raised for the opponents that
    /// follow: an ally of 0.5 that has been compared with a 0.9 measures the next with 0.9 as well.
    /// The order of opponents therefore matters.
    /// </summary>
    private void TryFight(UnitOpti unit, UnitOpti other, ref float radius)
    {
        radius = Math.Max(radius, other.AttackRadius);
        if (Sqr(unit.Position, other.Position) <= radius * radius)
            Exchange(unit.Id.EntityId, other.Id.EntityId);
    }

    private static float Sqr(Vector3 a, Vector3 b) => (a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y) + (a.Z - b.Z) * (a.Z - b.Z);

    /// <summary>
    /// Strength is spent in the blow. With 30 against 10, the first suffers 10 and keeps 20
    /// strength, while the second suffers 30 and keeps none. Both are read before either is
    /// changed, so neither side strikes first.
    /// </summary>
    private void Exchange(int a, int b)
    {
        UnitOpti unitA = GetUnit(a),
            unitB = GetUnit(b);
        InflictDamage(a, unitB.TeamId, unitB.DamageToUnits, unitB.DamageSource, DamageType.Normal);
        InflictDamage(b, unitA.TeamId, unitA.DamageToUnits, unitA.DamageSource, DamageType.Normal);
        int left = unitA.DamageToUnits - unitB.DamageToUnits;
        unitA.DamageToUnits = Math.Max(0, left);
        unitB.DamageToUnits = Math.Max(0, -left);
        m_Units[a] = unitA;
        m_Units[b] = unitB;
    }

    private void ComputeCollisionUnits(PlainSet<GenerationalId> triggers)
    {
        for (int i = 0; i < m_Units.Count; i++)
        {
            var unit = GetUnit(i);
            if (!unit.Id.IsValid())
                continue;
            for (int t = 0; t < triggers.Count; t++)
            {
                var trigger = m_Triggers[triggers[t].EntityId];
                if (!trigger.IsActive || !(unit.TeamId == 0 ? trigger.CanInteractWithAlly : trigger.CanInteractWithEnemy))
                    continue;
                // A unit meets a trigger once in its life, however long it stands there.
                if (m_Collisions[i].Contains(trigger.Id.EntityId))
                    continue;
                // Structures are struck from attack range; other triggers need the unit's body to
                // touch them.
                float radius = trigger.IsLinkedToAttackable ? unit.AttackRadius : unit.TriggerCollisionRadius;
                if (!trigger.IsTouched(unit.CameFrom, unit.Position.xz(), radius))
                    continue;
                // Left out of m_Collisions on purpose of the rule below: a pushable needs its
                // units counted anew in every tick.
                if (trigger.LinkedPushableEntityId is { } pushable)
                {
                    m_PushableContacts.Add(new(unit.Id, pushable));
                    continue;
                }
                (trigger.IsLinkedToAttackable ? m_AttackableContacts : m_OtherContacts).Add(new(unit.Id, trigger.Id));
                m_Collisions[i].Add(trigger.Id.EntityId);
            }
        }
    }

    /// <summary>
    /// Structures come first. A unit that reaches a wall and a gate in the same tick spends its
    /// life on the wall, and Meet then passes it over, so the gate does not copy it.
    /// </summary>
    private void ComputeCollisionResults()
    {
        foreach (var contact in m_AttackableContacts)
            Attack(contact.Unit.EntityId, contact.Other.EntityId);
        foreach (var contact in m_OtherContacts)
            Meet(contact.Unit.EntityId, contact.Other.EntityId);
        m_AttackableContacts.Clear();
        m_OtherContacts.Clear();
    }

    /// <summary>
    /// The unit pays with its life for one blow. Both sides must be valid, open to damage, and
    /// alive or protected from death.
    /// </summary>
    private void Attack(int u, int t)
    {
        AttackableOpti life = GetAttackable(u),
            structure = GetAttackable(t);
        if (!life.CanBeDamaged || (life.CurrentLife < 1 && !life.IsDeathProtected) || !life.Id.IsValid())
            return;
        if (!structure.CanBeDamaged || (structure.CurrentLife < 1 && !structure.IsDeathProtected) || !structure.Id.IsValid())
            return;
        var unit = GetUnit(u);
        if (structure.IsLinkedToUnit)
        {
            Exchange(u, t);
            return;
        }
        // A unit that cannot hurt structures is not hurt by them either.
        if (unit.DamageToStructures <= 0 && unit.SpecialDamageToStructures <= 0)
            return;
        // An obstacle has no team, which -1 stands for. An opponent ignores units of its own team.
        int team = -1;
        if (structure.IsLinkedToObstacle)
        {
            if (!(unit.TeamId == 0 ? m_Obstacles[t].CanInteractWithAlly : m_Obstacles[t].CanInteractWithEnemy))
                return;
        }
        else if (structure.IsLinkedToOpponent)
        {
            team = m_Opponents[t].Team;
            if (team == unit.TeamId)
                return;
        }
        // The damage equals the life left but still goes through the unit's modifiers: with life 3
        // and a modifier of 0.5, the 1.5 rounds to 2 and the unit survives with 1.
        InflictDamage(u, team, life.CurrentLife, DamageSource.Structure, DamageType.Normal);
        // Special damage applies to a protected structure whose life is already used up.
        int damage =
            structure.ShouldReceiveSpecialDamageOnDeath && structure.CurrentLife <= 0 ? unit.SpecialDamageToStructures : unit.DamageToStructures;
        InflictDamage(t, unit.TeamId, damage, unit.DamageSource, DamageType.Normal);
    }

    /// <summary>
    /// The trigger's id tells what was touched, by the table that holds it. Units that fell earlier
    /// in the tick are passed over.
    /// </summary>
    private void Meet(int u, int t)
    {
        var life = GetAttackable(u);
        if (!life.Id.IsValid() || life.CurrentLife < 1)
            return;
        var unit = GetUnit(u);
        if (m_Gates.TryGetValue(t, out var gate))
        {
            if (unit.Multiplicable)
                gate.Bridge.OnUnitTouch(Snapshot(unit, life, GetMovement(u)));
        }
        else if (m_Obstacles.ContainsKey(t))
            InflictDamage(u, -1, life.CurrentLife, DamageSource.Structure, DamageType.Normal);
        else if (m_Lines.TryGetValue(t, out var line))
        {
            // The unit dies on the line at once, while the line's bridge hears of the touch at the
            // end of the tick.
            line.IsTouched = true;
            line.Bridge.ShowDeathEffect(unit.Position);
            InflictDamage(u, 0, life.CurrentLife, DamageSource.Structure, DamageType.Normal);
        }
        else if (m_Guides.TryGetValue(t, out var guide))
        {
            guide.OnUnitTouched(unit.TeamId, out var direction, out var targetId);
            var movement = GetMovement(u);
            // A known target wins over the direction. Otherwise a direction other than zero
            // replaces the default and drops the target, while zero leaves the target as it is.
            if (targetId.IsValid() && m_Targets.TryGetValue(targetId.EntityId, out var target))
            {
                movement.TargetEntityId = target.Id;
                movement.TargetPosition = target.Position;
            }
            else
            {
                if (direction != Vector3.Zero)
                {
                    movement.TargetEntityId = GenerationalId.Invalid;
                    movement.DefaultDirection = direction;
                }
                movement.Direction = movement.DefaultDirection;
            }
            m_Movements[u] = movement;
        }
        else if (m_Listeners.TryGetValue(t, out var listener))
            listener.OnUnitTouch(unit);
    }

    /// <summary>
    /// Lists are copied and modifiers cloned, so later changes to the unit do not reach the
    /// snapshot. The clones belong to nobody until SpawnUnit clones them again for the new unit.
    /// </summary>
    private UnitDuplicateParameters Snapshot(UnitOpti unit, AttackableOpti life, MovementOpti movement) =>
        new()
        {
            MaxLife = life.DefaultMaxLife,
            CurrentLife = life.CurrentLife,
            Position = movement.Position,
            Direction = movement.Direction,
            DefaultDirection = movement.DefaultDirection,
            AddedSpeed = movement.BaseSpeed - movement.DefaultBaseSpeed,
            OriginalUnitTeam = unit.OriginalTeamId,
            UnitTeam = unit.TeamId,
            UnitType = unit.Type,
            DefaultDamageToUnits = unit.DefaultDamageToUnits,
            DefaultDamageToStructures = unit.DefaultDamageToStructures,
            DefaultPushPower = unit.DefaultPushPower,
            DamageToUnits = unit.DamageToUnits,
            DamageToStructures = unit.DamageToStructures,
            SpecialDamageToStructures = unit.SpecialDamageToStructures,
            PushPower = unit.PushPower,
            Boosts = [.. movement.Boosts],
            Collisions = [.. m_Collisions[unit.Id.EntityId]],
            AppliedModifiers = [.. unit.Modifiers.Select(m => m.Clone(GenerationalId.Invalid))],
        };

    /// <summary>
    /// Powers are summed from nothing in each tick, and a pushable that nobody touches is told 0
    /// and 0. Units that fell in this tick still push, as they are removed afterwards.
    /// </summary>
    private void ComputePushableCollisionResults()
    {
        foreach (var pushable in m_Pushables.Values)
            pushable.AllyPower = pushable.EnemyPower = 0;
        foreach (var contact in m_PushableContacts)
        {
            var unit = GetUnit(contact.Unit.EntityId);
            if (unit.TeamId == 0)
                m_Pushables[contact.Other.EntityId].AllyPower += unit.PushPower;
            else
                m_Pushables[contact.Other.EntityId].EnemyPower += unit.PushPower;
        }
        foreach (var pushable in m_Pushables.Values)
            pushable.Bridge.SetUnitsPower(pushable.AllyPower, pushable.EnemyPower);
        m_PushableContacts.Clear();
    }

    private void InflictDamage(int index, int attackedByTeam, int damage, DamageSource source, DamageType type)
    {
        var attackable = GetAttackable(index);
        // Halves round to the even number: a modifier of 0.5 turns 5 into 2 and 7 into 4. The
        // clamp keeps huge products within int before the cast.
        int amount = (int)
            Math.Clamp(
                Math.Round((double)(attackable.DamageModifiersBySource[source] * damage), MidpointRounding.ToEven),
                int.MinValue,
                int.MaxValue
            );
        bool isKilled = false;
        // Only the step from above 0 to 0 or less counts as a death, so further blows do not queue
        // it again. A protected one is not reported dead here.
        if (attackable.DefaultMaxLife > 0 && attackable.CurrentLife > 0)
        {
            attackable.CurrentLife -= amount;
            m_Attackables[index] = attackable;
            isKilled = attackable.CurrentLife <= 0 && !attackable.IsDeathProtected;
        }
        if (attackable.IsLinkedToUnit)
        {
            var movement = GetMovement(index);
            movement.IsBeingAttacked = true;
            m_Movements[index] = movement;
            GetUnit(index).Bridge!.OnAttacked(amount, source, type, attackedByTeam);
            if (isKilled)
                m_DeadUnits.Add((attackable.Id, DeathAnim.Normal));
        }
        else
        {
            // Queued even when life was already used up, so a protected structure's bridge goes on
            // hearing of blows.
            m_DamageEvents.Add(new(index, attackedByTeam, amount, source));
            if (isKilled)
                m_DeadStructures.Add(attackable.Id);
        }
    }

    private void ComputeAttackableDamageTakenEvents()
    {
        // Works on a copy, because a bridge may deal new damage while it is told. That damage
        // stays queued for the next call.
        var events = m_DamageEvents.ToArray();
        m_DamageEvents.Clear();
        var killed = new HashSet<int>();
        foreach (var e in events)
        {
            // Once a bridge has answered that it is destroyed, the rest of its blows in this pass
            // are dropped.
            if (killed.Contains(e.Index))
                continue;
            bool isKilled = m_Obstacles.TryGetValue(e.Index, out var obstacle)
                ? obstacle.Bridge.TakeDamageFromGameController(e.Damage)
                : m_Opponents.TryGetValue(e.Index, out var opponent) && opponent.Bridge.TakeDamageFromGameController(e.Team, e.Damage, e.Source);
            if (isKilled)
                killed.Add(e.Index);
        }
    }

    private void ComputeEntityDeath()
    {
        // Counted by index, since Die may lead to further deaths, which join the end of the list
        // and are handled in the same loop.
        for (int i = 0; i < m_DeadUnits.Count; i++)
            RemoveUnit(m_DeadUnits[i].Id, m_DeadUnits[i].Anim);
        m_DeadUnits.Clear();
        // A structure is not removed while damage to it is still unreported, or its bridge would
        // never hear of the last blow. It waits for the next call.
        var waiting = m_DeadStructures.Where(d => m_DamageEvents.Any(e => e.Index == d.EntityId)).ToList();
        foreach (var id in m_DeadStructures.Except(waiting).ToList())
        {
            // Does the whole job for an obstacle and nothing for an opponent, which the lines
            // below take out of its tables.
            UnregisterObstacle(id);
            if (!m_Opponents.Remove(id.EntityId, out var opponent))
                continue;
            m_Targets.Remove(id.EntityId);
            m_GoneTargets.Add(id);
            RemoveTriggers(id.EntityId);
            FreeAttackable(id.EntityId);
            opponent.Bridge.IsRegistered = false;
        }
        m_DeadStructures.Clear();
        m_DeadStructures.AddRange(waiting);
    }

    /// <summary>
    /// A second entry for the same unit ends at the id check, so the count drops once. The bridge
    /// is told after the unit has left sets and grid. The slot stays empty until its id is handed
    /// back.
    /// </summary>
    private void RemoveUnit(GenerationalId id, DeathAnim deathAnim)
    {
        var unit = GetUnit(id.EntityId);
        if (unit.Id != id)
            return;
        m_AliveCount[unit.TeamId]--;
        unit.Id.Invalidate();
        m_Units[id.EntityId] = unit;
        m_AllUnits.Remove(id);
        (unit.TeamId == 0 ? m_AllyUnits : m_EnemyUnits).Remove(id);
        FreeAttackable(id.EntityId);
        if (unit.TeamId != 0)
            CellAt(unit.Position)?.Remove(id.EntityId);
        m_Collisions[id.EntityId].Clear();
        m_Scalers.Remove(id.EntityId);
        unit.Bridge!.Die(deathAnim);
        m_Movements[id.EntityId] = new(GenerationalId.Invalid);
        unit.Modifiers.Clear();
    }

    /// <summary>
    /// Movements keep their own copy of the target's position, so each one that aims at it must be
    /// sent back to its default direction.
    /// </summary>
    private void RemoveTarget(GenerationalId target)
    {
        for (int i = 0; i < m_Movements.Count; i++)
        {
            var movement = GetMovement(i);
            if (movement.TargetEntityId != target)
                continue;
            movement.TargetEntityId = GenerationalId.Invalid;
            movement.TargetPosition = Vector3.Zero;
            movement.Direction = movement.DefaultDirection;
            m_Movements[i] = movement;
        }
    }

    /// <summary>
    /// Looks at a limited number of allies a tick and goes on from there in the next. A unit with a
    /// target keeps it until the target is gone or a guide changes it.
    /// </summary>
    private void ComputeAllyUnitsTargeting()
    {
        if (m_Targets.Count == 0)
            return;
        for (int examined = 0; examined < GameController.MAX_NUMBER_ALLY_ATTACK_PER_FRAME && m_NextTargeting < m_AllyUnits.Count; examined++)
        {
            int i = m_NextTargeting++;
            var movement = GetMovement(m_AllyUnits[i].EntityId);
            if (movement.HasTarget || !movement.ShouldTarget)
                continue;
            var unit = GetUnit(m_AllyUnits[i].EntityId);
            float best = unit.DetectionRadiusSqr;
            TargetOpti? nearest = null;
            foreach (var target in m_Targets.Values)
            {
                float x = target.Position.X - movement.Position.X,
                    y = target.Position.Y - movement.Position.Y,
                    z = target.Position.Z - movement.Position.Z;
                float distance = x * x + y * y + z * z;
                // The first target may lie exactly on the detection radius; after that only a
                // strictly nearer one wins, so ties go to the lower id. The driver is asked about
                // the way last, only for targets that would win.
                if (distance > best || nearest is not null && distance == best || !driver.IsWayFree(movement.Position, target.Position))
                    continue;
                best = distance;
                nearest = target;
            }
            if (nearest is not { } found)
                continue;
            movement.TargetEntityId = found.Id;
            movement.TargetPosition = found.Position;
            m_Movements[m_AllyUnits[i].EntityId] = movement;
        }
        if (m_NextTargeting >= m_AllyUnits.Count)
            m_NextTargeting = 0;
    }

    private void ComputeUnitsVelocity()
    {
        for (int i = 0; i < m_Movements.Count; i++)
        {
            var movement = GetMovement(i);
            if (!movement.Id.IsValid())
                continue;
            // A blow holds the unit for one tick. The flag is cleared here, so it takes another
            // blow to hold it longer.
            if (movement.StopWhenAttacked && movement.IsBeingAttacked)
            {
                movement.SetVelocity(Vector3.Zero);
                movement.IsBeingAttacked = false;
            }
            else
            {
                var way = movement.TargetPosition - movement.Position;
                // Within a hair of the target the heading is zero, which avoids dividing by a
                // length of zero.
                var heading =
                    !movement.HasTarget ? movement.DefaultDirection
                    : way.Length() > 1e-5f ? way / way.Length()
                    : Vector3.Zero;
                var velocity = movement.IsUsingBaseSpeed ? heading * movement.BaseSpeed : Vector3.Zero;
                var boost = Vector3.Zero;
                // Backwards, because spent boosts are removed on the way. The curve gets the share
                // of time gone: 0.5 s into a boost of 2 s is 0.25.
                for (int b = movement.Boosts.Count - 1; b >= 0; b--)
                {
                    var one = movement.Boosts[b];
                    double now = MovementController.Clock();
                    if (now < one.BoostStartTime + one.BoostDuration)
                        boost += one.BoostVelocity * MovementController.BoostDepleteCurve((float)((now - one.BoostStartTime) / one.BoostDuration));
                    else
                        movement.Boosts.RemoveAt(b);
                }
                velocity += boost;
                // Shortens the velocity but keeps its direction: under a cap of 5, (6, 0, 8)
                // becomes (3, 0, 4).
                if (velocity.LengthSquared() > MovementController.MaxVelocity * MovementController.MaxVelocity)
                    velocity = MovementController.MaxVelocity * velocity / velocity.Length();
                movement.SetVelocity(velocity);
                movement.Direction = heading;
            }
            m_Movements[i] = movement;
        }
    }

    /// <summary>
    /// Size follows life between the two scales: from 0.5 to 1, a unit with half its life has 0.75.
    /// The clamp covers life below 0 or above the maximum. Attack range shrinks along, while the
    /// radius for other triggers stays as spawned.
    /// </summary>
    private void ComputeUnitScale()
    {
        foreach (var (i, data) in m_Scalers)
        {
            var unit = GetUnit(i);
            var life = GetAttackable(i);
            float ratio = Math.Clamp((float)life.CurrentLife / life.DefaultMaxLife, 0, 1);
            float scale = data.ScalerMinScale + (data.InitialScale - data.ScalerMinScale) * ratio;
            unit.AttackRadius = scale * unit.AttackRadiusMultiplier;
            m_Units[i] = unit;
            unit.Bridge!.SetScale(scale);
        }
    }

    /// <summary>
    /// Units, structures and triggers draw from one series, so a number never means two things at
    /// once. The generation starts at 0, and SpawnUnit raises it.
    /// </summary>
    private GenerationalId NewId()
    {
        m_LastId++;
        while (m_Units.Count <= m_LastId)
        {
            m_Units.Add(new(GenerationalId.Invalid, []));
            m_Attackables.Add(new(GenerationalId.Invalid));
            m_Movements.Add(new(GenerationalId.Invalid));
            m_Collisions.Add([]);
        }
        return new(m_LastId, 0);
    }

    /// <summary>
    /// Only the id is made invalid and the other values stay, so readers must test the id.
    /// </summary>
    private void FreeAttackable(int index)
    {
        var attackable = GetAttackable(index);
        attackable.Id.Invalidate();
        m_Attackables[index] = attackable;
    }

    /// <summary>
    /// Copies the trigger's shape and flags once, so what the bridge changes later does not show
    /// here. A line also catches units that cross it between ticks, unless it belongs to a
    /// pushable.
    /// </summary>
    private void CreateTrigger(
        GenerationalId id,
        IGeoTriggerBridge trigger,
        bool isLinkedToAttackable = false,
        GenerationalId? pushable = null,
        bool catchesPassing = false
    )
    {
        // The array is full only from id 64 on, so twice the id always leaves room for it.
        if (id.EntityId >= m_Triggers.Length)
            Array.Resize(ref m_Triggers, id.EntityId * 2);
        m_Triggers[id.EntityId] = new()
        {
            Id = id,
            TriggerType = (TriggerType)trigger.Shape.ColliderType,
            Collider = trigger.Shape,
            IsActive = trigger.IsActive,
            CanInteractWithAlly = trigger.CanInteractWithAlly,
            CanInteractWithEnemy = trigger.CanInteractWithEnemy,
            IsLinkedToAttackable = isLinkedToAttackable,
            LinkedPushableEntityId = pushable,
            CatchesPassing = catchesPassing || pushable is null && trigger.Shape is LineColliderData,
        };
        m_TriggersByType[(int)trigger.Shape.ColliderType].Add(id);
    }

    /// <summary>
    /// An index beyond the array or an empty slot does nothing, so it can be called for things
    /// without a trigger.
    /// </summary>
    private void RemoveTriggers(int index)
    {
        if (index >= m_Triggers.Length || m_Triggers[index] is not { Collider: not null } trigger)
            return;
        m_TriggersByType[(int)trigger.TriggerType].Remove(trigger.Id);
        m_Triggers[index] = default;
    }

    /// <summary>
    /// With the origin at -10, an X of -6.5 is 3.5 metres in, which is floored to 3 and halved to
    /// cell 1.
    /// </summary>
    private (int X, int Z) CellOf(Vector3 position) =>
        ((int)MathF.Floor(position.X - m_OriginX) / CellSize, (int)MathF.Floor(position.Z - m_OriginZ) / CellSize);

    private bool IsInside(int x, int z) => x >= 0 && z >= 0 && x < m_Cells.GetLength(0) && z < m_Cells.GetLength(1);

    /// <summary>Null outside the grid.</summary>
    private List<int>? CellAt(Vector3 position)
    {
        var (x, z) = CellOf(position);
        return IsInside(x, z) ? m_Cells[x, z] ??= [] : null;
    }

    /// <summary>
    /// Says whether the unit is still filed. It leaves the old cell before the new one is looked
    /// up, so after a move off the grid it is in no cell, and MoveUnit kills it.
    /// </summary>
    private bool MoveAttackable(int index, Vector3 from, Vector3 to)
    {
        if (CellOf(from) == CellOf(to))
            return true;
        if (CellAt(from)?.Remove(index) != true || CellAt(to) is not { } cell)
            return false;
        cell.Add(index);
        return true;
    }
}
