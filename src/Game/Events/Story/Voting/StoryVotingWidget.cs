/*
 * Shows how the vote on a chapter stands and leads to the popup for it. Init has to come before
 * Refresh, since it supplies the chapter that Refresh reads, and it does not refresh by itself.
 * The popup calls Refresh again when it closes, and so does the timer when it runs out.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>At the foot of a chapter that has been played through: the vote is open, over, or not known without the server.</summary>
public sealed class StoryVotingWidget : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    private Text m_State = null!;
    private Image m_Icon = null!;
    private TimerChip m_Timer = null!;
    private Button m_Vote = null!;
    private StoryModeChapter m_Chapter = null!;

    protected override void Build(Builder b) =>
        b.Size(StoryLevelView.OpenSize.X, 176)
            .Panel("story-vote")
            .Image(out m_Icon, size: new(120, 120), at: new(30, 4), pin: Align.Left)
            .Label("section", "Vote_Question", Align.Left, new(540, 64), new(172, 28), Align.Left)
            .Label(out m_State, "note-light", "", Align.Left, new(540, 48), new(172, -28), Align.Left)
            .Button(out m_Vote, "small", " ", size: new(250, 104), at: new(-30, 0), pin: Align.Right)
            .TimerChip(out m_Timer, at: new(-40, 34), pin: Align.TopRight);

    public void Init(StoryModeChapter chapter)
    {
        m_Chapter = chapter;
        m_Vote.OnClick(() => m_Frame.Open<VotingPopup>(new VotingProperties(chapter, Refresh)));
    }

    public void Refresh()
    {
        Active = m_Chapter.CanShowVoting;
        var episode = m_Chapter.GetEpisodeVoteInfo();
        // False both for a closed vote and for a missing episode, so a true value also guarantees
        // that episode is set for the countdown below.
        bool isOpen = episode is { IsOpen: true };
        m_Icon.Sprite = Content.Sprite(episode is null ? "icons/offline" : "icons/mail");
        m_State.Value = Localization.GetTranslation(
            episode is null ? "Kit_Offline"
            : isOpen ? "Vote_Open"
            : "Vote_Title3"
        );
        m_Vote.Active = episode is not null;
        // Only an open vote without a choice invites to vote; with option 1 already chosen, the
        // same open vote offers its results.
        m_Vote.Caption = Localization.GetTranslation(isOpen && m_Chapter.VotedOption == 0 ? "Vote_Vote" : "Vote_Results");
        if (isOpen)
            m_Timer.CountDown(() => episode!.VotingRemainingTime, finished: Refresh);
        else
            m_Timer.Say("");
    }
}
