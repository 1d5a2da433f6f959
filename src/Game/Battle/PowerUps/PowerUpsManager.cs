using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The power-ups that the player keeps for his levels.</summary>
public sealed class PowerUpsManager(InventoryManager inventory)
{
    public void AddPowerUp(EPowerUpType type, int amount, EGameLocation source)
    {
        if (amount <= 0)
            return;
        int count = inventory.AddElement(ItemOf(type), amount);
        EconomyTracking.Track(source, Item.powerups, amount, count);
    }

    private static EInventoryID ItemOf(EPowerUpType type) =>
        type switch
        {
            EPowerUpType.DoubleShoot => EInventoryID.DoubleShootPowerUp,
            EPowerUpType.FasterFever => EInventoryID.FasterFeverPowerUp,
            EPowerUpType.FireRate => EInventoryID.FireRatePowerUp,
            EPowerUpType.Gate => EInventoryID.GatesPowerUp,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
}

public enum EPowerUpType
{
    DoubleShoot = 0,
    FasterFever = 1,
    FireRate = 2,
    Gate = 3,
}
