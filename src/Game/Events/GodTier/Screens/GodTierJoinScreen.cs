/*
 * Asks an invited player whether he joins the season. OnOpening fills both steps at once but shows
 * just the envelope; OpenInvite swaps it for the player's card, the facts and the two answers.
 * Accepting waits for the manager's reply and can be tried again after a failure, while declining
 * hands the answer to the manager's retrying call and closes at once. GodPage has hidden the close
 * button, so these answers are what closes the page from here.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The invitation: first its envelope, then what the season holds, to accept or to decline.</summary>
public sealed class GodTierJoinScreen : UIScreen
{
    /// <summary>
    /// Shown on the player's own card as a promise: a best position of 1 and a counter of 50,
    /// whatever he has earned.
    /// </summary>
    private static readonly BadgeData s_BadgeToDreamOf = new(BestPosition: 1, Counter: 50);

    [Inject]
    private IGodTierManager m_GodTier = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private FeaturePage m_Page = null!;
    private Column m_Presentation = null!,
        m_Invitation = null!;
    private GodTierPlayerCard m_Player = null!;
    private Text m_Invited = null!,
        m_Weeks = null!,
        m_Badges = null!;
    private Button m_Continue = null!,
        m_Accept = null!,
        m_NoThanks = null!;

    protected override void Build(Builder b) =>
        b.GodPage(out m_Page, this, c =>
            c.Column(
                    out m_Presentation,
                    p =>
                        p.Flex(1, 1)
                            .Child("Envelope", e =>
                                e.Size(520, 460)
                                    .Image("pictures/rays", i => (i.Color, i.Alpha) = (Palette.Of("sun"), 0.45f), size: new(860))
                                    .Image("icons/mail", size: new(520))
                            )
                            .Label("title", "GodTier_Invite_Title")
                            .Label(out m_Invited, "god-fact", "", Align.Center, size: new(860, 130))
                            .ActionButton(out m_Continue, "GodTier_Letter_Open"),
                    gap: 40
                )
                .Column(
                    out m_Invitation,
                    p =>
                        p.Flex(1, 1)
                            .Use(out m_Player)
                            .Fact(out m_Weeks, "icons/clock")
                            .Fact(out m_Badges, "icons/medal-gold")
                            .ActionButton(out m_Accept, "GodTier_Join", "icons/league-god")
                            .Button(out m_NoThanks, "small-tin", Localization.GetTranslation("GodTier_Decline")),
                    gap: 32
                )
        );

    protected override void OnOpening()
    {
        m_GodTier.OnJoinScreenShown();
        // Switched off here and not in Build, so that the envelope comes first; OpenInvite turns
        // it on.
        m_Invitation.Active = false;
        m_Invited.Value = Localization.GetFormattedTranslation(
            "GodTier_Invite_SubTitle",
            NumberAbbreviation.Abbreviate(m_GodTier.TotalInvitedPlayers, 1, 10)
        );
        m_Page.Timer.Format = FormatStyle.TwoFromWeekToSecond;
        // Passed as a function, so the timer can read the remaining time afresh instead of keeping
        // the value from the opening.
        m_Page.Timer.CountDown(() => m_GodTier.EventRemainingTime);
        // The badge goes on a clone, so the real profile keeps its own.
        m_Player.Show(m_Profiles.PlayerProfile.CloneWithBadge(s_BadgeToDreamOf));
        m_Weeks.Value = Localization.GetFormattedTranslation("GodTier_Anticipation_Weeks", m_GodTier.TotalWeeks);
        m_Badges.Value = Localization.GetFormattedTranslation("GodTier_JoinScreen_BadgesDescription2", m_GodTier.TopPercentagePlayersGettingBadge);
        m_Continue.OnClick(OpenInvite);
        m_Accept.OnClick(Accept);
        m_NoThanks.OnClick(Decline);
    }

    private void OpenInvite()
    {
        m_Presentation.Active = false;
        m_Invitation.Active = true;
        m_Player.PopUp();
        Sound.Post("tierUp", this);
        // Set after the envelope is opened, so the info button gets its popup from the second step
        // on.
        m_Page.OnInfo(() =>
        {
            // The Accept button doubles as the sign that no answer is under way; while one is, the
            // popup stays shut.
            if (m_Accept.Interactable)
                m_Frame.Open<GodTierBadgeInfoPopup>();
        });
    }

    private void Accept()
    {
        // Checked before the buttons are locked, so after the update popup the player can still
        // accept or decline.
        if (m_GodTier.MustUpdateToJoinEvent)
        {
            m_Frame.Open<ForceUpdateToJoinEventPopup>();
            return;
        }
        // Locked before the call, so a second press can't send another answer while the first is
        // pending.
        AllowAnswer(false);
        m_GodTier.Join(true, UI_Close, OnJoinFailed, OnJoinFailed);
    }

    /// <summary>
    /// Serves both kinds of failure. Unlocks the answers first, then picks the popup by whether the
    /// device is online.
    /// </summary>
    private void OnJoinFailed()
    {
        AllowAnswer(true);
        if (Device.Online)
            m_Frame.Open<ErrorPopup>();
        else
            m_Frame.Open<InternetRequiredPopup>();
    }

    private void Decline()
    {
        AllowAnswer(false);
        // No callbacks here: the screen doesn't wait to learn whether the refusal arrived.
        m_GodTier.JoinWithRetry(false);
        UI_Close();
    }

    private void AllowAnswer(bool may) => m_Accept.Interactable = m_NoThanks.Interactable = may;
}
