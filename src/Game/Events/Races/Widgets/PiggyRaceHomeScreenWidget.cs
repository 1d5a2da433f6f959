/*
 * Shows a side button that opens the launch screen of the current race. Refresh shows or hides it
 * by IsVisible, and ShowInternal syncs the race before it reads the state for picture and caption.
 * The theme is looked up again at each click, so the screen suits the race of that moment.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The race's button beside the base, until the player is in it.</summary>
public sealed class PiggyRaceHomeScreenWidget : EventHomeScreenWidget<IPiggyRaceManager>
{
    [Inject]
    private UIFrame m_Frame = null!;
    private SideButton m_Side = null!;

    protected override void Build(Builder b) => b.With(out m_Side, x =>
        {
            x.Icon = RaceTheme.Bricks.Icon;
            x.Tile = "sun";
        });

    protected override void OnCreate() => m_Side.Clicked += () => m_Frame.Open(RaceTheme.Of(m_EventManager).LaunchScreen);

    public void Refresh()
    {
        if (IsVisible)
            Show();
        else
            Hide();
    }

    protected override void ShowInternal()
    {
        m_EventManager.SyncRace();
        m_EventManager.TrackEventImpression();
        m_Side.Picture.Sprite = Content.Sprite(RaceTheme.Of(m_EventManager).Icon);
        m_Side.Timer.LateFrom = TimeSpan.Zero;
        m_Side.Timer.FinishedKey = "PiggyRaceStarted";
        // The order decides: a race open to join wins over the pending period, and the countdown
        // is left for when neither holds.
        if (m_EventManager.ExistNonJoinedEvent)
            m_Side.ShowReady(Localization.GetTranslation("PiggyRaceStarted"));
        else if (m_EventManager.IsPendingPeriod)
            m_Side.Caption = Localization.GetTranslation("PiggyRace_LessThan");
        else
            m_Side.ShowTimer(() => m_EventManager.AnticipationTime);
    }
}
