using BackendHttp;
using Newtonsoft.Json;
using Tumbrix.Data;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The race that the player is in, and everybody else in it.</summary>
public sealed class PiggyRaceData : BaseData
{
    [JsonProperty("m_EventId")]
    public long EventId
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_HasEventBeenPresented")]
    public bool HasEventBeenPresented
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
    } = DateTime.MaxValue;

    /// <summary>The wait for rivals ends.</summary>
    [JsonProperty("m_PendingTime")]
    public DateTime PendingTime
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
            if (MathF.Abs(value - field) > IEventData.SameDuration)
                Change(ref field, value);
        }
    }

    [JsonProperty("m_OtherParticipants")]
    public List<SerializedPiggyRaceParticipant> OtherParticipants
    {
        get;
        set => Change(ref field, value);
    } = [];

    [JsonProperty("m_PlayerParticipant")]
    public SerializedPiggyRaceParticipant PlayerParticipant
    {
        get;
        set => Change(ref field, value);
    } =
        new()
        {
            IsPlayer = true,
            Velocity = 1,
            VelocityOffset = 1,
        };

    [JsonProperty("m_ExpectedPrize")]
    public int ExpectedPrize
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Found anew at every join.</summary>
    [JsonProperty("m_MidEventPotAmount")]
    public int MidEventPotAmount
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_Category")]
    public PiggyRaceCategory Category
    {
        get;
        set => Change(ref field, value);
    }

    [JsonProperty("m_RaceType")]
    public PiggyRaceType RaceType
    {
        get;
        set => Change(ref field, value);
    }

    [JsonIgnore]
    public DateTime EndingTime => StartingTime.Plus(TimeSpan.FromHours(EventDurationInHours));

    [JsonIgnore]
    public bool IsClaimable => State is EventState.Claimable or EventState.ExistRewardNotClaimed;

    /// <summary>The player races, or his prize waits.</summary>
    [JsonIgnore]
    public bool HasJoined => State == EventState.PlayerInEvent || IsClaimable;

    public override void InitFromDefaults() => Take(new PiggyRaceData());

    /// <summary>The later race counts; of the same race the copy that is further.</summary>
    public override void MergeWith(BaseData other)
    {
        if (other is PiggyRaceData cloud && ShouldOverrideWithCloud(cloud))
            Take(cloud);
    }

    public bool ShouldOverrideWithCloud(PiggyRaceData cloud)
    {
        // Each device works the start out from its own clock, so only the id tells that two copies are of one race.
        bool isSameRace = (EventId != 0 && EventId == cloud.EventId) || StartingTime == cloud.StartingTime;
        if (!isSameRace)
            return StartingTime < cloud.StartingTime;
        if (State == EventState.Claimed || cloud.State == EventState.Claimed)
            return State != EventState.Claimed;
        return PlayerParticipant.Progress.CompareTo(cloud.PlayerParticipant.Progress) <= 0;
    }

    private void Take(PiggyRaceData other)
    {
        EventId = other.EventId;
        State = other.State;
        HasEventBeenPresented = other.HasEventBeenPresented;
        StartingTime = other.StartingTime;
        PendingTime = other.PendingTime;
        EventDurationInHours = other.EventDurationInHours;
        OtherParticipants = other.OtherParticipants;
        PlayerParticipant = other.PlayerParticipant;
        ExpectedPrize = other.ExpectedPrize;
        Category = other.Category;
        RaceType = other.RaceType;
    }
}

/// <summary>One racer, as he is kept.</summary>
public sealed class SerializedPiggyRaceParticipant
{
    public bool IsPlayer { get; set; }

    /// <summary>How fast a rival that the game makes up is, and how far ahead in his rhythm; 0 for real ones.</summary>
    public float Velocity { get; set; }

    public float VelocityOffset { get; set; }
    public string UserId { get; set; } = "";
    public UserProfile? UserProfile { get; set; }
    public SerializedProgress Progress { get; set; } = new();
}

public sealed class SerializedProgress : IComparable<SerializedProgress>
{
    /// <summary>Counted from 1.</summary>
    public int Position { get; set; }

    public int TierIndex { get; set; }
    public int SpentBricksInTier { get; set; }
    public float TierProgress { get; set; }

    /// <summary>The player has seen it.</summary>
    public bool Updated { get; set; }

    public int CompareTo(SerializedProgress? other) =>
        (TierIndex, SpentBricksInTier).CompareTo((other?.TierIndex ?? 0, other?.SpentBricksInTier ?? 0));
}
