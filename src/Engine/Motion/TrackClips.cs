/*
 * Keeps a track's clips in order of their start and turns a playhead time into one weight for
 * each, which the track then mixes.
 */
namespace Tumbrix.Engine;

/// <summary>A track of the game's own in a timeline. It gets all its clips with their weights: 0 outside, 1 inside, a crossfade where two overlap.</summary>
public interface ITrack
{
    void Mix(IReadOnlyList<object> clips, ReadOnlySpan<float> weights);

    /// <summary>Playback has ended.</summary>
    void End();
}

internal sealed class TrackClips(ITrack track)
{
    private readonly List<object> m_Clips = [];
    private readonly List<(float From, float To)> m_Times = [];
    private float[] m_Weights = [];

    public ITrack Track => track;

    public void Add(object clip, float at, float seconds)
    {
        // Goes after the last clip that starts no later, so equal starts keep the order of adding;
        // Mix looks for overlaps only between neighbours in this order.
        int place = m_Times.FindLastIndex(t => t.From <= at) + 1;
        m_Clips.Insert(place, clip);
        m_Times.Insert(place, (at, at + seconds));
        m_Weights = new float[m_Clips.Count];
    }

    public void Mix(double time)
    {
        for (int i = 0; i < m_Weights.Length; i++)
        {
            var (from, to) = m_Times[i];
            m_Weights[i] = time < from || time >= to ? 0 : 1;
            if (m_Weights[i] == 0)
                continue;
            // Fades in until the earlier clip ends: with clips from 0 to 4 and 3 to 6, time 3.5
            // gives (3.5 - 3) / (4 - 3) = 0.5.
            if (i > 0 && m_Times[i - 1].To > time && m_Times[i - 1].To > from)
                m_Weights[i] = (float)((time - from) / (m_Times[i - 1].To - from));
            // Comes last, so a fade-out replaces a fade-in at the same time.
            if (i + 1 < m_Weights.Length && m_Times[i + 1].From <= time && m_Times[i + 1].From < to)
                m_Weights[i] = (float)((to - time) / (to - m_Times[i + 1].From));
        }
        track.Mix(m_Clips, m_Weights);
    }
}
