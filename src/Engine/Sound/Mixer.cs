namespace Tumbrix.Engine;

/// <summary>All that sounds, from the events of some banks. It knows no sound card: whoever plays or records asks it for samples.</summary>
public sealed class Mixer
{
    private const float Crossfade = 1,
        Hushed = 0.35f,
        RunDown = 0.3f;

    /// <summary>How far to one side a sound is heard when its source is at the edge of the picture.</summary>
    private const float WidestPan = 0.7f;

    /// <summary>So many sounds at once keep their loudness; more of them share it.</summary>
    private const float Few = 5;

    /// <summary>What is left of the small sounds while a great one rings.</summary>
    private const float HushedCrowd = 0.55f;

    private readonly Dictionary<string, SoundEvent> m_Events = [];
    private readonly Dictionary<string, float> m_Parameters = [];
    private readonly Dictionary<string, string> m_States = [];
    private readonly Dictionary<SoundEvent, Run> m_Runs = [];
    private readonly List<Voice> m_Voices = [];
    private readonly Stack<Voice> m_Spare = [];
    private readonly List<Sounding> m_Soundings = [];
    private readonly Lock m_Lock = new();
    private readonly Room m_Room = new();
    private readonly Limiter m_Limiter = new();
    private double m_HushedUntil,
        m_RunsDownUntil;
    private Tune? m_Tune;

    public Mixer(IEnumerable<SoundBank> banks)
    {
        foreach (var bank in banks)
        {
            foreach (var (name, sound) in bank.Events)
            {
                sound.Bank = bank;
                if (!m_Events.TryAdd(name, sound))
                    Log.Error($"Two sounds are named '{name}'.");
            }
            foreach (var (name, value) in bank.Parameters)
                m_Parameters[name] = value;
            foreach (var (group, states) in bank.States)
                m_States[group] = states[0];
        }
    }

    public Voice Post(string name, Thing? emitter = null)
    {
        if (name.Length == 0 || Find(name) is not { } sound)
            return Voice.Silent;
        if (!m_Runs.TryGetValue(sound, out var run))
            m_Runs[sound] = run = new(sound);
        if (!run.GoOn(Time.RealNow) && !sound.Loop && sound.Stops is null)
            return Voice.Silent;
        if (sound.Stops is { } other)
            StopAll(other, emitter);
        if (sound.Hushes > 0)
            m_HushedUntil = Math.Max(m_HushedUntil, Time.RealNow + sound.Hushes);
        if (sound.Slows)
            m_RunsDownUntil = m_HushedUntil;

        int others = MakeRoomAmongVoicesOf(sound);
        // Each further one is 3 dB softer, so that a crowd stays small.
        float volume = MathF.Pow(0.708f, Math.Min(others, sound.MostVoices - 1)) * run.Volume * RoomFor(sound);
        var voice = sound.IsShort && m_Spare.TryPop(out var spare) ? spare : new();
        voice.Begin(sound, emitter, volume);
        m_Voices.Add(voice);
        if (sound.IsMusic)
            StartMusic(voice, sound);
        else if (sound.Tones.Count > 0 || sound.Sample is not null)
        {
            float pitch = run.Pitch * (1 + sound.PitchSpread / 100 * (Random.Shared.NextSingle() * 2 - 1));
            int delay = sound.Grid > 0 && !run.IsFirst && m_Tune is { IsOver: false } tune ? tune.Until(sound.Grid) : 0;
            Start(voice, sound.Samples, pitch, delay);
        }
        else
            voice.Stop();
        return voice;
    }

    /// <summary>Stops the oldest voice of a sound that has as many as it may, and tells how many were playing.</summary>
    private int MakeRoomAmongVoicesOf(SoundEvent sound)
    {
        int playing = 0;
        Voice? oldest = null;
        foreach (var voice in m_Voices)
        {
            if (voice.Event != sound || voice.IsStopped)
                continue;
            oldest ??= voice;
            playing++;
        }
        if (playing >= sound.MostVoices)
            oldest!.Stop(0.02f);
        return playing;
    }

    /// <summary>Changes what is heard of the music, over a second.</summary>
    public void State(string group, string state)
    {
        if (!m_States.ContainsKey(group))
            Log.Error($"No group of sound states is named '{group}'.");
        else
            m_States[group] = state;
    }

    public string StateOf(string group) => m_States.GetValueOrDefault(group, "");

    /// <summary>0 to 100.</summary>
    public void Set(string parameter, float value)
    {
        if (!m_Parameters.ContainsKey(parameter))
            Log.Error($"No sound parameter is named '{parameter}'.");
        else
            m_Parameters[parameter] = Math.Clamp(value, 0, 100);
    }

    public float Get(string parameter) => m_Parameters.GetValueOrDefault(parameter);

