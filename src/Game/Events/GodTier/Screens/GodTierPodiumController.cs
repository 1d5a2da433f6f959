/*
 * Puts up to three leaders on steps of different height. The controller builds the steps and hands
 * each leader's profile, place and points to an item; the item draws them at once or lets its
 * column rise while the points count up. Place is fixed at build time and sets height, metal and
 * delay, whereas the position shown comes from the ranking data.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The first three on their steps, the winner in the middle.</summary>
public sealed class GodTierPodiumController : Component
{
    /// <summary>
    /// Also tells the leaderboard tab how many leaders to leave out of its list.
    /// </summary>
    public const int TotalSlots = 3;
    public const float Height = 336;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private readonly GodTierPodiumItem[] m_Items = new GodTierPodiumItem[TotalSlots];

    protected override void Build(Builder b)
    {
        b.Size(1008, Height);
        // The index is the order in the ranking: 0 in the middle, 1 and 2 to its sides. Place has
        // to be set before the item builds, because its height and metal depend on it.
        foreach (var (place, x) in new[] { (0, 0), (1, -340), (2, 340) })
            b.Piece(out m_Items[place], item => item.Place = place + 1, at: new(x, 0), pin: Align.Bottom, name: "Step");
    }

    /// <summary>
    /// Expects the best first. With two leaders the third step is hidden, and leaders beyond the
    /// third are ignored.
    /// </summary>
    public void Show(List<BackendHttp.PlayerData> leaders, bool willAnimate)
    {
        for (int i = 0; i < TotalSlots; i++)
        {
            m_Items[i].Active = i < leaders.Count;
            if (i < leaders.Count)
                m_Items[i].Init(m_Profiles.ProfileOf(leaders[i]), leaders[i].PositionInRanking, leaders[i].Points, willAnimate);
        }
    }
}

public sealed class GodTierPodiumItem : Component
{
    private const float Width = 320,
        HeightOffset = -30,
        Seconds = 0.8f;

    /// <summary>Counted from 1.</summary>
    public int Place;

    private Node m_Column = null!;
    private Portrait m_Avatar = null!;
    private NameTag m_UserName = null!;
    private RankMedal m_Position = null!;
    private IconAmount m_Points = null!;

    /// <summary>
    /// Gives 146, 122 and 98 for places 1, 2 and 3.
    /// </summary>
    private float Height => 170 - 24 * Place;

    protected override void Build(Builder b) =>
        b.Size(Width, 0)
            .Child(out m_Column, c => c.Size(Width, Height)
                    .Pin(Align.Bottom)
                    .Panel("plate-" + RankMedal.MetalOf(Place))
                    .Row(
                        r => r.RankMedal(out m_Position, 84).IconAmount(out m_Points, "icons/star", textSize: 34),
                        gap: 6,
                        pad: new Edges(0, 8, 0, 0)
                    )
                    .Row(r => r.Use(out m_UserName, x =>
                            {
                                x.TextStyle = "name-member";
                                x.TextSize = 34;
                            }), size: new(Width, 56), at: new(0, 66), pin: Align.Top)
                    .Portrait(out m_Avatar, 104, at: new(0, 174), pin: Align.Top));

    public void Init(UserProfile profile, int position, int points, bool willAnimate)
    {
        m_UserName.ShowsFlag = !profile.IsPlayer;
        m_UserName.Show(profile);
        m_Avatar.Show(profile.AvatarData);
        m_Position.Show(position);
        // Starts from 0 if the tween below is to count up; otherwise this is already the final
        // value.
        m_Points.Value = willAnimate ? 0 : points;
        if (!willAnimate)
            return;
        // The third rises first, the winner last.
        float delay = (GodTierPodiumController.TotalSlots - Place) * Seconds / 2;
        // Delays are 0, 0.4 and 0.8 seconds for places 3, 2 and 1. Each column starts 30 short,
        // the winner's at 116, and grows to its full height.
        m_Column.Rect.Height = Height + HeightOffset;
        m_Column.SizeTo(new(Width, Height), Seconds).Ease(Ease.OutBack).After(delay);
        // Shares length and delay with the rise, so the points are complete when the column
        // stands.
        Tween.Value(0f, 1f, Seconds, part => m_Points.Value = Num.Round(points * part), owner: this).After(delay);
    }
}
