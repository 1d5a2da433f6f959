namespace Tumbrix.Engine;

/// <summary>All that sounds, from the events of some banks. It knows no sound card: whoever plays or records asks it for samples.</summary>
public sealed class Mixer
{
    private const float Crossfade = 1, Hushed = 0.4f, ClimbWithin = 0.4f;

    // C major pentatonic, as ratios to its first note.
    private static readonly float[] s_Scale = [1, 1.122f, 1.26f, 1.498f, 1.682f, 2, 2.245f];

    private readonly Dictionary<string, SoundEvent> m_Events = [];
    private readonly Dictionary<string, float> m_Parameters = [];
    private readonly Dictionary<string, string> m_States = [];
    private readonly Dictionary<SoundEvent, (double At, int Step)> m_Climbs = [];
    private readonly List<Voice> m_Voices = [];
    private readonly List<Sounding> m_Soundings = [];
    private readonly Lock m_Lock = new();
    private double m_HushedUntil;

    public Mixer(IEnumerable<SoundBank> banks)
    {
        foreach (var bank in banks)
        {
            foreach (var (name, sound) in bank.Events)
            {
                sound.Bank = bank;
                if (!m_Events.TryAdd(name, sound)) Log.Error($"Two sounds are named '{name}'.");
            }
            foreach (var (name, value) in bank.Parameters) m_Parameters[name] = value;
            foreach (var (group, states) in bank.States) m_States[group] = states[0];
        }
    }

    public Voice Post(string name, Thing? emitter = null)
    {
        if (name.Length == 0) return Voice.Silent;
        if (Find(name) is not { } sound) return Voice.Silent;
        if (sound.Stops is { } other) StopAll(other);
        if (sound.Hushes > 0) m_HushedUntil = Time.RealNow + sound.Hushes;

        int others = 0;
        Voice? oldest = null;
        foreach (var v in m_Voices)
        {
            if (v.Event != sound || v.IsStopped) continue;
            oldest ??= v;
            others++;
        }
        if (others >= sound.MostVoices) oldest!.Stop(0.02f);
        // Each further one is 3 dB softer, so that a crowd stays small.
        var voice = new Voice(sound, emitter, MathF.Pow(0.708f, Math.Min(others, sound.MostVoices - 1)));
        m_Voices.Add(voice);
        // On fixed time it has to begin in the same frame each time.
        if (sound.IsMusic && Time.IsFixed) StartMusic(voice, sound);
        else if (sound.IsMusic) Task.Run(() => StartMusic(voice, sound));
        else if (sound.Tones.Count > 0 || sound.Sample is not null)
        {
            float pitch = Climb(sound) * (1 + sound.PitchSpread / 100 * (Random.Shared.NextSingle() * 2 - 1));
            Start(voice, [new Sounding(sound.Samples, pitch, 0, sound.Loop).At(VolumeOf(voice))]);
        }
        else voice.Stop();
        return voice;
    }

    /// <summary>Changes what is heard of the music, over a second.</summary>
    public void State(string group, string state)
    {
        if (!m_States.ContainsKey(group)) Log.Error($"No group of sound states is named '{group}'.");
        else m_States[group] = state;
    }

    /// <summary>0 to 100.</summary>
    public void Set(string parameter, float value)
    {
        if (!m_Parameters.ContainsKey(parameter)) Log.Error($"No sound parameter is named '{parameter}'.");
        else m_Parameters[parameter] = Math.Clamp(value, 0, 100);
    }

    public float Get(string parameter) => m_Parameters.GetValueOrDefault(parameter);

    /// <summary>Once a frame: loudness follows the game, and loops end with those who made them.</summary>
    public void Update()
    {
        for (int i = 0; i < m_Voices.Count; i++)
        {
            var voice = m_Voices[i];
            if (voice.Emitter is { Alive: false } && voice.Event!.Loop) voice.Stop(0.2f);
            if (!voice.IsPlaying) { m_Voices.RemoveAt(i--); continue; }
            float volume = VolumeOf(voice);
            for (int k = 0; k < voice.Soundings.Length; k++)
                voice.Soundings[k].Aim(voice.Event!.IsMusic ? volume * VolumeOf(voice.Event.Layers[k]) : volume, voice.Event.IsMusic ? Crossfade : 0.05f);
        }
    }

    /// <summary>Fills in the next samples, left and right in turn. Any thread.</summary>
    public void Mix(Span<float> buffer)
    {
        buffer.Clear();
        lock (m_Lock)
        {
            foreach (var sounding in m_Soundings) sounding.Mix(buffer);
            m_Soundings.RemoveAll(static s => s.IsOver);
        }
        // Where much comes together it presses softly against the ceiling, and does not crackle.
        foreach (ref float value in buffer)
            if (MathF.Abs(value) > 0.5f) value = MathF.CopySign(0.5f + 0.5f * MathF.Tanh((MathF.Abs(value) - 0.5f) * 2), value);
    }

    /// <summary>Makes the samples of all sounds, so that the first of each comes without delay. Any thread.</summary>
    internal void Prepare()
    {
        foreach (var sound in m_Events.Values)
            if (sound.Tones.Count > 0) _ = sound.Samples;
    }

    private void StopAll(string name)
    {
        if (Find(name) is not { } sound) return;
        foreach (var voice in m_Voices) if (voice.Event == sound) voice.Stop(Crossfade);
    }

    internal SoundEvent? Find(string name)
    {
        if (m_Events.TryGetValue(name, out var sound)) return sound;
        Log.Error($"No sound is named '{name}'.");
        return null;
    }

    private void StartMusic(Voice voice, SoundEvent sound)
    {
        try
        {
            var samples = sound.LayerSamples;
            Start(voice, [.. samples.Select((s, i) => new Sounding(s, 1, sound.Layers[i].Pan, sound.Loop))]);
        }
        catch (Exception e) { Log.Exception(e); }
    }

    private void Start(Voice voice, Sounding[] soundings)
    {
        lock (m_Lock)
        {
            if (voice.IsStopped) return;
            voice.Soundings = soundings;
            m_Soundings.AddRange(soundings);
        }
    }

    private float Climb(SoundEvent sound)
    {
        if (!sound.Climbs) return 1;
        var (at, step) = m_Climbs.GetValueOrDefault(sound, (double.MinValue, 0));
        step = Time.RealNow - at <= ClimbWithin ? Math.Min(step + 1, s_Scale.Length - 1) : 0;
        m_Climbs[sound] = (Time.RealNow, step);
        return s_Scale[step];
    }

    private float VolumeOf(Voice voice)
    {
        float volume = voice.Volume * voice.Event!.Volume * Following(voice.Event.Follows) * Following(voice.Event.Bank!.Follows);
        return voice.Event.IsMusic && Time.RealNow < m_HushedUntil ? volume * Hushed : volume;
    }

    private float VolumeOf(MusicLayer layer)
    {
        foreach (var (group, states) in layer.States)
            if (!states.Contains(m_States.GetValueOrDefault(group, ""))) return 0;
        return layer.Volume * Following(layer.Follows);
    }

    private float Following(Dictionary<string, Curve> curves)
    {
        float volume = 1;
        foreach (var (parameter, curve) in curves) volume *= curve.At(m_Parameters.GetValueOrDefault(parameter));
        return volume;
    }
}
