namespace Tumbrix.Progression;

/// <summary>A mission as the records of its owners keep it.</summary>
public record struct SerializableMission(int SettingsId, SerializableTask? Task, bool IsClaimed, bool CanBeSkipped)
{
    /// <summary>Only copies of the same mission are merged.</summary>
    public void Merge(SerializableMission other)
    {
        if (other.SettingsId != SettingsId)
            return;
        if (other.Task is { } task)
            Task?.Merge(task);
        IsClaimed |= other.IsClaimed;
        CanBeSkipped |= other.CanBeSkipped;
    }

    /// <summary>What both have is merged; what only the others have is left out.</summary>
    public static void MergeAll(List<SerializableMission> missions, IReadOnlyList<SerializableMission> others)
    {
        for (int i = 0; i < missions.Count; i++)
        {
            var mission = missions[i];
            foreach (var other in others)
                mission.Merge(other);
            missions[i] = mission;
        }
    }
}
