/*
 * The kinds of power-up, one for each PowerUp class.
 */
namespace Tumbrix.Battle;

public enum EPowerUpType
{
    DoubleShoot = 0,
    FasterFever = 1,
    FireRate = 2,
    Gate = 3,
}
