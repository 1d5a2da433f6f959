/*
 * Carries one player's stored state between the database and the code that shows it. The three
 * required properties are fixed once the record is made; the other fields are changed in place and
 * reach the database only through Accounts.Save.
 */
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>One row of the accounts.</summary>
internal sealed record Account
{
    public required string Id { get; init; }
    public required long Created { get; init; }
    public required string InviteCode { get; init; }
    public string Name = "",
        Avatar = "ProfileAvatars_0",
        AvatarUrl = "",
        Country = "";
    public SubscriptionType Subscription;
    public int BadgeBest,
        BadgeCount,
        ClubNumber;
    /// <summary>
    /// The Id of the inviting account, or null; Accounts.CountInvited counts the rows that hold it.
    /// </summary>
    public string? InvitedBy;

    /// <summary>How the player looks in rankings and profiles.</summary>
    public PlayerData Entry(int points = 0, int position = 0) =>
        new()
        {
            Badge = new() { BestPosition = BadgeBest, Counter = BadgeCount },
            UserId = Id,
            DisplayName = Name,
            AvatarUrl = AvatarUrl,
            AvatarId = Avatar,
            Points = points,
            PositionInRanking = position,
            CountryCode = Country,
            SubscriptionType = Subscription,
        };
}
