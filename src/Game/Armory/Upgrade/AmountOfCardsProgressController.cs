/*
 * Shows a count of card copies as a bar with a label over it. The short SetProgress works out the
 * bar's fill from the two numbers and passes it to the long one, which sets both bar and label.
 * Icon is read in Build and must be set before it, whereas the format and abbreviation fields are
 * read at each SetProgress.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>How many copies the player has, out of those that are needed.</summary>
public sealed class AmountOfCardsProgressController : Component
{
    public string CardProgressFormat = "{0}/{1}";
    public int NumberAbbreviationDecimalNumbers = 1,
        NumberAbbreviationMaxDigits = 4;

    /// <summary>The icon on the bar's left end.</summary>
    public string Icon = "";

    private ProgressBarWithFollowProgress m_ProgressBar = null!;
    private Text m_CardProgressLabel = null!;

    protected override void Build(Builder b)
    {
        b.Fill()
            .Use(out m_ProgressBar, p =>
            {
                p.NotFull = "blueLight";
                p.Rect.Fill();
            })
            .Text(
                out m_CardProgressLabel,
                "card-copies",
                t => (t.Wrap, t.CatchesHits) = (false, false),
                size: new(Icon.Length > 0 ? 500 : 180, 36),
                at: new(0, 1)
            );
        // Hangs over the left end by its offset of -26; the label was given more width above for
        // this case.
        if (Icon.Length > 0)
            b.Image(Icon, size: new(72, 72), at: new(-26, 0), pin: Align.Left);
    }

    /// <summary>
    /// Nothing required counts as a full bar, which also avoids dividing by zero. The cast keeps
    /// the fraction: 3 of 4 gives 0.75, where whole numbers would give 0.
    /// </summary>
    public void SetProgress(int cards, int required) => SetProgress(cards, required, required == 0 ? 1 : cards / (float)required);

    /// <summary>
    /// Takes the fill separately, so that a caller can move the bar independently of the numbers in
    /// the label.
    /// </summary>
    public void SetProgress(int cards, int required, float progress)
    {
        m_ProgressBar.SetProgress(progress);
        // The first levels take no copies.
        m_CardProgressLabel.Value =
            required == 0 ? Short(cards) : string.Format(CultureInfo.InvariantCulture, CardProgressFormat, Short(cards), Short(required));
    }

    public void EnableParticles() => m_ProgressBar.EnableParticles();

    public void DisableParticles() => m_ProgressBar.DisableParticles();

    private string Short(int number) => NumberAbbreviation.Abbreviate(number, NumberAbbreviationDecimalNumbers, NumberAbbreviationMaxDigits);
}
