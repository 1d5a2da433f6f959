namespace Tumbrix.Battle;

/// <summary>Which animation shows what happens to a unit. All looks of mobs share one set.</summary>
public sealed class UnitAnimationSet : Asset
{
    public List<AnimDef> AnimationDefs = [];

    /// <summary>One for each modifier that can be shown.</summary>
    public List<ModifierDef> ModifierDefs = [];

    private UnitAnimation?[]? m_Animations,
        m_Looks;

    public UnitAnimation? Find(EAnimType type)
    {
        if (m_Animations is null)
        {
            m_Animations = new UnitAnimation?[Enum.GetValues<EAnimType>().Length];
            foreach (var def in AnimationDefs)
                m_Animations[(int)def.Type] ??= def.Animation;
        }
        return m_Animations[(int)type];
    }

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
        foreach (var type in new[] { EModifierType.Strength, EModifierType.Rage })
            if (Find(type) is null)
                yield return $"has no look for {type}";
    }
}
