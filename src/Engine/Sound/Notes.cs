namespace Tumbrix.Engine;

/// <summary>Notes by name: "c4" or "f#3". Counted in semitones; a4 (440 Hz) is 57.</summary>
internal static class Notes
{
    public const int Octave = 12,
        A4 = 57;

    private static readonly string[] s_Names = ["c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b"];

    /// <summary>Below 0 when it is none.</summary>
    public static int Find(string name)
    {
        int tone = name.Length < 2 ? -1 : Array.IndexOf(s_Names, name[..^1]);
        return tone < 0 || !char.IsAsciiDigit(name[^1]) ? -1 : (name[^1] - '0') * Octave + tone;
    }

    public static int Nearest(float hertz) => (int)MathF.Round(A4 + Octave * MathF.Log2(hertz / 440));

    /// <summary>The note's frequency as a multiple of that of a4.</summary>
    public static float Pitch(int note) => MathF.Pow(2, (note - A4) / (float)Octave);

    /// <summary>Root, third and fifth of a chord as "C" or "Am", within an octave; none when it is no chord.</summary>
    public static int[] Chord(string name)
    {
        bool minor = name.EndsWith('m');
        int root = Array.IndexOf(s_Names, name.TrimEnd('m').ToLowerInvariant());
        return root < 0 ? [] : [root, root + (minor ? 3 : 4), root + 7];
    }
}
