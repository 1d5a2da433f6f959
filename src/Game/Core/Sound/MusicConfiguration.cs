/*
 * Holds the music switch and the top volume, once plainly and once as a cheat configuration, both
 * read through one interface.
 */
namespace Tumbrix.Core;

public interface IMusicConfiguration
{
    bool IsFeatureEnabled { get; }
    float MaxVolume { get; }
}

public sealed class MusicConfiguration : IMusicConfiguration
{
    public bool IsFeatureEnabled = true;
    public float MaxVolume = 1;

    /// <summary>
    /// Explicit, because the public field already has this name and a field can't implement an
    /// interface member.
    /// </summary>
    bool IMusicConfiguration.IsFeatureEnabled => IsFeatureEnabled;
    float IMusicConfiguration.MaxVolume => MaxVolume;
}

public sealed class MusicCheatConfiguration : CheatConfiguration, IMusicConfiguration
{
    public bool IsFeatureEnabled = true;
    public float MaxVolume = 1;

    bool IMusicConfiguration.IsFeatureEnabled => IsFeatureEnabled;
    float IMusicConfiguration.MaxVolume => MaxVolume;
}
