using System.Globalization;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>How many copies the player has, out of those that are needed.</summary>
public sealed class AmountOfCardsProgressController : Component
{
    public string CardProgressFormat = "{0}/{1}";
    public int NumberAbbreviationDecimalNumbers = 1,
        NumberAbbreviationMaxDigits = 4;

    private ProgressBarWithFollowProgress m_ProgressBar = null!;
    private Text m_CardProgressLabel = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Use(out m_ProgressBar, p =>
            {
                p.NotFull = "blueLight";
                p.Rect.Fill();
            })
            .Text(out m_CardProgressLabel, "card-copies", t => (t.Wrap, t.CatchesHits) = (false, false), size: new(180, 36), at: new(0, 1));

    public void SetProgress(int cards, int required) => SetProgress(cards, required, required == 0 ? 1 : cards / (float)required);

    public void SetProgress(int cards, int required, float progress)
    {
        m_ProgressBar.SetProgress(progress);
        m_CardProgressLabel.Value = string.Format(CultureInfo.InvariantCulture, CardProgressFormat, Short(cards), Short(required));
    }

    public void EnableParticles() => m_ProgressBar.EnableParticles();

    private string Short(int number) => NumberAbbreviation.Abbreviate(number, NumberAbbreviationDecimalNumbers, NumberAbbreviationMaxDigits);
}
