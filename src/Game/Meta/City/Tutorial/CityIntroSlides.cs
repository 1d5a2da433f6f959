/*
 * Leads the player through three slides, each with a title, a text, up to three icons and a camera
 * position. SelectedDot is the one place that changes the slide and keeps dots, words, icons and
 * camera together; the dots and the button both go through it. When the last slide is confirmed
 * the screen closes, and OnClosed tells whoever opened it.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class CityIntroSlidesProperties(CityCamera cityCamera, Action closeCallback) : ScreenPropertiesBase
{
    public CityCamera CityCamera => cityCamera;
    public Action CloseCallback => closeCallback;
}

/// <summary>A tour of the finished city: the camera goes to each thing while it is explained.</summary>
public sealed class CityIntroSlides : CityAnnouncement<CityIntroSlidesProperties>
{
    private static readonly (string TitleKey, string TextKey, string[] Icons)[] s_Slides =
    [
        ("City_Slide1Title", "City_Slide1Text", ["icons/attack", "icons/brick"]),
        ("City_Slide2Title", "City_Slide2Text", ["icons/star", "icons/coin", "icons/shield"]),
        ("City_Slide3Title", "City_Slide3Text", ["icons/city-xp", "icons/city-hammer", "icons/home"]),
    ];

    /// <summary>
    /// As many as the longest row of icons in s_Slides; a fourth icon there would not be shown.
    /// </summary>
    private readonly Image[] m_Icons = new Image[3];
    private SelectionDots m_Dots = null!;
    private int m_Dot;

    protected override void BuildMore(Builder b) =>
        b.Line(120, r =>
            {
                for (int i = 0; i < m_Icons.Length; i++)
                    r.Image(out m_Icons[i], size: new(120), name: $"Icon{i}");
            })
            .Use(out m_Dots);

    protected override void OnOpening()
    {
        m_Dots.Init(s_Slides.Length, SelectedDot);
        SelectedDot(0);
    }

    protected override void OnConfirmed()
    {
        // From slides 0 and 1 the button leads on; at 2 there is no next one, and the screen
        // closes.
        if (m_Dot + 1 < s_Slides.Length)
            SelectedDot(m_Dot + 1);
        else
            UI_Close();
    }

    /// <summary>
    /// Hangs on the closing and not on the button, so the waiting caller goes on however the screen
    /// was closed.
    /// </summary>
    protected override void OnClosed() => Properties!.CloseCallback();

    private void SelectedDot(int dot)
    {
        m_Dot = dot;
        var (title, text, icons) = s_Slides[dot];
        m_Dots.SetDot(dot);
        Announce(Localization.GetTranslation(title), Localization.GetTranslation(text));
        // Goes over all the images, not just the slide's icons: the first slide has two, and the
        // third image must not keep what a later slide put there.
        for (int i = 0; i < m_Icons.Length; i++)
            ((SpriteRef)(icons.ElementAtOrDefault(i) ?? "")).ShowIn(m_Icons[i]);
        // The camera counts the slides from 1.
        Properties!.CityCamera.FocusSlideShow(dot + 1);
    }
}
