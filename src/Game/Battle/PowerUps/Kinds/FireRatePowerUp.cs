/*
 * Use puts a modifier with the multiplier on the player's cannon, and Stop takes it off again.
 */
namespace Tumbrix.Battle;

/// <summary>The cannon fires faster.</summary>
public sealed class FireRatePowerUp : PowerUp
{
    public float Multiplier = 2;

    private Cannon? m_Cannon;
    private FireRatePowerUpCannonModifier? m_Modifier;

    public override EPowerUpType Type => EPowerUpType.FireRate;

    public override void Use(Level level)
    {
        m_Cannon = level.PlayerController.Cannon;
        // Kept in a field because Stop must hand the cannon this same modifier.
        m_Modifier = new(Multiplier);
        m_Cannon.ApplyCannonModifier(m_Modifier);
    }

    public override void Stop()
    {
        m_Cannon!.RemoveCannonModifier(m_Modifier!);
        m_Cannon = null;
        m_Modifier = null;
    }
}
