/*
 * Holds the champion cards and the wave count that ChampionsManager passes on.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

public sealed class ChampionsConfigs : UniqueConfigsContainer<ChampionConfig>
{
    public int WavesUntilRivalsCanShootFirstChampions = 1;
}
