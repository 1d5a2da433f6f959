/*
 * Holds the slides of the introduction on one wide strip that glides sideways behind a mask. The
 * button, the dots and the swipes all go through TransitionToSlide, which alone changes
 * m_CurrentSlide and keeps caption, dots, ground and strip in step. Going past the last slide
 * reports the feature as presented and closes the screen, while closing earlier reports only the
 * closing. The opener supplies both callbacks through the properties.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>
/// PreludeSeasonWidgetTutorialScreen is opened with this object and passes the same instance on to
/// the slides, which call both actions.
/// </summary>
public sealed class PreludeSeasonInfoScreenProperties(int onlinePlayersCount, Action onFeaturePresented, Action onClosed) : ScreenPropertiesBase
{
    public int OnlinePlayersCount => onlinePlayersCount;

    /// <summary>Only when the player has gone past the last slide.</summary>
    public Action OnFeaturePresented => onFeaturePresented;

    /// <summary>
    /// Called whenever the slides close. After the last slide it follows OnFeaturePresented.
    /// </summary>
    public Action OnClosed => onClosed;
}

/// <summary>Three slides of welcome: first the missions that the player came for, then the cards and the other players.</summary>
public sealed class PreludeSeasonGameIntro : UIScreen<PreludeSeasonInfoScreenProperties>
{
    private const string OnlinePlayersKey = "Prelude_Launch_PlayerCount",
        LaunchKey = "Prelude_Launch_Btn",
        NextKey = "ProgressBar_Next";
    private const float Width = 1080,
        PictureHeight = 960,
        MissionHeight = 144,
        MissionPitch = MissionHeight + 22,
        GlideSeconds = 0.4f;

    /// <summary>
    /// One look for each slide, in order. The length also serves as the number of slides for the
    /// dots and for the end of the introduction, so a slide added in BuildSlides needs an entry
    /// here.
    /// </summary>
    private static readonly string[] s_Looks = ["prelude", "pack", "blue"];

    [Inject]
    private IPreludeSeasonManager m_PreludeSeasonManager = null!;

    private RaysGround m_Ground = null!;
    private PointerRelay m_EventTrigger = null!;
    private Node m_Slides = null!,
        m_Missions = null!;
    private Chip m_OnlinePlayersLabel = null!;
    private SelectionDots m_Dots = null!;
    private Button m_Continue = null!;

    /// <summary>From 0; one past the last once the player has gone on.</summary>
    private int m_CurrentSlide;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .With(out m_EventTrigger)
            .Child("Ground", c => c.Fill(-200).With(out m_Ground, x => x.Look = s_Looks[0]).HitArea(out _))
            .Child("Window", c => c.Strip(Align.Center, Width).With<Mask>().Child(out m_Slides, BuildSlides))
            .Piece(out m_Dots, at: new(0, 340), pin: Align.Bottom)
            .Button(out m_Continue, "action", Localization.GetTranslation(NextKey), size: new(600, 152), at: new(0, 130), pin: Align.Bottom);

    protected override void OnCreated()
    {
        m_Continue.OnClick(Next);
        m_Dots.Init(s_Looks.Length, TransitionToSlide);
        // A swipe to the right on the first slide asks for -1, which TransitionToSlide turns down.
        _ = new SwipeTrigger(new(), m_EventTrigger, onSwipeLeft: Next, onSwipeRight: () => TransitionToSlide(m_CurrentSlide - 1));
    }

    protected override void OnOpening()
    {
        string players = NumberAbbreviation.Abbreviate(Properties!.OnlinePlayersCount, 1, 10);
        m_OnlinePlayersLabel.Text = Localization.GetFormattedTranslation(OnlinePlayersKey, players);
        // Rows are made at opening, when the missions can be read, and stacked downwards by 166
        // units: 0, -166, -332. The node that holds them is three pitches high.
        foreach (var (place, mission) in m_PreludeSeasonManager.VisibleMissions.Index())
        {
            var row = Create<MissionWidget>(m_Missions);
            row.Rect.Height = MissionHeight;
            row.Rect.Anchored = new(0, -place * MissionPitch);
            // Starts at the current amount, so nothing runs up from earlier progress here.
            row.NoAnimatedRefreshFromPrevProgress(mission.BaseMission, null, mission.BaseMission.CurrentAmount);
        }
    }

    protected override void OnClosed() => Properties!.OnClosed();

    private void BuildSlides(Builder b)
    {
        b.Size(Width, 1920);
        Slide(0, "Prelude_Slide1_Title", "Prelude_Slide1_Text", c =>
            c.Image("pictures/features/prelude", size: new(760, 425), at: new(0, 250))
                .Child(out m_Missions, m => m.Size(960, 3 * MissionPitch).At(0, -230).With<Group>(g => g.CatchesHits = false))
        );
        Slide(1, "Prelude_Slide2_Title", "Prelude_Slide2_Text", c => c.Use<PreludeSeasonGameIntroCardDisplayer>());
        Slide(2, "Prelude_Slide3_Title", "Prelude_Slide3_Text", c =>
            c.Piece(out PreludeSeasonGameIntroWorldController _, at: new(0, 50))
                .Piece(out m_OnlinePlayersLabel, DescribeOnlinePlayers, pin: Align.Bottom)
        );

        // Slides lie side by side, one window width apart: at 0, 1080 and 2160. The mask shows the
        // one that the strip has brought to the middle.
        void Slide(int index, string titleKey, string textKey, Action<Builder> picture) =>
            b.Child($"Slide{index + 1}", c =>
                c.Size(Width, 1920)
                    .At(index * Width, 0)
                    .Label("page-title", titleKey, size: new(980, 130), at: new(0, 760))
                    .Child("Picture", p => picture(p.Size(Width, PictureHeight).At(0, 170)))
                    .Label("prelude-slide", textKey, size: new(920, 170), at: new(0, -440))
            );
    }

    private static void DescribeOnlinePlayers(Chip chip)
    {
        chip.Icon = "icons/friends";
        chip.Height = 84;
        chip.TextStyle = "number";
    }

    private void Next() => TransitionToSlide(m_CurrentSlide + 1);

    private void TransitionToSlide(int slide)
    {
        // The last test makes the end final: once the index is 3, further taps and swipes during
        // the closing do nothing, so the feature is reported as presented only once.
        if (slide < 0 || slide == m_CurrentSlide || m_CurrentSlide == s_Looks.Length)
            return;
        // Set before the callback and the closing, so that a call made from within them already
        // meets the guard above.
        m_CurrentSlide = slide;
        if (slide == s_Looks.Length)
        {
            Properties!.OnFeaturePresented();
            UI_Close();
            return;
        }
        // Slide 2 is the last and gets the launch caption. Turning back to slide 1 restores the
        // other one.
        m_Continue.Caption = Localization.GetTranslation(slide == s_Looks.Length - 1 ? LaunchKey : NextKey);
        m_Dots.SetDot(slide);
        m_Ground.Show(FeatureLook.Named(s_Looks[slide]));
        // A quick second swipe starts from wherever the strip is, and the earlier glide no longer
        // pulls at it.
        m_Slides.StopTweens();
        // The strip moves against the index: slide 2 needs it at -2160.
        m_Slides.AnchorTo(new(-slide * Width, 0), GlideSeconds).Ease(Ease.OutQuart).On(Clock.Real);
        Sound.Post("pageGlide", this);
    }
}
