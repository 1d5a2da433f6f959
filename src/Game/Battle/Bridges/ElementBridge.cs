using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// Joins an element of the arena to the world: registered exactly while its node is on, its element is bound and its chunk is the one being played.
/// Each registration gets a new id.
/// </summary>
public abstract class ElementBridge : Component
{
    private bool m_IsChunkActive = true;

    public GenerationalId EntityId { get; protected set; } = GenerationalId.Invalid;

    public bool IsRegistered { get; set; }

    protected virtual bool CanRegister => true;

    protected abstract GenerationalId AddToWorld();

    protected abstract void RemoveFromWorld();

    public virtual void ActivateInChunk(bool activate)
    {
        m_IsChunkActive = activate;
        if (activate)
            Register();
        else
            Unregister();
    }

    protected void Register()
    {
        if (IsRegistered || !m_IsChunkActive || !CanRegister)
            return;
        EntityId = AddToWorld();
        IsRegistered = true;
    }

    protected void Unregister()
    {
        if (!IsRegistered)
            return;
        RemoveFromWorld();
        IsRegistered = false;
    }

    protected override void OnEnable() => Register();

    protected override void OnDisable() => Unregister();

    /// <summary>Tells the world where a shape is now, if it changed.</summary>
    protected static void Push(GeoTrigger? trigger, GenerationalId id)
    {
        if (trigger is not null && trigger.TakeUpdate())
            GameController.UpdateTrigger(id, trigger.IsActive, trigger.Shape);
    }

    /// <summary>The one shape that the element should have; says so when there is none or there are several.</summary>
    protected GeoTrigger? OnlyTrigger(string what, params GeoTrigger?[] triggers)
    {
        int count = triggers.Count(t => t is not null);
        if (count == 0)
            Log.Error($"The {what} has no Trigger", this);
        else if (count > 1)
            Log.Error($"The {what} has {(count == 2 ? "two Triggers" : "more than one trigger")}", this);
        return triggers.FirstOrDefault(t => t is not null);
    }
}
