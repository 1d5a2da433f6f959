namespace Tumbrix.Simulation;

/// <summary>How fast a kind of unit runs, and how the cannon's shot pushes it, under a name that levels can ask for.</summary>
public struct UnitSpeedConfig
{
    public string Name;
    public float BaseSpeed;
    public float UnitLaunchSpeed;
    public float UnitLaunchDuration;
}
