/*
 * Use switches on the fever of the player's cannon, and Stop ends it on that same cannon, which is
 * remembered in between.
 */
namespace Tumbrix.Battle;

/// <summary>Champions come sooner.</summary>
public sealed class FasterFeverPowerUp : PowerUp
{
    /// <summary>About the seconds of fire that bring one.</summary>
    public int RequiredChargeForChampions = 3;

    private Cannon? m_Cannon;

    public override EPowerUpType Type => EPowerUpType.FasterFever;

    public override void Use(Level level)
    {
        m_Cannon = level.PlayerController.Cannon;
        // Anything below 1 counts as 1: 0 becomes 1, while 3 stays 3.
        m_Cannon.UseFever(Math.Max(1, RequiredChargeForChampions));
    }

    public override void Stop()
    {
        m_Cannon!.StopFever();
        m_Cannon = null;
    }
}
