namespace Tumbrix.Battle;

/// <summary>Remote record: up to which base a rival has the player's own one.</summary>
public sealed class RivalsGeneratorConfig
{
    public int UseFixedDioramaIndexUntilDioramaValue = -1;
}
