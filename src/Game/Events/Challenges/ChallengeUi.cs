/*
 * Creates a challenge's widget on the main menu's home screen, or waits for the menu if there is
 * none yet, and registers the sequence that belongs to it. Subclasses supply that sequence through
 * CreateSequence.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Keeps a challenge's widget above the play button, with its sequence, from the moment that there is a main menu.</summary>
public abstract class ChallengeUi<TWidget>(UIFrame frame, Instantiator instantiator, HomeScreenSequenceRunner sequenceRunner)
    where TWidget : Component, new()
{
    public TWidget? Widget { get; private set; }

    public void CreateWidget()
    {
        // Removed before it may be added again, so that repeated calls leave one handler at most.
        frame.RemoveEventForScreen<MainMenuScreen>(OnScreenEvent.Created, CreateWidget);
        if (frame.GetScreen<MainMenuScreen>() is { } menu)
            CreateWidget(menu);
        else
            frame.AddEventForScreen<MainMenuScreen>(OnScreenEvent.Created, CreateWidget);
    }

    public void DestroyWidget()
    {
        // Otherwise a main menu created later would still bring the widget.
        frame.RemoveEventForScreen<MainMenuScreen>(OnScreenEvent.Created, CreateWidget);
        Widget?.Destroy();
        Widget = null;
    }

    protected abstract ISequenceTrigger CreateSequence(MainMenuScreen menu, TWidget widget);

    private void CreateWidget(UIScreenBase screen)
    {
        // Both ways in may be taken more than once; a widget that exists keeps its place and its
        // one sequence.
        if (Widget is not null)
            return;
        var menu = (MainMenuScreen)screen;
        Widget = instantiator.Create<TWidget>(menu.HomeScreen);
        menu.HomeScreen.AddFooterWidget(Widget);
        sequenceRunner.AddTriggerSequence(CreateSequence(menu, Widget), until: Widget);
    }
}
