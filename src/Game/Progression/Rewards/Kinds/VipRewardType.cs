/*
 * Describes a club membership by its type and its length.
 */
using Tumbrix.Shop;

namespace Tumbrix.Progression;

/// <summary>Membership of the club.</summary>
public sealed class VipRewardType : RewardTypeDefinition
{
    public EVipType VipType;
    public EDuration Duration;

    public override ERewardConfigType RewardType => ERewardConfigType.Vip;
}

/// <summary>
/// The values are plain positions, not months: Month3 is 1.
/// </summary>
public enum EDuration
{
    Month1 = 0,
    Month3 = 1,
    Lifetime = 2,
}
