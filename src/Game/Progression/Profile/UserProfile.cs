using BackendHttp;
using Newtonsoft.Json;
using Tumbrix.Core;

namespace Tumbrix.Progression;

public enum UserType
{
    Normal = 0,
    Silver = 1,
    Gold = 2,
}

/// <summary>Best places in the god tier.</summary>
public readonly record struct BadgeData(int BestPosition, int Counter)
{
    /// <summary>The badge's text, which stands before a name.</summary>
    internal string Label => "G" + UI.NumberAbbreviation.Abbreviate(BestPosition, 0, 10);

    public static bool IsNewBadgeBetterAndVisuallyDifferent(BadgeData previous, BadgeData current) =>
        (current.BestPosition < previous.BestPosition || previous.Counter == 0 && current.Counter > 0) && current.Label != previous.Label;

    public static BadgeData From(Badge? badge) => badge is null ? default : new(badge.BestPosition, badge.Counter);
}

/// <summary>A player as everybody sees him.</summary>
public sealed class UserProfile
{
    [JsonConstructor]
    public UserProfile(
        string? userId,
        string? name,
        UserType userType,
        bool isPlayer,
        string? avatarId,
        string? avatarUrl,
        string? countryCode,
        BadgeData badgeData
    )
    {
        UserId = userId;
        Name = name;
        AvatarId = avatarId;
        AvatarUrl = avatarUrl;
        CountryCode = countryCode;
        IsPlayer = isPlayer;
        UserType = userType;
        BadgeData = badgeData;
    }

    // The order is that of the saved form.
    public string? UserId { get; private set; }
    public string? Name { get; private set; }

    /// <summary>Who has chosen no name is "You" on his own screen, and a label that shows it follows the language.</summary>
    [JsonIgnore]
    public string? ShownName =>
        IsPlayer && Localization.GetTranslation(PlayerProfileData.DefaultNameLocalizationKey) is var you && Name == you ? you : Name;
    public string? AvatarId { get; private set; }

    /// <summary>Where the picture of the avatar "UrlAvatar" is.</summary>
    public string? AvatarUrl { get; private set; }
    public string? CountryCode { get; private set; }

    /// <summary>The one who holds this game in his hands.</summary>
    public bool IsPlayer { get; private set; }
    public UserType UserType { get; private set; }
    public BadgeData BadgeData { get; private set; }
    public AvatarData AvatarData => new(AvatarId, AvatarUrl);

    public static UserProfile CreateFromPlayerData(BackendHttp.PlayerData data, bool isPlayer) =>
        new(
            data.UserId,
            data.DisplayName,
            GetUserType(data.SubscriptionType),
            isPlayer,
            data.AvatarId,
            data.AvatarUrl,
            data.CountryCode,
            BadgeData.From(data.Badge)
        );

    /// <summary>The lower of the two paid tiers is called gold, and wears silver.</summary>
    public static UserType GetUserType(SubscriptionType sType) =>
        sType switch
        {
            SubscriptionType.GOLD => UserType.Silver,
            SubscriptionType.ELITE => UserType.Gold,
            _ => UserType.Normal,
        };

    public static UserProfile CreateFromAnother(UserProfile other) => other.CloneWithBadge(other.BadgeData);

    public UserProfile CloneWithBadge(BadgeData badge) => new(UserId, Name, UserType, IsPlayer, AvatarId, AvatarUrl, CountryCode, badge);

    public void SetUserId(string? userId) => UserId = userId;

    public void Update(string? name, string? avatarId, string? avatarUrl, string? countryCode, UserType userType, BadgeData badgeData)
    {
        Name = name;
        AvatarId = avatarId;
        AvatarUrl = avatarUrl;
        CountryCode = countryCode;
        UserType = userType;
        BadgeData = badgeData;
    }

    public bool IsEqual(UserProfile other) =>
        (UserId, Name, AvatarData, CountryCode, IsPlayer, UserType, BadgeData)
        == (other.UserId, other.Name, other.AvatarData, other.CountryCode, other.IsPlayer, other.UserType, other.BadgeData);
}
