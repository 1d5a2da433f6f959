using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>One side's champion in one round.</summary>
public sealed class ChampionData(ChampionDefinition championDefinition, ChampionParameters championParameters)
    : UnitData(championDefinition, championParameters, UnitType.CHAMPION, useSpecialDamageToStructures: true)
{
    public IReadOnlyList<ChampionSkillVisualDefinition> Skills { get; } = championParameters.Skills;

    /// <summary>The first skill of the type; what the card says is what the champion does.</summary>
    public ChampionSkillVisualDefinition SkillOf(ChampionSkillType type)
    {
        for (int i = 0; i < Skills.Count; i++)
            if (Skills[i].Type == type)
                return Skills[i];
        throw new InvalidOperationException($"The champion's card has no skill of type {type}.");
    }

    public float StatOf(ChampionSkillType type) => SkillOf(type).StatForLevel(Level);
}

/// <summary>What a designer says of one side's champions.</summary>
public sealed class ChampionDefinition : UnitDefinition;
