/*
 * Lists story events and takes votes on their episodes. Sync and vote both answer with the whole
 * StoryEvent, so the totals and the player's own choice are refreshed together.
 */
namespace BackendHttp;

public sealed class StoryEventListResp
{
    public List<StoryEvent> StoryEvents = [];
}

public sealed class StoryEvent
{
    public List<StoryEventEpisode> Episodes = [];
    public string? Id;
}

public sealed class StoryEventEpisode
{
    public TimingData? VoteTimingData;
    public Dictionary<string, int> Results = [];
    /// <summary>
    /// VotedOption is not nullable, so an unset vote reads as 0.
    /// </summary>
    public int Number,
        TotalVotes,
        VotedOption;
}

public sealed class StoryEventSyncReq
{
    public string? Id;
}

public sealed class StoryEventSyncResp
{
    public StoryEvent? StoryEvent;
    public bool StoryActive;
}

public sealed class StoryEventVoteReq
{
    public string? Id;
    public int EpisodeNumber,
        Option;
}

public sealed class StoryEventVoteResp
{
    public StoryEvent? StoryEvent;
    public bool Success;
}

public sealed class StoryEventListReq;
