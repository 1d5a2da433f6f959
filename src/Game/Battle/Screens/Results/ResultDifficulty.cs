/*
 * Builds the difficulty tag for a result screen and hands its selector, with a background
 * selector, to the base class.
 */
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>How hard the level was.</summary>
public sealed class ResultDifficulty : DifficultyIndicatorController
{
    protected override void Build(Builder b)
    {
        b.Size(420, 76).Use(out DifficultyTag tag, t => t.IsAfterwards = true).With(out BackgroundDifficultySelector);
        LabelDifficultySelector = tag.Selector;
    }
}
