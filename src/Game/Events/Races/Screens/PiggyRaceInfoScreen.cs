using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>How a race goes, and which place takes how much of the pot.</summary>
public class PiggyRaceInfoScreen : UIScreen
{
    /// <summary>The first and the last of those who get the same share.</summary>
    private static readonly (int First, int Last)[][] s_Places =
    [
        [(1, 1), (2, 2), (3, 3)],
        [(4, 4), (5, 10), (11, 20)],
        [(21, 30), (31, 40), (41, 50)],
    ];

    [Inject]
    private PiggyRaceManager m_Manager = null!;
    private readonly List<(int Place, Text Share)> m_PrizeShares = [];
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
        foreach (var (place, text) in m_PrizeShares)
            text.Value = NumberAbbreviation.Percent(m_Manager.Settings.GetPrizeShareForPosition(place) * 100);
        if (Theme.IsSpace)
            m_Sharing.Value = Localization.GetFormattedTranslation("SpaceRace_InfoShares", PrizeDistance(m_Manager.Settings));
    }

    protected override void OnOpened() => m_Manager.OnEventPresented();

    /// <summary>The planet that a rocket must pass for a prize.</summary>
    internal static string PrizeDistance(PiggyRaceConfiguration settings) =>
        SpaceRaceVisualConfig.Shipped.GetVisualsForTier(settings.MinTierForPrize - 1).DistanceWithUnit;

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
        foreach (var places in s_Places)
            b.Line(
                92,
                r =>
                {
                    RaceRank rank = null!;
                    foreach (var (first, last) in places)
                    {
                        r.Child("Places", c => c.Size(130, 60).Piece(out rank))
                            .Text(out var share, "amount", t => t.Align = Align.Left, size: new(122, 60));
                        rank.Scale = new(1.25f);
                        rank.Show(first, last);
                        m_PrizeShares.Add((first, share));
                    }
                },
                gap: 20
            );
    }
}

public sealed class SpaceRaceInfoScreen : PiggyRaceInfoScreen
{
    protected override RaceTheme Theme => RaceTheme.Space;
}
