/*
 * Cheats that add one ticket or take away all that the player owns.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class SkipetsCheats(SkipetsManager skipets)
{
    public void Add1Skipet() => skipets.Increment(1, EGameLocation.cheating);

    public void ClearSkipets() => skipets.Consume(skipets.NbSkipetsOwned, EGameLocation.cheating, "");
}
