/*
 * Holds the saved state of one season: calendar, points, tiers, claims, pass, missions and
 * counters. The public setters go through Change, but edits inside a dictionary or list don't pass
 * them. When a season is left, PutBy copies the record into LeftSeasons and Reset clears the rest;
 * if the same start comes round again, TakeUp brings the copy back. MergeWith joins this record
 * with another copy. The JSON names are the save format, so a renamed one no longer finds its
 * value in existing saves.
 */
using Newtonsoft.Json;
using Tumbrix.Data;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>How far the player is in the season, and its missions.</summary>
public sealed class SeasonsData : BaseData, IEventData
{
    [JsonProperty("m_EventId")]
    public long EventId
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Stays when a new season begins.</summary>
    [JsonProperty("m_VariantId")]
    public int VariantId
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_State")]
    public EventState State
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_StartingTime")]
    public DateTime StartingTime
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_EventDurationInHours")]
    public float EventDurationInHours
    {
        get;
        set
        {
            // A difference no larger than SameDuration is dropped, so that float noise doesn't
            // count as a change of the record.
            if (MathF.Abs(value - field) > IEventData.SameDuration)
                Change(ref field, value);
        }
    }

    /// <summary>Towards the next tier.</summary>
    [JsonProperty("m_SeasonPoints")]
    public int SeasonPoints
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_Premium")]
    public bool HasPremium
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// Tiers reached on the track, 0 before the first. It stops at the number of steps, and
    /// StarsTier counts on from there.
    /// </summary>
    [JsonProperty("m_CurrentTier")]
    public int CurrentTier
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>By tier.</summary>
    [JsonProperty("m_ClaimedRewards")]
    public Dictionary<int, ClaimedReward> ClaimedRewards
    {
        get;
        set => Change(ref field, value);
    } = [];

    /// <summary>
    /// SeasonsManager copies these from the remote config when it prepares a season, so the running
    /// season reads its own list and not the config.
    /// </summary>
    [JsonProperty("m_BlacklistedCards")]
    public List<int> BlacklistedCards
    {
        get;
        set => Change(ref field, value);
    } = [];

    [JsonProperty("m_DailyMissions")]
    public SerializedSeasonMissions DailyMissions
    {
        get;
        set => Change(ref field, value);
    } = new();

    [JsonProperty("m_WeeklyMissions")]
    public SerializedSeasonMissions WeeklyMissions
    {
        get;
        set => Change(ref field, value);
    } = new();

    [JsonProperty("m_SeasonalMissions")]
    public SerializedSeasonMissions SeasonalMissions
    {
        get;
        set => Change(ref field, value);
    } = new();

    [JsonProperty("m_MissionsBonusIteration")]
    public int MissionsBonusIteration
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// Grows by the same amounts as SeasonPoints, but buying a tier takes nothing from it.
    /// </summary>
    [JsonProperty("m_TotalPoints")]
    public int TotalPoints
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_DailyMissionsCompleted")]
    public int DailyMissionsCompleted
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_WeeklyMissionsCompleted")]
    public int WeeklyMissionsCompleted
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_SeasonalMissionsCompleted")]
    public int SeasonalMissionsCompleted
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_DailyMissionsClaimed")]
    public int DailyMissionsClaimed
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_WeeklyMissionsClaimed")]
    public int WeeklyMissionsClaimed
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_SeasonalMissionsClaimed")]
    public int SeasonalMissionsClaimed
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Tiers claimed beyond the end of the track.</summary>
    [JsonProperty("m_StarsTier")]
    public int StarsTier
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The last two seasons, as the player left them: one that a wrong clock took, and the one that it brought.</summary>
    [JsonProperty("m_LeftSeasons", DefaultValueHandling = DefaultValueHandling.Ignore)]
    private List<SeasonsData>? LeftSeasons { get; set; }

    // Of older games. Nobody asks for them; they stay in the file.
    [JsonProperty("m_MissionsCompleted")]
    private int MissionsCompleted { get; set; }

