using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>Packs to try. They open at the next arrival in the main menu.</summary>
public sealed class ArmoryBoosterPackCheats(ArmoryBoosterPackController packs, EndLevelSequenceBoosterPackRewardProvider drops)
{
    public void QueueBoosterPacks() => packs.CHEAT_GiftBoosterPacks();

    public void QueueOnePack() => packs.GiftBoosterPack(packs.BestKind, isPremiumPack: false, EGameLocation.cheating);

    public void MakeNextDropCertain() => drops.CHEAT_ForgetPacks();
}
