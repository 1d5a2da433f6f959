/*
 * Checks what modifiers do to a unit's strength, life and speed while they last, and that their
 * end restores the unit. The tests hand modifiers to GameController through Apply, let ticks run
 * them, and read the results back from the controllers. Order within a tick matters here: one test
 * puts a Killer into a unit's list so that the unit dies while its modifiers are being updated.
 * The last tests turn to areas, which decide whom commands reach and which unit or base is
 * nearest.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

public sealed class ModifierTests : BattleTest
{
    [Theory]
    [InlineData(1, 5, 5), InlineData(1.5f, 5, 7), InlineData(1.5f, 7, 11)]
    public void AStrengthModifierRaisesAndTakesBack(float factor, int strength, int raised)
    {
        // The definition must be in place before Spawn, since the unit takes its strength from it.
        Stage.Default = new StageDefinition().Data(strength: strength);
        var unit = Spawn(0);
        Apply(unit, new StrengthModifier(factor, 0.05f, 1));
        Tick();
        // The rows fit a rounding to even of the added part only: 5 × 0.5 = 2.5 adds 2 and makes
        // 7, 7 × 0.5 = 3.5 adds 4 and makes 11. Rounding the whole product would give 8 and 10.
        Assert.Equal(raised, GameController.GetUnit(unit.EntityId).DamageToUnits);
        Tick(5);
        Assert.Equal((strength, 100), (GameController.GetUnit(unit.EntityId).DamageToUnits, Life(unit)));
    }

    [Fact]
    public void AnAuraStaysWhileItIsRenewedAndEndsTwoTicksLater()
    {
        var unit = Spawn(0);
        var aura = new RageModifier(2, 2, 0);
        for (int i = 0; i < 10; i++)
        {
            Apply(unit, aura);
            Tick();
            // Ten renewals still give 100 × 2 and 4 × 2, so renewing must not multiply again what
            // the aura has already raised.
            Assert.Equal((200, 8), (Life(unit), MovementController.GetMovementComponent(unit).BaseSpeed));
        }
        // This is the second tick after the last Apply; the first was the one that closed the
        // loop.
        Tick();
        Assert.Equal((100, 4), (Life(unit), MovementController.GetMovementComponent(unit).BaseSpeed));
    }

    [Fact]
    public void ACopyThatServesAgainKeepsNothingOfItsLastUse()
    {
        var unit = Spawn(0);
        Apply(unit, new RageModifier(2, 2, 0));
        Tick();
        var first = GameController.GetUnit(unit.EntityId).Modifiers[0];
        Tick(3);

        Apply(unit, new RageModifier(3, 1.5f, 1));
        // The second rage lasts longer than these five ticks. A reused copy that kept the old
        // duration of 0 would have ended by now, and life would be back at 100.
        Tick(5);
        Assert.Same(first, Assert.Single(GameController.GetUnit(unit.EntityId).Modifiers));
        Assert.Equal((300, 6), (Life(unit), MovementController.GetMovementComponent(unit).BaseSpeed));
    }

    [Fact]
    public void WhatAUnitCarriesDecidesWhetherAnotherIsAdded()
    {
        var unit = Spawn(0);
        Apply(unit, new StrengthModifier(2, 1, sourceId: 1));
        Apply(unit, new StrengthModifier(3, 1, sourceId: 1));
        Apply(unit, new StrengthModifier(2, 1, sourceId: 2));
        Apply(unit, new RageModifier(2, 1, 1));
        Apply(unit, new RageModifier(2, 1, 1));
        Tick();
        // Five applications leave three entries. Life is 100 × 2 × 2, so both rages count, while
        // the three strength modifiers do not each get an entry of their own.
        Assert.Equal(3, GameController.GetUnit(unit.EntityId).Modifiers.Count);
        Assert.Equal(400, Life(unit));
    }

    [Fact]
    public void TheEndOfARageNeverKillsAndNeverWakesTheDead()
    {
        GenerationalId hurt = Spawn(0),
            dead = Spawn(0);
        foreach (var unit in new[] { hurt, dead })
            Apply(unit, new RageModifier(1.5f, 1, 0));
        Tick();
        GameController.InflictDamageToUnit(hurt, 1, 140, DamageSource.Mob, DamageType.Normal);
        // The cap kills just before modifiers end.
        GameController.GetUnit(dead.EntityId).Modifiers.Insert(0, new Killer(dead));
        Tick();
        // Rage raised life to 150 and the hit left 10. Taking the added 50 off again would end
        // below zero, yet the unit must come out alive with 50.
        Assert.Equal(50, Life(hurt));
        Assert.Null(GameController.GetUnit(dead));
    }

    [Fact]
    public void CommandsActOnWhoeverTouchesTheArea()
    {
        GenerationalId near = Spawn(1, 1),
            far = Spawn(1, 9),
            champion = Spawn(1, -1, type: UnitType.CHAMPION),
            ally = Spawn(0, 1);
        GameController.ApplyCommandsToAllUnitsInside(
            false,
            [
                new AttackUnitCommand(0, 10, DamageSource.Ultimate, DamageType.Normal),
                new BoostAwayFromPositionCommand(5, Vector3.Zero, MovementOpti.BoostSource.HitBoost),
                new ApplyModifierCommand(new RageModifier(2, 1, 1)),
            ],
            StageTrigger.Circle(default, 2).Shape
        );

        // No tick has run, so the rage is already listed on the near unit but has not doubled its
        // life: 100 - 10 = 90. The champion takes the damage and gets no rage; the ally stands
        // inside the circle and is spared.
        Assert.Equal((90, 100, 90, 100), (Life(near), Life(far), Life(champion), Life(ally)));
        Assert.Equal(new Vector3(5, 0, 0), Assert.Single(MovementController.GetMovementComponent(near).Boosts).BoostVelocity);
        Assert.Equal((1, 0), (GameController.GetUnit(near.EntityId).Modifiers.Count, GameController.GetUnit(champion.EntityId).Modifiers.Count));
    }

    [Fact]
    public void AreasFindTheNearest()
    {
        var area = StageTrigger.Rectangle(default, new(4, 4)).Shape;
        GenerationalId inside = Spawn(1, 1),
            reaching = Spawn(1, -2.5f);
        Spawn(1, -2.7f);
        Assert.Equal(inside, GameController.GetClosestUnitFromArea(false, Vector3.Zero, (RectangleColliderData)area)?.Id);
        // The area ends at x = -2, so the unit at -2.5 touches it only with its own radius. The
        // one at -2.7 is nearer to -9 but does not reach the area and must not be returned.
        Assert.Equal(reaching, GameController.GetClosestUnitFromArea(false, new(-9, 0, 0), (RectangleColliderData)area)?.Id);

        // Two bases equally near: the older one. A small area inside a big base touches it.
        var older = GameController.RegisterOpponent(1, new StageElement(StageTrigger.Rectangle(new(10, 0), new(4, 4))));
        GameController.RegisterOpponent(1, new StageElement(StageTrigger.Rectangle(new(10, 0), new(4, 4))));
        var small = StageTrigger.Rectangle(new(10, 0), new(1, 1)).Shape;
        Assert.Equal(older, GameController.GetClosestTriggerFromAttackableStructureInside(true, false, new(9, 0, 0), small)?.Id);
        Assert.True(GameController.ExistAttackableStructureInside(false, true, small));
        Assert.False(GameController.ExistAttackableStructureInside(false, true, area));
    }

    /// <summary>
    /// Looks the unit up by index alone, so the id must belong to a unit that still holds its
    /// index; the generation is not checked.
    /// </summary>
    private static void Apply(GenerationalId unit, IUnitModifier modifier) =>
        GameController.ApplyModifierToUnit(GameController.GetUnit(unit.EntityId), modifier);

    /// <summary>Kills its unit in the middle of the modifiers' turn.</summary>
    private sealed class Killer(GenerationalId unit) : IUnitModifier
    {
        public UnitModifierType ModifierType => UnitModifierType.StrengthModifier;
        public UnitModifierApplicabilityType ModifierApplicabilityType => UnitModifierApplicabilityType.Stackable;
        public int SourceId => 0;
        public bool Finished => false;

        /// <summary>
        /// The victim is fixed by the constructor, so the id given here is not needed.
        /// </summary>
        public void Init(GenerationalId unitId) { }

        public void Reapply(IUnitModifier unitModifier) { }

        public void Update(float deltaTime) => GameController.KillUnit(unit, DeathAnim.Instant);

        public void RemoveFromUnit() { }

        public IUnitModifier Copy() => this;

        public IUnitModifier Clone(GenerationalId unitId) => this;
    }
}
