/*
 * Draws a league's row and changes its size between a normal and an emphasised form. Init fills in
 * what belongs to the league and has to run before Show, which takes a colour from the stored
 * rank. Show sets the styles at once but can spread the change of size over time. Both ways go
 * through Emphasize, which works out the geometry from one amount between 0 and 1.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>One league in the list of all: passed, the player's own, which stands out, or still locked.</summary>
public sealed class ChampionsLeagueWorldListItem : Component
{
    private const float Height = 124,
        OwnHeight = 200,
        Inset = 36;

    private ChampionsLeagueRankConfig m_Rank = null!;
    private Panel m_Plate = null!;
    private Image m_Icon = null!,
        m_Lock = null!;
    private Text m_Name = null!,
        m_TopPercentage = null!;
    private IconAmount m_Players = null!;
    private Node m_Seat = null!;
    /// <summary>
    /// The amount last applied, kept so that a tween starts from the row's present size and does
    /// not jump.
    /// </summary>
    private float m_Emphasis;

    /// <summary>Where the player's picture stands.</summary>
    public Node Seat => m_Seat;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, Height).Child("Plate", c => c.Fill().Panel(out m_Plate, "plate").Row(BuildLine, gap: 22, pad: new Edges(18, 8, 24, 0)));

    /// <summary>
    /// A null count means that the number of players is not known, and leaves both icon and number
    /// empty; a count of 0 is still shown.
    /// </summary>
    public void Init(ChampionsLeagueRankConfig rank, int? playerCount)
    {
        m_Rank = rank;
        m_Icon.Sprite = rank.IconBig;
        m_Name.Value = Localization.GetTranslation(rank.RankTranslationKey);
        m_Players.Show(playerCount is null ? "" : "icons/friends", playerCount is { } count ? NumberAbbreviation.Abbreviate(count, 1, 4) : "");
    }

    /// <summary>
    /// Zero seconds applies the size at once and uses the ranking's wording; more than zero
    /// animates it and uses the promotion's wording.
    /// </summary>
    public void Show(bool isLocked, bool isOwn, int topPercentage, float seconds)
    {
        // Being the player's own league wins over being locked for plate and name, while the grey
        // icon and the lock follow isLocked alone.
        m_Plate.Style =
            isOwn ? "plate-own"
            : isLocked ? "plate-off"
            : "plate";
        m_Icon.Grey = m_Lock.Active = isLocked;
        m_Icon.Alpha = isLocked ? 0.6f : 1;
        m_Name.Style = isOwn ? "heading" : "paper-heading";
        m_Name.Align = Align.Left;
        m_Name.Color =
            isOwn ? Rgba.White
            : isLocked ? Palette.Of("inkSoft")
            : m_Rank.Look.Deep;
        m_TopPercentage.Active = isOwn;
        m_TopPercentage.Value = Localization.GetFormattedTranslation(
            seconds > 0 ? "RankUp_Subtitle_Line2" : "WorldRanking_TopPlayers",
            topPercentage
        );
        if (seconds > 0)
            Tween.Value(m_Emphasis, isOwn ? 1f : 0f, seconds, Emphasize, owner: this).Ease(Ease.OutCubic);
        else
            Emphasize(isOwn ? 1 : 0);
    }

    /// <summary>
    /// At 0 the row is 124 high with a side inset of 36 and an icon of 106; at 0.5 it is 162, 18
    /// and 144; at 1 it is 200, 0 and 182.
    /// </summary>
    private void Emphasize(float amount)
    {
        m_Emphasis = amount;
        Rect.Height = Num.Lerp(Height, OwnHeight, amount);
        m_Plate.Rect.Fill(new Edges(Inset * (1 - amount), 0));
        m_Icon.Rect.SizeDelta = new(Rect.Height - 18);
    }

    private void BuildLine(Builder b)
    {
        b.Image(out m_Icon, size: new(Height))
            .Column(
                c => c.Flex().Label(out m_Name, "paper-heading", "", Align.Left).Label(out m_TopPercentage, "strong", "", Align.Left),
                align: Align.Left
            )
            .Child(out m_Seat, c => c.Size(110, 110).Image(out m_Lock, "icons/lock", size: new(60)))
            .IconAmount(out m_Players, "icons/friends", textSize: 36);
        m_Players.Rect.Min = new(170, -1);
    }
}
