using System.Globalization;
using BackendHttp;

namespace Tumbrix.Server;

internal static class Club
{
    private const long DayBegins = 5 * 3600;
    private const string DayFormat = "yyyy-MM-dd";

    public sealed class State
    {
        /// <summary>Since when the last reward's day is to come, by a clock that was ahead or is behind.</summary>
        public long AheadSince;
    }

    /// <summary>One reward a day for everybody; the first membership brings a number that stays.</summary>
    public static SubscriptionsSyncRes Sync(State state, Account account, SubscriptionsSyncReq request, Func<int> nextNumber, Moment at)
    {
        account.Subscription = request.State;
        if (account.ClubNumber == 0 && request.State != SubscriptionType.NO_SUB)
            account.ClubNumber = nextNumber();
        string today = DayOf(at.Now);
        bool isNew = !TryGetStart(request.RewardIdToAck, out long last) || DayOf(at.Began(last, ref state.AheadSince)) != today;
        return new() { RewardId = isNew ? today : request.RewardIdToAck, SubscriptionNumber = account.ClubNumber };
    }

    private static string DayOf(long time) => DateTimeOffset.FromUnixTimeSeconds(time - DayBegins).ToString(DayFormat, CultureInfo.InvariantCulture);

    /// <summary>False for the first reward, which comes without a day.</summary>
    private static bool TryGetStart(string? reward, out long start)
    {
        bool isDay = DateTimeOffset.TryParseExact(reward, DayFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var day);
        start = day.ToUnixTimeSeconds() + DayBegins;
        return isDay;
    }
}
