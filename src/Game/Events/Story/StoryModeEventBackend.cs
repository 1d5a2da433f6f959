/*
 * Keeps a story's episodes as the server last reported them, and sends the player's votes. The
 * answers to Sync and to a successful vote both end in Store, which GetEpisodeInfo reads from.
 * Callbacks of votes under way gather in one field, and FinishVote runs and clears them.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>What the server knows of one story's votes. Chapter 0 is its episode 1.</summary>
public sealed class StoryModeEventBackend
{
    private const int Cooldown = 15;

    private readonly Operation<StoryEventSyncReq, StoryEventSyncResp> m_Sync;
    private readonly Operation<StoryEventVoteReq, StoryEventVoteResp> m_Vote;
    private readonly Dictionary<int, EpisodeInfo> m_Episodes = [];
    private readonly IDateTimeProvider m_Clock;
    private Action? m_VoteCallback;

    public StoryModeEventBackend(BackendServer server, TimedElementsManager timers, IDateTimeProvider clock)
    {
        m_Clock = clock;
        m_Sync = new(Routes.StoryEventSync, Cooldown, timers, server, answer => Store(answer.StoryEvent));
        m_Vote = new(Routes.StoryEventVote, Cooldown, timers, server, OnVoted, onFailure: _ => FinishVote());
    }

    /// <summary>None before the first answer.</summary>
    public EpisodeInfo? GetEpisodeInfo(int chapterIndex) => m_Episodes.GetValueOrDefault(chapterIndex + 1);

    public void Sync(string storyId) => m_Sync.Execute(new() { Id = storyId });

    /// <param name="finishCallback">Called once: at the answer, or at the first failure, after which the vote goes on trying.</param>
    public void Vote(string storyId, int chapterIndex, int option, Action? finishCallback)
    {
        // For a closed or unknown episode nothing is sent, and the callback runs before this
        // method returns, so the caller isn't left waiting.
        if (GetEpisodeInfo(chapterIndex) is not { IsOpen: true })
        {
            finishCallback?.Invoke();
            return;
        }
        // Added and not assigned: if a second vote comes before the first is answered, both
        // callbacks are kept and run together.
        m_VoteCallback += finishCallback;
        m_Vote.Execute(
            new()
            {
                Id = storyId,
                EpisodeNumber = chapterIndex + 1,
                Option = option,
            },
            forced: true
        );
    }

    private void OnVoted(StoryEventVoteResp answer)
    {
        // A refused vote leaves the stored episodes as they were, yet the callbacks still run.
        if (answer.Success)
            Store(answer.StoryEvent);
        FinishVote();
    }

    private void FinishVote()
    {
        // Cleared before the call, so a callback that votes again can register a new one without
        // losing it. An answer that comes after a failure finds null here and calls nothing twice.
        var callback = m_VoteCallback;
        m_VoteCallback = null;
        callback?.Invoke();
    }

    private void Store(StoryEvent? story)
    {
        // Episodes missing from the new answer are dropped; an answer without a story leaves none.
        m_Episodes.Clear();
        foreach (var episode in story?.Episodes ?? [])
            m_Episodes[episode.Number] = new(episode, m_Clock);
    }
}
