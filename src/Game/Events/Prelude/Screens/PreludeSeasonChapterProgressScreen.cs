/*
 * Shows the player's place among the chapters, either to look at or as a celebration of a chapter
 * just completed. OnOpening sets up the steps and OnOpened starts PresentChapter if the animation
 * is asked for. That routine fills the way, sends out the reward's particles, and for the final
 * unlock leads to the seasons. The close button is off during this, and MayBeDismissed follows it.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class PreludeSeasonChapterProgressScreenProperties(
    NavBarScreensController? navBarScreensController,
    bool withProgressAnimation,
    int chapterIndex
) : ScreenPropertiesBase
{
    public NavBarScreensController? NavBarScreensController => navBarScreensController;

    /// <summary>The chapter has just been completed: the player moves on from it.</summary>
    public bool WithProgressAnimation => withProgressAnimation;

    /// <summary>Where the player stands when the screen opens.</summary>
    public int ChapterIndex => chapterIndex;
}

/// <summary>The way through all chapters. After one of them it presents the reward, which the player has already.</summary>
public sealed class PreludeSeasonChapterProgressScreen : UIScreen<PreludeSeasonChapterProgressScreenProperties>
{
    /// <summary>
    /// A pause between the filled way and the particles, to let the player see the step change.
    /// </summary>
    private const float LookSeconds = 0.6f;

    [Inject]
    private PreludeSeasonSettings m_Settings = null!;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    private EventPopup m_Popup = null!;
    private PreludeSeasonChapterRewardsProgress m_RewardsProgress = null!;

    /// <summary>Not before the reward is shown.</summary>
    public override bool MayBeDismissed => m_Popup.CloseButton.Active;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "prelude", "Prelude_Chapters", c => c.Use(out m_RewardsProgress), EventPopup.LowBanner);

    protected override void OnOpening()
    {
        m_Popup.CloseButton.Active = !Properties!.WithProgressAnimation;
        // With the animation, ChapterIndex is the completed chapter. It is drawn as the current
        // one first, and PresentChapter then moves on from it.
        m_RewardsProgress.Init(m_Settings.Chapters, Properties.ChapterIndex);
    }

    protected override void OnOpened()
    {
        if (Properties!.WithProgressAnimation)
            Run(PresentChapter(Properties.ChapterIndex));
    }

    /// <summary>
    /// Only shows the reward and gives nothing, so running it again would not pay twice.
    /// </summary>
    private IEnumerator<Wait> PresentChapter(int chapterIndex)
    {
        yield return Wait.For(m_RewardsProgress.AnimateProgress(chapterIndex));
        yield return Wait.Seconds(LookSeconds);
        var reward = m_Settings.Chapters[chapterIndex].ChapterReward;
        bool hasArrived = false;
        m_RewardsEmitter.EmitParticles(reward, m_RewardsProgress.RewardPositionOf(chapterIndex), onAllParticlesEnd: () => hasArrived = true);
        // The close button comes back only after this wait, so it depends on the emitter's
        // callback.
        yield return Wait.Until(() => hasArrived);
        // Only a reward that unlocks a feature leads on to the seasons, and only while they are
        // enabled.
        if (reward.RewardTypeDef is UnlockFeatureRewardType && m_SeasonsManager.IsFeatureEnabled)
        {
            m_UIFrame.Open<SeasonInfoScreen>(new SeasonInfoScreenProperties(withContinueButton: true));
            // Opened popups are kept, as the info screen has just been opened and would otherwise
            // be closed with them.
            Properties!.NavBarScreensController?.SelectScreen(ENavBarButton.SeasonScreen, shouldCloseOpenedPopups: false);
        }
        m_Popup.CloseButton.Active = true;
    }
}
