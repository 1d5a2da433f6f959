namespace Tumbrix.Simulation;

/// <summary>A block that both sides push.</summary>
public interface IPushableBridge
{
    IGeoTriggerBridge AllyTrigger { get; }
    IGeoTriggerBridge EnemyTrigger { get; }

    void SetUnitsPower(int totalAllyPower, int totalEnemyPower);
}
