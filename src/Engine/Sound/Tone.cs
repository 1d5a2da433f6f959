namespace Tumbrix.Engine;

/// <summary>Wood is the bar of a marimba, Tine the steel tongue of a music box: both strike bright and ring soft.</summary>
public enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
    Wood,
    Tine,
}

/// <summary>A tone of the synthesiser: its pitch slides while it fades, noise is mixed in, and a low-pass rounds it off.</summary>
public sealed class Tone
{
    public Wave Wave;

    /// <summary>In hertz.</summary>
    public float From = 440,
        To = 440;

    /// <summary>In place of a pitch, notes as "c5 e5 g5+c6 .", one after the other within <see cref="Over"/>.</summary>
    public string Notes = "";

    /// <summary>In milliseconds; At is its place in the sound, and for Hold it keeps its pitch and loudness before it fades.</summary>
    public float At,
        Attack = 2,
        Hold,
        Decay = 100;

    internal float Length => Attack + Hold + Decay;

    public float Gain = 0.3f;

    /// <summary>0 to 1.</summary>
    public float Noise;

    /// <summary>The noise of the blow that starts it, a few milliseconds long; 0 to 1.</summary>
    public float Knock;

    /// <summary>In hertz.</summary>
    public float LowPass = 20000;

    /// <summary>How much of the octave above rings with it, as in a bell; 0 to 1.</summary>
    public float Bell;

    /// <summary>Comes so many times within so many milliseconds, and softer each time: a ratchet, a rattle.</summary>
    public int Times = 1;
    public float Over;

    /// <summary>In percent, how much these differ in pitch; then they come unevenly too, as bricks fall.</summary>
    public float Spread;

    /// <summary>What it ends on; the lowest one of a chord.</summary>
    internal int LastNote => Notes.Length > 0 ? Engine.Notes.Find(Notes.Split(' ')[^1].Split('+')[0]) : Engine.Notes.Nearest(To);

    internal string? Problem =>
        From <= 0 || To <= 0 ? "a tone has no pitch"
        : Notes.Split([' ', '+'], StringSplitOptions.RemoveEmptyEntries).FirstOrDefault(n => n != "." && Engine.Notes.Find(n) < 0) is { } wrong
            ? $"'{wrong}' is no note"
        : null;
}
