/*
 * Lists pending gifts, claims them by id and sends new ones for debugging. A claim answers with a
 * flag for each gift as well as gift data, so one request can succeed for some ids and not for
 * others.
 */
namespace BackendHttp;

public sealed class GetPendingGiftsResp
{
    public GiftsData? Data;
}

public sealed class GiftsData
{
    public List<Gift> Gifts = [];
}

public sealed class Gift
{
    /// <summary>Amount by the id of a reward type.</summary>
    public Dictionary<string, int> Items = [];

    public string? Id,
        Message;
    /// <summary>
    /// Neither time is nullable, so a gift without a claim time reads as 0 there.
    /// </summary>
    public long SentAtUnixSecs,
        ClaimedAtUnixSecs;
}

public sealed class ClaimGiftsReq
{
    public List<string> GiftIds = [];
}

public sealed class ClaimGiftsResp
{
    public GiftsData? Data;
    public Dictionary<string, bool> ClaimedGifts = [];
}

public sealed class SendGiftsDebugReq
{
    public List<NewGift> NewGifts = [];
    public string? UserId;
}

/// <summary>
/// Has no id and no times; those appear on the Gift that comes back.
/// </summary>
public sealed class NewGift
{
    public Dictionary<string, int> Items = [];
    public string? Message;
}

public sealed class SendGiftsDebugResp
{
    public List<Gift> Gifts = [];
    public string? UserId;
}

public sealed class GetPendingGiftsReq;
