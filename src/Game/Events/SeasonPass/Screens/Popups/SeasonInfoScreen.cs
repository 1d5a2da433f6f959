/*
 * Introduces the current season with its month, subtitle and three perks: missions, tiers and the
 * pass. All content is filled on opening from the season's visual configuration, and the manager
 * is told at that moment that the season has been shown. The screen has a single way out, either
 * the continue button or the close button, as the caller chooses through the properties.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class SeasonInfoScreenProperties(bool withContinueButton) : ScreenPropertiesBase
{
    /// <summary>In place of the close button.</summary>
    public bool WithContinueButton => withContinueButton;
}

/// <summary>Presents the season and says how it works.</summary>
public sealed class SeasonInfoScreen : UIScreen<SeasonInfoScreenProperties>
{
    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    private EventPopup m_Popup = null!;
    private Text m_Month = null!,
        m_Subtitle = null!;
    private SeasonPerk m_Missions = null!,
        m_Tiers = null!,
        m_Pass = null!;
    private Button m_Continue = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "season", "", c =>
                c.Label(out m_Month, "strong", "")
                    .Label(out m_Subtitle, "note", "")
                    .Plate("well", w => w.Use(out m_Missions).Use(out m_Tiers).Use(out m_Pass), gap: FeatureFrame.Gap)
                    .Button(out m_Continue, caption: Localization.GetTranslation("Kit_GotIt"), size: new(400, 124))
            )
            .With<SeasonsLookSelector>();

    protected override void OnCreated() => m_Continue.OnClick(UI_Close);

    protected override void OnOpening()
    {
        var skin = m_SeasonsManager.SeasonVisualConfig;
        m_SeasonsManager.SeasonShown();
        // The pattern is false for missing properties too, so a screen opened without them gets
        // the close button.
        m_Continue.Active = Properties is { WithContinueButton: true };
        m_Popup.CloseButton.Active = !m_Continue.Active;
        // RemainingTime is counted down just for a player who takes part in the event.
        if (m_SeasonsManager.IsPlayerOnEvent)
            m_Popup.Timer.CountDown(() => m_SeasonsManager.RemainingTime);
        // The month name comes from the culture of the game's language, not the device's: month 3
        // gives "March" in English. CurrentSeasonConfig must be present, which holds while the
        // feature is enabled and initialized.
        m_Month.Value = Localization.GetFormattedTranslation(
            "Season_Month",
            Localization.Compose(() =>
                CultureInfo.GetCultureInfo(Localization.LanguageCode).DateTimeFormat.GetMonthName(m_SeasonsManager.CurrentSeasonConfig!.Month)
            )
        );
        m_Subtitle.Value = Localization.GetTranslation(skin.SeasonSubtitleKey);
        m_Missions.Show(skin.Icon, Localization.GetTranslation("Kit_Missions"), Localization.GetTranslation("Season_Info_Missions"));
        m_Tiers.Show("icons/coins-3", Localization.GetTranslation("Kit_Rewards"), Localization.GetTranslation("Season_Info_Tiers"));
        m_Pass.Show("icons/season-pass", Localization.GetTranslation(skin.SeasonPassKey), Localization.GetTranslation(skin.SeasonPassSubtitleKey));
    }
}
