/*
 * Switches the home page's war plate between the duel's bar and a call to a duel, and leads on to
 * the war's screens. OnUpdate compares the present state with m_Shown and has Show set the plate
 * up again only when it differs. In the same frame it then opens the results, readies the duel's
 * result or lets the bar play its waiting moves. While the bar plays, all of this stands still.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Above the base while the player is in the war: the duel's bar, or the call to the next duel.</summary>
public sealed class DuelWidget : HomeScreenProgressWidgetBase
{
    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private HomeScreenSequenceRunner m_Home = null!;

    private Button m_Plate = null!;
    private MobWarsProgressBar m_Bar = null!;
    private Row m_Call = null!;
    private Text m_CallText = null!;
    private TimerChip m_Timer = null!;
    /// <summary>
    /// War, duel and the right to start one are compared as a whole, so a change in one of them is
    /// enough for a new Show.
    /// </summary>
    private (EEventState War, EDuelSate Duel, bool CanStart)? m_Shown;

    public override bool ShouldShowWidget => true;
    private MobWarsDuelsManager Duels => m_War.DuelsManager;

    protected override void Build(Builder b) =>
        b.Size(HomeBanner.ProgressSize.X, HomeBanner.ProgressSize.Y)
            .PressablePlate(out m_Plate, c =>
                c.Use(out m_Bar)
                    .Row(
                        out m_Call,
                        r => r.Image("icons/attack", size: new(92)).Label(out m_CallText, "paper-heading", "", size: new(390, 84)),
                        gap: 10,
                        pad: new Edges(0, 8, 0, 0)
                    )
                    .Piece(out m_Timer, x => (x.Height, x.TextStyle) = (44, "caption"), at: new(0, 34), pin: Align.Top)
            );

    protected override void OnCreate()
    {
        m_Timer.LateFrom = TimeSpan.FromMinutes(5);
        m_Plate.EnableWith(OpenMainScreen);
    }

    /// <summary>
    /// Null equals no state, so the first update after the plate comes back sets it up again, along
    /// with a bar that was hidden in the middle of a move.
    /// </summary>
    protected override void OnEnable() => m_Shown = null;

    protected override void OnUpdate()
    {
        // Moves are reported to the duel while the bar plays. Showing the new state at once would
        // call InitDueling and throw the rocket out of its flight.
        if (m_Bar.IsNotificationActive)
            return;
        var state = (m_War.State, Duels.DuelData.DuelState, Duels.CanStartDuel());
        if (m_Shown != state)
            Show(state);

        // The end of the war goes before the end of a duel, and both wait for a quiet home page.
        // The bar may be asked in every frame, as it ignores the call when nothing waits or it
        // already plays.
        if (m_War.State == EEventState.Finished && m_Home.IsQuiet)
            OpenMainScreen();
        else if (Duels.DuelData.DuelState == EDuelSate.Finish && m_Home.IsQuiet)
            m_War.DuelResultSequence.SetAsReady();
        else if (m_Bar.Active)
            m_Bar.ShowPointsNotification();
    }

    private void Show((EEventState War, EDuelSate Duel, bool CanStart) state)
    {
        m_Shown = state;
        // The bar needs a duel, even a finished one, because InitDueling reads the rival's
        // profile. In other cases the call is shown, and the timer counts down the war instead of
        // the duel.
        m_Bar.Active = state is { War: EEventState.Joined, Duel: not EDuelSate.None };
        m_Call.Active = !m_Bar.Active;
        m_CallText.Value = Localization.GetTranslation(state.CanStart ? "MobWars_DuelWidget_Call" : "MobWars_DuelWidget_Over");
        if (m_Bar.Active)
            m_Bar.InitDueling();
        if (state.Duel == EDuelSate.Finish)
            m_Timer.Say(Localization.GetTranslation("Kit_Finished"));
        else
            m_Timer.CountDown(m_Bar.Active ? Duels.GetDuelRemainingTime : m_War.GetEventRemainingTime);
    }

    private void OpenMainScreen()
    {
        if (m_War.State == EEventState.Finished)
            m_Frame.Open<MobWarsResultsScreen>();
        else
            m_Frame.Open<MobWarsMainScreen>();
    }
}
