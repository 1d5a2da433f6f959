/*
 * Explains a race in three illustrated steps and a table of prize shares for the first twelve
 * ranks. Build only lays out the texts of the table, and OnOpening writes the percentages from the
 * manager's settings at each opening. Once open, the screen tells the manager that the event has
 * been presented. The space variant changes the theme, which also makes OnOpening reword the third
 * step.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>How a race goes, and which place takes how much of the pot.</summary>
public class PiggyRaceInfoScreen : UIScreen
{
    /// <summary>The first ranks, whose shares it names.</summary>
    private const int Rows = 3,
        RanksInRow = 4;

    [Inject]
    private PiggyRaceManager m_Manager = null!;
    /// <summary>
    /// In order of rank: index 0 holds the share of rank 1. OnOpening counts on that order, which
    /// BuildShares creates by adding row after row.
    /// </summary>
    private readonly List<Text> m_PrizeShares = [];
    private Text m_Sharing = null!;
    private Button m_Ok = null!;

    protected virtual RaceTheme Theme => RaceTheme.Bricks;

    protected override void Build(Builder b) => b.EventPopup(out _, this, Theme.Look, "Kit_HowItWorks", headHeight: EventPopup.LowBanner, body: c =>
        {
            Step(c, Theme.PointsIcon, Theme.PointsKey);
            Step(c, "icons/coins-3", "Race_InfoPot");
            m_Sharing = Step(c, "icons/trophy", "Race_InfoShares");
            c.Plate("well", BuildShares).Button(out m_Ok, caption: Localization.GetTranslation("Kit_GotIt"), size: new(400, 124));
        });

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnOpening()
    {
        // Positions count from one, so the index is raised by one. Shares are fractions: 0.25 is
        // passed on as 25 percent.
        foreach (var (i, text) in m_PrizeShares.Index())
            text.Value = NumberAbbreviation.Percent(m_Manager.Settings.GetPrizeShareForPosition(i + 1) * 100);
        // A space race also asks for a minimum distance, so its text is formatted with the planet
        // that a racer must have passed.
        if (Theme.IsSpace)
            m_Sharing.Value = Localization.GetFormattedTranslation("SpaceRace_InfoShares", PrizeDistance(m_Manager.Settings));
    }

    protected override void OnOpened() => m_Manager.OnEventPresented();

    /// <summary>The planet that a rocket must pass for a prize.</summary>
    internal static string PrizeDistance(PiggyRaceConfiguration settings) =>
        SpaceRaceVisualConfig.Shipped.GetVisualsForTier(settings.MinTierForPrize - 1).DistanceWithUnit;

    /// <summary>
    /// Returns the label so that a caller can reword it later, as OnOpening does with m_Sharing.
    /// The label is set inside the row's callback, so Line has to run that callback before it
    /// returns.
    /// </summary>
    private Text Step(Builder b, string icon, string key)
    {
        Text words = null!;
        b.Line(
            170,
            r =>
                r.Child("Picture", c => c.Size(190, 160)
                            .Child("Frame", f => f.Fill(-6).Panel("frame", p => p.Radius = 38))
                            .With<RaysGround>(x =>
                            {
                                x.Look = Theme.Look;
                                x.Radius = 32;
                            })
                            .Image(icon, size: new(136)))
                    .Label(out words, "note", key, Align.Left, size: new(660, 170)),
            gap: 36
        );
        return words;
    }

    private void BuildShares(Builder b)
    {
        for (int row = 0; row < Rows; row++)
            b.Line(
                92,
                r =>
                {
                    RaceRank rank = null!;
                    for (int i = 0; i < RanksInRow; i++)
                    {
                        r.Child("Place", c => c.Size(80, 60).Piece(out rank))
                            .Text(out var share, "amount", t => t.Align = Align.Left, size: new(110, 60));
                        m_PrizeShares.Add(share);
                        rank.Scale = new(1.25f);
                        // The share has just been added, so the count is the rank of this cell:
                        // the first cell of the second row is the fifth entry and shows rank 5.
                        rank.Show(m_PrizeShares.Count);
                    }
                },
                gap: 12
            );
    }
}

public sealed class SpaceRaceInfoScreen : PiggyRaceInfoScreen
{
    protected override RaceTheme Theme => RaceTheme.Space;
}
