namespace Tumbrix.Battle;

/// <summary>An element of a chunk that takes part only while its chunk is played.</summary>
public interface IChunkElement
{
    void ActivateInChunk(bool activate);
}
