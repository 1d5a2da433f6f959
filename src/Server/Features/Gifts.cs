using BackendHttp;

namespace Tumbrix.Server;

internal static class Gifts
{
    private const string CoinsRewardId = "1";

    public sealed class State
    {
        public List<Gift> All = [];

        /// <summary>When the next regular gift is due; 0 before the first.</summary>
        public long NextRegular;

        /// <summary>Since when the last one is to come, by a clock that was ahead or is behind.</summary>
        public long AheadSince;
    }

    /// <summary>Now and then there are some coins; they don't pile up for who is away, or leaves a gift lying.</summary>
    public static GetPendingGiftsResp Pending(State state, Account account, Moment at)
    {
        if (state.NextRegular == 0)
            state.NextRegular = at.Began(account.Created) + at.Schedule.FirstGift;
        long last = state.NextRegular - at.Schedule.GiftEvery;
        if (at.Now >= at.Began(last, ref state.AheadSince) + at.Schedule.GiftEvery && Unclaimed(state).Gifts.Count == 0)
        {
            state.All.Add(
                new()
                {
                    Id = $"gift-{state.All.Count}",
                    Items = new() { [CoinsRewardId] = at.Schedule.GiftCoins },
                    Message = "",
                    SentAtUnixSecs = at.Now,
                }
            );
            state.NextRegular = at.Now + at.Schedule.GiftEvery;
        }
        return new() { Data = Unclaimed(state) };
    }

    /// <summary>Answers for every id that was asked; a claim that is repeated gives nothing again.</summary>
    public static ClaimGiftsResp Claim(State state, ClaimGiftsReq request, long now)
    {
        var claimed = new Dictionary<string, bool>();
        foreach (string id in request.GiftIds)
        {
            var gift = state.All.Find(x => x.Id == id && x.ClaimedAtUnixSecs == 0);
            if (gift != null)
                gift.ClaimedAtUnixSecs = now;
            claimed[id] = gift != null || claimed.GetValueOrDefault(id);
        }
        return new() { Data = Unclaimed(state), ClaimedGifts = claimed };
    }

    public static SendGiftsDebugResp Send(State state, SendGiftsDebugReq request, string user, long now)
    {
        int number = state.All.Count;
        var gifts = request.NewGifts.ConvertAll(x => new Gift
        {
            Items = x.Items,
            Id = $"gift-{number++}",
            Message = x.Message ?? "",
            SentAtUnixSecs = now,
        });
        state.All.AddRange(gifts);
        return new() { Gifts = gifts, UserId = user };
    }

    private static GiftsData Unclaimed(State state) => new() { Gifts = state.All.FindAll(x => x.ClaimedAtUnixSecs == 0) };
}
