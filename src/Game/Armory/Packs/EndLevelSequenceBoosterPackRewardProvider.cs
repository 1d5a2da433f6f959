/*
 * Decides which booster packs the end of a level pays out. Each of the two reward calls runs
 * through Drop, which tries the candidate kinds by priority and adds at most one pack for the
 * first kind that passes Drops. A stored counter per kind makes its chance grow, and a set in
 * memory bars a kind that has already dropped. Initialize has to run first, since its two
 * listeners count the rounds and the collected packs on which the odds rest.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>Puts packs on the bar of the end sequence. The longer a kind has stayed away, the likelier it comes; the very first pack is certain.</summary>
public sealed class EndLevelSequenceBoosterPackRewardProvider(
    ArmoryBoosterPackController packs,
    ArmoryManager armory,
    BoosterPackConfigsContainer kinds,
    GameEventsDispatcher events,
    IPreludeSeasonManager prelude,
    Lifetime lifetime
) : IEndLevelSequenceRewardProvider, IInitialize
{
    public const int CardRewardPriority = 100;

    private const string EndLevelSequenceRoundSinceLastBoosterPackDrop = "EndLevelSequenceRoundSinceLastBoosterPackDrop",
        EndLevelSequenceRoundSinceLastBoosterPackCollected = "EndLevelSequenceRoundSinceLastBoosterPackOpened";

    private readonly PlayerPrefInteger m_NumPacksCollected = new(EndLevelSequenceRoundSinceLastBoosterPackCollected);
    private readonly HashSet<int> m_BoosterPackDroppedThisRound = [];

    public void Initialize()
    {
        packs.OnBoosterPackCollected.Listen(lifetime, CountPack);
        events.onGamePhaseChanged.Listen(lifetime, CountRound);
    }

    public void AddNormalRewardsForLevel(List<CollectableReward> rewards) =>
        Drop(rewards, kind => kind.DroppedAsNormalReward, prelude.ShouldForceRewardDrop(packs.BestKind.RewardType));

    public void AddSpecialRewardsForLevel(List<CollectableReward> rewards) => Drop(rewards, kind => kind.DroppedAsSpecialReward, isForced: false);

    internal void CHEAT_ForgetPacks() => m_NumPacksCollected.Value = 0;

    private static PlayerPrefInteger RoundsSinceLastDrop(BoosterPackConfig kind) => new($"{EndLevelSequenceRoundSinceLastBoosterPackDrop}_{kind.Id}");

    private void Drop(List<CollectableReward> rewards, Func<BoosterPackConfig, bool> isCandidate, bool isForced)
    {
        // FirstOrDefault stops at the first success, so a kind is rolled only after those above it
        // have failed. With chances of 0.3 and 0.5 the second kind comes in 0.7 * 0.5 = 35% of the
        // calls.
        if (
            kinds.Configs.Where(isCandidate).OrderByDescending(kind => kind.DropPriority).FirstOrDefault(kind => Drops(kind, isForced)) is not { } won
        )
            return;
        // The next battle raises this to 1 and Drops takes 1 off again, so the chance starts anew
        // from its lowest value.
        RoundsSinceLastDrop(won).Value = 0;
        m_BoosterPackDroppedThisRound.Add(won.Id);
        rewards.Add(new() { RewardDefinition = new(won.RewardType, 1), Priority = CardRewardPriority });
    }

    private bool Drops(BoosterPackConfig kind, bool isForced)
    {
        // The card tier binds even a forced drop; force lifts only the level limit below.
        if (m_BoosterPackDroppedThisRound.Contains(kind.Id) || armory.HighestCardTier < kind.MinCardTierToDrop)
            return false;
        if (armory.HighestCardLevel < kind.MinCardLevelToDrop && !isForced)
            return false;
        // The present round has been counted already.
        float chance = kind.DropChanceSinceLastDrop.DropChance(Math.Max(RoundsSinceLastDrop(kind).Value - 1, 0), armory.HighestCardLevel);
        // A chance of 0 shuts a kind out even when the drop is forced or no pack has been
        // collected yet.
        return chance > 0 && (isForced || m_NumPacksCollected.Value == 0 || Rng.Float() <= chance);
    }

    private void CountPack(CollectedBoosterPack pack) => m_NumPacksCollected.Value++;

    private void CountRound(GamePhase phase)
    {
        m_BoosterPackDroppedThisRound.Clear();
        if (phase == GamePhase.GAME)
            foreach (var kind in kinds.Configs)
                RoundsSinceLastDrop(kind).Value++;
    }
}
