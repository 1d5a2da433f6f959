namespace Tumbrix.Simulation;

/// <summary>A designer's choice for obstacles of a side. In the battle teams are plain numbers: 0 is the player, all others are enemies.</summary>
public enum UnitTeam
{
    NEUTRAL,
    ALLY,
    ENEMY,
}
