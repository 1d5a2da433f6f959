using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Belongs to a side, which colours it.</summary>
public interface ITeamDescriptor
{
    int TeamId { get; }
}

/// <summary>A structure that only one side's units can attack.</summary>
public sealed class TeamBasedAttackableObstacle : AttackableObstacle, ITeamDescriptor
{
    /// <summary>The side whose units can attack it.</summary>
    public UnitTeam TeamAffected;

    /// <summary>Where there are two enemies, the one whose wall it is.</summary>
    public int EnemyTeam = 1;

    /// <summary>The owner's side: what the player attacks belongs to the enemy.</summary>
    public int TeamId => TeamAffected == UnitTeam.ALLY ? EnemyTeam : 0;

    /// <summary>The enemy's cannon drives before his walls, and their numbers must not stand over it.</summary>
    protected override bool IsLabelInFront => TeamId == 0;

    /// <summary>That of the towers: it has to fall, too.</summary>
    protected override string LabelPlate =>
        TeamId switch
        {
            0 => "",
            1 => "tower",
            _ => $"tower-{TeamId}",
        };

    /// <summary>It protects, and isn't in the way.</summary>
    protected override string LabelIcon => TeamId == 0 ? "icons/shield" : "";

    /// <summary>Blows that strike a whole area go by the shape alone: without this a champion would tear down his own side's walls.</summary>
    protected override void Build(Builder b)
    {
        base.Build(b);
        var shape = Get<GeoTrigger>()!;
        (shape.CanInteractWithAlly, shape.CanInteractWithEnemy) = (TeamAffected == UnitTeam.ALLY, TeamAffected == UnitTeam.ENEMY);
    }

    protected override void OnStart() => TeamColorModifier.Paint(Model.Model, TeamId);

    protected override void Register() =>
        Bridge.Init(this, CurrentHealth, TeamAffected == UnitTeam.ALLY, TeamAffected == UnitTeam.ENEMY, SpecialDamageTaken, IsDeathProtected);
}
