/*
 * Shows the current chapter and plays the claiming of its missions as one coroutine. OnEnable
 * listens to the manager and calls Init, which fills the title, the cells and the mission list
 * from the manager's state. A press on the container's claim button starts ClaimMissionsSequence.
 * While that runs, further presses and the manager's signals are ignored, so when it completes a
 * chapter the sequence ends by calling Init or Leave itself.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The current chapter: how far it is, what it pays, and its next missions. One button claims all that are complete.</summary>
public sealed class PreludeSeasonScreen : Component
{
    private const float HeadHeight = 660,
        DelayBetweenMissionClaimAndFillProgress = 0.1f,
        DelayBetweenClaimedMissions = 0.2f,
        DelayBetweenMissionDisappears = 0.1f,
        DelayBeforeMissionsAppear = 0.25f,
        DelayBetweenChapterCompleteAndChapterReward = 0.8f;

    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private IPreludeSeasonManager m_PreludeSeasonManager = null!;

    [Inject]
    private PreludeSeasonSettings m_Settings = null!;

    private FeaturePage m_Page = null!;
    private PreludeSeasonScreenMissionsProgress m_MissionsProgress = null!;
    private PreludeSeasonMissionsContainer m_MissionsContainer = null!;
    /// <summary>
    /// The handle stays set after a claim has ended, so IsClaiming asks whether it still runs and
    /// not just whether it exists.
    /// </summary>
    private Routine? m_Claiming;

    private bool IsClaiming => m_Claiming is { IsRunning: true };

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, screen: null, "prelude", "", headHeight: HeadHeight, body: c =>
            c.Use(out m_MissionsProgress).Heading("Kit_Missions").Use(out m_MissionsContainer)
        );

    protected override void OnCreate()
    {
        m_Page.OnInfo(() => OpenChapterProgressScreen(m_PreludeSeasonManager.CurrentChapterIndex, withProgressAnimation: false));
        m_MissionsContainer.OnClaimMissionsRequested += OnClaimButtonClicked;
    }

    protected override void OnEnable()
    {
        m_PreludeSeasonManager.OnMissionCompleted.Listen(WhileOn, Refresh);
        m_PreludeSeasonManager.OnPreludeSeasonFinished.Listen(WhileOn, Refresh);
        Init();
    }

    /// <summary>
    /// A signal that arrives during a claim is dropped. Init would set the cells to the manager's
    /// counts at once, in the middle of an animation that fills them one by one.
    /// </summary>
    private void Refresh()
    {
        if (IsClaiming)
            return;
        if (m_PreludeSeasonManager.Finished)
            Leave();
        else
            Init();
    }

    private void Init()
    {
        var prelude = m_PreludeSeasonManager;
        // The index counts from zero and the title from one: index 0 is shown as chapter 1.
        m_Page.Title.Value = Localization.GetFormattedTranslation("Prelude_Title", prelude.CurrentChapterIndex + 1, prelude.TotalChapterCount);
        m_MissionsProgress.Title = Localization.GetTranslation(m_Settings.Chapters[prelude.CurrentChapterIndex].NameKey);
        m_MissionsProgress.Init(prelude.ClaimedChapterMissionCount, prelude.TotalChapterMissionCount, prelude.ChapterReward!);
        m_MissionsContainer.Init();
    }

    /// <summary>The page has no button in the bar any more.</summary>
    private void Leave() => Above<NavBarScreensController>()?.SelectHomeScreen(shouldCloseOpenedPopups: false);

    private void OnClaimButtonClicked(bool skipOptionalMissions)
    {
        if (!IsClaiming)
            m_Claiming = Run(ClaimMissionsSequence(skipOptionalMissions));
    }

    private IEnumerator<Wait> ClaimMissionsSequence(bool skipOptionalMissions)
    {
        var prelude = m_PreludeSeasonManager;
        // Read before anything is claimed, because the last claim can move the manager on to the
        // next chapter, while the closing screen has to show the completed one.
        int chapter = prelude.CurrentChapterIndex;
        // && binds before ||: complete missions are taken in either case, incomplete ones if they
        // are optional and the player chose to skip. The result is a list of its own, so claims
        // can't change what the loops walk over.
        List<PreludeSeasonMission> taken = [.. prelude.VisibleMissions.Where(x => x.IsComplete || skipOptionalMissions && x.IsOptional)];
        m_MissionsContainer.HideButtons();
        // With 5 of 8 claimed and 2 taken, 7 is below 8 and new missions appear. With 6 claimed
        // and 2 taken the sum reaches 8, and the chapter ends below.
        if (prelude.ClaimedChapterMissionCount + taken.Count < prelude.TotalChapterMissionCount)
        {
            yield return Wait.For(TakeMissions(taken));
            yield return Wait.For(m_MissionsContainer.AnimateMissionsAppear());
            yield break;
        }

        // The chapter's reward is given with the last mission, and the player shall not leave before he has seen it.
        m_UIFrame.RequestUIInteractionBlock();
        // The finally pairs the unblock with the request even if the iterator is left early by an
        // exception or by its disposal. The wait for the chapter screen to close comes after the
        // unblock.
        try
        {
            yield return Wait.For(TakeMissions(taken));
            m_MissionsProgress.AnimateChapterCompleted();
            yield return Wait.Seconds(DelayBetweenChapterCompleteAndChapterReward);
        }
        finally
        {
            m_UIFrame.RequestUIInteractionUnblock();
        }
        yield return Wait.For(TriggerChapterCompletedSequence(chapter));
    }

    private IEnumerator<Wait> TakeMissions(List<PreludeSeasonMission> missions)
    {
        foreach (var mission in missions)
        {
            // An incomplete mission in this list is an optional one to skip. It goes straight to
            // the manager, without the container's claim, yet fills a cell like the others because
            // it counts towards the chapter too.
            if (mission.IsComplete)
            {
                yield return Wait.For(m_MissionsContainer.ClaimMission(mission));
                yield return Wait.Seconds(DelayBetweenMissionClaimAndFillProgress);
            }
            else
                m_PreludeSeasonManager.SkipMission(mission);
            m_MissionsProgress.FillNextCell();
            yield return Wait.Seconds(DelayBetweenClaimedMissions);
        }
        // A second pass, so that the entries start to go after the whole list has been claimed.
        // The animation isn't waited for; the delay just staggers the starts.
        foreach (var mission in missions)
        {
            m_MissionsContainer.AnimateMissionDisappear(mission);
            yield return Wait.Seconds(DelayBetweenMissionDisappears);
        }
        yield return Wait.Seconds(DelayBeforeMissionsAppear);
    }

    private IEnumerator<Wait> TriggerChapterCompletedSequence(int completedChapterIndex)
    {
        var screen = OpenChapterProgressScreen(completedChapterIndex, withProgressAnimation: true);
        // The page changes to the next chapter once the screen has finished opening, while the
        // player looks at that screen. After the final chapter there is no next one to show, so
        // Init is left out.
        yield return Wait.Until(() => screen.State != ScreenState.Opening);
        if (!m_PreludeSeasonManager.Finished)
            Init();
        yield return Wait.Until(() => screen.State == ScreenState.Closed);
        // The pack that the chapter gave may have completed a mission of the next.
        if (m_PreludeSeasonManager.Finished)
            Leave();
        else
            Init();
    }

    private UIScreenBase OpenChapterProgressScreen(int chapterIndex, bool withProgressAnimation) =>
        m_UIFrame.Open<PreludeSeasonChapterProgressScreen>(
            new PreludeSeasonChapterProgressScreenProperties(Above<NavBarScreensController>(), withProgressAnimation, chapterIndex)
        )!;
}
