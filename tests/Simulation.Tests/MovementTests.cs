/*
 * Checks the velocity that MovementController works out from base speed, boosts and stops. Time
 * comes from m_Now through the replaced clock, so a boost fades only when a test moves that field,
 * however many ticks run.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

public sealed class MovementTests : BattleTest
{
    private double m_Now = 10;

    public MovementTests() => MovementController.Clock = () => m_Now;

    [Fact]
    public void BoostsAddToTheRunFadeAndEnd()
    {
        var unit = Spawn(0);
        MovementController.BoostUnit(unit, 8, 0.5f, Vector3.UnitZ, MovementOpti.BoostSource.Portal, ignoreUnitBaseSpeed: false);
        // The base speed of 4 multiplies the boost and is added to it: 4 + 8 × 4 = 36, which the
        // velocity cap holds at 25 until it is raised.
        Assert.Equal(25, Speed(unit));
        MovementController.MaxVelocity = 100;
        Assert.Equal(36, Speed(unit));
        m_Now = 10.25;
        // Half of the 0.5 seconds is over, so half the boost is left: 4 + 16 = 20.
        Assert.Equal(20, Speed(unit));
        m_Now = 10.5;
        Assert.Equal(4, Speed(unit));
        Assert.Empty(MovementController.GetMovementComponent(unit).Boosts);
    }

    [Fact]
    public void WhoStopsWhenAttackedStandsForOneTick()
    {
        Stage.Default = new StageDefinition().Data(stops: true);
        var unit = Spawn(0);
        // A hit of 0 damage still counts as an attack and stops the unit.
        GameController.InflictDamageToUnit(unit, 1, 0, DamageSource.Mob, DamageType.Normal);
        Assert.Equal(0, Speed(unit));
        Assert.Equal(4, Speed(unit));
    }

    [Fact]
    public void AShotPushesOnlyTheUnitThatWasMeant()
    {
        var unit = Spawn(0);
        MovementController.ShootBoost(unit, Vector3.UnitZ);
        Assert.Equal(12, Speed(unit));
        MovementController.ShootBoost(unit with { Generation = 7 }, Vector3.UnitZ);
        Assert.Equal(12, Speed(unit));
        Assert.Equal("MovementController::ShootBoost used over invalid entityId", Assert.Single(Errors));
    }

    /// <summary>
    /// Each call runs a tick before it reads, so two calls in a row look at two successive ticks.
    /// </summary>
    private static float Speed(GenerationalId unit)
    {
        Tick();
        return MovementController.GetMovementComponent(unit).Velocity.Z;
    }
}
