/*
 * Keeps the modifiers that run on a cannon: ApplyModifier starts a new one or refreshes one
 * present, and Update advances them and drops the finished. Removal goes through RemoveAt, which
 * calls the modifier's Remove before it leaves the list.
 */
namespace Tumbrix.Battle;

/// <summary>What acts on one cannon now, in the order in which it came.</summary>
public sealed class CannonModifiers(Cannon cannon)
{
    private readonly List<ICannonModifier> m_Modifiers = [];

    public void ApplyModifier(ICannonModifier modifier)
    {
        // A Unique modifier whose type is already present only passes its data to that one; it is
        // neither initialised nor added itself.
        if (modifier.ModifierApplicabilityType == CannonModifierApplicabilityType.Unique)
            foreach (var present in m_Modifiers)
                if (present.ModifierType == modifier.ModifierType)
                {
                    present.Reapply(modifier);
                    return;
                }
        modifier.Init(cannon);
        m_Modifiers.Add(modifier);
    }

    public void RemoveModifier(ICannonModifier modifier)
    {
        int index = m_Modifiers.LastIndexOf(modifier);
        if (index >= 0)
            RemoveAt(index);
    }

    public void Update(float deltaTime)
    {
        // Runs backwards, so removing an entry shifts only those already updated.
        for (int i = m_Modifiers.Count - 1; i >= 0; i--)
        {
            m_Modifiers[i].Update(deltaTime);
            if (m_Modifiers[i].Finished)
                RemoveAt(i);
        }
    }

    private void RemoveAt(int index)
    {
        m_Modifiers[index].Remove();
        m_Modifiers.RemoveAt(index);
    }
}
