namespace Tumbrix.Engine;

public enum Wave { Sine, Triangle, Square, Saw }

/// <summary>A tone of the synthesiser: its pitch slides while it fades, noise is mixed in, and a low-pass rounds it off.</summary>
public sealed class Tone
{
    public Wave Wave;

    /// <summary>In hertz.</summary>
    public float From = 440, To = 440;

    /// <summary>In milliseconds; At is its place in the sound.</summary>
    public float At, Attack = 2, Decay = 100;

    public float Gain = 0.3f;

    /// <summary>0 to 1.</summary>
    public float Noise;

    /// <summary>In hertz.</summary>
    public float LowPass = 20000;

    /// <summary>How much of the octave above rings with it, as in a bell; 0 to 1.</summary>
    public float Bell;
}
