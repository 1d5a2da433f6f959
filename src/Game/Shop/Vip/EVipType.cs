namespace Tumbrix.Shop;

/// <summary>Saved as its number; higher is better.</summary>
public enum EVipType
{
    None = 0,
    Gold = 1,
    Elite = 2,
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
