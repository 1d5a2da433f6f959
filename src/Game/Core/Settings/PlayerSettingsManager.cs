/*
 * Connects the player's choices with the sound, music and haptics services and stores each change
 * in the preferences at once. Init must run first: it loads the stored values, and until then both
 * volumes read 0.
 */
namespace Tumbrix.Core;

/// <summary>What the player chose for this device: how loud, and whether the hand feels the game.</summary>
public sealed class PlayerSettingsManager(AudioManager audio, IMusicManager music, IRemoteConfig remote, IPublisher publisher, Lifetime lifetime)
{
    private const string HapticKey = "Haptic",
        SoundVolumeKey = "SoundVolume",
        MusicVolumeKey = "MusicVolume";

    /// <summary>The choice is kept also while the remote record forbids it.</summary>
    public bool IsHapticEnabled
    {
        get => Haptics.On && IsVibrationAllowed;
        set
        {
            // Only the effective state bows to the permission. If the player chooses true while
            // vibration is forbidden, haptics stay off but 1 is stored, and a later Init can turn
            // them on.
            Haptics.On = value && IsVibrationAllowed;
            Prefs.Set(HapticKey, value ? 1 : 0);
        }
    }

    public bool IsVibrationAllowed => Haptics.ArePossible && remote.Get<HapticConfiguration>().IsVibrationAllowed;

    public bool IsAudioEnabled => audio.IsFeatureEnabled;

    public bool IsMusicEnabled => music.IsFeatureEnabled;

    public float MusicMaxVolume => music.MusicMaxVolume;

    public float SoundVolume { get; private set; }

    public float MusicVolume { get; private set; }

    public async void Init()
    {
        IsHapticEnabled = Prefs.Int(HapticKey, 1) != 0;
        SoundVolume = Prefs.Float(SoundVolumeKey, 1);
        // Without a stored choice music starts at half its maximum: 0.8 gives 0.4.
        MusicVolume = Prefs.Float(MusicVolumeKey, MusicMaxVolume * 0.5f);
        // The volumes are readable before this wait, but the engine gets them only after it. They
        // are read from the properties again, so a change made meanwhile is kept.
        await Async.Until(() => Engine.Sound.Ready, lifetime.Token);
        audio.SetSoundVolumeProportion(SoundVolume);
        audio.SetMusicVolumeProportion(MusicVolume);
    }

    public void ChangeSoundVolume(float volume)
    {
        SoundVolume = volume;
        audio.SetSoundVolumeProportion(volume);
        Prefs.Set(SoundVolumeKey, volume);
    }

    public void ChangeMusicVolume(float volume)
    {
        MusicVolume = volume;
        audio.SetMusicVolumeProportion(volume);
        Prefs.Set(MusicVolumeKey, volume);
    }

    public void ShowGDPRSettings() => publisher.ShowPrivacySettings();
}
