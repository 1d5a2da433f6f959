/*
 * Decides which shields join the normal rewards at the end of a level. Nothing is added while
 * there is no shield reward or it can't be given. After that the prelude lock chooses the way:
 * Unlock adds a single shield when the lock ends, and from the next call on AddRandomShields draws
 * for the places that are still empty.
 */
using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>Shields on the bar of the end sequence, for a player who lacks some. The first chapter of a new player's season keeps them back until one of its missions asks for them.</summary>
public sealed class EndLevelSequenceShieldRewardProvider : IEndLevelSequenceRewardProvider
{
    private const string LockByPreludeKey = "LockByPreludeID";
    private const int ShieldsPriority = 50;

    private readonly RewardTypeDefinition? m_Shields;
    private readonly IPlayerShields m_PlayerShields;
    private readonly IPreludeSeasonManager m_Prelude;
    private readonly PvpUpdateManager m_Odds;
    private readonly RewardsManager m_Rewards;
    private bool m_LockByPrelude;

    public EndLevelSequenceShieldRewardProvider(RewardsManager rewards, IPlayerShields shields, IPreludeSeasonManager prelude, PvpUpdateManager odds)
    {
        m_PlayerShields = shields;
        m_Prelude = prelude;
        m_Odds = odds;
        m_Rewards = rewards;
        m_Shields = rewards.Rewards.FirstOrDefault(type => type.RewardType == ERewardConfigType.Shields);
        // Despite the name of the key, a stored 1 means that the lock was already opened, and it
        // keeps later sessions from locking again.
        m_LockByPrelude = Prefs.Int(LockByPreludeKey) != 1 && prelude is { IsFeatureEnabled: true, CurrentChapterIndex: 0 };
    }

    public void AddSpecialRewardsForLevel(List<CollectableReward> rewards) { }

    public void AddNormalRewardsForLevel(List<CollectableReward> rewards)
    {
        // Before there are shields, none are won.
        if (m_Shields is null || !m_Rewards.CanGive(m_Shields))
            return;
        if (m_LockByPrelude)
            Unlock(rewards);
        else
            AddRandomShields(rewards);
    }

    private void Unlock(List<CollectableReward> rewards)
    {
        // The lock holds only while all of this is true. A mission that asks for shields, a later
        // chapter or a disabled season opens it, and that same call brings the first shield.
        if (m_Prelude is { IsFeatureEnabled: true, CurrentChapterIndex: 0, AsksForShields: false })
            return;
        m_LockByPrelude = false;
        Prefs.Set(LockByPreludeKey, 1);
        rewards.Add(Shield(CollectableReward.ForceRewardPriority));
    }

    private void AddRandomShields(List<CollectableReward> rewards)
    {
        int missing = m_PlayerShields.MaxShieldsCount - m_PlayerShields.SavedShieldsCount,
            added = 0;
        if (missing <= 0)
            return;
        float chance = m_PlayerShields.DropShield ? 1 : m_Odds.CollectShieldChance;
        // The first miss ends the draw. With two missing and a chance of 0.5, it gives none in 50
        // percent of cases, one in 25 and two in 25.
        for (; added < missing && Rng.Float() < chance; added++)
            rewards.Add(Shield(ShieldsPriority));
        // The prelude can insist on one, but only after an empty draw. A player with all his
        // shields has left the method above, so there is room for it.
        if (added == 0 && m_Prelude.ShouldForceRewardDrop(m_Shields!))
            rewards.Add(Shield(ShieldsPriority));
    }

    private CollectableReward Shield(int priority) => new() { RewardDefinition = new(m_Shields, 1), Priority = priority };
}
