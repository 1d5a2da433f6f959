/*
 * Gives a prepared player the listed power-ups through PowerUpsManager, tracked as cheating.
 * Entries of zero or less add nothing, and all is done before the task is returned.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The power-ups that a prepared player has kept.</summary>
public sealed class PowerUpsShare : PlayerShare
{
    public Dictionary<EPowerUpType, int> Amounts = [];

    [Inject]
    private PowerUpsManager m_PowerUps = null!;

    public override Task Give()
    {
        foreach (var (type, amount) in Amounts)
            m_PowerUps.AddPowerUp(type, amount, EGameLocation.cheating);
        return Task.CompletedTask;
    }
}
