namespace Tumbrix.Battle;

/// <summary>The bar of the champion charge, below the cannon.</summary>
public sealed class ShootFeverDisplay : Component
{
    public Rgba ChargeColor = Palette.Of("sun"), FeverColor = Palette.Of("leaf");

    private ShootFever m_ShootFever = null!;

    public void SetFever(ShootFever shootFever) => m_ShootFever = shootFever;
}
