/*
 * Shows one row of the results: a racer's place and profile, his coins and stars, and his share of
 * the pot. Init fills the row from a result, and BuildMore adds the parts that the base row lacks.
 * The space variant extends both methods, calling the base first, to show the last planet the
 * racer has passed.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A racer with his share of the pot.</summary>
public class PiggyRaceResultElement : PlayerRow
{
    private IconAmount m_Stars = null!;
    private Text m_Share = null!;

    public PiggyRaceResultElement()
    {
        ScoreIcon = "icons/coin";
        HasEnd = false;
    }

    public virtual void Init(PiggyRaceParticipantWithPrize result)
    {
        var racer = result.Participant;
        Show(racer.CurrentProgress.Position, racer.UserProfile!, result.Prize.Coins, racer.IsPlayer);
        // Show gets the exact number of coins, and the label is then overwritten with the short
        // form, so this has to come after it.
        Score.Label.Value = NumberAbbreviation.Abbreviate(result.Prize.Coins, 1, 10);
        m_Stars.Value = result.Prize.Stars;
        // Set both ways, so that a row filled again for another racer gets its stars back.
        m_Stars.Active = result.Prize.Stars != 0;
        m_Share.Value = NumberAbbreviation.Percent(result.PrizeShare * 100);
    }

    protected override void BuildMore(Builder b) =>
        b.Child("More", c => c.Size(124, 92).Column(k => k.IconAmount(out m_Stars, "icons/star", textSize: 32).Text(out m_Share, "quiet")));
}

/// <summary>Also says how far he has come.</summary>
public sealed class SpaceRaceResultElement : PiggyRaceResultElement
{
    private Image m_TierIcon = null!;
    private Text m_Distance = null!;

    public override void Init(PiggyRaceParticipantWithPrize result)
    {
        base.Init(result);
        // A tier ends at its planet, so the last one that he has passed is that of the tier before.
        int passed = result.Participant.CurrentProgress.TierIndex - 1;
        // A racer still in tier 0 gives -1: he has no planet behind him, so icon and distance are
        // hidden. One in tier 3 shows the visuals of tier 2.
        m_TierIcon.Active = m_Distance.Active = passed >= 0;
        var visuals = SpaceRaceVisualConfig.Shipped.GetVisualsForTier(passed);
        m_TierIcon.Sprite = visuals.TierIcon;
        m_Distance.Value = visuals.AbbreviatedDistance;
        m_Distance.Gradient = visuals.TierTextColorGradient;
    }

    protected override void BuildMore(Builder b)
    {
        base.BuildMore(b);
        b.Child("Tier", c =>
            c.Size(76, 92)
                .Image(out m_TierIcon, size: new(80), at: new(0, 8))
                .Text(out m_Distance, "card-copies", size: new(100, 32), at: new(0, -28))
        );
    }
}
