/*
 * Drives the city's tutorial through a list of steps and a saved step number. Init makes the steps
 * and enters the first unfinished one, so it has to run before anything else here.
 * AddBricksSequence plays the current step with the bricks from the bank, ManageStepTransitions
 * moves on once a step is finished, and CheckNextOnboardingStep starts the next or ends the
 * tutorial. After that BuildAll makes sure that every building stands.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The first days in the city: the player's bricks build the four buildings, then fill the pile, and three slides tell him the rest.</summary>
public sealed class CityOnboarding(CityBuildingsController buildings, CityModel city, UIFrame frame, Instantiator instantiator)
{
    private const float PauseBetweenSteps = 0.5f;

    /// <summary>
    /// The saved step number counts along this order: 1 to 4 are these buildings, 5 the pile, 6 the
    /// slides. Another order would give a saved game a different step.
    /// </summary>
    private static readonly EBuildingId[] s_Order = [EBuildingId.TownHall, EBuildingId.Barracks, EBuildingId.Expedition, EBuildingId.Defense];

    private readonly List<CityOnboardingStep> m_Steps = [];

    /// <summary>A step is being shown, and must not end before that has.</summary>
    private bool m_IsPouring;

    public event Action? OnFinished;

    public bool InOnboarding => Data.InOnboarding;

    private CityOnboardingData Data => city.Data.OnboardingData;

    /// <summary>
    /// The saved number counts from 1. Past the end the clamp still returns the last step, so it
    /// can't tell that the tutorial is over.
    /// </summary>
    private CityOnboardingStep CurrentStep => m_Steps[Math.Clamp(Data.OnboardingStep - 1, 0, m_Steps.Count - 1)];

    public void Init()
    {
        if (!InOnboarding)
        {
            BuildAll();
            return;
        }
        // 0 means not yet begun. The buildings are locked only this once; later starts must keep
        // what has been built.
        if (Data.OnboardingStep == 0)
        {
            foreach (var id in s_Order)
                city.GetBuilding(id).SetConstructionState(BuildingConstructionState.Locked);
            Data.OnboardingStep = 1;
        }
        foreach (var id in s_Order)
            m_Steps.Add(instantiator.New<CityOnboardingStepBuilding>(buildings, buildings.GetBuildingController(id)));
        m_Steps.Add(new CityOnboardingStepBrickPile(buildings, city));
        m_Steps.Add(new CityOnboardingStepIntroSlides(buildings, city));
        CheckNextOnboardingStep();
    }

    public void ManageStepTransitions()
    {
        // A building is already built while its celebration still plays. Without the flag a call
        // from outside would begin the next step in the middle of it.
        if (m_IsPouring || !InOnboarding || !CurrentStep.CheckFinish())
            return;
        // Called only on this way; steps that CheckNextOnboardingStep passes over don't get their
        // Finish.
        CurrentStep.Finish();
        Data.OnboardingStep++;
        CheckNextOnboardingStep();
    }

    /// <summary>One arrival may finish several steps. A step that needs no bricks is entered without any.</summary>
    public IEnumerator<Wait> AddBricksSequence(Action<int>? onBricksSpent, Func<IEnumerator<Wait>?> closingRoutineGetter)
    {
        // With 250 bricks and sites of 100 each, two are finished and the third gets 50. It stays
        // unfinished, and the break below ends the loop.
        while (InOnboarding && (city.BankedBricks > 0 || !CurrentStep.NeedBricks))
        {
            m_IsPouring = true;
            try
            {
                yield return Wait.For(CurrentStep.AddBricksSequence(onBricksSpent, closingRoutineGetter));
            }
            finally
            {
                m_IsPouring = false;
            }
            if (!CurrentStep.CheckFinish())
                break;
            // Works only because the flag was cleared above; with it set the call would return at
            // once.
            ManageStepTransitions();
            yield return Wait.Seconds(PauseBetweenSteps);
        }
    }

    public IEnumerator<Wait> ShowSlides()
    {
        bool isDone = false;
        frame.Open<CityIntroSlides>(new CityIntroSlidesProperties(buildings.CityCamera, () => isDone = true));
        yield return Wait.Until(() => isDone);
        buildings.CityCamera.FocusCity();
    }

    public void FinishOnboarding()
    {
        // Cleared before the save and before others are notified, so that both find the tutorial
        // over.
        Data.InOnboarding = false;
        BuildAll();
        city.Data.Save();
        city.NotifyProgression();
        buildings.CityCamera.FocusCity();
        buildings.CityUi.SetVisibilityMode(VisibilityModes.All);
        OnFinished?.Invoke();
    }

    /// <summary>What is done already is passed over, so that the tutorial goes on wherever the game was closed.</summary>
    private void CheckNextOnboardingStep()
    {
        // The number has to be compared first: past the end CurrentStep is still the last,
        // finished step, and the loop would never stop.
        while (Data.OnboardingStep <= m_Steps.Count && CurrentStep.CheckFinish())
            Data.OnboardingStep++;
        if (Data.OnboardingStep > m_Steps.Count)
        {
            FinishOnboarding();
            return;
        }
        CurrentStep.Start();
        // Saved after Start, so that the state which the step gave its building is kept along with
        // the number.
        city.Data.Save();
    }

    private void BuildAll()
    {
        foreach (var building in city.Buildings.Where(building => !building.IsBuilt))
            building.SetConstructionState(BuildingConstructionState.Built);
    }
}
