using Tumbrix.Meta;

namespace Tumbrix.Social;

/// <summary>The player's base as an attack meets it, whether it is a diorama or the city.</summary>
public sealed class PlunderedBase(MetaProgress progress, DioramaManager diorama, CityModel city)
{
    /// <summary>Tells how many were there to be taken.</summary>
    public int LoseBricks(int bricks) => progress.IsInCityMeta ? city.LoseBricks(bricks) : diorama.AttackAndStealResourcesFromDiorama(bricks);
}
