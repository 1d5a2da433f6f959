namespace Tumbrix.Engine;

/// <summary>A sound that was posted.</summary>
public sealed class Voice
{
    /// <summary>What a post gives that nobody hears.</summary>
    internal static readonly Voice Silent = new(null, null, 0) { IsStopped = true };

    internal readonly SoundEvent? Event;
    internal readonly Thing? Emitter;

    /// <summary>Softer where others of its kind sound already.</summary>
    internal readonly float Volume;

    /// <summary>None while it is being made.</summary>
    internal Sounding? Sounding;

    internal Voice(SoundEvent? sound, Thing? emitter, float volume) => (Event, Emitter, Volume) = (sound, emitter, volume);

    public bool IsPlaying => !IsStopped && Sounding?.IsOver != true;

    internal bool IsStopped { get; private set; }

    /// <param name="fade">In seconds; 0 cuts it, as softly as the ear needs.</param>
    public void Stop(float fade = 0.1f)
    {
        if (IsStopped)
            return;
        IsStopped = true;
        Sounding?.End(fade);
    }
}
