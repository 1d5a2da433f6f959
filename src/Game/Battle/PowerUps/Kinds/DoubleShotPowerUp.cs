/*
 * Use has the player create a second cannon that isn't the main one and sets it up from the
 * current cannon. Stop deletes it through the same player, so it needs a Use before it.
 */
namespace Tumbrix.Battle;

/// <summary>A small copy of the cannon fires beside it.</summary>
public sealed class DoubleShotPowerUp : PowerUp
{
    private HumanPlayerController? m_Player;
    private Cannon? m_Copy;

    public override EPowerUpType Type => EPowerUpType.DoubleShoot;

    public override void Use(Level level)
    {
        m_Player = level.PlayerController;
        m_Copy = m_Player.CreateCannon(main: false);
        m_Copy.Name = "SecondCannon";
        m_Copy.ApplyDoubleCannon(m_Player.Cannon);
    }

    public override void Stop()
    {
        m_Player!.DeleteCannon(m_Copy!);
        m_Player = null;
        m_Copy = null;
    }
}
