/*
 * Lays out a picture beside a heading and a sentence, for the info screen and the pass popup.
 * Build leaves the texts empty, so the owner must call Show, or ShowEarlyAccess for that fixed
 * perk, before it says anything.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One thing that the season or its pass offers: a picture, a heading and a sentence.</summary>
public sealed class SeasonPerk : Component
{
    private Image m_Picture = null!;
    private Text m_Title = null!,
        m_Text = null!;

    protected override void Build(Builder b)
    {
        b.Flex()
            .With<Row>(r => r.Gap = FeatureFrame.Gap)
            .Image(out m_Picture, size: new(140, 140))
            .Column(
                c => c.Flex().Label(out m_Title, "paper-heading", "", Align.Left).Label(out m_Text, "note", "", Align.Left),
                gap: 4,
                align: Align.Left
            );
    }

    public void Show(SpriteRef picture, string title, string text)
    {
        picture.ShowIn(m_Picture);
        m_Title.Value = title;
        m_Text.Value = text;
    }

    /// <summary>
    /// Only the name of the pass varies with the season: it is translated first and then set into
    /// the sentence.
    /// </summary>
    public void ShowEarlyAccess(SeasonVisualConfig skin) =>
        Show(
            "icons/key",
            Localization.GetTranslation("Season_EarlyAccess"),
            Localization.GetFormattedTranslation("Season_EarlyAccess_description", Localization.GetTranslation(skin.SeasonPassKey))
        );
}
