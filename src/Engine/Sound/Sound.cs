namespace Tumbrix.Engine;

/// <summary>Sounds by the name of their event. Without a sound card every call is still allowed.</summary>
public static class Sound
{
    private static Mixer? s_Mixer;

    /// <summary>The music that plays as soon as there is a sound card.</summary>
    private static string? s_UnheardMusic;

    /// <summary>True from the start on, with a sound card or without one.</summary>
    public static bool Ready { get; private set; }

    /// <summary>Hears the game where nobody else does.</summary>
    internal static SoundRecording? Recording { get; set; }

    /// <summary>How many were posted so far, heard or not.</summary>
    public static long Posts { get; private set; }

    private static Mixer Mixer => s_Mixer ??= new(Content.All<SoundBank>());

    private static bool IsHeard => SoundCard.IsOpen || Recording is not null;

    public static void Start()
    {
        Ready = true;
        // With fixed frame time nobody waits for sounds to be heard.
        if (Recording is null && !Time.IsFixed && SoundCard.Open(Mixer))
            Prepare();
    }

    private static void Prepare()
    {
        var mixer = Mixer;
        Task.Run(mixer.Prepare);
    }

    public static void Stop()
    {
        SoundCard.Close();
        s_Mixer = null;
        s_UnheardMusic = null;
        Ready = false;
    }

    /// <summary>A name that is empty posts nothing. When the emitter is destroyed, its loops end.</summary>
    public static Voice Post(string name, Thing? emitter = null)
    {
        if (name.Length > 0)
            Posts++;
        if (IsHeard)
        {
            var voice = Mixer.Post(name, emitter);
            if (voice != Voice.Silent)
                Recording?.Note(name);
            return voice;
        }
        // A wrong name shows in runs that nobody hears, too.
        if (Ready && name.Length > 0 && Mixer.Find(name) is { } sound)
            s_UnheardMusic =
                sound.IsMusic ? name
                : sound.Stops == s_UnheardMusic ? null
                : s_UnheardMusic;
        return Voice.Silent;
    }

    /// <summary>Changes what is heard of the music, over a second.</summary>
    public static void State(string group, string state)
    {
        if (state != StateOf(group))
            Recording?.Note($"{group}={state}");
        Mixer.State(group, state);
    }

    public static string StateOf(string group) => Mixer.StateOf(group);

    /// <summary>0 to 100.</summary>
    public static void Set(string parameter, float value) => Mixer.Set(parameter, value);

    public static float Get(string parameter) => Mixer.Get(parameter);

    internal static void Run()
    {
        if (Recording is null && Ready && !Time.IsFixed && SoundCard.Search(Mixer))
        {
            Prepare();
            Post(s_UnheardMusic ?? "");
        }
        if (!IsHeard)
            return;
        Mixer.Update();
        Recording?.Add(Mixer, Time.RealDelta);
    }

    internal static void Reset() => Stop();
}