    [JsonProperty("m_MissionsClaimed")]
    private int MissionsClaimed { get; set; }

    /// <summary>
    /// A tier without an entry counts as unclaimed on both sides.
    /// </summary>
    public bool IsRewardClaimed(int tier, bool premium) =>
        ClaimedRewards.TryGetValue(tier, out var claimed) && (premium ? claimed.Premium : claimed.Regular);

    public bool WasRewardClaimedAsFallback(int tier, bool premium) =>
        ClaimedRewards.TryGetValue(tier, out var claimed) && (premium ? claimed.PremiumFallback : claimed.Fallback);

    public void ClaimReward(int tier, bool premium, bool fallback)
    {
        // A tier without an entry starts with all four flags false. Only the claimed side is then
        // changed: if the free side of tier 3 was taken before, claiming the premium side leaves
        // Regular and Fallback as they were.
        var claimed = ClaimedRewards.GetValueOrDefault(tier);
        ClaimedRewards[tier] = premium
            ? claimed with
            {
                Premium = true,
                PremiumFallback = fallback,
            }
            : claimed with
            {
                Regular = true,
                Fallback = fallback,
            };
        // The entry is replaced inside the dictionary, past the setter of ClaimedRewards, so the
        // record has to be saved here.
        Save();
    }

    /// <summary>
    /// A type that is neither daily nor weekly falls to the seasonal missions.
    /// CountCompletedMission and CountClaimedMission sort in the same way, so a new container type
    /// needs a case in all three.
    /// </summary>
    public SerializedSeasonMissions MissionsOf(SeasonMissionsContainerType type) =>
        type switch
        {
            SeasonMissionsContainerType.Daily => DailyMissions,
            SeasonMissionsContainerType.Weekly => WeeklyMissions,
            _ => SeasonalMissions,
        };

    public void CountCompletedMission(SeasonMissionsContainerType type)
    {
        if (type == SeasonMissionsContainerType.Daily)
            DailyMissionsCompleted++;
        else if (type == SeasonMissionsContainerType.Weekly)
            WeeklyMissionsCompleted++;
        else
            SeasonalMissionsCompleted++;
    }

    public void CountClaimedMission(SeasonMissionsContainerType type)
    {
        if (type == SeasonMissionsContainerType.Daily)
            DailyMissionsClaimed++;
        else if (type == SeasonMissionsContainerType.Weekly)
            WeeklyMissionsClaimed++;
        else
            SeasonalMissionsClaimed++;
    }

    /// <summary>Before it is reset.</summary>
    public void PutBy()
    {
        var left = new SeasonsData();
        left.TakeAll(this);
        // TakeAll brings this record's own list along. If it stayed, each copy would carry the
        // earlier copies inside it, and the save would grow with every season.
        left.LeftSeasons = null;
        // At most two stay: with A and B put by, leaving C gives B and C.
        LeftSeasons = [.. (LeftSeasons ?? []).TakeLast(1), left];
    }

    /// <summary>Only a wrong clock brings a season twice. It goes on as the player left it, once it has begun.</summary>
    public void TakeUp()
    {
        // The start is what identifies a season. Without a list or a match, the fresh record stays
        // as it is.
        if (LeftSeasons?.Find(season => season.StartingTime == StartingTime) is not { } left)
            return;
        (left.State, left.EventDurationInHours) = (State, EventDurationInHours);
        // The list has to be handed over before TakeAll, which replaces this record's list with
        // the one in left. The season that is taken up drops out of it, as it is the current one
        // again.
        left.LeftSeasons = [.. LeftSeasons.Where(season => season != left)];
        // Variant, card blacklist, pass and claims come back as they were left. Only the state and
        // the duration are those that the record had just now.
        TakeAll(left);
        Save();
    }

    public void Reset()
    {
        InitFromDefaults();
        Save();
    }

    /// <summary>
    /// A value that is not named here falls back to its default. LeftSeasons has to be passed on,
    /// or TakeUp would find nothing after a reset.
    /// </summary>
    public override void InitFromDefaults() => TakeAll(new SeasonsData { VariantId = VariantId, LeftSeasons = LeftSeasons });

