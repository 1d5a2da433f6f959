/*
 * Tells in one small label what kind of player fight is on. Build makes three attack labels and a
 * difficulty tag in the same place, and Show, given the round and the attack type, turns on one
 * kind at most. The tag then asks its own selector how hard the level is.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>How this fight came about, or how hard it is. It stands between the two counters, where it hides nothing of the road.</summary>
public sealed class BattleTypeWidget : Component
{
    private const float Width = 264,
        Height = 76;

    private Node m_RevengeRoot = null!,
        m_CounterAttackRoot = null!,
        m_DirectAttackRoot = null!;
    private DifficultyTag m_DifficultyIndicator = null!;

    /// <summary>
    /// At 0.69 the widest plate of the tag, 380, comes to about 262 and stays within the width of
    /// 264.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(Width, Height)
            .Pin(Align.Top)
            .At(74, -86)
            .Child(out m_RevengeRoot, c => Label(c, "Battle_Revenge"))
            .Child(out m_CounterAttackRoot, c => Label(c, "Battle_CounterAttack"))
            .Child(out m_DirectAttackRoot, c => Label(c, "Battle_DirectAttack"))
            .Child("Difficulty", c => c.Size(420, Height).Scale(0.69f).Use(out m_DifficultyIndicator));

    /// <summary>It shows only where the player fights other players.</summary>
    public void Show(GameplayRoundConfig round, TruePvpAttackType attackType)
    {
        Active = round.LevelConfig.IsPlayerVsPlayer && round.Rivals.Length > 0;
        if (!Active)
            return;
        m_RevengeRoot.Active = attackType == TruePvpAttackType.Revenge;
        m_CounterAttackRoot.Active = attackType == TruePvpAttackType.CounterAttack;
        m_DirectAttackRoot.Active = attackType == TruePvpAttackType.DirectAttack;
        // Only fights without a story of their own leave room for the difficulty: Revenge shows
        // its label and no tag, RandomBattle the tag alone.
        m_DifficultyIndicator.Active = attackType is TruePvpAttackType.None or TruePvpAttackType.RandomBattle;
        if (m_DifficultyIndicator.Active)
            m_DifficultyIndicator.Selector.RefreshByFlowDifficulty();
    }

    private static void Label(Builder b, string key) => b.Text("number", Localization.GetTranslation(key), size: new(Width, Height));
}
