using Tumbrix.UI;
using Entry = BackendHttp.PlayerData;

namespace Tumbrix.Progression;

/// <summary>A ranking in which the player's row rises from his old place to his new one, and each rival whom it passes steps down.</summary>
public sealed class LeagueClimb : Component
{
    private const float Pitch = PlayerRow.Height + 25,
        Margin = FeatureFrame.Margin,
        PlayerSlotScaleUpValue = 1.06f;

    /// <summary>Seconds. A long climb goes faster by the row.</summary>
    private const float BeforeRise = 0.3f,
        PerRow = 0.25f,
        Shortest = 0.6f,
        Longest = 1.8f;

    /// <summary>The list runs up to the banner and out to the sides of the popup in which it stands.</summary>
    private static readonly Edges s_ToPopupEdges = new(-42, 0, -42, -48);

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private readonly List<PlayerRow> m_Rows = [];
    private List<(UserProfile Profile, int Position, int Points)> m_Entries = [];
    private Scroll m_Scroll = null!;
    private int m_From,
        m_To,
        m_Reached,
        m_PointsBefore;

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, 5.5f * Pitch)
            .Child("Well", c =>
                c.Fill(s_ToPopupEdges)
                    .Panel("well", p => p.Radius = 0)
                    .Scroll(out m_Scroll, _ => { })
                    .Child("Line", l => l.Strip(Align.Bottom, 6).Panel("frame", p => p.Radius = 0))
            );
        m_Scroll.Content.Rect.Fit = Axes.None;
    }

    /// <summary>The ranking as it was when the player stood there. The entries are copied: an answer of the server may change them meanwhile.</summary>
    public void Show(List<Entry> entries, Entry player, LastAnimatedPlayerData before)
    {
        m_Entries = entries.ConvertAll(entry => (m_Profiles.ProfileOf(entry), entry.PositionInRanking, entry.Points));
        m_To = entries.IndexOf(player);
        m_From = Math.Clamp(m_To + before.PositionInRanking - player.PositionInRanking, m_To, entries.Count - 1);
        m_PointsBefore = before.Points;
        while (m_Rows.Count < entries.Count)
            m_Rows.Add(Create<PlayerRow>(m_Scroll.Content));
        m_Scroll.Content.Rect.SizeDelta = new(0, entries.Count * Pitch + Margin);
        for (int i = 0; i < m_Rows.Count; i++)
        {
            m_Rows[i].Active = i < entries.Count;
            m_Rows[i].Name = i == m_To ? "OwnRow" : "RivalRow";
        }
        ShowRows();
        m_Rows[m_To].ToFront();
        MovePlayer(0);
    }

    /// <summary>In real time, for the player waits for it, however slow his machine is.</summary>
    public IEnumerator<Wait> Climb()
    {
        yield return Wait.Seconds(BeforeRise, Clock.Real);
        var own = m_Rows[m_To];
        Sound.Post("leagueLift", this);
        yield return own.ScaleTo(PlayerSlotScaleUpValue, 0.35f).Ease(Ease.InOutSine).On(Clock.Real);
        float seconds = Math.Clamp((m_From - m_To) * PerRow, Shortest, Longest);
        yield return Tween.Value(0f, 1f, seconds, MovePlayer, owner: this).Ease(Ease.InOutSine).On(Clock.Real);
        yield return own.ScaleTo(1, 0.25f).Ease(Ease.InQuart).On(Clock.Real);
        Sound.Post("leagueLand", this);
        own.Rank.PunchScale(new(0.5f), 0.4f, 2, 0.5f);
    }

    private static Vector2 PlaceOf(float slot) => new(0, -Margin - slot * Pitch);

    /// <summary>Those whom the player has yet to pass stand a place higher.</summary>
    private void ShowRows()
    {
        m_Reached = m_From;
        for (int i = 0; i < m_Entries.Count; i++)
            ShowRow(i, isAhead: i > m_To && i <= m_From);
    }

    private void ShowRow(int index, bool isAhead)
    {
        var (profile, position, points) = m_Entries[index];
        var row = m_Rows[index];
        int step = isAhead ? 1 : 0;
        row.Show(position - step, profile, points, isOwn: index == m_To);
        row.StopTweens();
        row.Rect.Strip(Align.Top, PlayerRow.Height, Margin, Margin);
        row.Rect.Anchored = PlaceOf(index - step);
    }

    private void MovePlayer(float part)
    {
        var own = m_Rows[m_To];
        float slot = Num.Lerp(m_From, m_To, part);
        for (; m_Reached > m_To && slot < m_Reached - 0.4f; m_Reached--)
            Overtake(m_Reached);
        own.Rect.Anchored = PlaceOf(slot);
        own.Rank.Show(m_Entries[m_To].Position + m_Reached - m_To);
        own.Score.Value = Num.Round(Num.Lerp(m_PointsBefore, m_Entries[m_To].Points, part));
        float middle = Margin + slot * Pitch - (m_Scroll.Rect.Height - PlayerRow.Height) / 2;
        m_Scroll.Offset = new(0, Math.Clamp(middle, 0, MathF.Max(0, m_Scroll.Content.Rect.Height - m_Scroll.Rect.Height)));
    }

    private void Overtake(int index)
    {
        ShowRow(index, isAhead: false);
        m_Rows[index].Rect.Anchored = PlaceOf(index - 1);
        m_Rows[index].AnchorTo(PlaceOf(index), 0.25f).Ease(Ease.OutBack);
        Sound.Post("star", this);
        Haptics.Play(Haptic.Light);
    }
}