    /// <summary>The later season counts; of two copies of the same one, value by value, the one that is further on.</summary>
    public override void MergeWith(BaseData other)
    {
        if (other is not SeasonsData o)
            return;
        // A later season replaces this one even if less was reached in it, and an earlier one is
        // ignored.
        if (o.StartingTime > StartingTime)
            TakeAll(o);
        else if (o.StartingTime == StartingTime)
            MergeData(o);
    }

    private void MergeData(SeasonsData o)
    {
        // Each value is compared by itself, so tier 5 with 80 points and tier 6 with 10 points
        // give tier 6 with 80. Values not named in this method, such as the variant and the card
        // blacklist, stay as they are here.
        SeasonPoints = Math.Max(SeasonPoints, o.SeasonPoints);
        CurrentTier = Math.Max(CurrentTier, o.CurrentTier);
        TotalPoints = Math.Max(TotalPoints, o.TotalPoints);
        DailyMissionsCompleted = Math.Max(DailyMissionsCompleted, o.DailyMissionsCompleted);
        WeeklyMissionsCompleted = Math.Max(WeeklyMissionsCompleted, o.WeeklyMissionsCompleted);
        SeasonalMissionsCompleted = Math.Max(SeasonalMissionsCompleted, o.SeasonalMissionsCompleted);
        DailyMissionsClaimed = Math.Max(DailyMissionsClaimed, o.DailyMissionsClaimed);
        WeeklyMissionsClaimed = Math.Max(WeeklyMissionsClaimed, o.WeeklyMissionsClaimed);
        SeasonalMissionsClaimed = Math.Max(SeasonalMissionsClaimed, o.SeasonalMissionsClaimed);
        MissionsBonusIteration = Math.Max(MissionsBonusIteration, o.MissionsBonusIteration);
        StarsTier = Math.Max(StarsTier, o.StarsTier);
        // A pass in either copy is enough.
        HasPremium |= o.HasPremium;
        // Goes through the other copy's tiers only; tiers claimed just here keep their entries.
        foreach (var (tier, claimed) in o.ClaimedRewards)
        {
            // A reward that only the other device gave keeps its own word on whether it was the replacement.
            bool isKnown = ClaimedRewards.TryGetValue(tier, out var own);
            ClaimedRewards[tier] = isKnown
                ? own with
                {
                    Regular = own.Regular || claimed.Regular,
                    Premium = own.Premium || claimed.Premium,
                }
                : claimed;
        }
        DailyMissions.Merge(o.DailyMissions);
        WeeklyMissions.Merge(o.WeeklyMissions);
        SeasonalMissions.Merge(o.SeasonalMissions);
    }
}

/// <summary>What the player took of a tier. A fallback was given in place of something that he had already.</summary>
public record struct ClaimedReward(bool Premium, bool Regular, bool Fallback, bool PremiumFallback);

/// <summary>Missions that change together.</summary>
public sealed class SerializedSeasonMissions
{
    public bool ShouldMissionsRotate { get; set; }
    public DateTime RefreshTime { get; set; }

    public List<SerializableMission> Missions { get; set; } = [];

    public void Override(SeasonMissions container)
    {
        ShouldMissionsRotate = container.ShouldMissionsRotate;
        RefreshTime = container.RefreshTime;
        // The list is built anew, so missions that the container no longer holds leave the record
        // too.
        Missions = [.. container.Missions.Select(mission => mission.ToSerializable())];
    }

    public void Merge(SerializedSeasonMissions other)
    {
        ShouldMissionsRotate |= other.ShouldMissionsRotate;
        // A later refresh time means a newer set of missions, so the older list is dropped and not
        // mixed in. With equal times, or an older set on the other side, the two lists go to
        // MergeAll.
        if (RefreshTime < other.RefreshTime)
        {
            RefreshTime = other.RefreshTime;
            Missions = other.Missions;
        }
        else
            SerializableMission.MergeAll(Missions, other.Missions);
    }
}
