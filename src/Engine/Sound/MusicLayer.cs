namespace Tumbrix.Engine;

/// <summary>One instrument of a piece of music, heard in some states only.</summary>
public sealed class MusicLayer
{
    private static readonly string[] s_Names = ["c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b"];

    /// <summary>One word a step: a note as "c4" or "f#3", several with "+", "x" for the tone's own pitch, "." for none. "|" only helps the eye. Repeats to the end of the piece.</summary>
    public string Notes = "";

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

    internal string? Problem => Steps.Length == 0 ? "a layer has no notes" : Steps.FirstOrDefault(step => step is not ("." or "x") && step.Split('+').Any(n => PitchOf(n) == 0)) is { } wrong ? $"'{wrong}' is no note" : null;

    internal float Beats => Steps.Length * Step;

    private string[] Steps => Notes.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries);

    internal float[] Render(float tempo, int length)
    {
        var samples = new float[length];
        string[] steps = Steps;
        double width = Step * 60 / tempo * Synth.Rate;
        for (int i = 0; (int)(i * width) < length - 1; i++)
        {
            string step = steps[i % steps.Length];
            if (step == ".") continue;
            // The first of four is a little louder, as a hand would play it.
            float accent = i % 4 == 0 ? 1 : 0.8f;
            foreach (string note in step.Split('+')) Synth.Add(samples, Tone, (int)(i * width), note == "x" ? 1 : PitchOf(note), accent, wraps: true);
        }
        return samples;
    }

    /// <summary>Against a4; 0 when it is no note.</summary>
    private static float PitchOf(string note)
    {
        int name = note.Length < 2 ? -1 : Array.IndexOf(s_Names, note[..^1]);
        return name < 0 || !char.IsAsciiDigit(note[^1]) ? 0 : MathF.Pow(2, (note[^1] - '4') + (name - 9) / 12f);
    }
}
