/*
 * Draws one chapter as a number, a bar and a plate with the reward. Init sets the state from the
 * chapter's place relative to the current one. When a chapter is completed, its step runs
 * AnimateProgress and then Complete, while the step after it gets Reach. These must leave the same
 * look that Init would give for the new current chapter.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One chapter on the way: its number, the stretch down to the next number, and beside that stretch what it pays.</summary>
public sealed class PreludeSeasonChapterRewardStep : Component
{
    /// <summary>The distance from one number to the next.</summary>
    public const float Pitch = 208;

    /// <summary>The middle of the way, from the left.</summary>
    public const float WayX = 130;

    /// <summary>
    /// The number is wider than the way and covers the joint between two stretches.
    /// </summary>
    private const float NumberSize = 100,
        WayWidth = 32;

    private Node m_FillBar = null!;
    private Milestone m_StepLabel = null!;
    private Panel m_Plate = null!;
    private Text m_Name = null!,
        m_RewardText = null!;
    private RewardSlot m_Reward = null!;
    /// <summary>
    /// Kept from Init, because Reach has to show the same number again.
    /// </summary>
    private int m_Number;

    public Vector3 RewardPosition => m_Reward.Icon.Rect.Center;

    /// <summary>
    /// The number is raised by half its size, so its middle lies on the step's top edge, where the
    /// stretch begins. The plate starts at 216, which is 86 to the right of the way's middle.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Strip(Align.Top, Pitch)
            .Child("Way", c =>
                c.Size(WayWidth, Pitch)
                    .Pin(Align.Left)
                    .At(WayX - WayWidth / 2, 0)
                    .Panel("bare", p => p.Face = Palette.Of("tin"))
                    .Child(out m_FillBar, f => f.Strip(Align.Top, 0).Panel("bare", p => p.Face = Palette.Of("sun")))
            )
            .Milestone(out m_StepLabel, height: NumberSize, at: new(WayX - NumberSize / 2, NumberSize / 2), pin: Align.TopLeft)
            .Child("Plate", c =>
                c.Fill(new Edges(WayX + 86, 16, 0, 12))
                    .Panel(out m_Plate, "plate")
                    .Label(out m_Name, "paper-heading", "", Align.Left, new(460, 60), new(30, 34), Align.Left)
                    .Label(out m_RewardText, "note", "", Align.Left, new(460, 50), new(30, -22), Align.Left)
                    .RewardSlot(out m_Reward, size: 128, at: new(-32, 4), pin: Align.Right)
            );

    /// <summary>
    /// With currentChapter 2, index 1 shows number 2, a full bar and a claimed reward. Index 2
    /// shows number 3 as reached on a gold plate with an empty bar, and index 3 is blue and not
    /// reached.
    /// </summary>
    public void Init(PreludeSeasonChapterSettings chapter, int index, int currentChapter)
    {
        bool isDone = index < currentChapter;
        m_Number = index + 1;
        m_StepLabel.Show(m_Number, reached: index <= currentChapter);
        // The bar is full or empty and nothing between, since progress within a chapter is not
        // shown here.
        m_FillBar.Rect.Height = isDone ? Pitch : 0;
        m_Plate.Style =
            isDone ? "plate-own"
            : index == currentChapter ? "plate-gold"
            : "plate-blue";
        m_Name.Value = Localization.GetTranslation(chapter.NameKey);
        m_RewardText.Value = PreludeRewardText.Of(chapter.ChapterReward);
        m_Reward.Show(chapter.ChapterReward.RewardTypeDef!.Icon, "", isDone ? SlotState.Claimed : SlotState.Waiting);
    }

    /// <summary>
    /// Grows the bar from empty to the next number. The plate and the reward do not change until
    /// Complete.
    /// </summary>
    public Tween AnimateProgress(float duration) => Tween.Value(0, Pitch, duration, height => m_FillBar.Rect.Height = height, owner: this);

    public void Complete()
    {
        m_Plate.Style = "plate-own";
        m_Reward.Claim();
    }

    public void Reach()
    {
        m_Plate.Style = "plate-gold";
        m_StepLabel.Show(m_Number, reached: true);
        m_Plate.PunchScale(new(0.04f), 0.4f, 1);
    }
}
