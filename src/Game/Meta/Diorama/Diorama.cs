namespace Tumbrix.Meta;

/// <summary>A base that is not the player's own: a rival's, or one in a picture.</summary>
public sealed class Diorama(
    int dioramaIndex,
    DioramaConfiguration configuration,
    int segmentIndex,
    int segmentSpentResources,
    bool isDamaged,
    int shieldsCount
) : DioramaBase(dioramaIndex, configuration, segmentIndex, segmentSpentResources, isDamaged)
{
    public override int Shields => shieldsCount;
}
