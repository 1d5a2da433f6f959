/*
 * Checks how UnitData derives life, damage and push from the UnitParameters of the cards for each
 * UnitType. Cards supplies fixed values and leaves open only the two structure damages on which a
 * giant's special damage depends.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

public class UnitDataTests
{
    /// <summary>
    /// A giant adds to the card: 100 + 50 life and 10 + 4 damage, with structure damage and push
    /// replaced by its own 60 and 8. Its special damage keeps the card's ratio: 60 × 30 / 20 = 90.
    /// STRONGER triples every number.
    /// </summary>
    [Theory]
    [InlineData(UnitType.NORMAL, 100, 10, 20, 30, 5)]
    [InlineData(UnitType.CHAMPION, 100, 10, 20, 30, 5)]
    [InlineData(UnitType.GIANT, 150, 14, 60, 90, 8)]
    [InlineData(UnitType.STRONGER, 300, 30, 60, 90, 15)]
    public void ATypeMakesItsNumbersOfTheCards(UnitType type, int life, int toUnits, int toStructures, int special, int push)
    {
        var cards = Cards(damageToStructures: 20, special: 30);
        var data = new UnitData(new StageDefinition(), cards, type, useSpecialDamageToStructures: true);
        Assert.Equal(
            (life, toUnits, toStructures, special, push),
            (data.DefaultMaxLife, data.DamageToUnits, data.DamageToStructures, data.SpecialDamageToStructures, data.PushPower)
        );
        // Without the flag the special damage must equal the ordinary damage to structures,
        // whatever the card says.
        Assert.Equal(toStructures, new UnitData(new StageDefinition(), cards, type, useSpecialDamageToStructures: false).SpecialDamageToStructures);
    }

    /// <summary>
    /// Halves go to the even number: 60 × 1 / 24 = 2.5 gives 2, and 60 × 7 / 120 = 3.5 gives 4.
    /// With 0 as the divisor the giant's plain 60 is used.
    /// </summary>
    [Theory]
    [InlineData(24, 1, 2), InlineData(120, 7, 4), InlineData(0, 30, 60)]
    public void AGiantsSpecialDamageIsRoundedAndAlwaysFinite(int damageToStructures, int special, int expected) =>
        Assert.Equal(
            expected,
            new UnitData(new StageDefinition(), Cards(damageToStructures, special), UnitType.GIANT, true).SpecialDamageToStructures
        );

    private static UnitParameters Cards(int damageToStructures, int special) =>
        new()
        {
            Level = 1,
            SpeedModifier = 1,
            BoostDurationModifier = 1,
            BoostSpeedModifier = 1,
            Health = 100,
            DamageToUnits = 10,
            DamageToStructures = damageToStructures,
            SpecialDamageToStructures = special,
            PushPower = 5,
            GiantHealthIncrease = 50,
            GiantDamageIncreaseToUnits = 4,
            GiantPushPower = 8,
            GiantDamageToStructures = 60,
            Multiplicable = true,
            CanBeEatenByBlob = true,
            StopWhenAttacked = false,
        };
}
