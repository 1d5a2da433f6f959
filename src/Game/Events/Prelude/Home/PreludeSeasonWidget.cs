/*
 * Shows mission progress on a banner and opens the prelude screen when it is clicked. OnEnable
 * puts the banner at the progress last shown, without animation. PreludeSeasonSequenceTrigger then
 * runs ShowUpdateAnimation, which scales the banner in if it was held back, and plays each mission
 * from its previous amount to the current one. MissionsToPresent picks the missions for both, so
 * the animation starts with the one already on the banner.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Above the play button: the missions that were completed since he last looked, one after the other, and then the next.</summary>
public sealed class PreludeSeasonWidget : Component
{
    private const float FillAnimationDuration = 1,
        TurnSeconds = 0.16f,
        PresentSeconds = 0.4f;

    [Inject]
    private IPreludeSeasonManager m_PreludeSeasonManager = null!;

    private HomeBanner m_Banner = null!;

    /// <summary>Until it has come in once after the introduction, it keeps out of sight.</summary>
    private bool m_ShouldShowPresentation;

    public bool ShouldShowWidget => m_PreludeSeasonManager is { IsFeatureEnabled: true, HasFeatureBeenPresented: true };

    /// <summary>Where all are complete, and that is no news, the last.</summary>
    public static List<PreludeSeasonMission> MissionsToPresent(IReadOnlyList<PreludeSeasonMission> visibleMissions)
    {
        // With A newly complete, B complete and shown before, and C and D still open, this gives A
        // and C. If there are no visible missions, the fallback is empty too, and callers must
        // allow for that.
        List<PreludeSeasonMission> missions =
        [
            .. visibleMissions.Where(mission => mission is { IsComplete: true, PreviousIsComplete: false }),
            .. visibleMissions.Where(mission => !mission.IsComplete).Take(1),
        ];
        return missions.Count > 0 ? missions : [.. visibleMissions.TakeLast(1)];
    }

    protected override void Build(Builder b) => b.Size(HomeBanner.FooterSize.X, HomeBanner.FooterSize.Y).Use(out m_Banner);

    protected override void OnCreate() => m_Banner.Clicked += OpenPreludeSeason;

    protected override void OnEnable()
    {
        // The flag is only added to here. Once set, it outlasts later enablings, even after the
        // introduction, until ShowUpdateAnimation clears it.
        m_ShouldShowPresentation |= !m_PreludeSeasonManager.HasFeatureBeenPresented;
        // A turn cut short by disabling could leave the banner flat, so tweens are stopped before
        // the scale is put back.
        m_Banner.StopTweens();
        m_Banner.Scale = new(1);
        m_Banner.Active = !m_ShouldShowPresentation;
        if (MissionsToPresent(m_PreludeSeasonManager.VisibleMissions) is [var first, ..])
            Show(first);
    }

    public IEnumerator<Wait> ShowUpdateAnimation()
    {
        var visible = m_PreludeSeasonManager.VisibleMissions;
        m_Banner.Ready = visible.Any(mission => mission.IsComplete);
        if (m_ShouldShowPresentation)
        {
            m_ShouldShowPresentation = false;
            m_Banner.Active = true;
            m_Banner.Scale = default;
            yield return m_Banner.ScaleTo(1, PresentSeconds).Ease(Ease.OutBack);
        }
        // The list is built before the loop starts, so progress marked as shown along the way
        // doesn't change which missions follow.
        foreach (var (place, mission) in MissionsToPresent(visible).Index())
        {
            if (place > 0)
                yield return Wait.For(TurnTo(mission));
            else
                Show(mission);
            yield return Wait.For(AnimateProgress(mission));
        }
    }

    private void OpenPreludeSeason() =>
        Above<NavBarScreensController>()?.SelectScreen(ENavBarButton.PreludeSeasonScreen, shouldCloseOpenedPopups: true);

    /// <summary>Shows the mission as the player last saw it.</summary>
    private void Show(PreludeSeasonMission mission)
    {
        var shown = mission.BaseMission;
        new SpriteRef(shown.MissionIcon).ShowIn(m_Banner.Picture);
        m_Banner.Title.Value = shown.Description;
        // A mission that was complete when last shown gets a full bar, whatever its previous
        // amount says.
        m_Banner.Bar.Show(mission.PreviousIsComplete ? shown.TargetAmount : mission.PreviousProgressAmount, shown.TargetAmount);
    }

    private IEnumerator<Wait> TurnTo(PreludeSeasonMission mission)
    {
        yield return m_Banner.ScaleTo(new Vector3(1, 0, 1), TurnSeconds).Ease(Ease.InQuad);
        // The mission is swapped while the banner has no height, so the change itself isn't seen.
        Show(mission);
        yield return m_Banner.ScaleTo(1, TurnSeconds).Ease(Ease.OutBack);
    }

    /// <summary>The number is right at once, and the bar follows.</summary>
    private IEnumerator<Wait> AnimateProgress(PreludeSeasonMission mission)
    {
        int target = mission.BaseMission.TargetAmount,
            from = mission.PreviousIsComplete ? target : mission.PreviousProgressAmount,
            to = mission.IsComplete ? target : mission.BaseMission.CurrentAmount;
        // The starting amount is read above this call, so the bar still has the old value to run
        // from. From 2 to a target of 5 it fills for one second, then the star sounds. With equal
        // amounts there is neither sound nor wait.
        mission.UpdateMissionProgressShown();
        if (from == to)
            yield break;
        Sound.Post("notch", this);
        m_Banner.Bar.Show(to, target, FillAnimationDuration);
        yield return Wait.Seconds(FillAnimationDuration);
        if (mission.IsComplete)
            Sound.Post("star", this);
    }
}
