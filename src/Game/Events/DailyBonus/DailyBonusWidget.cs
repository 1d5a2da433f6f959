/*
 * Shows the state of the daily bonus manager as a row of chests and lets the player claim today's.
 * Build creates the chests, and Refresh sets them, the button and the note from the manager.
 * OnUpdate compares what is drawn with the manager and refreshes on a difference. A press on the
 * button or on today's chest ends in ClaimButtonPressed, which marks the day, opens the chest's
 * screen and refreshes.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The week's seven chests, and the button that opens today's.</summary>
public sealed class DailyBonusWidget : Component
{
    [Inject]
    private IDailyBonusManager m_DailyBonusManager = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private readonly List<DayChestUiElement> m_Days = [];
    private Button m_Open = null!;
    private Text m_WeekCompleted = null!;
    /// <summary>
    /// The day that was last drawn, for OnUpdate to compare.
    /// </summary>
    private int m_Today;

    protected override void Build(Builder b) =>
        b.Flex()
            .With<Column>(c => c.Gap = FeatureFrame.Gap)
            .Heading("DailyBonus_Title")
            .Row(BuildDays, gap: 20)
            .Button(out m_Open, "confirm", Localization.GetTranslation("DailyBonus_Open"), "icons/chest-wood", size: new(560, 120))
            .Label(out m_WeekCompleted, "note-light", "DailyBonus_WeekCompleted");

    private void BuildDays(Builder b)
    {
        for (int day = 1; day <= DailyBonusManager.DaysInWeek; day++)
        {
            b.Use<DayChestUiElement>(out var chest, x => x.IsWeekChest = day == DailyBonusManager.DaysInWeek, $"Day{day}");
            m_Days.Add(chest);
        }
    }

    protected override void OnCreate()
    {
        m_Open.OnClick(ClaimButtonPressed);
        foreach (var day in m_Days)
            day.OnClick(ClaimButtonPressed);
    }

    protected override void OnEnable() => Refresh();

    /// <summary>Midnight may pass while the page is open.</summary>
    protected override void OnUpdate()
    {
        // The button's Active doubles as the drawn claim state. The day is needed as well: if day
        // 3 is left unclaimed at midnight, day 4 is claimable too and only the number differs.
        if (m_Open.Active != m_DailyBonusManager.IsClaimAvailable || m_Today != m_DailyBonusManager.DayCounter)
            Refresh();
    }

    private void Refresh()
    {
        // Hides the widget when the feature is off, as NullDailyBonusManager answers false.
        Active = m_DailyBonusManager.IsFeatureEnable;
        int today = m_Today = m_DailyBonusManager.DayCounter;
        bool isWaiting = m_DailyBonusManager.IsClaimAvailable;
        foreach (var (i, chest) in m_Days.Index())
        {
            int day = i + 1;
            chest.SetDay(chest.IsWeekChest ? m_DailyBonusManager.WeekCounter : day);
            // With today = 3 and unclaimed, days 1 and 2 are claimed, 3 is selected and 4 to 7 are
            // neither. Once claimed, 3 joins the first two and nothing is selected.
            chest.SetState(isClaimed: day < today || day == today && !isWaiting, isSelected: day == today && isWaiting);
        }
        m_Open.Active = isWaiting;
        m_WeekCompleted.Active = today == m_Days.Count && !isWaiting;
    }

    private void ClaimButtonPressed()
    {
        // Stops a second press on the same day. It also keeps out NullDailyBonusManager, whose
        // chest and rewards are null.
        if (!m_DailyBonusManager.IsClaimAvailable)
            return;
        // Marked before the chest gives its rewards, so that they cannot be claimed twice. The
        // chest is chosen by DayCounter, which the claim does not change.
        m_DailyBonusManager.MarkTodayAsClaimed();
        m_UiFrame
            .Open<ChestOpeningPopupSelector>()!
            .OpenChestSequence(m_DailyBonusManager.OpenChestsPopupForTheDay!, m_DailyBonusManager.RewardConfigsForTheDay!, EGameLocation.daily_bonus);
        Refresh();
    }
}
