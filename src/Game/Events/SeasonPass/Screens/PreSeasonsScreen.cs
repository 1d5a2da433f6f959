/*
 * Builds the page with empty texts, wires its buttons once in OnCreate, and fills in what depends
 * on the coming season in OnEnable. SeasonsScreenSelector switches the page on when the player is
 * in no season and has no reward left to claim, so a later wait runs through OnEnable again with
 * the skin of that time. The info button and the pass button only open other screens through
 * UIFrame; nothing is bought or joined here.
 */
using Tumbrix.Core;
using Tumbrix.UI;
using static Tumbrix.Events.SeasonsTemplateSpawner.TemplateType;

namespace Tumbrix.Events;

/// <summary>Between two seasons: the next one's countdown, the way to join it early, and the day's chest.</summary>
public sealed class PreSeasonsScreen : Component
{
    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private FeaturePage m_Page = null!;
    private SeasonPerk m_EarlyAccess = null!;
    private Text m_Subtitle = null!;
    private Button m_PassButton = null!;

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, screen: null, "season", "", headHeight: 680, body: c => c.ScrollColumn(out _, BuildBody), head: BuildHead)
            .With<SeasonsLookSelector>();

    private static void BuildHead(Builder b) => b.Ornament(SeasonPassBackground).Ornament(PreSeasonScreenEarlyAccessExtraContent);

    private void BuildBody(Builder b) =>
        b.Label(out m_Subtitle, "heading", "")
            .Plate("plate", p => p.Use(out m_EarlyAccess).ActionButton(out m_PassButton, "Season_GetPass", "icons/season-pass"))
            .Use<DailyBonusWidget>();

    protected override void OnCreate()
    {
        m_Page.Timer.Format = FormatStyle.ThreeFromDayToSecond;
        m_Page.Timer.LateFrom = TimeSpan.Zero;
        m_Page.OnInfo(() => m_UiFrame.Open<SeasonInfoScreen>(new SeasonInfoScreenProperties(withContinueButton: false)));
        m_PassButton.OnClick(() =>
            m_UiFrame.Open<SeasonPassProductPopup>(new SeasonPassProductPopupProperties(showNoAds: true, isEarlyAccess: true))
        );
    }

    protected override void OnEnable()
    {
        m_SeasonsManager.TrackAnticipationScreen();
        // The timer gets a function and not a value, so AnticipationTime can be read again while
        // the page stays open.
        m_Page.Timer.CountDown(() => m_SeasonsManager.AnticipationTime);
        // Set at each enabling because Build left the label empty.
        m_Subtitle.Value = Localization.GetTranslation("Season_StartsSoon");
        m_EarlyAccess.ShowEarlyAccess(m_SeasonsManager.SeasonVisualConfig);
    }
}
