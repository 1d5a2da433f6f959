/*
 * Lets the player vote on how a story goes on, or shows the result, in one popup. Refresh chooses
 * between VotingOptions and VotingResults by the episode and the player's choice; it runs on
 * opening, after a vote and when the countdown ends. CloseCallback tells the opener that the popup
 * has closed.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class VotingProperties(StoryModeChapter chapter, Action? closeCallback) : ScreenPropertiesBase
{
    public StoryModeChapter Chapter => chapter;
    public Action? CloseCallback => closeCallback;
}

/// <summary>The two ways in which the story may go on: to choose from, or with their shares of the votes.</summary>
public sealed class VotingPopup : UIScreen<VotingProperties>
{
    private EventPopup m_Popup = null!;
    private Text m_State = null!;
    private VotingOptions m_Options = null!;
    private VotingResults m_Results = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "story", "Vote_Question", c => c.Label(out m_State, "story-note", "").Use(out m_Options).Use(out m_Results));

    protected override void OnOpening()
    {
        m_Popup.Hero.Sprite = Content.Sprite("pictures/story/king");
        Refresh();
    }

    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();

    private void Refresh()
    {
        var chapter = Properties!.Chapter;
        // Without the episode's data there is neither a vote nor a share to show, so the popup
        // closes itself.
        if (chapter.GetEpisodeVoteInfo() is not { } episode)
        {
            UI_Close();
            return;
        }
        // Voting needs both an open episode and no earlier choice; with option 2 chosen in an open
        // vote, the results appear under "Vote_Title2".
        bool canVote = episode.IsOpen && chapter.VotedOption <= 0;
        m_Options.Init(canVote, chapter, Refresh);
        m_Results.Active = !canVote;
        m_Results.Init(chapter, episode);
        m_State.Value = Localization.GetTranslation(
            canVote ? "Vote_Title"
            : episode.IsOpen ? "Vote_Title2"
            : "Vote_Title3"
        );
        if (episode.IsOpen)
            m_Popup.Timer.CountDown(() => episode.VotingRemainingTime, finished: Refresh);
        else
            m_Popup.Timer.Say("");
    }
}
