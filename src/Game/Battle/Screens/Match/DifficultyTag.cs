/*
 * Builds a plate for hard levels and one for very hard ones, and hands both to a
 * DifficultyIndicatorSelector. The tag itself never chooses between them: whoever owns it reaches
 * the selector through Selector and has it refreshed, as BattleTypeWidget does.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Says that a level is hard; of an ordinary one it says nothing.</summary>
public sealed class DifficultyTag : Component
{
    /// <summary>Tells about the level that was just played.</summary>
    public bool IsAfterwards;

    private DifficultyIndicatorSelector m_Selector = null!;

    public DifficultyIndicatorSelector Selector => m_Selector;

    protected override void Build(Builder b) =>
        b.Size(420, 76)
            .Child(out var hard, c =>
                c.Size(260, 76).Panel("tag-hard").Text("number", Localization.GetTranslation("MatchMaker_Hard"), size: new(240, 60), at: new(0, 2))
            )
            .Child(out var superHard, c =>
                c.Size(380, 76)
                    .Panel("tag-super-hard")
                    .Text("number", Localization.GetTranslation("MatchMaker_SuperHard"), size: new(360, 60), at: new(0, 2))
            )
            .With(out m_Selector, s =>
            {
                s.HardDifficultyObject = hard;
                s.SuperHardDifficultyObject = superHard;
                // Copied once while building, so IsAfterwards has to be set before that; a later
                // change does not reach the selector.
                s.GetDifficultyFromPreviousWinStreak = IsAfterwards;
            });
}
