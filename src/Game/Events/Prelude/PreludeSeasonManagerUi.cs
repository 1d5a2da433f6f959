/*
 * Creates the prelude's widget in the main menu's footer, at once if the menu exists and otherwise
 * when it is created, and removes it when the season finishes.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Brings the prelude into the main menu: its introduction, and its widget for as long as it runs.</summary>
public sealed class PreludeSeasonManagerUi(
    IPreludeSeasonManager prelude,
    Instantiator instantiator,
    UIFrame uiFrame,
    HomeScreenSequenceRunner homeScreenSequenceRunner,
    Lifetime lifetime
) : IInitialize
{
    private PreludeSeasonWidget? m_Widget;

    public void Initialize()
    {
        prelude.OnPreludeSeasonFinished.Listen(lifetime, DestroyWidget);
        if (uiFrame.GetScreen<MainMenuScreen>() is { } menu)
            CreateWidget(menu);
        else
            uiFrame.AddEventForScreen<MainMenuScreen>(OnScreenEvent.Created, screen => CreateWidget((MainMenuScreen)screen));
    }

    private void CreateWidget(MainMenuScreen menu)
    {
        // Keeps a menu that is created again from adding a second widget, and a finished prelude
        // from adding one.
        if (m_Widget is not null || !prelude.IsFeatureEnabled)
            return;
        m_Widget = instantiator.Create<PreludeSeasonWidget>(menu.HomeScreen);
        menu.HomeScreen.AddFooterWidget(m_Widget);
        // The trigger is tied to the widget, so that the introduction is not offered without it.
        homeScreenSequenceRunner.AddTriggerSequence(new PreludeSeasonSequenceTrigger(prelude, m_Widget, menu.HomeScreen), until: m_Widget);
    }

    private void DestroyWidget()
    {
        m_Widget?.Destroy();
        m_Widget = null;
    }
}
