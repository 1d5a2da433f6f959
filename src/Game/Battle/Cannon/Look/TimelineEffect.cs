namespace Tumbrix.Battle;

/// <summary>Plays from its beginning each time, and rests in its last pose.</summary>
public class TimelineEffect(Timeline director)
{
    public float Duration => director.Length;

    public virtual void Play()
    {
        director.Time = 0;
        director.Begin();
        director.Evaluate();
    }

    public virtual void Stop() => Rest(director);

    protected static void Rest(Timeline timeline)
    {
        timeline.Stop();
        timeline.Time = timeline.Length;
        timeline.Evaluate();
    }
}

/// <summary>Goes on until it is stopped; then its end is played.</summary>
public sealed class LoopTimelineEffect(Timeline director, Timeline endDirector) : TimelineEffect(director)
{
    public override void Play()
    {
        Rest(endDirector);
        base.Play();
    }

    public override void Stop()
    {
        base.Stop();
        endDirector.Time = 0;
        endDirector.Begin();
    }
}
