/*
 * Deals the same fixed blow to each unit handed in, naming it by id, because the life it lowers is
 * kept by GameController.
 */
namespace Tumbrix.Simulation;

public readonly struct AttackUnitCommand(int teamId, int damage, DamageSource damageSource, DamageType damageType) : IUnitCommand
{
    public int TeamId { get; } = teamId;
    public int Damage { get; } = damage;
    public DamageSource DamageSource { get; } = damageSource;
    public DamageType DamageType { get; } = damageType;

    public void Apply(UnitOpti unit) => GameController.InflictDamageToUnit(unit.Id, TeamId, Damage, DamageSource, DamageType);
}
