/*
 * Draws one row of the war's ranking: plate, medal, portrait, name and points. Build lays the row
 * out in a wide or a narrow form, and Init then fills it for one player. IsWide is read only while
 * building, so it has to be set before that, as the contributors' page does for the player's own
 * row.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class MobWarsContributorSlot : Component
{
    /// <summary>Over the whole page the points stand at the end; in half of it, below the name.</summary>
    public bool IsWide;

    private Panel m_Plate = null!;
    private RankMedal m_Position = null!;
    private Portrait m_Avatar = null!;
    private NameTag m_UserName = null!;
    private Text m_Points = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 104)
            .Panel(out m_Plate, "plate")
            .Row(
                r =>
                {
                    r.RankMedal(out m_Position, IsWide ? 100 : 80).Portrait(out m_Avatar, IsWide ? 80 : 66);
                    // The wide row puts a spacer between name and points to push the points to the
                    // far end. The narrow one has no width for that, so it stacks them, with
                    // smaller text and no flag.
                    if (IsWide)
                        r.Use(out m_UserName).Spacer().Text(out m_Points, "amount");
                    else
                        r.Column(
                            c =>
                                c.Flex()
                                    .Use(out m_UserName, x => (x.TextSize, x.ShowsFlag) = (30, false))
                                    .Text(out m_Points, "amount", t => t.Size = 28),
                            align: Align.Left
                        );
                },
                gap: 18,
                pad: new Edges(8, 8, IsWide ? 32 : 14, 0)
            );

    /// <summary>The player's own row is green, and is given no team.</summary>
    public void Init(UserProfile profile, int position, int points, ETeam team)
    {
        // Plate and text colour are chosen as a pair so that they match. ETeam.None falls to the
        // last arm, which makes the row the player's own.
        var (plate, colour) = team switch
        {
            ETeam.Red => ("plate-red", "redDark"),
            ETeam.Blue => ("plate-blue", "blueDark"),
            _ => ("plate-own", "leafDark"),
        };
        m_Plate.Style = plate;
        m_Position.Show(position);
        m_Avatar.Show(profile.AvatarData);
        m_UserName.Show(profile);
        m_Points.Value = Localization.GetFormattedTranslation("MobWars_Contributors_Points", IconAmount.Format(points));
        m_Points.Color = Palette.Of(colour);
    }
}
