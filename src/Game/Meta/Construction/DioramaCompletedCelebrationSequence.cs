/*
 * Shows two moments on one full-window canvas: the praise for a finished diorama and the name of
 * the next. Show plays the banner, may add a popup that waits for a button, and hides the screen
 * itself. ShowDioramaPresentation returns at once and leaves its panel standing, so
 * HidePresentation has to follow it. Both begin with Begin, which clears whatever the other left
 * on the shared screen, and bring their panels in through Appear.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Celebrates a finished diorama and presents the next one.</summary>
public sealed class DioramaCompletedCelebrationSequence : Component
{
    /// <summary>
    /// The first is how long the banner stands alone when no popup follows; the second is the
    /// shorter wait before a popup joins it.
    /// </summary>
    public float CelebrationDuration = 2,
        DurationBeforePopup = 0.8f;
    public string CelebrationSound = "baseDone",
        PresentationSound = "baseNext";

    [Inject]
    private DioramaProgressionDescriptor m_Descriptor = null!;

    [Inject]
    private InviteFriendsManager m_Friends = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    /// <summary>
    /// The banner, popup and presentation are children of the screen, so none of them can be seen
    /// while it is inactive.
    /// </summary>
    private Node m_Screen = null!,
        m_Banner = null!,
        m_Popup = null!,
        m_Presentation = null!;
    private Text m_Finished = null!,
        m_DioramaNumber = null!,
        m_DioramaName = null!,
        m_PopupTitle = null!,
        m_PopupText = null!;
    private Button m_Accept = null!,
        m_Invite = null!;
    private Particles m_Confetti = null!;

    /// <summary>
    /// The screen is built inactive and Begin switches it on. Its hit area fills the window for as
    /// long as it is shown.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Canvas(
            c =>
                c.Child(out m_Screen, s =>
                    s.Fill()
                        .Inactive()
                        .HitArea()
                        .Particles(out m_Confetti, "fx/canvas-confetti", p => p.LocalPosition = new(0, 250, 0))
                        .Child(out m_Banner, x =>
                            x.Size(940, 290)
                                .Pin(Align.Top)
                                .At(0, -64)
                                .Text(
                                    "hero",
                                    Localization.GetTranslation("Construction_Finished"),
                                    size: new(940, 150),
                                    at: new(0, 0),
                                    pin: Align.Top
                                )
                                .Child("Ribbon", r =>
                                    r.Size(640, 118)
                                        .Pin(Align.Bottom)
                                        .Panel("plate-own")
                                        .Text(out m_Finished, "paper-title", size: new(590, 90), at: new(0, 4))
                                )
                        )
                        .Child(out m_Presentation, x =>
                            x.Size(860, 230)
                                .Pin(Align.Top)
                                .At(0, -190)
                                .Panel("popup")
                                .Text(out m_DioramaNumber, "body", size: new(780, 50), at: new(0, -34), pin: Align.Top)
                                .Text(out m_DioramaName, "paper-title", size: new(780, 90), at: new(0, 46), pin: Align.Bottom)
                        )
                        .Child(out m_Popup, x =>
                            x.Size(880, 470)
                                .Pin(Align.Bottom)
                                .At(0, 170)
                                .Panel("popup")
                                .Text(out m_PopupTitle, "paper-title", size: new(800, 80), at: new(0, -44), pin: Align.Top)
                                .Text(out m_PopupText, "body", size: new(760, 130), at: new(0, -136), pin: Align.Top)
                                .Row(
                                    r =>
                                        r.Button(out m_Invite, "neutral", Localization.GetTranslation("InviteFriends_Invite"), size: new(380, 128))
                                            .Button(out m_Accept, "confirm", Localization.GetTranslation("Construction_GoOn"), size: new(380, 128)),
                                    gap: 30,
                                    size: new(800, 128),
                                    at: new(0, 44),
                                    pin: Align.Bottom
                                )
                        )
                ),
            order: 100
        );

    /// <summary>After some bases there is more to say; then the player goes on when he has read it.</summary>
    public IEnumerator<Wait> Show(int dioramaIndex, bool showTutorialPopup)
    {
        Begin();
        m_Finished.Value = Localization.Compose(() => NameOf(dioramaIndex));
        Sound.Post(CelebrationSound, this);
        Haptics.Play(Haptic.Success);
        m_Confetti.Play();
        yield return Wait.For(Appear(m_Banner));
        // Remembers which button ended the popup, for the invitation opens only after the
        // celebration has gone.
        bool invites = false;
        // The tutorial comes first: while it is shown there is no invite button, even if the
        // friends manager would offer one. From here on the button's Active also tells whether an
        // invite popup is due.
        m_Invite.Active = !showTutorialPopup && m_Friends.ShowInvite;
        yield return Wait.Seconds(showTutorialPopup || m_Invite.Active ? DurationBeforePopup : CelebrationDuration);
        if (showTutorialPopup || m_Invite.Active)
        {
            // Becomes the middle of the translation keys, so the tutorial reads
            // Construction_FirstTitle and Construction_FirstText. Renaming it here means renaming
            // the keys.
            string popup = showTutorialPopup ? "First" : "Invite";
            m_PopupTitle.Value = Localization.GetTranslation($"Construction_{popup}Title");
            m_PopupText.Value = Localization.GetTranslation($"Construction_{popup}Text");
            bool isAccepted = false;
            // Both handlers are set before the popup appears, so a press during its entrance
            // counts too.
            m_Accept.OnClick(() => isAccepted = true);
            // One press sets both flags: it ends the wait below and asks for the invitation
            // afterwards.
            m_Invite.OnClick(() => isAccepted = invites = true);
            yield return Wait.For(Appear(m_Popup));
            yield return Wait.Until(() => isAccepted);
        }
        // Hidden before the invite popup opens, so that the celebration does not lie over it or
        // catch its taps.
        m_Screen.Active = false;
        if (!invites)
            yield break;
        m_Frame.Open<InviteFriendsPopup>(new InviteFriendsPopupProperties(showEnterCode: false));
        // Show ends only when the invite popup is closed, so a caller waiting for Show does not go
        // on behind it.
        yield return m_Frame.UntilClosed<InviteFriendsPopup>();
    }

    public void ShowDioramaPresentation(int dioramaIndex)
    {
        Begin();
        // Indices count from 0 and players from 1: index 4 is shown as 5.
        m_DioramaNumber.Value = Localization.GetFormattedTranslation("Construction_Next", dioramaIndex + 1);
        m_DioramaName.Value = NameOf(dioramaIndex);
        Sound.Post(PresentationSound, this);
        // Runs beside the caller, who need not wait for the panel to grow.
        Run(Appear(m_Presentation));
    }

    public IEnumerator<Wait> HidePresentation()
    {
        // Gives time to read the name. It also outlasts the 0.32 s of Appear, so shrinking does
        // not start while the panel is still growing.
        yield return Wait.Seconds(1);
        yield return m_Presentation.ScaleTo(0, 0.18f).Ease(Ease.InBack);
        m_Screen.Active = false;
    }

    /// <summary>
    /// Switches the panels off together with showing the screen, so a popup or banner from an
    /// earlier call cannot turn up again; each caller then activates only what it needs.
    /// </summary>
    private void Begin()
    {
        m_Screen.Active = true;
        m_Banner.Active = m_Popup.Active = m_Presentation.Active = false;
    }

    /// <summary>
    /// Sets the scale anew each time, which matters for the presentation: HidePresentation leaves
    /// it at 0. OutBack carries the panel a little beyond full size before it settles at 1.
    /// </summary>
    private static IEnumerator<Wait> Appear(Node what)
    {
        what.Active = true;
        what.Scale = new(0.5f);
        yield return what.ScaleTo(1, 0.32f).Ease(Ease.OutBack);
    }

    /// <summary>
    /// Numbered dioramas get their place added to the name, counted from 1: index 11 ends in 12.
    /// The others keep the plain translation.
    /// </summary>
    private string NameOf(int dioramaIndex)
    {
        string name = Localization.GetTranslation(m_Descriptor.GetDioramaName(dioramaIndex));
        return m_Descriptor.IsNumberDiorama(dioramaIndex) ? string.Create(CultureInfo.InvariantCulture, $"{name} {dioramaIndex + 1}") : name;
    }
}
