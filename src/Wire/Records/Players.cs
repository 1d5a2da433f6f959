/*
 * Defines the player, badge and timing types that rankings, events and attacks embed, along with
 * the requests that read and update profiles. A change to PlayerData or TimingData therefore
 * reaches the messages of those features too.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<SubscriptionType>))]
public enum SubscriptionType
{
    NO_SUB,
    GOLD,
    ELITE,
}

[JsonConverter(typeof(EnumByName<UpdatePlayerProfileResult>))]
public enum UpdatePlayerProfileResult
{
    /// <summary>
    /// Zero value, so an answer whose result is missing reads as SUCCESS.
    /// </summary>
    SUCCESS,
    INVALID_DISPLAY_NAME,
    INVALID_COUNTRY_CODE,
}

/// <summary>One player in any ranking, profile or attack.</summary>
public sealed class PlayerData
{
    public Badge? Badge;
    public string? UserId,
        DisplayName,
        AvatarUrl,
        AvatarId;
    public int Points,
        PositionInRanking;
    public string? CountryCode;
    public SubscriptionType SubscriptionType;
}

public sealed class Badge
{
    public int BestPosition,
        Counter;
}

/// <summary>Seconds from a moment to the answer: positive once it has passed, negative while it lies ahead.</summary>
public sealed class TimingData
{
    /// <summary>
    /// For an event that began 600 seconds ago and ends in 300, the start is 600 and the end is
    /// -300; it is running while the first is positive and the second negative.
    /// </summary>
    public int StartDeltaSeconds,
        EndDeltaSeconds;
}

public sealed class GetPlayerProfileResp
{
    public PlayerData? PlayerProfile;
}

public sealed class UpdatePlayerProfileReq
{
    public string? DisplayName,
        AvatarId,
        AvatarUrl,
        CountryCode;
}

public sealed class UpdatePlayerProfileResp
{
    public PlayerData? PlayerProfile;
    public UpdatePlayerProfileResult Result;
}

public sealed class GetPlayerProfilesReq
{
    public List<string> UserIds = [];
}

public sealed class GetPlayerProfilesResp
{
    public Dictionary<string, PlayerData> PlayerProfiles = [];
}

public sealed class GetPlayerProfileReq;
