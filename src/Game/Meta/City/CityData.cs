/*
 * Holds the saved state of the city and the rules by which two copies of it are joined. MergeWith
 * goes part by part: the pile is compared here, while transition, onboarding, missions and known
 * buildings have merge methods of their own. Buildings are kept in a list with one record per id,
 * which GetBuilding ensures by adding only what FindBuilding misses.
 */
using Newtonsoft.Json;
using Tumbrix.Data;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The player's city.</summary>
public sealed class CityData : BaseData
{
    public CityTransitionFromDioramaData TransitionData = new();
    public CityOnboardingData OnboardingData = new();

    /// <summary>Bricks in the pile.</summary>
    public int Resources;

    public List<BuildingData> Buildings = [];
    public CityMissionData MissionsData = new();

    public override void InitFromDefaults()
    {
        TransitionData = new();
        OnboardingData = new();
        Resources = 0;
        Buildings = [];
        MissionsData = new();
    }

    /// <summary>
    /// Answers null without adding a record, so it suits callers that only read.
    /// </summary>
    public BuildingData? FindBuilding(EBuildingId id)
    {
        foreach (var building in Buildings)
            if (building.Id == id)
                return building;
        return null;
    }

    /// <summary>One that was never asked for begins now.</summary>
    public BuildingData GetBuilding(EBuildingId id)
    {
        if (FindBuilding(id) is null)
            Buildings.Add(new() { Id = id });
        return FindBuilding(id)!;
    }

    /// <summary>Of everything what is further on, also buildings that only the other copy has.</summary>
    public override void MergeWith(BaseData other)
    {
        var o = (CityData)other;
        TransitionData.MergeWith(o.TransitionData);
        OnboardingData.MergeWith(o.OnboardingData);
        // The larger pile wins, since a sum would count twice what both copies already hold: 300
        // and 500 give 500.
        Resources = Math.Max(Resources, o.Resources);
        MissionsData.Merge(o.MissionsData);
        foreach (var building in o.Buildings)
        {
            // A building unknown here is taken over as the same object, so both copies share it
            // afterwards.
            if (FindBuilding(building.Id) is { } known)
                known.Merge(building);
            else
                Buildings.Add(building);
        }
    }
}

/// <summary>
/// The numbers must rise with progress, because the merge keeps the greater one.
/// </summary>
public enum TransitionSteps
{
    None = 0,
    InTransition = 1,
    Completed = 2,
}

public sealed class CityTransitionFromDioramaData
{
    public bool TransitionCompleted;
    public TransitionSteps TransitionStep;

    public void CompleteTransition()
    {
        TransitionCompleted = true;
        TransitionStep = TransitionSteps.Completed;
    }

    public void MergeWith(CityTransitionFromDioramaData other)
    {
        TransitionCompleted |= other.TransitionCompleted;
        if (other.TransitionStep > TransitionStep)
            TransitionStep = other.TransitionStep;
    }
}

public sealed class CityOnboardingData
{
    public bool InOnboarding = true;

    /// <summary>From 1; 0 before the first.</summary>
    public int OnboardingStep;

    /// <summary>
    /// Derived from the two saved fields and therefore not stored. A finished onboarding counts
    /// even at step 0.
    /// </summary>
    [JsonIgnore]
    public bool HasAdvanced => !InOnboarding || OnboardingStep > 0;

    public void MergeWith(CityOnboardingData other)
    {
        // One copy that has finished is enough: true and false give false.
        InOnboarding &= other.InOnboarding;
        OnboardingStep = Math.Max(OnboardingStep, other.OnboardingStep);
    }
}

public sealed class CityMissionData
{
    public List<SerializableMission> Missions = [];

    /// <summary>The next one to be handed out.</summary>
    public int MissionIndex;

    /// <summary>They come in a fixed order: who was handed more of them has claimed more.</summary>
    public void Merge(CityMissionData other)
    {
        // The list and its index are taken together from one copy. With 5 here and 7 there, the
        // other copy is ahead; on a tie this one is. MergeAll gets both lists before the list
        // behind is dropped.
        var (ahead, behind) = other.MissionIndex > MissionIndex ? (other, this) : (this, other);
        SerializableMission.MergeAll(ahead.Missions, behind.Missions);
        (Missions, MissionIndex) = (ahead.Missions, ahead.MissionIndex);
    }
}
