using System.Globalization;
using BackendHttp;

namespace Tumbrix.Server;

internal static class Club
{
    private const long DayBegins = 5 * 3600;

    /// <summary>One reward a day for everybody; the first membership brings a number that stays.</summary>
    public static SubscriptionsSyncRes Sync(Account account, SubscriptionsSyncReq request, Func<int> nextNumber, long now)
    {
        account.Subscription = request.State;
        if (account.ClubNumber == 0 && request.State != SubscriptionType.NO_SUB)
            account.ClubNumber = nextNumber();
        return new()
        {
            RewardId = DateTimeOffset.FromUnixTimeSeconds(now - DayBegins).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            SubscriptionNumber = account.ClubNumber,
        };
    }
}
