/*
 * Splits the brick capacity into the town hall's part, the league tier's part and their total, one
 * row each. Build creates the rows, and Show fills them from the CityModel and the league's
 * config; nothing here listens for changes, so a caller has to call Show again.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>What town hall and league each add to the pile, and the sum.</summary>
public sealed class BricksCapacityPanel : Component
{
    [Inject]
    private CityModel m_City = null!;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    private UpgradeRewards m_TownHall = null!,
        m_LeagueTier = null!,
        m_Total = null!;

    /// <summary>
    /// The height is three rows and the two gaps of 14 between them.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Strip(Align.Top, UpgradeRewards.Height * 3 + 28)
            .Column(
                c => c.Use(out m_TownHall).Use(out m_LeagueTier).Use(out m_Total, new Template<UpgradeRewards>(x => x.Style = "plate-gold")),
                gap: 14
            );

    public void Show(bool withNextLevel)
    {
        int level = m_City.TownHallLevel,
            byLeague = m_City.Settings.GetBricksCapacityByLeagueTier(m_City.LeagueTier),
            now = m_City.GetBricksByTownHallLevel(level);
        // The caller vouches that there is a next level when it asks for one.
        int? next = withNextLevel ? m_City.GetBricksByTownHallLevel(level + 1) : null;
        var league = m_League.GetLeagueRankConfig(m_City.LeagueTier);
        m_TownHall.Show(
            m_City.Settings.GetTownHallConfig().Icon,
            Localization.GetFormattedTranslation("Base_Townhall_BricksCapacity_townHallLvl", level),
            now,
            next
        );
        m_LeagueTier.Show(league.IconBig, Localization.GetTranslation(league.NameKey), byLeague, null);
        // A null next stays null when the league's part is added. With 100 now, 150 next and 20 by
        // league, the row gets 120 and 170.
        m_Total.Show("icons/brick", Localization.GetTranslation("City_PileHolds"), now + byLeague, next + byLeague);
    }
}
