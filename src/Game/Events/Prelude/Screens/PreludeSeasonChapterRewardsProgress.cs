/*
 * Lays the steps out from top to bottom, with the flag as the goal below the last one. Init
 * creates the steps and places the arrow, and AnimateProgress later moves both on by one chapter.
 * Steps are found by chapter index, so Init has to run before AnimateProgress and
 * RewardPositionOf.
 */
namespace Tumbrix.Events;

/// <summary>The chapters from the top down to a flag, and an arrow where the player stands.</summary>
public sealed class PreludeSeasonChapterRewardsProgress : Component
{
    private const float Pitch = PreludeSeasonChapterRewardStep.Pitch,
        ProgressAnimationDuration = 1,
        FlagSize = 120;

    private readonly List<PreludeSeasonChapterRewardStep> m_Steps = [];
    private Node m_StepsRoot = null!;
    private Image m_ProgressIndicator = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 0)
            .Child(out m_StepsRoot, c => c.Fill())
            .Child("Goal", c =>
                c.Size(FlagSize, FlagSize)
                    .Pin(Align.BottomLeft)
                    .At(PreludeSeasonChapterRewardStep.WayX - FlagSize / 2, 0)
                    .Panel("plate-gold")
                    .Image("icons/flag", size: new(92), at: new(4, 4))
            )
            .Image(out m_ProgressIndicator, "icons/onward", size: new(84), pin: Align.TopLeft);

    public void Init(IReadOnlyList<PreludeSeasonChapterSettings> chapters, int currentChapter)
    {
        // Five chapters take 5 * 208 + 120 = 1160. The first step starts 60 down, so the last
        // stretch ends at 1100, the middle of the flag.
        Rect.Height = chapters.Count * Pitch + FlagSize;
        foreach (var (index, chapter) in chapters.Index())
        {
            // Added in chapter order to a list that starts empty, so that the index finds the
            // step.
            m_Steps.Add(Create<PreludeSeasonChapterRewardStep>(m_StepsRoot));
            m_Steps[index].Rect.Anchored = new(0, -FlagSize / 2 - index * Pitch);
            m_Steps[index].Init(chapter, index, currentChapter);
        }
        m_ProgressIndicator.Color = Palette.Of("sun");
        m_ProgressIndicator.Rect.Anchored = IndicatorAt(currentChapter);
    }

    public IEnumerator<Wait> AnimateProgress(int completedChapter)
    {
        // Not waited for, so the arrow travels alongside the bar, with the same duration and
        // easing.
        m_ProgressIndicator.AnchorTo(IndicatorAt(completedChapter + 1), ProgressAnimationDuration).Ease(Ease.InOutCubic);
        yield return m_Steps[completedChapter].AnimateProgress(ProgressAnimationDuration).Ease(Ease.InOutCubic);
        m_Steps[completedChapter].Complete();
        // After the last chapter there is no next step, and the arrow ends beside the flag.
        m_Steps.ElementAtOrDefault(completedChapter + 1)?.Reach();
    }

    public Vector3 RewardPositionOf(int chapter) => m_Steps[chapter].RewardPosition;

    /// <summary>
    /// Puts the arrow's middle level with the step's number. At a height of 84 the offset is (84 -
    /// 120) / 2 = -18, so step 0 lies at -18 and step 2 at -434.
    /// </summary>
    private Vector2 IndicatorAt(int step) => new(-14, (m_ProgressIndicator.Rect.Height - FlagSize) / 2 - step * Pitch);
}
