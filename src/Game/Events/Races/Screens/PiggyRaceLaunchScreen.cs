/*
 * Invites the player to a race, counts down to its start or end, and joins him to the category he
 * picked. Opening syncs the race and draws the view, and OnUpdate redraws it when the event's
 * state changes or closes the screen when there is nothing left to invite to. Join switches its
 * button off while the request runs, and OnUpdate and OnClosing read that switch to tell a join
 * from an idle screen. The space variant changes the theme and adds two rockets to the head.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The invitation to a race that is announced or runs, and the wait for rivals.</summary>
public class PiggyRaceLaunchScreen : UIScreen
{
    [Inject]
    private PiggyRaceManager m_Manager = null!;

    [Inject]
    private UIFrame m_Frame = null!;
    private EventPopup m_Popup = null!;
    private Text m_Invitation = null!;
    private Chip m_TimerTitle = null!;
    private PiggyRaceCategorySelector m_Categories = null!;
    private Button m_Join = null!;
    /// <summary>
    /// The state that RefreshView last drew. OnUpdate compares it with the manager's, so the view
    /// is rebuilt on a change and not in each frame.
    /// </summary>
    private EventState m_ShownState;

    protected virtual RaceTheme Theme => RaceTheme.Bricks;

    private bool HasInvitation => m_Manager.IsAnticipationPeriod || m_Manager.ExistNonJoinedEvent || m_Manager.IsPendingPeriod;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, Theme.Look, Theme.TitleKey, head: BuildHead, body: c =>
            c.Label(out m_Invitation, "note", "").Use<RivalUiCarousel>().Use(out m_Categories).ActionButton(out m_Join, "Race_Join", Theme.Icon)
        );

    protected virtual void BuildHead(Builder b) => b.Chip(out m_TimerTitle, at: new(6, 22), pin: Align.Bottom);

    protected override void OnCreated()
    {
        m_Popup.OnInfo(OpenRaceInfoScreen);
        m_Join.OnClick(Join);
    }

    protected override void OnOpening()
    {
        m_Manager.SyncRace();
        // A successful join leaves the button off, so each opening has to switch it on again.
        m_Join.Interactable = true;
        RefreshView();
        Sound.Post("raceOpen", this);
    }

    protected override void OnUpdate()
    {
        // A button that is off means a join is under way or done. Joining can itself end the
        // invitation, and without this check the screen could close before the result is handled.
        if (State != ScreenState.Opened || !m_Join.Interactable)
            return;
        if (!HasInvitation)
            UI_Close();
        else if (m_ShownState != m_Manager.EventState)
            RefreshView();
    }

    protected override void OnClosing()
    {
        Sound.Post("raceClose", this);
        // Only the player's own leaving is reported: not a join, and not the end of the race.
        if (m_Join.Interactable && HasInvitation)
            m_Manager.TrackLaunchScreenClosed();
    }

    private void RefreshView()
    {
        m_ShownState = m_Manager.EventState;
        bool isOpen = m_Manager.ExistNonJoinedEvent,
            isPending = m_Manager.IsPendingPeriod;
        // Hides the button's parent, so that the whole holder goes and not just the button.
        m_Join.Parent!.Active = isOpen;
        m_Categories.Active = m_Manager.ShowCategorySelection && !isPending;
        m_Invitation.Value = Localization.GetTranslation(isPending ? "PiggyRace_PendingScreen" : Theme.InvitationKey);
        m_TimerTitle.Text = Localization.GetTranslation(isOpen ? "PiggyRaceEndsIn" : "PiggyRaceStartIn");
        m_Popup.Timer.LateFrom = TimeSpan.FromHours(isOpen ? 1 : 0);
        m_Popup.Timer.FinishedKey = isOpen ? "PiggyRaceWidgetFinished" : "PiggyRaceStarted";
        // The callback keeps the isOpen and isPending of this call. When the state changes, only
        // another RefreshView switches the timer to the right source.
        m_Popup.Timer.CountDown(() =>
            isOpen ? m_Manager.RemainingTime
            : isPending ? m_Manager.PendingMaxTime
            : m_Manager.AnticipationTime
        );
    }

    private void OpenRaceInfoScreen() => m_Frame.Open(Theme.InfoScreen);

    /// <summary>
    /// The checks that need no request come first and return with the button still on, so the
    /// player can try again after dealing with the popup.
    /// </summary>
    private void Join()
    {
        if (!Device.Online)
        {
            m_Frame.Open<InternetRequiredPopup>();
            return;
        }
        if (m_Manager.MustUpdateToJoinEvent)
        {
            m_Frame.Open<ForceUpdateToJoinEventPopup>();
            return;
        }
        // Switched off before the request starts, so a second press can't send another join.
        m_Join.Interactable = false;
        Busy.While(m_Frame, async () =>
        {
            if (await m_Manager.JoinToCategory(m_Categories.SelectedCategory))
                OnJoined();
            else
                OnJoinFailed();
        });
    }

    private void OnJoined()
    {
        // The button stays off here, which keeps OnClosing from reporting this as the player's own
        // leaving.
        UI_Close();
        if (!m_Manager.HasEventBeenPresented)
            OpenRaceInfoScreen();
    }

    private void OnJoinFailed()
    {
        // This also lets OnUpdate work again, so the screen closes by itself if the invitation has
        // ended meanwhile.
        m_Join.Interactable = true;
        m_Frame.Open<ErrorPopup>();
    }
}

public sealed class SpaceRaceLaunchScreen : PiggyRaceLaunchScreen
{
    protected override RaceTheme Theme => RaceTheme.Space;

    /// <summary>
    /// The argument is evaluated first, so both rockets are added before the timer chip of the
    /// base.
    /// </summary>
    protected override void BuildHead(Builder b) =>
        base.BuildHead(
            b.Child("Own", c => c.Size(0, 0).At(-300, -50).Turn(new Vector3(0, 0, -20)).Image("pictures/features/rocket-own", size: new(192, 320)))
                .Child("Rival", c =>
                    c.Size(0, 0).At(310, -80).Turn(new Vector3(0, 0, 18)).Image("pictures/features/rocket-rival", size: new(156, 260))
                )
        );
}
