/*
 * Describes collect events: a request without members is answered by a list, in which each event
 * joins its timing and status with the texts, images and limits of its configuration.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<CollectStatus>))]
public enum CollectStatus
{
    /// <summary>
    /// Zero value, so an event whose status was never set reads as ANTICIPATION.
    /// </summary>
    ANTICIPATION,
    RUNNING_WITHOUT_PLAYER,
    RUNNING_WITH_PLAYER,
    FINISHED,
}

public sealed class CollectListResp
{
    public List<CollectEvent> Events = [];
}

public sealed class CollectEvent
{
    public TimingData? TimingData;
    public CollectConfiguration? Configuration;
    public string? Id;
    public CollectStatus EventStatus;
}

public sealed class CollectConfiguration
{
    public string? Title,
        ChallengeName,
        RewardName,
        ResourceName,
        EventConfig,
        RewardType,
        Icon,
        Background,
        Gradient1;
    public string? Gradient2;
    public int MinDioramaIndex,
        ForcedSmallChallengesAmount;
}

public sealed class CollectListReq;
