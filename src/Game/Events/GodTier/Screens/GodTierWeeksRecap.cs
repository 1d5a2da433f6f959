/*
 * Draws the season as a line of bars. Show throws away the old bars and makes new ones from the
 * list; ShowWithAnimation builds on it, first showing the finished week as empty and then filling
 * its bar while the counter moves on. A bar's own element decides what its caption says for weeks
 * without status or participation.
 */
using BackendHttp;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A bar for each week of the season, with the player's place and stars below it.</summary>
public sealed class GodTierWeeksRecap : Component
{
    /// <summary>
    /// The counter changes from 0.5 to 1 second, the bar fills from 0.75 to 1.25.
    /// </summary>
    private const float LabelDelay = 0.5f,
        FillDelay = 0.75f,
        Seconds = 0.5f;

    /// <summary>
    /// Must be set before Build, which takes the height from it: 128 with labels, 100 without.
    /// </summary>
    public bool WithLabels = true;

    private Row m_Line = null!;
    private Text m_WeeksLabel = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, WithLabels ? 128 : 100)
            .Panel("god-plate")
            .Row(out m_Line, r => r.Label(out m_WeeksLabel, "number", "", size: new(110, 60)), gap: 16, pad: new Edges(20, 8, 28, 0));

    public void Show(List<GodTierWeekRecapData> weeks, int currentWeekIndex)
    {
        // The index counts from 0, so index 2 of four weeks reads "3/4".
        m_WeeksLabel.Value = $"{currentWeekIndex + 1}/{weeks.Count}";
        // Picks out the bars by type, because the counter's label stands in the same row and has
        // to stay.
        foreach (var element in AllBelow(new List<GodTierWeekElement>()))
            element.Destroy();
        foreach (var week in weeks)
            Create<GodTierWeekElement>(m_Line).Refresh(week, WithLabels);
    }

    /// <summary>That week fills up before the player's eyes.</summary>
    public void ShowWithAnimation(List<GodTierWeekRecapData> weeks, int finishedWeekIndex)
    {
        // Works on copies, so the caller's list keeps its percentages. One less is passed as the
        // current week: for index 2 of four the counter starts at "2/4" and then turns to "3/4".
        Show(weeks.ConvertAll(week => week.WeekIndex == finishedWeekIndex ? week with { WeekProgressPercent = 0 } : week), finishedWeekIndex - 1);
        m_WeeksLabel.TextTo($"{finishedWeekIndex + 1}/{weeks.Count}", Seconds).After(LabelDelay);
        // An index outside the list gives null, and nothing fills. Otherwise the bar runs to full,
        // whatever percentage the week had.
        if (AllBelow(new List<GodTierWeekElement>()).ElementAtOrDefault(finishedWeekIndex) is { } element)
            Tween.Value(0f, 1f, Seconds, element.SetProgress, owner: this).Ease(Ease.InCubic).After(FillDelay);
    }
}

public sealed class GodTierWeekElement : Component
{
    private FillBar m_Progress = null!;
    private IconAmount m_Score = null!;

    protected override void Build(Builder b) =>
        b.Size(0, 96)
            .Flex()
            .Column(c => c.FillBar(out m_Progress, "sun").Line(40, r => r.IconAmount(out m_Score, "icons/star", "number", 28)), gap: 6);

    public void Refresh(GodTierWeekRecapData week, bool withLabels)
    {
        m_Progress.FullColor = "sun";
        // Its room stays, so that all bars stand in one line.
        m_Score.Parent!.Active = withLabels;
        m_Score.Active = withLabels && week.WeekStatus != WeekStatus.NONE;
        // A week without participation shows 0 stars.
        m_Score.Value = week.Participated ? week.WeekScore : 0;
        // The caption is empty when the score is hidden, "#12" for twelfth place, and "---" for a
        // week he missed. The fraction is clamped to stay between 0 and 1.
        m_Progress.Show(
            Num.Clamp01(week.WeekProgressPercent),
            !m_Score.Active ? ""
                : week.Participated ? $"#{week.WeekPosition}"
                : "---"
        );
    }

    /// <summary>
    /// Moves the bar alone and leaves caption and score, so the tween can call it repeatedly.
    /// </summary>
    public void SetProgress(float progress) => m_Progress.Fraction = progress;
}
