using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Brings the prelude into the main menu: its introduction, and its widget for as long as it runs.</summary>
public sealed class PreludeSeasonManagerUi(
    IPreludeSeasonManager prelude,
    Instantiator instantiator,
    UIFrame uiFrame,
    MainMenuSequenceManager arrival,
    HomeScreenSequenceRunner homeScreenSequenceRunner
) : IInitialize
{
    private PreludeSeasonWidget? m_Widget;
    private PreludeSeasonSequenceTrigger? m_Sequence;

    public void Initialize()
    {
        arrival.AddBreakableSequence(new PreludeSeasonPresentationSequenceTrigger(prelude, uiFrame));
        prelude.OnPreludeSeasonFinished += DestroyWidget;
        if (uiFrame.GetScreen<MainMenuScreen>() is { } menu)
            CreateWidget(menu);
        else
            uiFrame.AddEventForScreen<MainMenuScreen>(OnScreenEvent.Created, screen => CreateWidget((MainMenuScreen)screen));
    }

    private void CreateWidget(MainMenuScreen menu)
    {
        if (m_Widget is not null || !prelude.IsFeatureEnabled)
            return;
        m_Widget = instantiator.Create<PreludeSeasonWidget>(menu.HomeScreen);
        menu.HomeScreen.AddFooterWidget(m_Widget);
        m_Sequence = new(m_Widget, menu.HomeScreen);
        homeScreenSequenceRunner.AddTriggerSequence(m_Sequence);
    }

    private void DestroyWidget()
    {
        if (m_Sequence is not null)
            homeScreenSequenceRunner.RemoveTriggerSequence(m_Sequence);
        m_Widget?.Destroy();
        m_Widget = null;
        m_Sequence = null;
    }
}
