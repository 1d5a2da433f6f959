using Tumbrix.Meta;

namespace Tumbrix.Social;

/// <summary>The player's base as an attack meets it, whether it is a diorama or the city.</summary>
public sealed class PlunderedBase(MetaProgress progress, DioramaManager diorama, CityModel city)
{
    public void LoseBricks(int bricks)
    {
        if (progress.IsInCityMeta)
            city.LoseBricks(bricks);
        else
            diorama.AttackAndStealResourcesFromDiorama(bricks);
    }
}
