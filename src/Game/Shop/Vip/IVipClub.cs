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
