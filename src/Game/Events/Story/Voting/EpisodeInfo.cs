using System.Globalization;
using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The vote on one episode, as the server last told it.</summary>
public sealed class EpisodeInfo(StoryEventEpisode episode, IDateTimeProvider clock)
{
    // The server says how long ago the vote ended, which is negative while it runs.
    private readonly DateTime m_VotingEndTime = clock.Now.AddSeconds(-(episode.VoteTimingData?.EndDeltaSeconds ?? 0));

    public TimeSpan VotingRemainingTime => m_VotingEndTime - clock.Now;
    public bool IsOpen => VotingRemainingTime > TimeSpan.Zero;
    public int TotalVotes => episode.TotalVotes;

    public int GetVotes(int option) => episode.Results?.GetValueOrDefault(option.ToString(CultureInfo.InvariantCulture)) ?? 0;

    /// <summary>From 0 to 1; half while nobody has voted.</summary>
    public float GetShare(int option) => TotalVotes <= 0 ? 0.5f : GetVotes(option) / (float)TotalVotes;
}
