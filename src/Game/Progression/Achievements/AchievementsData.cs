using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Progression;

/// <summary>What the player has achieved. Another device's copy replaces this one whole.</summary>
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
        if (other is AchievementsData o)
            AchievementsSections = o.AchievementsSections;
    }
}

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
}
