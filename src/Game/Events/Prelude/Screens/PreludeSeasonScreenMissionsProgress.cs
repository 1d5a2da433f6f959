/*
 * Draws the chapter's header and plays its progress. It keeps its own count of claimed missions:
 * Init takes it from the caller, and FillNextCell raises it one by one, so the display can follow
 * the animation instead of the manager's state. Init has to run before the first FillNextCell, and
 * it also brings back the lock that AnimateChapterCompleted hides.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The chapter's name, a cell for each of its missions, and the reward at their end.</summary>
public sealed class PreludeSeasonScreenMissionsProgress : Component
{
    private const float CellFillDuration = 0.3f;

    /// <summary>
    /// Cells are reused between chapters. The list grows when a chapter needs more, and surplus
    /// cells are switched off rather than removed.
    /// </summary>
    private readonly List<FillBar> m_ProgressCells = [];
    private Text m_Title = null!,
        m_ProgressText = null!,
        m_RewardText = null!;
    private Node m_ProgressRoot = null!;
    private RewardSlot m_Reward = null!;
    private Image m_RewardLockIcon = null!;
    private int m_ClaimedMissions,
        m_TotalMissions;

    public string Title
    {
        set => m_Title.Value = value;
    }

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, 212)
            .Panel("plate")
            .Label(out m_Title, "paper-title", "", Align.Left, new(600, 64), new(34, -20), Align.TopLeft)
            .Label(out m_ProgressText, "amount", "", Align.Right, new(140, 64), new(-230, -20), Align.TopRight)
            .Child(out m_ProgressRoot, c => c.Size(744, FillBar.Height).Pin(Align.TopLeft).At(34, -92).With<Row>(row => row.Gap = 10))
            .Label(out m_RewardText, "note", "", Align.Left, new(744, 50), new(34, -140), Align.TopLeft)
            .RewardSlot(out m_Reward, size: 160, at: new(-32, 6), pin: Align.Right)
            // Not the slot's own lock, which would pale the prize that the chapter is played for.
            .Image(out m_RewardLockIcon, "icons/lock", size: new(64, 64), at: new(-12, -4), pin: Align.TopRight);
        m_Reward.IsSpecial = true;
    }

    public void Init(int claimedMissionCount, int totalMissionCount, RewardDefinition reward)
    {
        m_ClaimedMissions = claimedMissionCount;
        m_TotalMissions = totalMissionCount;
        while (m_ProgressCells.Count < totalMissionCount)
            m_ProgressCells.Add(Create<FillBar>(m_ProgressRoot, cell => cell.Color = "leaf"));
        foreach (var (i, cell) in m_ProgressCells.Index())
        {
            // After a chapter of 8 missions, one of 5 leaves cells 5 to 7 inactive. With 3 of the
            // 5 claimed, cells 0 to 2 are full and 3 and 4 empty.
            cell.Active = i < totalMissionCount;
            cell.Show(i < claimedMissionCount ? 1f : 0, "");
        }
        m_Reward.Show(reward.RewardTypeDef!.Icon, "");
        m_RewardLockIcon.Active = true;
        m_RewardText.Value = PreludeRewardText.Of(reward);
        ShowCount();
    }

    public void FillNextCell()
    {
        // The count of claimed missions is also the index of the first empty cell: with 3 claimed,
        // cell 3 is filled and the text then shows 4. The caller must not ask for more cells than
        // Init has made.
        m_ProgressCells[m_ClaimedMissions++].Show(1f, "", CellFillDuration);
        ShowCount();
        Sound.Post("notch", this);
    }

    public void AnimateChapterCompleted()
    {
        m_RewardLockIcon.Active = false;
        m_Reward.Claim();
        m_Reward.PunchScale(new(0.2f), 0.5f, 2);
    }

    private void ShowCount() => m_ProgressText.Value = $"{m_ClaimedMissions}/{m_TotalMissions}";
}
