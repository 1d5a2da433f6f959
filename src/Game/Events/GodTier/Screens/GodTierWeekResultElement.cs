/*
 * Shows one line of results, in one of three ways: a week with its badge, a week still to come
 * with a lock, or the season's total. The caller picks one of the Show methods after creating the
 * element. Results meant to surprise go through Reveal, which hides the numbers, counts them up
 * and, for a week, may end with a better badge; others are written at once.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The player's place and stars in one week, or in the whole season.</summary>
public sealed class GodTierWeekResultElement : Component
{
    /// <summary>
    /// Numbers start after 0.8 seconds and are complete at 1.3; a new badge follows at 1.8.
    /// </summary>
    private const float InitialDelay = 0.8f,
        CountSeconds = 0.5f,
        BadgeDelay = 0.5f;

    private Text m_Title = null!,
        m_NewBadge = null!,
        m_DidNotParticipate = null!;
    private Image m_Lock = null!;
    private PlayerRow m_Slot = null!;

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, 176)
            .Label(out m_Title, "number", "", Align.Left, size: new(900, 56), at: new(16, 0), pin: Align.TopLeft)
            .Child("Room", c =>
                c.Strip(Align.Bottom, PlayerRow.Height)
                    .Panel("god-plate")
                    .Label(out m_DidNotParticipate, "note-light", "GodTier_DidNotParticipate")
                    .Image(out m_Lock, "icons/lock", i => i.Active = false, size: new(72))
                    .Use(out m_Slot, x => x.HasEnd = false)
            )
            .Label(out m_NewBadge, "number", "GodTier_NewBadge", Align.Right, size: new(600, 56), at: new(-16, 0), pin: Align.TopRight);
        m_NewBadge.Gradient = "gold";
        m_NewBadge.Active = false;
    }

    public void Show(UserProfile player, GodTierWeekRecapData week, bool canAnimate)
    {
        // WeekIndex counts from 0, the title from 1.
        m_Title.Value = Localization.GetFormattedTranslation("GodTier_WeeklyResult_Week", week.WeekIndex + 1);
        m_Slot.Active = week.Participated;
        m_DidNotParticipate.Active = !week.Participated;
        // Both badges are read through From, with null passed on when the week has no badge
        // progress.
        var (before, after) = (BadgeData.From(week.BadgeProgress?.Before), BadgeData.From(week.BadgeProgress?.After));
        // A badge is announced if its counter is above 0 and it is both better than the old one
        // and looks different.
        bool isNew = after.Counter > 0 && BadgeData.IsNewBadgeBetterAndVisuallyDifferent(before, after);
        // With a new badge the row starts with the old one, so that the change can be seen.
        // Otherwise the present badge stands there from the start.
        if (week.Participated && canAnimate)
            Run(Reveal(player.CloneWithBadge(isNew ? before : after), week.WeekPosition, week.WeekScore, isNew ? after : null));
        else
            m_Slot.Show(week.WeekPosition, player.CloneWithBadge(after), week.WeekScore);
    }

    /// <summary>
    /// Row and note both go, since nothing is known of the week yet, and the lock that Build left
    /// off takes their room.
    /// </summary>
    public void ShowToCome(int weekIndex)
    {
        m_Title.Value = Localization.GetFormattedTranslation("GodTier_WeeklyResult_Week", weekIndex + 1);
        m_Title.Alpha = 0.5f;
        m_Slot.Active = m_DidNotParticipate.Active = false;
        m_Lock.Active = true;
    }

    public void ShowSeason(UserProfile player, int position, int score)
    {
        m_Title.Value = Localization.GetTranslation("GodTier_YourPlace");
        m_DidNotParticipate.Active = false;
        // No badge is passed as new: the profile already carries the one to show.
        Run(Reveal(player, position, score, null));
    }

    private IEnumerator<Wait> Reveal(UserProfile player, int position, int score, BadgeData? newBadge)
    {
        m_Slot.Show(0, player, 0);
        // Written after Show, which sets place and score and would replace the question marks.
        m_Slot.Rank.Below<Text>()!.Value = "?";
        m_Slot.Score.Label.Value = "???";
        yield return Wait.Seconds(InitialDelay);
        Sound.Post("leagueRattle", this);
        yield return Tween.Value(
            0f,
            1f,
            CountSeconds,
            part =>
            {
                // Both numbers grow from 0 together: halfway to place 40 with 1000 stars they read
                // 20 and 500.
                m_Slot.Rank.Show(Num.Round(position * part));
                m_Slot.Score.Value = Num.Round(score * part);
            },
            owner: this
        );
        // Without a new badge the count was the last step.
        if (newBadge is not { } badge)
            yield break;
        yield return Wait.Seconds(BadgeDelay);
        // The whole row is shown again, now with the final numbers and a clone that carries the
        // new badge.
        m_Slot.Show(position, player.CloneWithBadge(badge), score);
        m_Slot.Plate.Style = "plate-gold";
        m_Slot.PunchScale(new(0.06f), 0.5f, vibrato: 3);
        m_NewBadge.Active = true;
        m_NewBadge.PopUp();
        Sound.Post("tierUp", this);
    }
}
