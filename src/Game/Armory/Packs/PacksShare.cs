using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>What a prepared player has from packs.</summary>
public sealed class PacksShare : PlayerShare
{
    /// <summary>Opened long ago: he still has their copies.</summary>
    public int Opened;
    public int Waiting;

    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    public override Task Give()
    {
        for (int i = 0; i < Opened + Waiting; i++)
        {
            m_Packs.GiftBoosterPack(m_Packs.BestKind, isPremiumPack: false, EGameLocation.cheating);
            if (i < Opened)
                m_Packs.GivePackCard(m_Packs.OpenBoosterPack());
        }
        return Task.CompletedTask;
    }
}
