/*
 * Lets units meet gates, walls, bases, lines, blocks and guides, and checks what these elements
 * are told. A test registers a StageElement whose callbacks count or note what happens, spawns
 * units on or near its trigger and calls Tick, in which the touches are handled. Messages gather
 * in m_Heard in the order they arrive. World and lists are new for each test through BattleTest.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

/// <summary>Units and the things that stand in their way.</summary>
public sealed class ElementTests : BattleTest
{
    private readonly List<string> m_Heard = [];

    /// <summary>
    /// The copy takes over the wound, 100 less 30, and appears within the gate's reach without
    /// being copied in turn.
    /// </summary>
    [Fact]
    public void AGateCopiesAUnitAsItIsAndOnlyOnce()
    {
        var copies = new List<GenerationalId>();
        var gate = new StageElement(Pad()) { Copy = unit => copies.Add(GameController.SpawnUnit(unit)) };
        GameController.RegisterGate(gate);
        var wounded = Spawn(0);
        GameController.InflictDamageToUnit(wounded, 1, 30, DamageSource.Mob, DamageType.Normal);

        Tick(3);
        Assert.Equal(70, Life(Assert.Single(copies)));

        // Makes the gate forget that it has met this unit, so the same unit is copied a second
        // time.
        GameController.ClearCollisions(wounded);
        Tick(3);
        Assert.Equal(2, copies.Count);
    }

    /// <summary>
    /// The gate is a line at z 5 from x -2 to 2, and the unit goes from z 3 to 7.1 in one move. At
    /// x 2.1 it still touches, just past the end, but at x 3 it misses.
    /// </summary>
    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(2.1f, false, 1)]
    [InlineData(3, false, 0)]
    [InlineData(0, true, 0)]
    public void AGateIsMetByWhoPassesItBetweenTwoTicks(float x, bool isWarped, int expected)
    {
        int copies = 0;
        GameController.RegisterGate(new StageElement(StageTrigger.Line(new(-2, 5), new(2, 5))) { Copy = _ => copies++ });
        var unit = Spawn(0, x, z: 3);
        Tick();
        // After the warp to z 7 the move covers only 7 to 7.1, so the passage is measured from
        // where the warp ended.
        if (isWarped)
            GameController.WarpUnit(unit, new(x, 0, 7));
        GameController.MoveUnit(unit, new(x, 0, 7.1f));
        Tick(2);
        Assert.Equal(expected, copies);
    }

    [Fact]
    public void NobodyLeapsOverTheLine()
    {
        GameController.RegisterPlayerLine(
            GenerationalId.Invalid,
            new StageElement(StageTrigger.Rectangle(default, new(14, 1))) { Heard = m_Heard.Add }
        );
        // One move leads from z 2 to z -2, over the line at z 0, so the unit stands on it at no
        // tick.
        var unit = Spawn(1, z: 2);
        GameController.MoveUnit(unit, new(0, 0, -2));
        Tick();
        Assert.Contains("crossed", m_Heard);
    }

    [Fact]
    public void ALateCopyOfAnEnragedUnitCalmsDownAsTheUnitWouldHave()
    {
        UnitDuplicateParameters? waiting = null;
        // Keeps the parameters instead of spawning at once, so the copy comes only after its model
        // is dead.
        GameController.RegisterGate(new StageElement(Pad()) { Copy = unit => waiting = unit });
        var unit = Spawn(0);
        // Life and damage double from 100 to 200, and base speed rises by half from 4 to 6.
        GameController.ApplyModifierToUnit(GameController.GetUnit(unit.EntityId), new RageModifier(2, 1.5f, 0.05f));
        Tick();
        GameController.KillUnit(unit, DeathAnim.Instant);
        Tick();

        var copy = GameController.SpawnUnit(waiting!);
        Assert.Equal(
            (200, 200, 6),
            (Life(copy), GameController.GetUnit(copy.EntityId).DamageToUnits, MovementController.GetMovementComponent(copy).BaseSpeed)
        );
        // Six ticks are 0.12 seconds, by which time the rage has run out and all three values are
        // back.
        Tick(6);
        Assert.Equal(
            (100, 100, 4),
            (Life(copy), GameController.GetUnit(copy.EntityId).DamageToUnits, MovementController.GetMovementComponent(copy).BaseSpeed)
        );
    }

    [Fact]
    public void AFailingGateNeitherLosesNorRepeatsTouches()
    {
        int touches = 0;
        GameController.RegisterGate(
            new StageElement(Pad())
            {
                Copy = _ =>
                {
                    // The count rises before the throw, so the failing touch is counted as well. A
                    // total of 4 means that the remaining touches came later and the failed one
                    // was not repeated.
                    if (touches++ == 1)
                        throw new InvalidOperationException();
                },
            }
        );
        for (int i = 0; i < 4; i++)
            Spawn(0);

        Assert.Throws<InvalidOperationException>(() => Tick());
        Tick(3);

        Assert.Equal(4, touches);
    }

    [Fact]
    public void AWallHearsEachBlowUntilItFalls()
    {
        // A mob deals 100 to structures and is spent on it.
        var wall = new StageElement(Pad()) { CurrentLife = 250, Heard = m_Heard.Add };
        var id = RegisterObstacle(wall, life: 250);
        for (int i = 0; i < 5; i++)
            Spawn(0);

        Tick();

        // 250 less three blows of 100 is below zero, so the wall falls at the third, and two of
        // the five mobs are left unspent.
        Assert.Equal(["takes 100", "takes 100", "takes 100"], m_Heard);
        Assert.Throws<KeyNotFoundException>(() => GameController.GetObstacle(id));
        Assert.Equal(2, GameController.GetUnitCount(0));
    }

    [Fact]
    public void AProtectedWallAtZeroLifeTakesSpecialDamage()
    {
        // The element's own life is 9999 while the controller is told 100, so the first blow uses
        // up the registered life. The wall stays, and the next two blows arrive as 200.
        RegisterObstacle(new StageElement(Pad()) { CurrentLife = 9999, Heard = m_Heard.Add }, life: 100, isDeathProtected: true);
        for (int i = 0; i < 3; i++)
            Spawn(0);
        Tick();
        Assert.Equal(["takes 100", "takes 200", "takes 200"], m_Heard);
    }

    [Fact]
    public void AStructureDiesByHearingOfItEvenWhenTheWorldIsSweptFirst()
    {
        var first = new StageElement(Pad()) { CurrentLife = 10, Heard = m_Heard.Add };
        RegisterObstacle(first, life: 10);
        // Blast and sweep both come before the tick, and the structure must still hear of its 10
        // damage, exactly once.
        GameController.ApplyDamageAttackableStructures(false, true, 0, 10, 10, DamageSource.Champion, StageTrigger.Circle(default, 1).Shape);
        GameController.DespawnAllUnitsInstantly();
        Tick();
        Assert.Equal(["takes 10"], m_Heard);
    }

    [Fact]
    public void ABaseIsNotAttackedByItsOwnSide()
    {
        var fort = new StageElement(Pad()) { Heard = m_Heard.Add };
        GameController.RegisterOpponent(1, fort);
        GenerationalId own = Spawn(1),
            rival = Spawn(2, 0.9f, 0.9f),
            player = Spawn(0, -0.9f, -0.9f);
        Tick();
        // Sorted, so the test does not depend on which of the two strikes first.
        Assert.Equal(["takes 100 by Mob of 0", "takes 100 by Mob of 2"], m_Heard.Order());
        Assert.Equal((100, -1, -1), (Life(own), Life(rival), Life(player)));
    }

    [Fact]
    public void TheLineIsCrossedOnceATick()
    {
        GameController.RegisterPlayerLine(GenerationalId.Invalid, new StageElement(Pad()) { Heard = m_Heard.Add });
        for (int i = 0; i < 3; i++)
            Spawn(1);
        Tick(2);
        // All three units die on the line, but it reports a single crossing, also over two ticks.
        Assert.Equal((3, 1), (m_Heard.Count(h => h.StartsWith("death")), m_Heard.Count(h => h == "crossed")));
        Assert.Equal(0, GameController.GetUnitCount(1));
    }

    [Fact]
    public void UnitsPushABlockAsLongAsTheyStandThere()
    {
        GenerationalId ally = default,
            enemy = default;
        // Fills both ids by reference; they follow directly on the block's own. Allies push at x
        // 0, enemies at x 10.
        var id = GameController.RegisterPushable(ref ally, ref enemy, new StageElement(Pad()) { EnemyTrigger = Pad(10), Heard = m_Heard.Add });
        Assert.Equal((id.EntityId + 1, id.EntityId + 2), (ally.EntityId, enemy.EntityId));
        Spawn(0);
        Spawn(0);
        Spawn(1, 10);
        Tick(2);
        // Two allies give 200 and one enemy 100, told again at each tick while they stand there.
        Assert.Equal(["pushed 200 100", "pushed 200 100"], m_Heard);
    }

    [Fact]
    public void UnitsSteerToTheNearestTargetInReachAndGoOnWhenItIsGone()
    {
        // The triggers lie far off at z 50, so the unit steers towards the positions without
        // touching anything. This target is 5 away, the second 6 in the same direction. The third
        // is only about 1.4 away and is still not chosen, so distance alone does not decide.
        var near = RegisterObstacle(new StageElement(Pad(0, 50), new(3, 0, 4)), life: 100, isTarget: true);
        RegisterObstacle(new StageElement(Pad(0, 50), new(3.6f, 0, 4.8f)), life: 100, isTarget: true);
        RegisterObstacle(new StageElement(Pad(0, 50), new(-1, 0, 1)), life: 100, isTarget: true);
        var unit = Spawn(0);
        Tick();
        // The direction is (3, 4) / 5, times the speed of 4: (2.4, 3.2).
        Assert.Equal(new Vector3(2.4f, 0, 3.2f), MovementController.GetMovementComponent(unit).Velocity);

        GameController.UpdateTargetPosition(near, new(4, 0, 3));
        Tick();
        Assert.Equal(new Vector3(3.2f, 0, 2.4f), MovementController.GetMovementComponent(unit).Velocity);

        GameController.UnregisterObstacle(near);
        Tick();
        // The second target lies at (3.6, 4.8) / 6, which is the first direction again. The
        // tolerance is there because these floats are not exact.
        Assert.Equal(2.4f, MovementController.GetMovementComponent(unit).Velocity.X, 0.001f);
    }

    [Fact]
    public void AGuideTurnsEnemiesForGood()
    {
        GameController.RegisterUnitGuide(new StageElement(Pad()) { Guide = () => (Vector3.UnitX, GenerationalId.Invalid) });
        var unit = Spawn(1);
        // The guide gives only a direction; the unit keeps its speed of 4 along it.
        Tick(2);
        Assert.Equal(new Vector3(4, 0, 0), MovementController.GetMovementComponent(unit).Velocity);
    }

    [Fact]
    public void AnElementThatIsOffIsNotTouched()
    {
        int touches = 0;
        var pad = Pad();
        pad.SetActive(false);
        var id = GameController.RegisterUnitTouchListener(new StageElement(pad) { Touched = _ => touches++ });
        Spawn(0);
        Tick();
        Assert.Equal(0, touches);
        // Switching the trigger on is enough for the unit that already stands there, and two ticks
        // count as one touch.
        GameController.UpdateTrigger(id, true, pad.Shape);
        Tick(2);
        Assert.Equal(1, touches);
        GameController.UnRegisterUnitTouchListener(id);
        GameController.UpdateTrigger(id, true, pad.Shape);
        // An id that is no longer registered is logged as an error, not thrown.
        Assert.Equal("GameController::UpdateTrigger called with invalid id", Assert.Single(Errors));
    }

    [Fact]
    public void AChampionDiesOfABlastThatHitsItsOwnShape()
    {
        var champion = Spawn(1, type: UnitType.CHAMPION);
        // The blast hits the shape, and through the link the unit itself must die and leave its
        // team's count.
        GameController.RegisterAttackableTrigger(champion, Pad(), isLinkedToUnit: true);
        GameController.ApplyDamageAttackableStructures(false, true, 0, 9999, 9999, DamageSource.Ultimate, StageTrigger.Circle(default, 1).Shape);
        Tick();
        Assert.Null(GameController.GetUnit(champion));
        Assert.Equal(0, GameController.GetUnitCount(1));
    }

    /// <summary>
    /// By default it lies at the origin, where Spawn puts units, so they touch it from the first
    /// tick.
    /// </summary>
    private static StageTrigger Pad(float x = 0, float z = 0) => StageTrigger.Rectangle(new(x, z), new(2, 2));

    /// <summary>
    /// The life given here is the controller's own count, apart from the element's CurrentLife.
    /// isDeathProtected fills two parameters at once.
    /// </summary>
    private static GenerationalId RegisterObstacle(StageElement obstacle, int life, bool isTarget = false, bool isDeathProtected = false) =>
        GameController.RegisterObstacle(
            GenerationalId.Invalid,
            ObstacleType.Generic,
            obstacle,
            isDeathProtected,
            isDeathProtected,
            isTarget,
            life,
            true,
            true
        );
}
