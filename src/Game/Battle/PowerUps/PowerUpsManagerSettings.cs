namespace Tumbrix.Battle;

public sealed class PowerUpsManagerSettings : Asset
{
    /// <summary>The first level with an offer, counted from 1. After the first bonus level it would lose the gift.</summary>
    public int UnlockLevel = 2;

    /// <summary>In the order of the offer.</summary>
    public List<PowerUp> PowerUps = [];

    public override IEnumerable<string> Validate() =>
        Enum.GetValues<EPowerUpType>()
            .Where(type => PowerUps.Count(powerUp => powerUp.Type == type) != 1)
            .Select(type => $"needs exactly one {type}");
}
