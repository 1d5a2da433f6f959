/*
 * Shows the ranking around the player and plays his move from the earlier standing to the current
 * one. RefreshView comes first: it builds the rows from GodTierProgressAnimationDatasBuilder and
 * sets them to the earlier standing. TriggerAnimation then runs Animate, which drives one factor
 * from 0 to 1; UpdateSlots derives from it the place, rank and score of each row and the scrolling
 * of the list.
 */
using BackendHttp;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The player's row lifts, slides to its new place while those that it passes make way, and lands.</summary>
public sealed class GodTierAnimatedLeaderboardController : Component
{
    private const float SlotSpacing = 25,
        Rim = 14,
        LiftedScale = 1.06f,
        ScrollDuration = 0.9f;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private readonly List<(PlayerRow Slot, GodTierProgressAnimationData Data)> m_Rows = [];
    private Node m_Slots = null!;
    private Routine? m_Animation;
    /// <summary>
    /// Distance from one row's centre to the next, stretched or squeezed by RefreshView to fill the
    /// height.
    /// </summary>
    private float m_Pitch;
    /// <summary>
    /// m_Own is the player's index in m_Rows, or -1; m_Passing is the list place he last passed,
    /// kept for the notch sound.
    /// </summary>
    private int m_Visible,
        m_Own,
        m_Passing;

    public bool IsAnimating => m_Animation is { IsRunning: true };

    protected override void Build(Builder b) =>
        b.Fill(new Edges(-FeatureFrame.Margin, -Rim))
            .With<Mask>()
            .Child(out m_Slots, c => c.Strip(Align.Top, 0, FeatureFrame.Margin, FeatureFrame.Margin));

    public void RefreshView(GodTierParticipantData previous, GodTierParticipantData current)
    {
        // Stopped before the rows are destroyed, since the routine still moves them. Its callback
        // is then not called.
        m_Animation?.Stop();
        m_Rows.ForEach(row => row.Slot.Destroy());
        m_Rows.Clear();
        // As many rows as fill the view exactly.
        float height = Rect.Height - 2 * Rim;
        // Were a row 100 high, a height of 800 would give 800 / 125 = 6.4, so 6 rows, and a pitch
        // of 700 / 5 = 140. At least 1 is kept, and with 1 the pitch falls back to the plain
        // spacing, as the division would be by 0.
        m_Visible = Math.Max(1, Num.Round(height / (PlayerRow.Height + SlotSpacing)));
        m_Pitch = m_Visible > 1 ? (height - PlayerRow.Height) / (m_Visible - 1) : PlayerRow.Height + SlotSpacing;

        string? userId = current.UserData?.UserId;
        foreach (var data in GodTierProgressAnimationDatasBuilder.CreateAnimationDatas(userId, previous, current, m_Visible))
        {
            var slot = Create(new Template<PlayerRow>(x => x.HasEnd = false), m_Slots);
            slot.Rect.Pivot = new(0.5f);
            m_Rows.Add((slot, data));
        }
        // -1 when no row bears the player's id; then TriggerAnimation does nothing and the list
        // stays at its top.
        m_Own = m_Rows.FindIndex(row => row.Data.PlayerData.UserId == userId);
        ShowRows(0);
    }

    /// <summary>Where nothing has changed, nothing is played or called.</summary>
    public void TriggerAnimation(Action onAnimationFinished)
    {
        if (m_Own >= 0 && m_Rows.Exists(row => row.Data.HasAnimation))
            m_Animation = Run(Animate(m_Rows[m_Own].Slot, onAnimationFinished));
    }

    private static float Between(int from, int to, float factor) => Num.Lerp(from, to, factor);

    private static float IndexOf(GodTierProgressAnimationData data, float factor) =>
        Between(data.PreviousProgress.AnimationIndex, data.CurrentProgress.AnimationIndex, factor);

    private IEnumerator<Wait> Animate(PlayerRow own, Action onFinished)
    {
        own.ToFront();
        var data = m_Rows[m_Own].Data;
        // Starts at his present place, so that the first step of the tween makes no notch sound.
        m_Passing = data.PreviousProgress.AnimationIndex;
        Sound.Post("leagueLift", this);
        yield return own.ScaleTo(LiftedScale, 0.35f).Ease(Ease.InOutSine);
        var arrow = Create<RankMoveArrow>(own);
        // Smaller ranks are better: from 12 to 9 gives 3 places gained, from 9 to 12 gives -3.
        arrow.Show(data.PreviousProgress.Position - data.CurrentProgress.Position);
        yield return Tween.Value(0f, 1f, ScrollDuration, Advance, owner: own).Ease(Ease.InOutSine);
        // The tween only moved rows and numbers; the plates change here, on landing.
        ShowRows(1);
        Sound.Post("leagueLand", this);
        yield return own.ScaleTo(1, 0.25f).Ease(Ease.InQuart);
        own.Rank.PopUp();
        arrow.Leave();
        onFinished();
    }

    private void Advance(float factor)
    {
        UpdateSlots(factor);
        // Rounding lets the notch sound halfway between two places; a frame that skips several
        // sounds once.
        int passing = Num.Round(IndexOf(m_Rows[m_Own].Data, factor));
        if (passing != m_Passing)
            Sound.Post("notch", this);
        m_Passing = passing;
    }

    /// <summary>The plates, too: those of the podium have its metals.</summary>
    private void ShowRows(float factor)
    {
        foreach (var (slot, data) in m_Rows)
            slot.Show((factor < 1 ? data.PreviousProgress : data.CurrentProgress).Position, m_Profiles.ProfileOf(data.PlayerData), 0);
        UpdateSlots(factor);
    }

    private void UpdateSlots(float factor)
    {
        foreach (var (slot, data) in m_Rows)
        {
            // The pivot is the row's centre, so index 0 lies half a row below the top and higher
            // indexes further down.
            slot.Rect.Anchored = new(0, -PlayerRow.Height / 2 - m_Pitch * IndexOf(data, factor));
            slot.Rank.Show(Num.Round(Between(data.PreviousProgress.Position, data.CurrentProgress.Position, factor)));
            slot.Score.Value = Num.Round(Between(data.PreviousProgress.Points, data.CurrentProgress.Points, factor));
        }
        // Keeps the player in the middle and stops at both ends. With 7 rows visible of 12, index
        // 8 gives 8 - 3 = 5, the furthest scroll, and index 2 gives -1, clamped to 0. The inner
        // Max keeps the upper bound from falling below 0 when the list is short.
        float first = m_Own < 0 ? 0 : IndexOf(m_Rows[m_Own].Data, factor) - m_Visible / 2;
        m_Slots.Rect.Anchored = new(0, Math.Clamp(first, 0, Math.Max(0, m_Rows.Count - m_Visible)) * m_Pitch - Rim);
    }
}
