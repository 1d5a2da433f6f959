/*
 * The kinds of step that CityOnboarding goes through: put up a building, fill the pile, show the
 * slides. CityOnboarding calls Start on entering a step, plays AddBricksSequence when there is
 * something to do, asks CheckFinish whether it may go on, and then calls Finish. Buildings and
 * pile take their answer from the city's own state, so a step completed earlier is recognised
 * after a restart; the slides remember it only in memory.
 */
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>One step of the city's tutorial. It takes the bricks that it needs out of the bank.</summary>
public abstract class CityOnboardingStep
{
    /// <summary>
    /// Where it is false, CityOnboarding enters the step with an empty bank too.
    /// </summary>
    public virtual bool NeedBricks => true;

    public abstract void Start();

    /// <summary>
    /// Asked repeatedly, also of steps that were never started, so it should only look and change
    /// nothing.
    /// </summary>
    public abstract bool CheckFinish();

    public virtual void Finish() { }

    public abstract IEnumerator<Wait> AddBricksSequence(Action<int>? onBricksSpent, Func<IEnumerator<Wait>?> closingRoutineGetter);
}

public sealed class CityOnboardingStepBuilding(
    CityBuildingsController buildings,
    BuildingController site,
    CityTracking tracking,
    Instantiator instantiator
) : CityOnboardingStep
{
    private Building Building => site.Building;

    /// <summary>
    /// Runs again when the game is reopened in the middle of the step, so it must bear being
    /// repeated on a half-built site.
    /// </summary>
    public override void Start()
    {
        Building.SetConstructionState(BuildingConstructionState.Building);
        buildings.CityUi.SetVisibilityMode(VisibilityModes.None);
        site.Hop();
        // Only the town hall draws the camera at once; the others wait until bricks are brought.
        if (Building.Id == EBuildingId.TownHall)
            buildings.CityCamera.FocusOnboardingBuilding(Building.Id);
    }

    public override bool CheckFinish() => Building.IsBuilt;

    public override void Finish() => tracking.TrackOnboardingBuildingUpgradeComplete(Building.Id);

    public override IEnumerator<Wait> AddBricksSequence(Action<int>? onBricksSpent, Func<IEnumerator<Wait>?> closingRoutineGetter)
    {
        buildings.CityCamera.FocusOnboardingBuilding(Building.Id);
        // Lets the camera arrive before the construction screen opens and bricks are aimed at the
        // site.
        yield return Wait.Seconds(CityCamera.GlideSeconds);
        yield return Wait.For(instantiator.New<CityConstructionSequence>(site).InitSequence(onBricksSpent, closingRoutineGetter));
        // True only if the bank held enough for the rest. Otherwise the camera goes back to the
        // city, except from the town hall, where it stays.
        if (Building.IsBuilt)
        {
            yield return Wait.For(buildings.TriggerGlowUpBuildingRoutine(site, upgrading: false));
            yield return Wait.For(buildings.TriggerAfterLevelingUpBuildingRoutine(forceTriggerLeague: true));
        }
        else if (Building.Id != EBuildingId.TownHall)
            buildings.CityCamera.FocusCity();
    }
}

public sealed class CityOnboardingStepBrickPile(CityBuildingsController buildings, CityModel city) : CityOnboardingStep
{
    public override void Start() => buildings.CityUi.SetVisibilityMode(VisibilityModes.BricksPileBubble);

    /// <summary>
    /// A pile that is full already lets the step be passed over without a Start.
    /// </summary>
    public override bool CheckFinish() => city.IsFull;

    public override IEnumerator<Wait> AddBricksSequence(Action<int>? onBricksSpent, Func<IEnumerator<Wait>?> closingRoutineGetter) =>
        buildings.AddBricksToPileSequence(onBricksSpent, closingRoutineGetter);
}

public sealed class CityOnboardingStepIntroSlides(CityBuildingsController buildings, CityModel city) : CityOnboardingStep
{
    /// <summary>
    /// Not saved: whoever leaves before the slides are through gets them again, since a new step
    /// begins with false.
    /// </summary>
    private bool m_Finished;

    public override bool NeedBricks => false;

    public override void Start() => buildings.CityUi.SetVisibilityMode(VisibilityModes.None);

    public override bool CheckFinish() => m_Finished;

    public override IEnumerator<Wait> AddBricksSequence(Action<int>? onBricksSpent, Func<IEnumerator<Wait>?> closingRoutineGetter)
    {
        // Whoever closed the game before he saw them may have won more since.
        if (city.BankedBricks > 0)
        {
            buildings.CityUi.SetVisibilityMode(VisibilityModes.BricksPileBubble);
            yield return Wait.For(buildings.AddBricksToPileSequence(onBricksSpent, closingRoutineGetter));
        }
        yield return Wait.For(buildings.Onboarding.ShowSlides());
        // Set only after the slides have closed; until then CityOnboarding can't end the tutorial.
        m_Finished = true;
    }
}
