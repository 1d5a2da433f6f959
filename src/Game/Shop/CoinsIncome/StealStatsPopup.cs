/*
 * Compares what the player earns in his new league with the league below, one line each for
 * structures, level end and bricks capacity. Build lays out the lines with empty numbers and keeps
 * their texts in fields. Initialize then fills them from the current standing, so it must be
 * called after the build and once the standing holds the new league.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>What the player's new league brings him: a part of the screen that congratulates him on it.</summary>
public sealed class StealStatsPopup : Component
{
    private const float Width = 900,
        Height = 104;

    [Inject]
    private CoinsIncomeManager m_Income = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    [Inject]
    private IPlayerStanding m_Standing = null!;

    /// <summary>
    /// Kept so that Initialize can hide the whole line, not just its numbers.
    /// </summary>
    private Node m_BricksCapacity = null!;
    private Text m_TowerPrevious = null!,
        m_TowerCurrent = null!,
        m_LevelPrevious = null!,
        m_LevelCurrent = null!,
        m_CapacityPrevious = null!,
        m_CapacityCurrent = null!;

    /// <summary>
    /// The height is given as 0 because the vertical fit takes it from the lines.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(Width, 0)
            .Fit(Axes.Vertical)
            .Column(
                c =>
                    c.Child("Tower", r => Line(r, "icons/coin", "CoinsIncome_Tower", out m_TowerPrevious, out m_TowerCurrent))
                        .Child("Level", r => Line(r, "icons/coin", "CoinsIncome_Level", out m_LevelPrevious, out m_LevelCurrent))
                        .Child(out m_BricksCapacity, r =>
                            Line(r, "icons/brick", "CoinsIncome_BricksCapacity", out m_CapacityPrevious, out m_CapacityCurrent)
                        ),
                gap: 22
            );

    /// <summary>
    /// May be called again, since it writes each value anew and sets the bricks line on or off.
    /// </summary>
    public void Initialize()
    {
        // The previous income is that of LeagueId - 1, clamped at the lowest league. With the
        // default settings league 1 shows 300 and 450 for a structure; league 0 shows 300 twice.
        Show(m_Income.GetTowerUpgradedCoinIncome(), m_TowerPrevious, m_TowerCurrent);
        Show(m_Income.GetEgsUpgradedCoinIncome(), m_LevelPrevious, m_LevelCurrent);
        // Without a bricks capacity the line is hidden and its numbers are left alone.
        m_BricksCapacity.Active = m_Meta.HasBricksCapacity;
        if (!m_Meta.HasBricksCapacity)
            return;
        int league = m_Standing.LeagueId;
        // The income record serves here as a plain pair of capacities; the current one goes first.
        Show(
            new(m_Meta.GetBricksCapacityByChampionsLeague(league), m_Meta.GetBricksCapacityByChampionsLeague(league - 1)),
            m_CapacityPrevious,
            m_CapacityCurrent
        );
    }

    /// <summary>
    /// Draws icon and label from the left, and from the right the faded old number, an arrow and
    /// the new number. The offsets on the right are negative because they count back from that
    /// edge. Both numbers stay without a value until Show sets them.
    /// </summary>
    private static void Line(Builder b, string icon, string key, out Text previous, out Text current) =>
        b.Size(Width, Height)
            .Panel("tile")
            .Image(icon, size: new(80, 80), at: new(20, 4), pin: Align.Left)
            .Text(
                out _,
                "paper-heading",
                t => (t.Align, t.Value) = (Align.Left, Localization.GetTranslation(key)),
                size: new(440, 60),
                at: new(116, 4),
                pin: Align.Left
            )
            .Text(
                out previous,
                "paper-heading",
                t => (t.Align, t.Alpha) = (Align.Right, 0.5f),
                size: new(130, 60),
                at: new(-190, 4),
                pin: Align.Right
            )
            .Image("icons/up", size: new(44, 44), at: new(-136, 4), pin: Align.Right)
            .Text(out current, "paper-heading", t => t.Align = Align.Right, size: new(110, 60), at: new(-24, 4), pin: Align.Right);

    private static void Show(UpgradedCoinIncome income, Text previous, Text current)
    {
        previous.Value = NumberAbbreviation.SimpleFormat(income.PreviousCoinIncome);
        current.Value = NumberAbbreviation.SimpleFormat(income.CurrentCoinIncome);
    }
}
