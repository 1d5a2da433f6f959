/*
 * Adds one of each power-up kind to the player's inventory, tracked under the cheating source.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

public sealed class PowerUpsCheats(PowerUpsManager powerUps)
{
    public void GiveOneOfEachPowerUp()
    {
        foreach (var type in Enum.GetValues<EPowerUpType>())
            powerUps.AddPowerUp(type, 1, EGameLocation.cheating);
    }
}
