/*
 * Adds and removes the war's parts of the home page as its state changes, and hooks into screens
 * that open. UpdateState compares data.State with m_State and makes or destroys the side button
 * and the duel widget. UpdateBattleButton builds on the m_State and m_Menu it leaves behind, so it
 * belongs after it. The construction widget takes another way: the frame's opening event creates
 * it, from Initialize until Dispose.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Puts the war's button and widgets on the home page and over the building site, and lets the play button start duels.</summary>
public sealed class MobWarsWidgetsManager(MobWarsDataManager data, MobWarsDuelsManager duels, UIFrame frame, Instantiator instantiator)
    : IInitialize,
        IDisposable
{
    private MainMenuScreen? m_Menu;
    private MobWarsHomeButton? m_EventButton;
    private DuelWidget? m_DuelWidget;
    private EEventState m_State;
    private bool m_HasPlayButton;

    public void Initialize() => frame.AddEventForAllScreens(OnScreenEvent.Opening, AddConstructionWidget);

    public void Dispose() => frame.RemoveEventForAllScreens(OnScreenEvent.Opening, AddConstructionWidget);

    /// <summary>The first answer may come before the main menu is made; it then waits.</summary>
    public void UpdateState()
    {
        if (m_State == data.State)
            return;
        m_Menu ??= frame.GetScreen<MainMenuScreen>();
        // Leaves before m_State is set, so that the next call still sees a difference and tries
        // again.
        if (m_Menu is null)
            return;
        m_State = data.State;
        SetEventButton(m_Menu.HomeScreen, m_State is EEventState.WaitingForStart or EEventState.NoJoined or EEventState.WaitForFinish);
        SetDuelWidget(m_Menu.HomeScreen, m_State is EEventState.Joined or EEventState.Finished);
    }

    public void UpdateBattleButton()
    {
        // Asks m_State and not data.State, since m_State changes only once the menu is found, and
        // the line that sets the button counts on m_Menu.
        bool wanted = m_State == EEventState.Joined && data.DuelData.DuelState == EDuelSate.None && duels.CanStartDuel();
        if (wanted == m_HasPlayButton)
            return;
        m_HasPlayButton = wanted;
        // Taking the duel off passes null and an empty text, which gives the button its usual
        // action back.
        m_Menu!.SetPlayButtonModifiedAction(wanted ? StartDuel : null, wanted ? Localization.GetTranslation("MobWars_DuelWidget_ReadyToFight") : "");
    }

    private void StartDuel(Action play)
    {
        // The right to a duel is asked again at the press, as it may have gone since the button
        // was set. Then the level simply starts; otherwise the matchmaking screen gets the play
        // action to carry on with.
        if (duels.CanStartDuel())
            frame.Open<MobWarsDuelMatchmakingScreen>(new MobWarsScreenProperties(play));
        else
            play();
    }

    private void SetEventButton(HomeScreen home, bool wanted)
    {
        // Both setters may be called again with the same wish: a button that exists is kept, and a
        // missing one is not destroyed twice.
        if (wanted && m_EventButton is null)
        {
            m_EventButton = instantiator.Create<MobWarsHomeButton>(home);
            home.AddEventButton(m_EventButton, HomePlace.TeamWar);
        }
        else if (!wanted)
        {
            m_EventButton?.Destroy();
            m_EventButton = null;
        }
    }

    private void SetDuelWidget(HomeScreen home, bool wanted)
    {
        if (wanted && m_DuelWidget is null)
        {
            m_DuelWidget = instantiator.Create<DuelWidget>(home);
            home.ProgressWidgetSelector.AddProgressionWidget(m_DuelWidget, EProgressWidgetPriority.MobWars);
        }
        else if (!wanted && m_DuelWidget is not null)
        {
            // The selector lets go of the widget before it is destroyed, so that it does not hold
            // a dead one.
            home.ProgressWidgetSelector.RemoveProgressionWidget(m_DuelWidget);
            m_DuelWidget.Destroy();
            m_DuelWidget = null;
        }
    }

    private void AddConstructionWidget(UIScreenBase screen)
    {
        // Any duel state but None will do, so a finished duel gets the widget too. No reference is
        // kept here, because the widget destroys itself when it is disabled.
        if (screen is IConstructionScreen site && data.State == EEventState.Joined && data.DuelData.DuelState != EDuelSate.None)
            instantiator.Create<ConstructionWidget>(site.WidgetsContainer);
    }
}
