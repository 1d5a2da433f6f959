/*
 * Drives one ICrowd through a battle in which every choice is drawn from a seeded Random. The
 * constructor sets up the kinds of unit, registers the level elements and spawns the first units;
 * Advance then plays one tick, and State describes the units afterwards. Callbacks from units and
 * elements write to Heard and may draw numbers, spawn or kill in the middle of a tick. Two
 * instances with the same seed therefore stay alike only as long as their crowds make the same
 * callbacks in the same order, since one extra draw shifts all that follow.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

/// <summary>
/// A battle from a seed: three teams, all level elements, and now and then somebody who interferes.
/// Everything that anyone hears is written down, so that two versions can be compared line by line.
/// </summary>
internal sealed class RandomBattle
{
    private const float Step = 0.02f;

    private readonly ICrowd m_Crowd;
    private readonly Stage m_Stage;
    private readonly Random m_Random;
    private readonly int m_Seed;
    /// <summary>
    /// Parameters handed over by a Copy callback, with the number of further ticks in which each
    /// spawns a unit. They are recycled only when that number runs out.
    /// </summary>
    private readonly List<(UnitDuplicateParameters Unit, int Left)> m_Copies = [];
    /// <summary>
    /// In order of birth. Jitter is drawn in this order, so it is part of what makes a battle
    /// repeatable. A dead unit stays listed until its index holds another.
    /// </summary>
    private readonly List<GenerationalId> m_Units = [];
    private readonly List<GenerationalId> m_Walls = [];

    /// <param name="units">Those that are there from the start.</param>
    public RandomBattle(int seed, Stage stage, ICrowd crowd, int units)
    {
        m_Seed = seed;
        m_Random = new(seed);
        m_Stage = stage;
        m_Crowd = crowd;
        stage.Kinds[(0, UnitType.NORMAL)] = new StageDefinition().Data(life: 5, strength: 3, stops: true);
        stage.Kinds[(1, UnitType.NORMAL)] = new StageDefinition { AttackRadiusMultiplier = 0.5f }.Data(life: 4, strength: 4);
        stage.Kinds[(2, UnitType.NORMAL)] = new StageDefinition { AttackRadiusMultiplier = 0.8f }.Data(life: 6, strength: 2, stops: true);
        stage.Kinds[(0, UnitType.CHAMPION)] = new StageDefinition { DamageSource = DamageSource.Champion, InitialScale = 1.5f }.Data(
            UnitType.CHAMPION,
            life: 90,
            strength: 80
        );
        for (int team = 1; team <= 2; team++)
            stage.Kinds[(team, UnitType.GIANT)] = new StageDefinition
            {
                UseScaler = true,
                InitialScale = 3,
                ScalerMinScale = 1.2f,
            }.Data(UnitType.GIANT, life: 9, strength: 5);

        // The shapes draw from m_Random as they are built, so adding, removing or reordering
        // elements changes the battle of every seed.
        Element("gate", StageTrigger.Rectangle(new(-4, 4), new(6, 1), Next(-1, 1)), e => m_Crowd.RegisterGate(e));
        Element("gate line", StageTrigger.Line(new(2, 8), new(8, 8 + Next(-2, 2))), e => m_Crowd.RegisterGate(e));
        Element("wall", StageTrigger.Rectangle(new(0, 14), new(8, 1)), e =>
            m_Walls.Add(m_Crowd.RegisterObstacle(e, isTarget: true, 2000, isDeathProtected: false))
        );
        Element("eternal wall", StageTrigger.Circle(new(-7, 12), 1), e => m_Crowd.RegisterObstacle(e, isTarget: false, 200, isDeathProtected: true));
        Element("spikes", StageTrigger.Circle(new(5, 3), 0.7f), e => m_Crowd.RegisterObstacle(e, isTarget: false, 0, isDeathProtected: false));
        Element("base 1", StageTrigger.Rectangle(new(-5, 20), new(3, 3)), e => m_Crowd.RegisterOpponent(1, e));
        Element("base 2", StageTrigger.Circle(new(5, 20), 1.5f), e => m_Crowd.RegisterOpponent(2, e));
        Element("line", StageTrigger.Rectangle(new(0, -6), new(20, 1)), e => m_Crowd.RegisterPlayerLine(e));
        Element("block", StageTrigger.Rectangle(new(0, 6), new(4, 2)), e => m_Crowd.RegisterPushable(e));
        // Drawn once for the whole battle, whereas the guide below draws a direction and a coin
        // toss each time it is asked. The number of times a crowd asks thus shows in all later
        // draws.
        var target = new GenerationalId(m_Random.Next(1, 9), 0);
        Element(
            "guide",
            StageTrigger.Rectangle(new(0, 10), new(12, 1)),
            e => m_Crowd.RegisterUnitGuide(e),
            () => (new(Next(-1, 1), 0, Next(-1, 1)), m_Random.Next(2) == 0 ? target : GenerationalId.Invalid)
        );
        Element("pad", StageTrigger.Circle(new(0, 2), 1), e => m_Crowd.RegisterUnitTouchListener(e));
        for (; units > 0; units--)
            Spawn(UnitType.NORMAL, m_Random.Next(3));
    }

    /// <summary>What was heard since somebody last emptied it.</summary>
    public List<string> Heard { get; } = [];

    public void Advance(int tick)
    {
        for (int n = m_Random.Next(8); n > 0; n--)
            Spawn(UnitType.NORMAL, m_Random.Next(3));
        if (m_Random.Next(5) == 0)
            Spawn(UnitType.GIANT, m_Random.Next(1, 3));
        if (m_Random.Next(40) == 0)
            Spawn(UnitType.CHAMPION, 0);
        if (m_Random.Next(30) == 0)
            Heard.Add($"none left: {m_Crowd.DespawnUnits(m_Random.Next(3), m_Random.Next(30))}");
        // The draw comes first in the condition, so it is made whether or not there is a wall. The
        // wall stays in the list, so it can be unregistered more than once.
        if (m_Random.Next(60) == 0 && m_Walls.Count > 0)
            m_Crowd.UnregisterObstacle(m_Walls[0]);
        // Only here can the draw reach 6, the leap to a far place; the listeners draw below 5.
        for (int n = m_Random.Next(4); n > 0 && m_Units.Count > 0; n--)
            Interfere(m_Units[m_Random.Next(m_Units.Count)], m_Random.Next(7));

        // Runs backwards because finished entries are removed on the way. With the unit spawned in
        // the callback itself, an entry with Left = 2 brings three units in all.
        for (int i = m_Copies.Count - 1; i >= 0; i--)
        {
            Listen(m_Crowd.SpawnUnit(m_Copies[i].Unit));
            m_Copies[i] = (m_Copies[i].Unit, m_Copies[i].Left - 1);
            if (m_Copies[i].Left > 0)
                continue;
            m_Copies[i].Unit.Recycle();
            m_Copies.RemoveAt(i);
        }

        // Drops units whose index has passed to another, since the lookups by EntityId below would
        // otherwise read and move the newcomer's data.
        m_Units.RemoveAll(id => m_Crowd.GetUnit(id.EntityId).Id != id);
        foreach (var id in m_Units)
        {
            var movement = m_Crowd.GetMovement(id.EntityId);
            // Positions are advanced here from the velocity of the last tick. The jitter of up to
            // 0.1 on each axis keeps units from running in exact lines.
            m_Crowd.MoveUnit(id, movement.Position + movement.Velocity * Step + new Vector3(Next(-0.1f, 0.1f), 0, Next(-0.1f, 0.1f)));
        }
        // The cap draws its victims from the shared source.
        Rng.Reseed(m_Seed + tick);
        // The reseed must come directly before this call: the source is shared, so the other
        // battle's tick would otherwise leave it in a different state.
        m_Crowd.Tick(Step);
        // Indices of the dead become free only after the tick, so the next Advance can already
        // meet them with a new generation.
        m_Stage.ReturnDead(m_Crowd.AddUnitToReusePool);
    }

    /// <summary>Everything about every unit that the rules decide.</summary>
    public IEnumerable<string> State()
    {
        // Lines follow the order of m_Units. They are produced lazily, so the caller must read
        // them all before the battle goes on.
        foreach (var id in m_Units)
        {
            var unit = m_Crowd.GetUnit(id.EntityId);
            if (unit.Id != id)
                continue;
            var life = m_Crowd.GetAttackable(id.EntityId);
            var movement = m_Crowd.GetMovement(id.EntityId);
            yield return $"{id} team {unit.TeamId} life {life.CurrentLife} of {life.DefaultMaxLife}, strength {unit.DamageToUnits} {unit.DamageToStructures} {unit.SpecialDamageToStructures} push {unit.PushPower}, "
                + $"reach {unit.AttackRadius}, at {movement.Position} runs {movement.Velocity} looks {movement.Direction} to {movement.TargetEntityId}, {unit.Modifiers.Count} modifiers, {movement.Boosts.Count} boosts";
        }
    }

    /// <summary>
    /// Team 0 starts at z from -5 to 8 and the others from 0 to 18, so they overlap between 0 and 8
    /// and fights begin at once.
    /// </summary>
    private void Spawn(UnitType type, int team)
    {
        // Close together, in the middle of it all.
        var place = new Vector3(Next(-8, 8), 0, team == 0 ? Next(-5, 8) : Next(0, 18));
        Listen(m_Crowd.SpawnUnit(type, team, team, place, Vector3.UnitZ));
    }

    /// <summary>
    /// Must be called for each unit as soon as it is spawned; one that is missed would neither move
    /// nor appear in State and Heard.
    /// </summary>
    private void Listen(GenerationalId id)
    {
        m_Units.Add(id);
        var bridge = (StageUnit)m_Crowd.GetUnit(id.EntityId).Bridge!;
        Heard.Add($"{id} is born");
        bridge.Attacked = unit =>
        {
            Heard.Add($"{unit.Id} is hit");
            // Listeners meddle in the middle of a search.
            if (m_Random.Next(100) == 0)
                Interfere(m_Units[m_Random.Next(m_Units.Count)], m_Random.Next(5));
            if (m_Random.Next(200) == 0)
                Spawn(UnitType.NORMAL, m_Random.Next(3));
        };
        bridge.Dying = unit => Heard.Add($"{unit.Id} dies {unit.Death}");
    }

    /// <summary>
    /// The id may belong to a unit that is already dead, and both crowds have to treat that alike.
    /// </summary>
    private void Interfere(GenerationalId id, int how)
    {
        switch (how)
        {
            case 0:
                m_Crowd.KillUnit(id, DeathAnim.Instant);
                break;
            case 1:
                m_Crowd.InflictDamageToUnit(id, 0, m_Random.Next(5), DamageSource.Ultimate, DamageType.Normal);
                break;
            case 2:
                m_Crowd.BoostUnit(id, Next(0, 9), Next(0, 0.2f), new(Next(-1, 1), 0, Next(-1, 1)));
                break;
            case 6:
                m_Crowd.MoveUnit(id, new(Next(-40, 40), 0, Next(-10, 30)));
                break;
            default:
                // GetUnit by index returns whoever holds it now, so the full id is compared first.
                // The factor is 1.5, 2 or 2.5 and the duration 0 or 0.1. These numbers are drawn
                // only if the check passes.
                if (m_Crowd.GetUnit(id.EntityId).Id == id)
                    m_Crowd.Enrage(id, 1 + m_Random.Next(1, 4) * 0.5f, 1.5f, m_Random.Next(2) * 0.1f);
                break;
        }
    }

    /// <summary>
    /// Builds the element with its callbacks and registers it at once, so m_Crowd must be set
    /// before the first call.
    /// </summary>
    private void Element(string name, StageTrigger trigger, Action<StageElement> register, Func<(Vector3, GenerationalId)>? guide = null)
    {
        register(
            new(trigger, trigger.Shape.Center.ToVector3xz())
            {
                Heard = what => Heard.Add($"{name} {what}"),
                Copy = unit =>
                {
                    Heard.Add($"{name} copies one of {unit.CurrentLife}");
                    Listen(m_Crowd.SpawnUnit(unit));
                    m_Copies.Add((unit, m_Random.Next(1, 4)));
                },
                Touched = unit =>
                {
                    Heard.Add($"{name} feels {unit.Id}");
                    // Chosen by the parity of the index rather than by a draw: unit 4 is killed,
                    // unit 5 brings another of its team.
                    if (unit.Id.EntityId % 2 == 0)
                        m_Crowd.KillUnit(unit.Id, DeathAnim.Disappear);
                    else
                        Spawn(UnitType.NORMAL, unit.TeamId);
                },
                Guide = guide ?? (() => default),
            }
        );
    }

    /// <summary>
    /// Uses up one draw per call and returns a value from the lower bound up to the upper one.
    /// </summary>
    private float Next(float from, float to) => from + (to - from) * m_Random.NextSingle();
}
