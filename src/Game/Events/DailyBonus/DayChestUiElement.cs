/*
 * Draws one day of the daily bonus row: a plate with a chest, a caption, a check mark and a ring.
 * IsWeekChest decides its size, picture and caption, and DailyBonusWidget sets it while building.
 * After that the widget drives it through SetDay and SetState, and a press goes to the handler
 * passed to OnClick.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One day of the week of chests.</summary>
public sealed class DayChestUiElement : Component
{
    private const float Height = 168;

    /// <summary>
    /// Has to be set before Build, which reads it for the width, the picture and its place. SetDay
    /// and SetState read it again for the caption and the plate.
    /// </summary>
    public bool IsWeekChest;

    private Button m_Plate = null!;
    private Node m_Ring = null!,
        m_Check = null!;
    private Image m_Chest = null!;
    private Text m_Day = null!;

    private float Width => IsWeekChest ? 180 : 118;

    protected override void Build(Builder b)
    {
        b.Size(Width, Height)
            .PressablePlate(out m_Plate, c =>
                c.ReadyRing(out m_Ring, radius: 28)
                    .Image(
                        out m_Chest,
                        sprite: IsWeekChest ? "icons/chest-gold" : "icons/chest-wood",
                        size: new(IsWeekChest ? 140 : 112),
                        at: new(0, IsWeekChest ? 38 : 48),
                        pin: Align.Bottom
                    )
                    .Label(out m_Day, "card-condition", "", size: new(Width - 10, 34), at: new(0, 14), pin: Align.Bottom)
                    .CheckMark(out m_Check, 46, at: new(10, 14))
            )
            .Clip("Selected", 1.4f, k => k.PunchRotation("Chest", new(0, 0, 9), 4, seconds: 0.6f).Loop());
        // The same radius as the ring's, so that their corners match.
        m_Plate.Panel!.Radius = 28;
        // The caption has only the plate's width less 10 and a height of 34, so it must stay on
        // one line.
        m_Day.Wrap = false;
    }

    /// <summary>Only today's chest answers.</summary>
    public void OnClick(Action handler) => m_Plate.OnClick(handler);

    /// <summary>For the week's chest, the number of the week.</summary>
    public void SetDay(int day) =>
        m_Day.Value = IsWeekChest
            ? Localization.GetFormattedTranslation("DailyBonus_Week", day)
            : Localization.GetFormattedTranslation("DailyBonus_Day", day);

    public void SetState(bool isClaimed, bool isSelected)
    {
        m_Chest.Alpha = isClaimed ? 0.55f : 1;
        // Claimed comes first, so the week's chest loses its gold plate once it is opened.
        m_Plate.Panel!.Style =
            isClaimed ? "plate-own"
            : IsWeekChest ? "plate-gold"
            : "plate";
        m_Check.Active = isClaimed;
        // The ring and the press go together: a day that is claimed or still to come takes no
        // taps.
        m_Ring.Active = m_Plate.Enabled = isSelected;
        // Ties the looping shake of the chest to the selected state.
        Anim.Set("Selected", isSelected);
    }
}
