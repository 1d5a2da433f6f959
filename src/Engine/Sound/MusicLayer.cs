namespace Tumbrix.Engine;

/// <summary>One instrument of a piece of music, heard in some states only.</summary>
public sealed class MusicLayer
{
    private const string Rest = ".",
        Own = "x",
        Root = "r",
        Fifth = "v";

    /// <summary>
    /// Whenever one has ended, another one follows. One word a step, "|" only helps the eye:
    /// a note as "c4" or "f#3"; "1" for the lowest tone of the piece's chord from <see cref="Low"/> on, "2" for the next one above it, and so on;
    /// "r" for the chord's root and "v" for the fifth over it; "x" for the tone's own pitch; several with "+"; "." for none.
    /// </summary>
    public List<string> Lines = [];

    public string Low = "c4";

    /// <summary>In beats.</summary>
    public float Step = 0.5f;

    /// <summary>Its pitches are those of the note a4 (440 Hz).</summary>
    public Tone Tone = new();

    public float Volume = 1;

    /// <summary>-1 left, 1 right.</summary>
    public float Pan;

    /// <summary>Heard while each of these groups is in one of these states.</summary>
    public Dictionary<string, List<string>> States = [];

    /// <summary>Parameters that act on the volume, each with its curve from 0 to 100.</summary>
    public Dictionary<string, Curve> Follows = [];

    private readonly Dictionary<(string Step, string Chord), float[]> m_Played = [];

    internal string[][] Steps => field ??= [.. Lines.Select(line => line.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries))];

    internal float Beats => Lines.Count == 0 ? 0 : Steps[0].Length * Step;

    internal string? Problem(IReadOnlyList<string> chords)
    {
        if (Beats == 0)
            return "a layer has no notes";
        if (Steps.Any(line => line.Length != Steps[0].Length))
            return "the lines of a layer differ in length";
        foreach (string step in Steps.SelectMany(line => line))
        foreach (string word in step.Split('+'))
            if (word is not (Rest or Own) && chords.Any(chord => NoteOf(word, chord) < 0))
                return $"'{word}' is no note";
        return null;
    }

    /// <summary>Makes all its notes.</summary>
    internal void Prepare(IReadOnlyList<string> chords)
    {
        var made = new Dictionary<string, float[]>();
        foreach (string step in Steps.SelectMany(line => line).Distinct())
        foreach (string chord in chords)
        {
            float[] pitches = step == Rest ? [] : [.. step.Split('+').Select(word => word == Own ? 1 : Notes.Pitch(NoteOf(word, chord)))];
            string name = string.Join(' ', pitches);
            if (!made.TryGetValue(name, out float[]? samples))
                made[name] = samples = pitches.Length == 0 ? [] : Synth.Render(Tone, pitches);
            m_Played[(step, chord)] = samples;
        }
    }

    internal float[] Played(string step, string chord) => m_Played[(step, chord)];

    /// <summary>Below 0 when it is none.</summary>
    private int NoteOf(string word, string chord)
    {
        int low = Notes.Find(Low);
        int[] tones = Notes.Chord(chord);
        if (low < 0 || tones.Length == 0)
            return -1;
        if (word is Root or Fifth)
            return FromLow(tones[0]) + (word == Fifth ? tones[2] - tones[0] : 0);
        if (!int.TryParse(word, out int number))
            return Notes.Find(word);
        int[] near = [.. tones.Select(FromLow).Order()];
        return number < 1 ? -1 : near[(number - 1) % near.Length] + (number - 1) / near.Length * Notes.Octave;

        int FromLow(int tone) => low + ((tone - low) % Notes.Octave + Notes.Octave) % Notes.Octave;
    }
}
