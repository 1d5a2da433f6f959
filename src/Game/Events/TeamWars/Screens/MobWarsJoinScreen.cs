/*
 * Lets the player pick one of two teams and confirm it, before the war or while it runs.
 * InitScreen records the war's state and draws what depends on it, then SelectTeam draws the
 * choice: army sizes, pointer and buttons. OnUpdate repeats this when the state changes, or closes
 * the screen if there is nothing left to choose. OnConfirm gives the choice to the manager and, in
 * a running war, goes on to AsyncJoin, whose two callbacks end or undo the attempt.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The player chooses his side. Before the start the choice is only kept, and he may still change it.</summary>
public sealed class MobWarsJoinScreen : UIScreen
{
    private const float TeamX = 276,
        PointerSeconds = 0.5f;

    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private MobWarsGround m_Ground = null!;
    private MobWarsUiVisualTeam m_LeftArmy = null!,
        m_RightArmy = null!;
    private Button m_Left = null!,
        m_Right = null!,
        m_Join = null!,
        m_ChangeTeam = null!;
    private Chip m_Pointer = null!,
        m_TeamSelected = null!;
    private Text m_TimerLabel = null!;
    private TimerChip m_Timer = null!;
    private MobwarsJoiners m_Joiners = null!;
    private ETeam m_LeftTeam,
        m_Selected;
    /// <summary>
    /// The state the page was last drawn for. OnUpdate compares it with the manager's to notice a
    /// change, and SelectTeam decides by it whether a kept choice counts.
    /// </summary>
    private EEventState m_Shown;
    /// <summary>
    /// Holds OnUpdate back during a join, so that a change of state in that time is left to
    /// OnJoined and OnFailed.
    /// </summary>
    private bool m_IsJoining;

    protected override void Build(Builder b) =>
        b.WarPage(this, out m_Ground, c =>
            c.WarTitle(out _, "MobWars_Title")
                .WarClose(this)
                .Row(
                    r => r.Label(out m_TimerLabel, "number", "").TimerChip(out m_Timer),
                    gap: 30,
                    size: new(900, 60),
                    at: new(0, -180),
                    pin: Align.Top
                )
                .Button(
                    out m_Left,
                    "bare",
                    values: x => x.Contents = t => t.Use(out m_LeftArmy, a => a.SpecialName = true),
                    size: new(510, 550),
                    at: new(-TeamX, -270),
                    pin: Align.Top
                )
                .Button(
                    out m_Right,
                    "bare",
                    values: x => x.Contents = t => t.Use(out m_RightArmy, a => a.SpecialName = true),
                    size: new(510, 550),
                    at: new(TeamX, -270),
                    pin: Align.Top
                )
                .Versus(new(0, -470), Align.Top)
                .Piece(out m_Pointer, x => (x.Height, x.Icon) = (76, "icons/hand"), at: new(0, -846), pin: Align.Top)
                .Piece(out m_Joiners, at: new(0, -350))
                .Row(BuildButtons, size: new(1000, 170), at: new(0, 44), pin: Align.Bottom)
        );

    protected override void OnOpening()
    {
        // The sides are drawn by lot at each opening, so the code below must ask for m_LeftTeam
        // and never take red or blue to be on a fixed side.
        m_LeftTeam = Rng.Float() > 0.5f ? ETeam.Red : ETeam.Blue;
        var right = m_LeftTeam == ETeam.Red ? ETeam.Blue : ETeam.Red;
        m_Ground.Show(m_LeftTeam, right);
        m_LeftArmy.Init(m_LeftTeam, isLeft: true);
        m_RightArmy.Init(right, isLeft: false);
        m_Left.OnClick(() => SelectTeam(m_LeftTeam));
        m_Right.OnClick(() => SelectTeam(right));
        m_Join.OnClick(OnConfirm);
        m_ChangeTeam.OnClick(OnConfirm);
        // Starts from the team already kept, so a returning player sees his choice marked.
        InitScreen(m_War.LastSeenData.PlayerTeam);
    }

    protected override void OnUpdate()
    {
        if (m_Shown == m_War.State || m_IsJoining || State != ScreenState.Opened)
            return;
        // The war may start while the page is open. It is then drawn again with the side the
        // player has in hand, even if unconfirmed. In other states there is no side to choose.
        if (m_War.State is EEventState.WaitingForStart or EEventState.NoJoined)
            InitScreen(m_Selected);
        else
            UI_Close();
    }

    private void BuildButtons(Builder b) =>
        b.Button(out m_Join, "action", Localization.GetTranslation("MobWars_Join"), "icons/attack")
            .Button(out m_ChangeTeam, "neutral", Localization.GetTranslation("MobWars_ChangeTeam"), "icons/refresh")
            .Piece(out m_TeamSelected, x =>
            {
                x.Height = 100;
                x.Icon = "icons/check";
                x.TextStyle = "number";
            });

    private void InitScreen(ETeam selected)
    {
        // Set before SelectTeam is called below, which reads it.
        m_Shown = m_War.State;
        bool waits = m_Shown == EEventState.WaitingForStart;
        m_Joiners.Init();
        m_TimerLabel.Value = Localization.GetTranslation(waits ? "PiggyRaceStartIn" : "PiggyRaceEndsIn");
        m_Timer.CountDown(waits ? m_War.GetTimeToStart : m_War.GetEventRemainingTime);
        if (waits)
            m_War.MobWarsTracker.TrackInfoScreen();
        else
            m_War.MobWarsTracker.TrackEventImpression();
        SelectTeam(selected);
    }

    private void SelectTeam(ETeam team)
    {
        m_Selected = team;
        // -1 is left, 1 is right and 0 is no choice. With blue on the left and red chosen, side is
        // 1: the right army grows to 1.04, the left shrinks to 0.78 and the pointer moves to x =
        // 276. With no choice both armies stand at 0.92 and the pointer in the middle.
        int side =
            team == ETeam.None ? 0
            : team == m_LeftTeam ? -1
            : 1;
        m_LeftArmy
            .ScaleTo(
                side > 0 ? 0.78f
                    : side < 0 ? 1.04f
                    : 0.92f,
                0.3f
            )
            .Ease(Ease.OutBack);
        m_RightArmy
            .ScaleTo(
                side < 0 ? 0.78f
                    : side > 0 ? 1.04f
                    : 0.92f,
                0.3f
            )
            .Ease(Ease.OutBack);

        // In a running war a kept choice has not brought him in, so he must be able to join.
        var kept = m_Shown == EEventState.WaitingForStart ? m_War.LastSeenData.PlayerTeam : ETeam.None;
        // The other side is not his before he has changed.
        bool isHis = side != 0 && (kept == ETeam.None || kept == team);
        m_Pointer.Text = Localization.GetTranslation(isHis ? "MobWars_YourTeam" : "MobWars_ChooseTeam");
        m_Pointer.Face = isHis ? "leafDark" : "ink";
        m_Pointer.AnchorTo(m_Pointer.Rect.Anchored with { X = side * TeamX }, PointerSeconds).Ease(Ease.InOutCubic);

        // With nothing kept, the join button shows and can be pressed once a side is chosen. With
        // red kept, a tap on blue shows the change button instead, and a tap on red shows neither,
        // only the chip that says the team is selected.
        m_Join.Active = kept == ETeam.None;
        m_Join.Interactable = team != ETeam.None;
        m_ChangeTeam.Active = kept != ETeam.None && kept != team;
        m_TeamSelected.Text = kept != ETeam.None && kept == team ? Localization.GetTranslation("MobWars_TeamSelected") : "";
    }

    private void OnConfirm()
    {
        // Tested before the choice is handed on, so a player who must update first leaves the
        // war's data as it was.
        if (m_War.MustUpdateToJoinEvent)
        {
            m_Frame.Open<ForceUpdateToJoinEventPopup>();
            return;
        }
        // The manager comes first, because the screen's own SelectTeam reads the kept team back
        // from LastSeenData to pick the buttons.
        m_War.SelectTeam(m_Selected);
        SelectTeam(m_Selected);
        // Before the start the work ends here: the choice is kept and the page stays open. Only a
        // war already running needs the join itself.
        if (m_War.State == EEventState.NoJoined)
            AsyncJoin();
    }

    private void AsyncJoin()
    {
        // The player cannot close this message while the join is under way; the callbacks below
        // allow it where there is something to read.
        var popup = m_Frame.Open<GenericMessagePopup>(
            new GenericMessagePopupProperties(Localization.GetTranslation("Common_Popup_Connecting"), canBeClosedByUser: false)
        )!;
        m_IsJoining = true;
        Busy.While(m_Frame, popup, async () =>
        {
            await m_War.JoinAsync(OnJoined, OnFailed);
            // Cleared only after JoinAsync has finished, and from then on OnUpdate reacts to the
            // state again.
            m_IsJoining = false;
        });

        void OnJoined()
        {
            UI_Close();
            var team = m_War.LastSeenData.PlayerTeam;
            // The war's data may name another team than the one just chosen. The message then
            // tells the player which team he is in, and stays until he closes it.
            if (team != m_Selected)
                popup.UpdateMessage(
                    Localization.GetFormattedTranslation(
                        "MobWars_AlreadyJoined",
                        Localization.GetTranslation(m_War.GetVisualDataForTeam(team).NameKey)
                    ),
                    canBeClosed: true
                );
        }

        void OnFailed(Exception error)
        {
            // Takes the choice back in the manager and then on the page, which stays open so that
            // he can choose and try again.
            m_War.SelectTeam(ETeam.None);
            SelectTeam(ETeam.None);
            popup.UpdateMessage(Localization.GetTranslation("MSG_No_Internet"), canBeClosed: true);
        }
    }
}
