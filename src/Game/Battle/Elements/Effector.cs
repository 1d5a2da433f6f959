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

    /// <summary>Its turn comes shortly, and its number says where.</summary>
    public bool IsNext { get; set; }

    /// <summary>Metres that its number is above its place in it while it waits below the road, or rises.</summary>
    public float NumberRise => IsActive || IsNext ? MathF.Max(0, -Position.Y) : 0;

    public virtual void ChangeActiveState(bool active) { }
}
