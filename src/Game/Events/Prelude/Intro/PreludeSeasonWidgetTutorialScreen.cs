/*
 * Places a copy of the home page's banner at the widget's line, with a title, a picture and a
 * moving hand that points to it. A click opens PreludeSeasonGameIntro with this screen's own
 * properties, so the callbacks given by the sequence trigger reach the slides. This screen calls
 * neither of them itself.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Dims the home page and shows the widget where it will stand. A tap on it begins the slides.</summary>
public sealed class PreludeSeasonWidgetTutorialScreen : UIScreen<PreludeSeasonInfoScreenProperties>
{
    private const float CloseDelay = 0.5f;

    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private NewFooterConfiguration m_FooterConfiguration = null!;

    private Node m_Place = null!,
        m_Hero = null!,
        m_Hand = null!;
    private HomeBanner m_Continue = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child(out m_Place, c =>
                c.Size(HomeBanner.FooterSize.X, HomeBanner.FooterSize.Y)
                    .Pin(Align.Bottom)
                    .At(0, Footer.WidgetLine)
                    .Child(out m_Hero, h => h.Size(900, 504).At(0, 590).Image("pictures/features/prelude", size: new(900, 504)))
                    .Label("title", "Prelude_Tutorial_Title", size: new(960, 110), at: new(0, 260))
                    .Label("note-light", "Prelude_Tutorial_Text", size: new(900, 90), at: new(0, 160))
                    .Use(out m_Continue, x => x.Icon = "icons/chapters")
                    .Child(out m_Hand, h => h.Size(170, 170).At(200, -110).Image("icons/hand", i => i.CatchesHits = false, size: new(170, 170)))
            );

    protected override void OnCreated() => m_Continue.Clicked += OpenPreludePresentation;

    protected override void OnOpening()
    {
        // With the new footer, the whole group drops together, since banner, texts and hand are
        // children of m_Place.
        if (m_FooterConfiguration.Enabled)
            m_Place.Rect.Anchored -= new Vector2(0, Footer.SmallDrop);
        m_Continue.Title.Value = Localization.GetTranslation("NavBar_Prelude");
        m_Continue.Bar.Show(0, Localization.GetTranslation("Prelude_Launch_Btn"));
        m_Continue.Ready = true;
        m_Hero.PopUp();
        // The hand swings between (200, -110) and (214, -146), half a second each way.
        m_Hand.AnchorTo(m_Hand.Rect.Anchored + new Vector2(14, -36), 0.5f).Ease(Ease.InOutSine).Loops(int.MaxValue, back: true).On(Clock.Real);
        Sound.Post("popupIn", this);
    }

    private void OpenPreludePresentation()
    {
        // The screen stays for half a second after the click, and a second click in that time
        // would open the slides again.
        m_Continue.Button.Enabled = false;
        m_UIFrame.Open<PreludeSeasonGameIntro>(Properties);
        // Closes only after the slides have been opened, so that they have time to cover it.
        Tween.Later(CloseDelay, UI_Close, owner: this).On(Clock.Real);
    }
}
