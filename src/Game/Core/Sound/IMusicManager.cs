/*
 * Tells whether music is on and how loud it may get; the null version answers no and 0.
 */
namespace Tumbrix.Core;

public interface IMusicManager
{
    bool IsFeatureEnabled { get; }

    /// <summary>0 to 1.</summary>
    float MusicMaxVolume { get; }
}

public sealed class NullMusicManager : IMusicManager
{
    public bool IsFeatureEnabled => false;
    public float MusicMaxVolume => 0;
}
