/*
 * Offers the two answers of a vote as buttons and sends the one that is clicked. Init fills them
 * for a chapter; once the vote is answered, voteCallback lets the owner redraw itself.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class VotingOptions : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    private Button m_Option1 = null!,
        m_Option2 = null!;

    protected override void Build(Builder b) =>
        b.Size(860, 310)
            .Column(
                c => c.Button(out m_Option1, "neutral", " ", size: new(860, 136)).Button(out m_Option2, "confirm", " ", size: new(860, 136)),
                gap: 34
            );

    public void Init(bool canVote, StoryModeChapter chapter, Action voteCallback)
    {
        Active = canVote;
        m_Option1.Caption = Localization.GetTranslation(chapter.Settings.VotingOption1Key);
        m_Option2.Caption = Localization.GetTranslation(chapter.Settings.VotingOption2Key);
        m_Option1.OnClick(() => VoteFor(1));
        m_Option2.OnClick(() => VoteFor(2));

        void VoteFor(int option)
        {
            // A choice is made once: a click that comes after option 1 or 2 was recorded sends
            // nothing.
            if (chapter.VotedOption > 0)
                return;
            var cover = m_Frame.Open<LoadingScreen>()!;
            chapter.Vote(option, () => cover.Show(() =>
                {
                    // The component may be gone by the time the vote is answered, so only a living
                    // one calls back; the cover is hidden in both cases.
                    if (Alive)
                        voteCallback();
                    cover.Hide(null);
                }));
        }
    }
}
