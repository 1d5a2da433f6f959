/*
 * Caps the wanted sound and music volumes and sends them to the engine under the names in the
 * config. The setters store what is wanted, the advertisement signals flip a flag, and both then
 * go through Apply, which works out the cap anew from the flag and the feature switch. The wanted
 * volumes themselves are never capped, so they come back unchanged after an advertisement.
 */
using Sounds = Tumbrix.Engine.Sound;

namespace Tumbrix.Core;

/// <summary>The volumes of the whole game. An advertisement with sound of its own turns them down for its time.</summary>
public sealed class AudioManager : IDisposable
{
    private const float VolumeWhenAudioAds = 10;

    private readonly AudioManagerConfig m_Config;
    private readonly RemoteConfig m_RemoteConfig;
    private float m_CurrentSoundVolume = 100,
        m_CurrentMusicVolume = 100;
    private bool m_IsAdvertHeard;

    public AudioManager(AudioManagerConfig config, IRemoteConfig remote, IAds ads, Lifetime lifetime)
    {
        m_Config = config;
        m_RemoteConfig = remote.Get<RemoteConfig>();
        ads.SoundStarted.Listen(lifetime, TurnDown);
        ads.SoundEnded.Listen(lifetime, TurnUp);
    }

    public bool IsFeatureEnabled => m_RemoteConfig.audioEnabled || m_Config.ForceSoundsOn;

    /// <summary>0 to 100.</summary>
    public void SetSoundVolume(float volume)
    {
        m_CurrentSoundVolume = volume;
        Apply();
    }

    public void SetMusicVolume(float volume)
    {
        m_CurrentMusicVolume = volume;
        Apply();
    }

    /// <summary>0 to 1.</summary>
    public void SetSoundVolumeProportion(float part) => SetSoundVolume(part * 100);

    public void SetMusicVolumeProportion(float part) => SetMusicVolume(part * 100);

    public void PostGameplayChunkCompletedSoundEvent() => Sounds.Post(m_Config.GameplayChunkCompleted);

    public void Dispose()
    {
        // The game may start anew in the middle of one.
        TurnUp();
    }

    private void TurnDown()
    {
        m_IsAdvertHeard = true;
        Apply();
    }

    private void TurnUp()
    {
        m_IsAdvertHeard = false;
        Apply();
    }

    private void Apply()
    {
        // A ceiling, not a factor: during an advertisement a volume of 60 goes out as 10, while
        // one of 4 stays 4. The switch is tested first, so a disabled feature gives 0 even then.
        float most =
            !IsFeatureEnabled ? 0
            : m_IsAdvertHeard ? VolumeWhenAudioAds
            : float.MaxValue;
        Sounds.Set(m_Config.SoundVolume, Math.Min(m_CurrentSoundVolume, most));
        Sounds.Set(m_Config.MusicVolume, Math.Min(m_CurrentMusicVolume, most));
    }
}
