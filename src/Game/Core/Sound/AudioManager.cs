using Sounds = Tumbrix.Engine.Sound;

namespace Tumbrix.Core;

/// <summary>The volumes of the whole game. An advertisement with sound of its own turns them down for its time.</summary>
public sealed class AudioManager : IDisposable
{
    private const float VolumeWhenAudioAds = 10;

    private readonly AudioManagerConfig m_Config;
    private readonly RemoteConfig m_RemoteConfig;
    private readonly IAds m_Ads;
    private float m_CurrentSoundVolume,
        m_CurrentMusicVolume;

    public AudioManager(AudioManagerConfig config, IRemoteConfig remote, IAds ads)
    {
        m_Config = config;
        m_RemoteConfig = remote.Get<RemoteConfig>();
        m_Ads = ads;
        ads.SoundStarted += TurnDown;
        ads.SoundEnded += TurnUp;
    }

    public bool IsFeatureEnabled => m_RemoteConfig.audioEnabled || m_Config.ForceSoundsOn;

    /// <summary>0 to 100.</summary>
    public void SetSoundVolume(float volume) => Sounds.Set(m_Config.SoundVolume, IsFeatureEnabled ? volume : 0);

    public void SetMusicVolume(float volume) => Sounds.Set(m_Config.MusicVolume, IsFeatureEnabled ? volume : 0);

    /// <summary>0 to 1.</summary>
    public void SetSoundVolumeProportion(float part) => SetSoundVolume(part * 100);

    public void SetMusicVolumeProportion(float part) => SetMusicVolume(part * 100);

    public void PostGameplayChunkCompletedSoundEvent() => Sounds.Post(m_Config.GameplayChunkCompleted);

    public void Dispose()
    {
        m_Ads.SoundStarted -= TurnDown;
        m_Ads.SoundEnded -= TurnUp;
    }

    private void TurnDown()
    {
        m_CurrentSoundVolume = Sounds.Get(m_Config.SoundVolume);
        m_CurrentMusicVolume = Sounds.Get(m_Config.MusicVolume);
        SetSoundVolume(Math.Min(m_CurrentSoundVolume, VolumeWhenAudioAds));
        SetMusicVolume(Math.Min(m_CurrentMusicVolume, VolumeWhenAudioAds));
    }

    private void TurnUp()
    {
        SetSoundVolume(m_CurrentSoundVolume);
        SetMusicVolume(m_CurrentMusicVolume);
    }
}
