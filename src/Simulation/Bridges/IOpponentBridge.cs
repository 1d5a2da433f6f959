namespace Tumbrix.Simulation;

/// <summary>An enemy base.</summary>
public interface IOpponentBridge
{
    IGeoTriggerBridge? Trigger { get; }
    Vector3 Position { get; }
    int DefaultMaxLife { get; }
    int CurrentLife { get; }
    bool CanBeDamaged { get; }
    bool IsDeathProtected { get; }

    /// <summary>Cleared by the world when it unregisters the base.</summary>
    bool IsRegistered { get; set; }

    /// <summary>Answers whether the base is destroyed.</summary>
    bool TakeDamageFromGameController(int attackedByTeamId, int damage, DamageSource damageSource);
}
