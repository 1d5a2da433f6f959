/*
 * Adds and deletes reward items for debugging; a delete names them by identifier alone, and both
 * answers return whole items.
 */
namespace BackendHttp;

public sealed class RewardItem
{
    public string? Identifier,
        Description,
        Version;
}

public sealed class AddRewardItemsDebugReq
{
    public List<RewardItem> RewardItems = [];
}

public sealed class AddRewardItemsDebugResp
{
    public List<RewardItem> RewardItems = [];
}

public sealed class DeleteRewardItemsDebugReq
{
    public List<string> Identifiers = [];
}

public sealed class DeleteRewardItemsDebugResp
{
    public List<RewardItem> RewardItems = [];
}
