namespace Tumbrix.Core;

public sealed class AudioManagerConfig : Asset
{
    /// <summary>Sounds also where the remote record switches them off.</summary>
    public bool ForceSoundsOn;
    public string GameplayChunkCompleted = "";
    public string SoundVolume = "SoundVolume",
        MusicVolume = "MusicVolume";
}
