/*
 * Keeps the player's votes on story episodes and makes up the votes of everybody else. Cast
 * records a vote with the window in which it fell, and both Cast and Sync answer through Story,
 * which builds the episodes from those votes. The simulated votes are not stored: they follow from
 * the time, the story id and the episode number.
 */
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>Votes on how a story goes on. Each episode is open in every window until the player has voted.</summary>
internal static class Stories
{
    private const int Voters = 5000;

    public sealed class Vote
    {
        public int Option;
        /// <summary>
        /// Start of the voting window; it pins the episode's results to that window, where an
        /// episode without a vote moves on with the schedule.
        /// </summary>
        public long Start;
    }

    public sealed class State
    {
        /// <summary>By story and number of the episode.</summary>
        public Dictionary<string, Dictionary<int, Vote>> Votes = [];
    }

    public static StoryEventSyncResp Sync(State state, StoryEventSyncReq request, Moment at) =>
        new() { StoryEvent = Story(state, request.Id ?? "", at), StoryActive = true };

    /// <summary>The first vote holds.</summary>
    public static StoryEventVoteResp Cast(State state, StoryEventVoteReq request, Moment at)
    {
        string id = request.Id ?? "";
        bool isValid = request.Option is 1 or 2 && request.EpisodeNumber >= 1 && request.EpisodeNumber <= at.Settings.Episodes;
        if (isValid)
        {
            if (!state.Votes.TryGetValue(id, out var votes))
                state.Votes[id] = votes = [];
            votes.TryAdd(request.EpisodeNumber, new() { Option = request.Option, Start = Window(at) });
            // Sending the same option again succeeds, so a repeated request does no harm. Another
            // option fails, and the first one stays.
            isValid = votes[request.EpisodeNumber].Option == request.Option;
        }
        return new() { StoryEvent = Story(state, id, at), Success = isValid };
    }

    /// <summary>
    /// Between windows the current time stands in, so an episode without a vote then shows no votes
    /// yet.
    /// </summary>
    private static long Window(Moment at) => at.Schedule.Vote.At(at.Now) ?? at.Now;

    private static StoryEvent Story(State state, string id, Moment at)
    {
        var votes = state.Votes.GetValueOrDefault(id) ?? [];
        // Cast on a clock that was ahead.
        foreach (var vote in votes.Values)
            vote.Start = Math.Min(vote.Start, Window(at));
        return new()
        {
            Id = id,
            Episodes = [.. Enumerable.Range(1, at.Settings.Episodes).Select(x => Episode(id, x, votes.GetValueOrDefault(x), at))],
        };
    }

    private static StoryEventEpisode Episode(string id, int number, Vote? vote, Moment at)
    {
        long start = vote?.Start ?? Window(at),
            end = start + at.Schedule.Vote.Runs;
        // Votes arrive evenly over the window and stop at its end: halfway through, 2500 others
        // have voted, and 35 to 65 percent of them chose the first option.
        int others = (int)(Voters * Math.Clamp((double)(at.Now - start) / (end - start), 0, 1));
        int first = (int)(others * (0.35 + 0.3 * Dice.Roll($"vote:{id}:{number}")));
        int[] results = [first, others - first];
        // The player's vote comes on top of the others, so a full window totals 5001. The index
        // relies on Cast letting in only options 1 and 2.
        if (vote != null)
            results[vote.Option - 1]++;
        return new()
        {
            VoteTimingData = at.Timing(start, end),
            Results = new() { ["1"] = results[0], ["2"] = results[1] },
            Number = number,
            TotalVotes = results.Sum(),
            VotedOption = vote?.Option ?? 0,
        };
    }
}
