/*
 * Checks the life cycle of units in GameController: spawning, fighting, damage, the unit cap,
 * death and the reuse of indices. An id joins an index to a generation. A lookup by the whole id
 * finds only the living unit it was made for, while a lookup by index alone still reaches a dead
 * one, and the tests use both. Kills are mostly followed by a tick, in which deaths are reported,
 * and an index can be taken again only once it is given back to the reuse pool.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

public sealed class WorldTests : BattleTest
{
    [Fact]
    public void TwoUnitsInReachUseUpEachOthersStrengthAndDie()
    {
        Stage.Kinds[(0, UnitType.NORMAL)] = new StageDefinition().Data(life: 3, strength: 3);
        Stage.Kinds[(1, UnitType.NORMAL)] = new StageDefinition().Data(life: 1, strength: 5);
        GenerationalId ally = Spawn(0),
            enemy = Spawn(1, 0, 0.5f);

        Tick();

        Assert.Null(GameController.GetUnit(ally));
        Assert.Null(GameController.GetUnit(enemy));
        // Both lose the smaller of the two strengths: 3 - 3 = 0 and 5 - 3 = 2. The dead are read
        // by index, because their ids already return null.
        Assert.Equal((0, 2), (GameController.GetUnit(ally.EntityId).DamageToUnits, GameController.GetUnit(enemy.EntityId).DamageToUnits));
        Assert.Equal((0, 0), (GameController.GetUnitCount(0), GameController.GetUnitCount(1)));
    }

    [Fact]
    public void IndicesComeBackInOrderAndOldIdsReachNobody()
    {
        GenerationalId first = Spawn(0),
            second = Spawn(0);
        Assert.Equal((new(1, 1), new(2, 1)), (first, second));
        GameController.KillUnit(second, DeathAnim.Normal);
        GameController.KillUnit(first, DeathAnim.Normal);
        Tick();
        // Two units are dead by now, but their indices have not been given back, so a new one is
        // taken.
        Assert.Equal(3, Spawn(0).EntityId);
        Stage.ReturnDead(GameController.AddUnitToReusePool);
        // Somebody gives one back twice.
        GameController.AddUnitToReusePool(second);

        GenerationalId heir = Spawn(1, 10),
            other = Spawn(1, 10);

        // Index 2 died first and is reused first, with its generation raised. Giving it back twice
        // must not put it in the pool twice, or two units would share it; the last spawn, at 4,
        // shows that the pool is empty.
        Assert.Equal((new(2, 2), new(1, 2)), (heir, other));
        GameController.KillUnit(second, DeathAnim.Instant);
        GameController.InflictDamageToUnit(second, 0, 1000, DamageSource.Champion, DamageType.Normal);
        Tick();
        Assert.Equal(100, Life(heir));
        Assert.Null(GameController.GetUnit(second));
        Assert.False(GameController.ExistsAttackable(second));
        Assert.Equal(4, Spawn(0).EntityId);
    }

    /// <summary>
    /// Halves go to the even number: 3 × 0.5 = 1.5 takes 2, and 5 × 0.5 = 2.5 takes 2 as well.
    /// Products too large for an int stop at int.MaxValue instead of wrapping round, which would
    /// heal the unit.
    /// </summary>
    [Theory]
    [
        InlineData(2, 0.5f, 99),
        InlineData(3, 0.5f, 98),
        InlineData(5, 0.5f, 98),
        InlineData(int.MaxValue, 1, 100 - int.MaxValue),
        InlineData(1, float.PositiveInfinity, 100 - int.MaxValue)
    ]
    public void DamageIsMultipliedBySourceAndRoundedToEven(int damage, float factor, int life)
    {
        var factors = DamageModifiers.One;
        factors[DamageSource.Ultimate] = factor;
        Stage.Default = new StageDefinition { DamageModifiers = factors }.Data();
        var unit = Spawn(1);

        GameController.InflictDamageToUnit(unit, 0, damage, DamageSource.Ultimate, DamageType.Normal);

        // Read before any tick: life may stand below zero until then.
        Assert.Equal(life, Life(unit));
    }

    /// <summary>
    /// A limit below zero acts like zero, so -3 kills all 20 units and no more.
    /// </summary>
    [Theory]
    [InlineData(19, 1), InlineData(5, 15), InlineData(-3, 20)]
    public void TheCapKillsTheUnitsOverIt(int limit, int dead)
    {
        for (int i = 0; i < 20; i++)
            Spawn(i % 3, i * 3 - 29);
        GameController.UNITS_LIMIT = limit;

        Tick();

        Assert.Equal(20 - dead, GameController.GetUnitCount(0) + GameController.GetUnitCount(1) + GameController.GetUnitCount(2));
    }

    [Fact]
    public void AFullWorldEmptiesAgain()
    {
        // Raised to the exact number of units, so that the cap kills none of them.
        GameController.UNITS_LIMIT = 5000;
        for (int i = 0; i < 5000; i++)
            Spawn(i % 3, i % 50 - 25, i / 100f);
        Tick(3);
        // False means that some of team 2 are left, as ten are far fewer than it has.
        Assert.False(GameController.DespawnUnits(2, 10));
        GameController.DespawnUnitsInstantly(1);
        Assert.Equal(0, GameController.GetUnitCount(1));
        GameController.DespawnAllUnitsInstantly();
        Tick();
        Assert.Equal(0, GameController.GetUnitCount(0) + GameController.GetUnitCount(2));
        Assert.Empty(GameController.UnitsInside(false, StageTrigger.Circle(default, 100).Shape));
        Assert.Empty(Errors);

        GameController.Reset();
        // A reset also starts indices and generations afresh.
        Assert.Equal(new(1, 1), Spawn(0));
    }

    [Fact]
    public void AnEnemyThatLeavesTheGridDies()
    {
        GenerationalId enemy = Spawn(1),
            ally = Spawn(0, 20);
        // The grid ends at x = 30. Only the enemy dies for crossing it; the ally goes much further
        // and stays alive.
        GameController.MoveUnit(enemy, new(31, 0, 0));
        GameController.MoveUnit(ally, new(99, 0, 0));
        Tick();
        Assert.Null(GameController.GetUnit(enemy));
        Assert.NotNull(GameController.GetUnit(ally));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AListenerThatFailsLosesNobody()
    {
        Stage.Default = new StageDefinition().Data(life: 10, strength: 10);
        GenerationalId ally = Spawn(0),
            enemy = Spawn(1, 0, 0.5f),
            next = Spawn(1, 5);
        Bridge(ally).Attacked = _ => throw new InvalidOperationException();
        // The enemy's blow has killed the ally when the listener throws. The ally's own blow is
        // never struck, which is why the enemy still has its full life of 10 at the end.
        Assert.Throws<InvalidOperationException>(() => Tick());

        // Its death was noted all the same, and the dying of one does not stop the others.
        Bridge(ally).Dying = _ => throw new InvalidOperationException();
        GameController.KillUnit(next, DeathAnim.Normal);
        Assert.Throws<InvalidOperationException>(() => Tick());
        // The tick before was cut short by the exception; this one completes whatever deaths it
        // left.
        Tick();

        Assert.Null(GameController.GetUnit(ally));
        Assert.Null(GameController.GetUnit(next));
        Assert.Equal((0, 1), (GameController.GetUnitCount(0), GameController.GetUnitCount(1)));
        Assert.Equal(10, Life(enemy));
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoDiesMayBringOthersAndEndAll()
    {
        // ToList is needed: the query spawns as it is read, so each later pass over it would spawn
        // 30 more.
        var ids = Enumerable.Range(0, 30).Select(i => Spawn(i % 3, i % 5, i / 5)).ToList();
        var born = new List<GenerationalId>();
        foreach (var id in ids)
        {
            Bridge(id).Dying = unit =>
            {
                // The scene object is free at once, and its index is taken in the same breath.
                GameController.AddUnitToReusePool(unit.Id);
                born.Add(Spawn(unit.Id.EntityId % 3, 20, 20));
                // One of the dying clears a whole team while the others are still being reported,
                // and some newborns may be among its victims.
                if (unit.Id.EntityId == 7)
                    GameController.DespawnUnitsInstantly(2);
            };
        }
        foreach (var id in ids)
            GameController.KillUnit(id, DeathAnim.Normal);
        Tick();

        Assert.All(ids, id => Assert.Null(GameController.GetUnit(id)));
        // The counts must agree with the newborns still alive, although indices changed hands and
        // a team was removed in the middle of the same tick.
        Assert.Equal(born.Count(id => GameController.GetUnit(id) is not null), Enumerable.Range(0, 3).Sum(GameController.GetUnitCount));
        Assert.Equal(born.Distinct().Count(), born.Count);
    }

    [Fact]
    public void NothingMovesOrHurtsWhileTheWorldIsOff()
    {
        GenerationalId ally = Spawn(0),
            enemy = Spawn(1, 0.5f);
        GameController.Enabled = false;
        GameController.InflictDamageToUnit(ally, 1, 50, DamageSource.Mob, DamageType.Normal);
        GameController.ApplyModifierToUnit(GameController.GetUnit(ally.EntityId), new RageModifier(2, 2, 1));
        Tick();
        // The two stand close enough to fight, and the ally was also dealt 50 damage, so full life
        // on both sides means that neither path worked.
        Assert.Equal((100, 100), (GameController.GetAttackable(ally.EntityId).CurrentLife, GameController.GetAttackable(enemy.EntityId).CurrentLife));
        Assert.Equal(Vector3.Zero, MovementController.GetMovementComponent(ally).Velocity);
        // While the world is off, a lookup by full id finds nobody, even for a living unit; the
        // index still reaches it.
        Assert.Null(GameController.GetUnit(ally));
        Assert.Empty(GameController.GetUnit(ally.EntityId).Modifiers);
    }
}
