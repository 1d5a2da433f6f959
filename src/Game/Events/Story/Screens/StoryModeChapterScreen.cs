/*
 * Shows a story's chapter and works off what is due when it opens. OnOpening fills the page from
 * the properties; OnOpened then runs OpeningRoutine, which starts a new chapter, claims a won
 * level and raises the tier, in that order, waiting for the popups that call back. Refresh redraws
 * what depends on the tier, the levels and the doubled resources. The trail gets UI_Close as its
 * play callback, so starting a level closes the screen.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class StoryModeChapterProperties(StoryModeEvent storyEvent, StoryModeChapter chapter, Action? closeCallback = null)
    : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public StoryModeEvent StoryEvent => storyEvent;
    public StoryModeChapter Chapter => chapter;
    public Action? CloseCallback => closeCallback;
}

/// <summary>A chapter's levels. Each time it opens it catches up on what is due: the intro, a won level, the next tier.</summary>
public sealed class StoryModeChapterScreen : UIScreen<StoryModeChapterProperties>
{
    [Inject]
    private UIFrame m_Frame = null!;

    private FeaturePage m_Page = null!;
    private StoryResourcesSpender m_Resources = null!;
    private StoryTrail m_Trail = null!;
    private StoryVotingWidget m_Voting = null!;
    private Button m_Offer = null!;
    private Chip m_Tier = null!;
    private bool m_HasCaughtUp;

    private StoryModeEvent Story => Properties!.StoryEvent;
    private StoryModeChapter Chapter => Properties!.Chapter;

    protected override void Build(Builder b) =>
        b.FeaturePage(
                out m_Page,
                this,
                "story",
                "",
                head: h => h.Chip(out m_Tier, at: new(0, -176), pin: Align.Top),
                body: c =>
                    c.Line(96, r =>
                            r.Child("Indent", i => i.Size(0, 0))
                                .Use(out m_Resources)
                                .Spacer()
                                .Button(out m_Offer, "small-confirm", " ", "icons/lantern", size: new(290, 92))
                        )
                        .Use(out m_Trail)
                        .Use(out m_Voting)
            )
            .Use<RewardCounters>();

    protected override void OnCreated()
    {
        // The book lies over the edge of the sheet.
        m_Page.Hero.Rect.Fill(new Edges(30, -50, 30, 210));
        m_Page.OnInfo(OpenInfoScreen);
        m_Offer.OnClick(() => m_Frame.Open<VolkronsInAppPopup>(new VolkronsInAppPopupProperties(Story, Refresh)));
    }

    protected override void OnOpening()
    {
        m_Page.Title.Value = Localization.GetTranslation(Chapter.Settings.NameKey);
        m_Resources.Init(Story);
        m_Voting.Init(Chapter);
        m_Trail.Init(Story, Chapter, UI_Close);
        Refresh();
        Story.Sync();
    }

    protected override void OnOpened() => Run(OpeningRoutine());

    protected internal override void OnBackKey()
    {
        // The back key is ignored until the opening routine has run to its end.
        if (m_HasCaughtUp)
            UI_Close();
    }

    /// <summary>
    /// Ends an unfinished opening routine; it works from the levels' states, so the next opening
    /// takes up what is still due.
    /// </summary>
    protected override void OnClosing() => StopAll();

    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();

    private void Refresh()
    {
        m_Tier.SetIcon(Chapter.IsCompleted ? "icons/check" : "");
        // The index starts at 0, so index 2 reads as tier 3 while the chapter is open; once it is
        // completed the index is shown as it stands.
        m_Tier.Text = Localization.GetFormattedTranslation("StoryMode_Tier", Chapter.TierIndex + (Chapter.IsCompleted ? 0 : 1));
        m_Tier.Active = Chapter.TierIndex > 0;
        m_Offer.Active = !Chapter.IsCompleted;
        m_Offer.Caption = Localization.GetTranslation(Story.HasDoubleResources ? "StoryMode_Boost_On" : "StoryMode_Boost_Get");
        m_Offer.Panel!.Style = Story.HasDoubleResources ? "small-video" : "small-confirm";
        m_Voting.Refresh();
        m_Trail.Refresh();
    }

    private IEnumerator<Wait> OpeningRoutine()
    {
        // A locked first level means that the chapter has not been started.
        if (Chapter.Levels[0].State == ELevelState.Lock)
            yield return Wait.For(StartChapter());
        // Gives -1 when no level is waiting; with several waiting, only the last is claimed in
        // this opening.
        int levelToClaim = Chapter.Levels.ToList().FindLastIndex(level => level.State == ELevelState.Completed);
        if (levelToClaim >= 0)
            yield return Wait.For(ClaimPendingLevel(levelToClaim));
        // Checked after the claim, so that a level claimed just now counts.
        if (Chapter.IsFinished && !Chapter.IsCompleted)
            yield return TierUp();
        Refresh();
        m_HasCaughtUp = true;
    }

    private IEnumerator<Wait> StartChapter()
    {
        Chapter.StartChapter();
        yield return Until(closed => m_Frame.Open<StoryPopup>(new StoryPopupProperties(Chapter.Settings.Intro, closed)));
        // Not waited for: the routine goes on behind the info popup.
        OpenInfoScreen();
    }

    private IEnumerator<Wait> ClaimPendingLevel(int index)
    {
        var view = m_Trail.Views[index];
        // The level's conversation plays by itself only in the first tier; later the replay button
        // still offers it.
        if (Chapter.TierIndex == 0)
            yield return Until(view.ShowStory);
        // The vote comes after the boss level is won and before its rewards are claimed.
        if (index == Chapter.Levels.Count - 1 && Chapter.CanVote)
            yield return Until(closed => m_Frame.Open<VotingPopup>(new VotingProperties(Chapter, closed)));
        yield return Until(view.ClaimRewards);
    }

    private Wait TierUp()
    {
        // Raised before the refresh, so the page behind the popup already shows the new tier.
        Chapter.TierUp();
        Refresh();
        return Until(closed => m_Frame.Open<TierUpPopup>(new TierUpPopupProperties(Chapter.TierIndex + 1, Chapter.IsCompleted, closed)));
    }

    private void OpenInfoScreen() => m_Frame.Open<VolkronsInfoPopup>();

    /// <summary>Begins something, and waits until it calls back.</summary>
    private static Wait Until(Action<Action> begin)
    {
        // A flag, so a callback that comes while begin is still running also ends the wait.
        bool isDone = false;
        begin(() => isDone = true);
        return Wait.Until(() => isDone);
    }
}
