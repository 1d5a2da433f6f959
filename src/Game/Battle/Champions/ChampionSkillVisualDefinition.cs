using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>A skill as the champion's card shows it. His attacks take their numbers from here.</summary>
public sealed class ChampionSkillVisualDefinition
{
    public ChampionSkillType Type;

    /// <summary>The key of the skill's name in the text tables.</summary>
    public string NameKey = "";
    public Sprite? Icon;
    public int UnlockLevel;
    public bool HasProgression;
    public CardVisualNumberStyle NumberStyle;
    public NumberProgression Progression = NumberProgression.Linear(0, 0);

    public float StatForLevel(int level) => Progression.GetValueAtLevel(level);

    public bool Enabled(int championDataLevel) => !HasProgression || championDataLevel >= UnlockLevel;
}

/// <summary>Part of a champion that takes its number from the first skill of a type.</summary>
internal interface IReadsChampionSkill
{
    ChampionSkillType SkillType { get; }
}
