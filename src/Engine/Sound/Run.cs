namespace Tumbrix.Engine;

/// <summary>Sounds of one kind that come soon after each other: of a thousand hits a few are heard, by and by softer and rarer, and tuned ones make a melody.</summary>
internal sealed class Run(SoundEvent sound)
{
    /// <summary>Seconds after which the next one begins a new run.</summary>
    private const float Pause = 0.4f;

    /// <summary>What the ear has got used to after so many.</summary>
    private const float Softest = 0.55f,
        Rarest = 2;
    private const int UsualAfter = 24;

    private const int HighestStep = 6;

    // C major pentatonic, in semitones: whatever plays together on it sounds well.
    private static readonly int[] s_Scale = [0, 2, 4, 7, 9];

    // What follows the climb, in steps of the scale.
    private static readonly int[] s_Refrain = [4, 5, 3, 4, 2, 3, 5, 6, 4, 2, 1, 3, 2, 4, 5, 6];

    private double m_Last = double.MinValue,
        m_Next;
    private int m_Count;

    public bool IsFirst => m_Count == 0;

    public float Volume => Num.Lerp(1, Softest, Usual);

    /// <summary>Against the first one.</summary>
    public float Pitch
    {
        get
        {
            if (!sound.Climbs || IsFirst)
                return 1;
            int step = m_Count <= HighestStep ? m_Count : s_Refrain[(m_Count - HighestStep - 1) % s_Refrain.Length],
                own = sound.Tones[0].LastNote,
                first = 0;
            while (Note(first + 1) <= own)
                first++;
            return MathF.Pow(2, (Note(first + step) - Note(first)) / (float)Notes.Octave);

            static int Note(int step) => step / s_Scale.Length * Notes.Octave + s_Scale[step % s_Scale.Length];
        }
    }

    private float Usual => MathF.Min(m_Count / (float)UsualAfter, 1);

    /// <summary>False when it is too soon for another one.</summary>
    public bool GoOn(double now)
    {
        if (now < m_Next)
            return false;
        m_Count = now - m_Last <= Pause ? m_Count + 1 : 0;
        m_Last = now;
        // An even rattle would sound like a machine.
        m_Next = now + sound.Gap / 1000 * Num.Lerp(1, Rarest, Usual) * (0.7f + 0.6f * Random.Shared.NextSingle());
        return true;
    }
}
