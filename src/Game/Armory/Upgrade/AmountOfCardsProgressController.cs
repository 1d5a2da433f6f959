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
        if (Icon.Length > 0)
            b.Image(Icon, size: new(72, 72), at: new(-26, 0), pin: Align.Left);
    }

    /// <summary>Stands there where it takes no copies, as for the first levels.</summary>
    public string? NextLevel { get; set; }

    /// <summary>The level that takes the copies, where it's not the next one; else 0.</summary>
    public int LaterLevel { get; set; }

    public void SetProgress(int cards, int required) => SetProgress(cards, required, required == 0 ? 1 : cards / (float)required);

    public void SetProgress(int cards, int required, float progress)
    {
        m_ProgressBar.SetProgress(progress);
        string numbers = string.Format(CultureInfo.InvariantCulture, CardProgressFormat, Short(cards), Short(required));
        m_CardProgressLabel.Value =
            required == 0 ? NextLevel ?? Short(cards)
            : LaterLevel is > 0 and var level
                ? Localization.Compose(() => $"{Localization.GetFormattedTranslation("CardDetail_Level", level)}: {numbers}")
            : numbers;
    }

    public void EnableParticles() => m_ProgressBar.EnableParticles();

    public void DisableParticles() => m_ProgressBar.DisableParticles();

    private string Short(int number) => NumberAbbreviation.Abbreviate(number, NumberAbbreviationDecimalNumbers, NumberAbbreviationMaxDigits);
}
