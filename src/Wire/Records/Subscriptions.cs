/*
 * Pairs the request and response records of the two subscription routes; WireJson writes their
 * fields as snake_case JSON and leaves null ones out.
 */
namespace BackendHttp;

public sealed class SubscriptionsSyncReq
{
    public SubscriptionType State;
    public string? RewardIdToAck;
}

public sealed class SubscriptionsSyncRes
{
    public string? RewardId;
    public int SubscriptionNumber;
}

public sealed class SubscriptionsSetLastRewardGivenUnixDebugReq
{
    public int LastGivenUnix;
}

public sealed class SubscriptionsSetLastRewardGivenUnixDebugResp;
