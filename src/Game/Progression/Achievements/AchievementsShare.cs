using Tumbrix.Core;
using Tumbrix.Social;

namespace Tumbrix.Progression;

/// <summary>How far a prepared player's achievements are. He has seen what is done, and the avatars that he has earned; the coins are long spent.</summary>
public sealed class AchievementsShare : PlayerShare
{
    /// <summary>By the achievement's id.</summary>
    public Dictionary<int, int> Counts = [];

    [Inject]
    private AchievementsManager m_Achievements = null!;

    [Inject]
    private CustomizationManager m_Customization = null!;

    [Inject]
    private CurrencyManager m_Currency = null!;

    public override Task Give()
    {
        int coins = m_Currency.Coins;
        foreach (var (id, count) in Counts)
            m_Achievements.Find(id)?.Task.CHEAT_OverrideCurrentAmount(count);
        foreach (var achievement in m_Achievements.Achievements)
            achievement.MarkPresented();
        m_Achievements.CheckCompletedAchievements();
        m_Currency.RemoveCoins(m_Currency.Coins - coins, EGameLocation.cheating);
        m_Customization.CheckUnlocks();
        m_Customization.MarkAvatarsAsNotified();
        return Task.CompletedTask;
    }
}
