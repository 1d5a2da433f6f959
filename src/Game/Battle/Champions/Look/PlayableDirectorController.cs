namespace Tumbrix.Battle;

/// <summary>A timeline that calls back once when it has played to its end. Stopped for something else, it says nothing.</summary>
public sealed class PlayableDirectorController
{
    private readonly Timeline m_Director;
    private Action? m_OnTimelineFinishedPlaying;

    public PlayableDirectorController(Timeline director)
    {
        m_Director = director;
        director.Stopped += OnDirectorStopped;
    }

    public void Play(Action? onTimelineFinishedPlaying = null)
    {
        m_OnTimelineFinishedPlaying = onTimelineFinishedPlaying;
        m_Director.Begin();
    }

    public void Stop()
    {
        m_OnTimelineFinishedPlaying = null;
        m_Director.Stop();
    }

    /// <summary>So that its first frame has less to do.</summary>
    public void Preload() => m_Director.Prepare();

    private void OnDirectorStopped()
    {
        var finished = m_OnTimelineFinishedPlaying;
        m_OnTimelineFinishedPlaying = null;
        finished?.Invoke();
    }
}
