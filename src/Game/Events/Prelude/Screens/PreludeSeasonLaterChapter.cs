/*
 * Fills a mission's place in the list with a locked preview of a later chapter: its icon, its
 * numbered name and its reward.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A chapter that is still to come, where the current one has no mission left to show.</summary>
public sealed class PreludeSeasonLaterChapter : Component
{
    private Image m_Icon = null!;
    private Text m_Name = null!,
        m_Reward = null!;

    /// <summary>
    /// As high as a mission row, so that it can stand in the same list.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Strip(Align.Top, MissionRow.Height)
            .Panel("plate-off")
            .Row(
                r =>
                    r.Image(out m_Icon, size: new(92, 92))
                        .Column(
                            c => c.Flex().Label(out m_Name, "strong", "", Align.Left).Label(out m_Reward, "note", "", Align.Left),
                            gap: 4,
                            align: Align.Left
                        )
                        .Image("icons/lock", size: new(64, 64)),
                gap: 18,
                pad: new Edges(16, 8, 34, 0)
            );

    /// <summary>
    /// Expects a chapter whose reward has its type set. It may be called again to show another
    /// chapter, as it replaces the icon and both texts.
    /// </summary>
    public void Show(int index, PreludeSeasonChapterSettings chapter)
    {
        new SpriteRef(chapter.ChapterReward.RewardTypeDef!.Icon).ShowIn(m_Icon);
        // The index counts from 0 and the label from 1, so index 2 is written as 3.
        m_Name.Value = string.Create(CultureInfo.InvariantCulture, $"{index + 1}. {Localization.GetTranslation(chapter.NameKey)}");
        m_Reward.Value = PreludeRewardText.Of(chapter.ChapterReward);
    }
}