    /// <summary>Once a frame: loudness follows the game, and loops end with those who made them.</summary>
    public void Update()
    {
        for (int i = 0; i < m_Voices.Count; i++)
        {
            var voice = m_Voices[i];
            if (voice.Emitter is { Alive: false } && voice.Event!.Loop)
                voice.Stop(0.2f);
            if (voice.Sounding?.IsOver ?? voice.IsStopped)
            {
                m_Voices.RemoveAt(i--);
                voice.Emitter = null;
                if (voice.Event!.IsShort)
                    m_Spare.Push(voice);
                continue;
            }
            if (voice.Sounding is Tune tune)
                Lead(tune, voice);
            else
                voice.Sounding?.Aim(StandsStill(voice) ? 0 : VolumeOf(voice), 0.05f);
        }
    }

    /// <summary>Fills in the next samples, left and right in turn. Any thread.</summary>
    public void Mix(Span<float> buffer)
    {
        buffer.Clear();
        lock (m_Lock)
        {
            foreach (var sounding in m_Soundings)
                sounding.Mix(buffer);
            m_Soundings.RemoveAll(static s => s.IsOver);
            m_Room.Add(buffer);
            m_Limiter.Apply(buffer);
        }
    }

    /// <summary>Makes the samples of all sounds, so that the first of each comes without delay. Any thread.</summary>
    internal void Prepare()
    {
        foreach (var sound in m_Events.Values)
            if (sound.Tones.Count > 0)
                _ = sound.Samples;
    }

    internal SoundEvent? Find(string name)
    {
        if (m_Events.TryGetValue(name, out var sound))
            return sound;
        Log.Error($"No sound is named '{name}'.");
        return null;
    }

    private void StopAll(string name, Thing? emitter)
    {
        if (Find(name) is not { } sound)
            return;
        foreach (var voice in m_Voices)
            if (voice.Event == sound && voice.Emitter == emitter)
                voice.Stop(sound.IsMusic ? Crossfade : 0.1f);
    }

    /// <summary>Its notes take a moment to make. On fixed time it has to begin in the same frame each time.</summary>
    private void StartMusic(Voice voice, SoundEvent sound)
    {
        if (Time.IsFixed)
            Begin();
        else
            Task.Run(Begin);

        void Begin()
        {
            try
            {
                m_Tune = new Tune(sound);
                Start(voice, m_Tune);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }

    private void Start(Voice voice, float[] samples, float pitch, int delay)
    {
        var sounding = voice.Sounding as SampleSounding ?? new();
        float volume = VolumeOf(voice),
            pan = PanOf(voice.Emitter);
        lock (m_Lock)
        {
            sounding.Begin(samples, volume, pitch, pan, delay, voice.Event!.Loop);
            Start(voice, sounding);
        }
    }

    /// <summary>A great fight is denser than a small one but hardly louder, and its fanfares are heard above it.</summary>
    private float RoomFor(SoundEvent sound)
    {
        if (!sound.IsShort || sound.MostVoices == 1)
            return 1;
        return MathF.Sqrt(Few / MathF.Max(Few, m_Voices.Count)) * (Time.RealNow < m_HushedUntil ? HushedCrowd : 1);
    }

    private void Start(Voice voice, Sounding sounding)
    {
        lock (m_Lock)
        {
            if (voice.IsStopped)
                return;
            voice.Sounding = sounding;
            m_Soundings.Add(sounding);
        }
    }

    private void Lead(Tune tune, Voice voice)
    {
        bool isHushed = Time.RealNow < m_HushedUntil,
            runsDown = Time.RealNow < m_RunsDownUntil;
        tune.Aim(VolumeOf(voice) * (isHushed ? Hushed : 1), isHushed ? 0.1f : Crossfade);
        tune.AimSpeed(runsDown ? RunDown : 1, runsDown ? 1.5f : 0.3f);
        for (int i = 0; i < voice.Event!.Layers.Count; i++)
            tune.AimLayer(i, VolumeOf(voice.Event.Layers[i]), Crossfade);
    }

    /// <summary>What moves in the world makes no noise while time stands still, however long that is.</summary>
    private static bool StandsStill(Voice voice) => voice.Event!.Loop && Time.Scale == 0 && IsInWorld(voice.Emitter);

    private static bool IsInWorld(Thing? emitter) => emitter is { Alive: true } && emitter.Above<Canvas>() is null;

    /// <summary>What happens in the world is heard from where it is seen.</summary>
    private static float PanOf(Thing? emitter) =>
        IsInWorld(emitter) && Camera.Main is { } camera ? Math.Clamp(camera.ToView(emitter!.Position).X * 2 - 1, -1, 1) * WidestPan : 0;

    private float VolumeOf(Voice voice) => voice.Volume * voice.Event!.Volume * Following(voice.Event.Follows) * Following(voice.Event.Bank!.Follows);

    private float VolumeOf(MusicLayer layer)
    {
        foreach (var (group, states) in layer.States)
            if (!states.Contains(m_States.GetValueOrDefault(group, "")))
                return 0;
        return layer.Volume * Following(layer.Follows);
    }

    private float Following(Dictionary<string, Curve> curves)
    {
        float volume = 1;
        foreach (var (parameter, curve) in curves)
            volume *= curve.At(m_Parameters.GetValueOrDefault(parameter));
        return volume;
    }
}
