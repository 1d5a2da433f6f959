namespace Tumbrix.Battle;

/// <summary>An element that can be switched on and off while its chunk plays.</summary>
public abstract class Effector : Component
{
    private bool m_IsActive = true;

    public bool IsActive
    {
        get => m_IsActive;
        set
        {
            if (value == m_IsActive)
                return;
            ChangeActiveState(value);
            m_IsActive = value;
        }
    }

    public virtual void ChangeActiveState(bool active) { }
}
