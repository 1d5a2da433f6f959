namespace Tumbrix.Shop;

/// <summary>The club, as other features see it.</summary>
public interface IVipClub
{
    /// <summary>The tier is another one now.</summary>
    Signal OnSubscriptionChange { get; }

    EVipType VipType { get; }

    /// <summary>The club is open to this player. A member keeps it when it closes to others.</summary>
    bool HasAccess { get; }

    /// <summary>The dial after a won level costs no video.</summary>
    bool IsFreeMultiply { get; }

    void OpenMainScreen(EVipType type);
}

public static class EVipTypeExtensions
{
    public static string ToSupportDesk(this EVipType type) =>
        type switch
        {
            EVipType.None => "FREE",
            EVipType.Gold => "VIP",
            EVipType.Elite => "ELITE",
            _ => "NOT_SET", // no text
        };

    /// <summary>The key of the tier's name; of the club's name for somebody who is no member.</summary>
    public static string NameKey(this EVipType type) =>
        type switch
        {
            EVipType.Gold => "Subscription_Gold",
            EVipType.Elite => "Subscription_Elite",
            _ => "Subscription_Title",
        };
}
