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
    /// <summary>A wall of the player's warns while it is struck, from when it has only this part of its health left: some eight seconds before the enemy is at his line.</summary>
    private const float WarnsFrom = 0.67f,
        CalmAfter = 2,
        SignHeight = 3.2f;

    /// <summary>The side whose units can attack it.</summary>
    public UnitTeam TeamAffected;

    private WarningSign? m_Warning;
    private double m_LastHit;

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
        if (TeamId != 0)
            return;
        b.Use(out WarningSign warning, sign => sign.LocalPosition = new(0, SignHeight, 0));
        m_Warning = warning;
    }

    public override bool TakeDamageFromGameController(int damage)
    {
        m_LastHit = Time.Now;
        return base.TakeDamageFromGameController(damage);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Warn(false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Warn(!IsWon && HealthLeft < WarnsFrom && Time.Now < m_LastHit + CalmAfter);
    }

    private void Warn(bool warns)
    {
        if (m_Warning is null || m_Warning.Active == warns)
            return;
        m_Warning.Active = warns;
        if (warns)
            Sound.Post("alarm", this);
    }

    protected override void OnStart() => TeamColorModifier.Paint(Model.Model, TeamId);

    protected override void Register() =>
        Bridge.Init(this, CurrentHealth, TeamAffected == UnitTeam.ALLY, TeamAffected == UnitTeam.ENEMY, SpecialDamageTaken, IsDeathProtected);
}
