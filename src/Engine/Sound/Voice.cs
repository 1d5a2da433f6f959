namespace Tumbrix.Engine;

/// <summary>A sound that was posted. Keep only that of a loop or of music: any other serves a later sound when its own is over.</summary>
public sealed class Voice
{
    /// <summary>What a post gives that nobody hears.</summary>
    internal static readonly Voice Silent = new() { IsStopped = true };

    internal SoundEvent? Event;
    internal Thing? Emitter;

    /// <summary>Softer where others of its kind sound already.</summary>
    internal float Volume;

    /// <summary>None while it is being made.</summary>
    internal Sounding? Sounding;

    internal Voice() { }

    public bool IsPlaying => !IsStopped && Sounding?.IsOver != true;

    internal bool IsStopped { get; private set; }

    internal void Begin(SoundEvent sound, Thing? emitter, float volume)
    {
        Event = sound;
        Emitter = emitter;
        Volume = volume;
        IsStopped = false;
    }

    /// <param name="fade">In seconds; 0 cuts it, as softly as the ear needs.</param>
    public void Stop(float fade = 0.1f)
    {
        if (IsStopped)
            return;
        IsStopped = true;
        Sounding?.End(fade);
    }
}
