/*
 * Holds the stored achievements by section and joins them with those of another save. MergeWith
 * matches sections by type and achievements by id, takes over those it lacks, and leaves matching
 * pairs to SerializedAchievement.Merge. A flag that is set on either side stays set.
 */
using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Progression;

/// <summary>What the player has achieved, on whichever device.</summary>
public sealed class AchievementsData : BaseData
{
    [JsonProperty("m_AchievementsSections")]
    public List<SerializableSection> AchievementsSections { get; set; } = [];

    public override void InitFromDefaults() { }

    public void Erase()
    {
        AchievementsSections.Clear();
        Save();
    }

    public override void MergeWith(BaseData other)
    {
        if (other is not AchievementsData o)
            return;
        foreach (var section in o.AchievementsSections)
        {
            if (AchievementsSections.Find(x => x.AchievementSectionsType == section.AchievementSectionsType) is not { } own)
            {
                // The other save's section is taken over as the same object, not as a copy, so
                // both hold it afterwards.
                AchievementsSections.Add(section);
                continue;
            }
            foreach (var achievement in section.Achievements)
            {
                if (own.Achievements.Find(x => x.AchievementID == achievement.AchievementID) is { } known)
                    known.Merge(achievement);
                else
                    own.Achievements.Add(achievement);
            }
        }
    }
}

/// <summary>
/// Stored sections carry these values and MergeWith matches by them, so an existing number must
/// keep its meaning.
/// </summary>
public enum EAchievementSections
{
    Battle = 0,
    Armory = 1,
    Seasons = 2,
    Events = 3,
    ChampionsLeague = 4,
}

public sealed class SerializableSection
{
    public EAchievementSections AchievementSectionsType;
    public List<SerializedAchievement> Achievements = [];
}

public sealed class SerializedAchievement
{
    public int AchievementID;
    public SerializableTask? SerializableTask;
    public bool IsPresented;
    public string UnlockDate = "";
    public bool IsNotified;

    /// <summary>The rewards were given, whatever the name says: stored files have it so.</summary>
    public bool IsRewardPending;

    public void Merge(SerializedAchievement other)
    {
        if (other.SerializableTask is { } task)
            SerializableTask?.Merge(task);
        // Joined by or, so the order of merging does not matter to the flags, and a reward given
        // on one device counts as given in the result.
        IsPresented |= other.IsPresented;
        IsNotified |= other.IsNotified;
        IsRewardPending |= other.IsRewardPending;
        // The own date stays if there is one; the other only fills a gap.
        if (string.IsNullOrEmpty(UnlockDate))
            UnlockDate = other.UnlockDate;
    }
}
