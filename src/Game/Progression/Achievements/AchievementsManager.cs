using System.Globalization;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Keeps the achievements counting, and unlocks those that are done whenever the home page is shown.</summary>
public sealed class AchievementsManager(
    ConfigurationProvider<AchievementsConfiguration> configuration,
    AchievementsConfigContainer configs,
    AchievementsData data,
    TaskFactory tasks,
    RewardsManager rewards,
    ChampionsLeagueManager league,
    AchievementsTracking tracker,
    IDateTimeProvider clock,
    Lifetime lifetime
) : IInitialize, IProfileNews, IDisposable
{
    private readonly List<AchievementsSection> m_Sections = [];

    /// <summary>One at each check; further ones wait for the next.</summary>
    public event Action<Achievement>? OnAnnounced;

    public Signal Arrived { get; } = new();

    public Signal Seen { get; } = new();

    public bool IsFeatureEnabled => configuration.Config.IsFeatureEnabled;

    public IReadOnlyList<AchievementsSection> AchievementsSections => m_Sections;

    public IEnumerable<Achievement> Achievements => m_Sections.SelectMany(section => section.Achievements);

    public bool HasNews => Achievements.Any(achievement => achievement is { IsComplete: true, IsNotified: false });

    void IInitialize.Initialize()
    {
        if (!IsFeatureEnabled)
        {
            data.Erase();
            return;
        }
        m_Sections.AddRange(configs.Sections.Select(LoadSection));
        if (data.AchievementsSections.Count == 0)
            SaveAchievements();
        foreach (var achievement in Achievements)
        {
            achievement.OnAchievementProgress += SaveAchievements;
            achievement.Task.OnTaskCompleted += SaveAchievements;
        }
        league.OnCacheUpdated.Listen(lifetime, CompleteLeagueGoals);
    }

    void IDisposable.Dispose()
    {
        foreach (var achievement in Achievements)
            achievement.Task.Dispose();
    }

    public Achievement? Find(int id) => Achievements.FirstOrDefault(achievement => achievement.Config.Id == id);

    /// <summary>It is unlocked with the next check, so that its toast falls into no level and no other celebration.</summary>
    public void ForceCompleteAchievement(int id)
    {
        if (Find(id) is { IsComplete: false } achievement)
            achievement.Task.CHEAT_ForceComplete();
    }

    /// <summary>Dates and rewards all that are done, and announces the first of which the player has not heard.</summary>
    public void CheckCompletedAchievements()
    {
        var completed = Achievements.Where(achievement => achievement.IsComplete).ToList();
        var unrewarded = completed.FindAll(achievement => !achievement.IsRewardsClaimed);
        var announced = completed.Find(achievement => !achievement.IsNotified);
        foreach (var achievement in unrewarded)
            Unlock(achievement);
        if (announced is not null)
        {
            announced.IsNotified = true;
            tracker.TrackAchievementUnlocked(announced.Config.Id);
            OnAnnounced?.Invoke(announced);
        }
        if (completed.Exists(achievement => !achievement.IsPresented))
            Arrived.Invoke();
        if (unrewarded.Count > 0 || announced is not null)
            SaveAchievements();
    }

    public void AchievementsScreenOpened()
    {
        Seen.Invoke();
        tracker.TrackScreenOpened();
    }

    /// <summary>The player has asked for its details.</summary>
    public void Present(Achievement achievement)
    {
        // The home page's check may not have come yet, and would pass over a presented one in silence.
        if (achievement is { IsComplete: true, IsNotified: false })
            tracker.TrackAchievementUnlocked(achievement.Config.Id);
        if (achievement is { IsComplete: true, IsRewardsClaimed: false })
            Unlock(achievement);
        achievement.MarkPresented();
        tracker.TrackAchievementDetailOpened(achievement.Config.Id);
        SaveAchievements();
    }

    public void SaveAchievements()
    {
        data.AchievementsSections = m_Sections.ConvertAll(section => new SerializableSection
        {
            AchievementSectionsType = section.Config.Section,
            Achievements = [.. section.Achievements.Select(achievement => achievement.ToSerializable())],
        });
        data.Save();
    }

    /// <summary>What is new in the game begins fresh; what the game no longer has is dropped.</summary>
    private AchievementsSection LoadSection(AchievementSectionConfig section)
    {
        var saved = data.AchievementsSections.Find(stored => stored.AchievementSectionsType == section.Section)?.Achievements;
        return new(section, section.Configs.ConvertAll(config => new Achievement(config, saved?.Find(x => x.AchievementID == config.Id), tasks)));
    }

    private void Unlock(Achievement achievement)
    {
        achievement.IsRewardsClaimed = true;
        if (string.IsNullOrEmpty(achievement.UnlockDate))
            achievement.UnlockDate = clock.Now.ToString("d", CultureInfo.CurrentCulture);
        foreach (var reward in achievement.Config.RewardDefinition)
            rewards.GiveReward(reward, EGameLocation.achievements);
    }

    private void CompleteLeagueGoals()
    {
        if (league.GetPlayerData() is not { } player)
            return;
        foreach (var goal in configs.LeagueGoals.Where(goal => goal.IsReached(league.PlayerLeagueTier, player.PositionInRanking)))
            ForceCompleteAchievement(goal.AchievementId);
    }
}
