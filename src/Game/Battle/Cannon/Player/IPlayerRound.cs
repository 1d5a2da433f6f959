namespace Tumbrix.Battle;

/// <summary>Which cannon the player takes into battle, and with which numbers.</summary>
public interface IPlayerRound
{
    int CannonId { get; }

    CannonData CannonData { get; }
}
