namespace Tumbrix.Shop;

/// <summary>What members of the club get for free.</summary>
public interface IVipClub
{
    /// <summary>The dial after a won level costs no video.</summary>
    bool IsFreeMultiply { get; }
}

/// <summary>Before there is a club.</summary>
public sealed class NullVipClub : IVipClub
{
    public bool IsFreeMultiply => false;
}
