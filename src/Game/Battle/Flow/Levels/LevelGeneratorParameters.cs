namespace Tumbrix.Battle;

/// <summary>How a level is put together from its chunks.</summary>
public sealed class LevelGeneratorParameters : Asset
{
    /// <summary>On this level, counted from 1, a rival's base is shown complete.</summary>
    public int ForceDioramaFullLevel = 2;

    /// <summary>A finished chunk sinks so far, in so many seconds.</summary>
    public float HideOffset = 1,
        HideDuration = 0.5f;

    /// <summary>In the classic layout each chunk after the first heads somewhere between these, in degrees.</summary>
    public Vector2 AngleMinMax;

    /// <summary>There the last road is so much longer when a rival's base stands at its end. In whole pieces of 6.</summary>
    public float DioramaPlatformExtension = 6;

    /// <summary>Metres a second at which the player rolls from chunk to chunk.</summary>
    public float MoveSpeed = 22;

    /// <summary>Where the cannon rolls in from, before the first chunk.</summary>
    public ChunkLink StartChunkLdLink;

    /// <summary>For who builds chunks: these stand in every level, whatever it was to be.</summary>
    public bool UseDebugChunks;
    public List<ChunkLink> DebugChunkLinks = [];
}
