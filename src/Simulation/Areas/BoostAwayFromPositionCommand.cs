/*
 * Pushes each unit straight away from a point, as a boost of half a second in MovementController.
 * It starts at Intensity whatever the distance, and the unit's running speed plays no part.
 */
namespace Tumbrix.Simulation;

/// <summary>Throws units outward from a blast.</summary>
public readonly struct BoostAwayFromPositionCommand(float intensity, Vector3 position, MovementOpti.BoostSource boostSource) : IUnitCommand
{
    private const float Duration = 0.5f;
    private const float MinDistance = 1e-5f;

    public float Intensity { get; } = intensity;
    public Vector3 Position { get; } = position;
    public MovementOpti.BoostSource BoostSource { get; } = boostSource;

    public void Apply(UnitOpti unit)
    {
        var away = MovementController.GetMovementComponent(unit.Id).Position - Position;
        float distance = away.Length();
        // A unit on the very point has no outward direction; dividing by 0 would give NaN.
        var direction = distance > MinDistance ? away / distance : Vector3.Zero;
        MovementController.BoostUnit(unit.Id, Intensity, Duration, direction, BoostSource, ignoreUnitBaseSpeed: true);
    }
}
