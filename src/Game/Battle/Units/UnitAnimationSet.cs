namespace Tumbrix.Battle;

/// <summary>Which animation shows what happens to a unit. All looks of mobs share one set.</summary>
public sealed class UnitAnimationSet : Asset
{
    public const int MostAnimations = 16;

    /// <summary>All of a type play together.</summary>
    public List<AnimDef> AnimationDefs = [];

    /// <summary>One for each modifier that can be shown.</summary>
    public List<ModifierDef> ModifierDefs = [];

    private UnitAnimation?[]? m_Looks;

    public UnitAnimation? Find(EModifierType type)
    {
        if (m_Looks is null)
        {
            m_Looks = new UnitAnimation?[Enum.GetValues<EModifierType>().Length];
            foreach (var def in ModifierDefs)
                m_Looks[(int)def.Type] ??= def.Animation;
        }
        return m_Looks[(int)type];
    }

    public override IEnumerable<string> Validate()
    {
        if (AnimationDefs.Count > MostAnimations)
            yield return $"has more than {MostAnimations} animations";
        foreach (var type in new[] { EModifierType.Strength, EModifierType.Rage })
            if (Find(type) is null)
                yield return $"has no look for {type}";
    }
}
