/*
 * Adds a tower to the cannon showcase and plays the player's part: while PlaysItself is true, each
 * update fires all units and triggers the fever. The first touch clears that flag, and nothing
 * here sets it again. The smaller showcases differ just in the ChampionId that their constructors
 * choose.
 */
namespace Tumbrix.Battle;

/// <summary>Champions against a stream of enemies and a tower. It plays by itself until somebody touches it; key H changes the champion.</summary>
[Showcase("champions", Services = typeof(Services))]
public class ChampionShowcase : CannonShowcase
{
    public bool PlaysItself = true;

    private Opponent m_Tower = null!;

    public ChampionShowcase() => EnemyRate = 9;

    public Opponent Tower => m_Tower;

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Use(out m_Tower, new Template<Opponent>(t => (t.MaxLife, t.ShootConfig) = (300, new())), t =>
            (t.Position, t.Euler) = (new(0, 0, 25), new(0, 180, 0))
        );
    }

    protected override void OnStart()
    {
        // Comes before the base start, so that whatever starts there already finds the low charge.
        Round.RequiredCharge = 3;
        base.OnStart();
        // The tower is told its enemies before it is activated.
        m_Tower.Init(Enemies);
        m_Tower.ActivateInChunk(true);
        GameInput.OnInputDown.Listen(this, StopPlaying);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Stands after the base update, so the scene runs on when a person takes over.
        if (!PlaysItself)
            return;
        Player.Cannon.Shooter.FireAllUnits();
        Player.Cannon.ShootFever.TriggerFeverBehaviour();
    }

    private void StopPlaying(Vector3 position) => PlaysItself = false;
}

[Showcase("champion-wizard", Services = typeof(Services))]
internal sealed class WizardShowcase : ChampionShowcase
{
    /// <summary>
    /// Chosen in the constructor, so it is set before the scene is built or started.
    /// </summary>
    public WizardShowcase() => ChampionId = 3;
}

[Showcase("champion-drum", Services = typeof(Services))]
internal sealed class DrumShowcase : ChampionShowcase
{
    public DrumShowcase() => ChampionId = 1;
}

[Showcase("champion-jack", Services = typeof(Services))]
internal sealed class JackShowcase : ChampionShowcase
{
    public JackShowcase() => ChampionId = 2;
}

[Showcase("champion-bell", Services = typeof(Services))]
internal sealed class BellShowcase : ChampionShowcase
{
    public BellShowcase() => ChampionId = 4;
}

[Showcase("champion-racer", Services = typeof(Services))]
internal sealed class RacerShowcase : ChampionShowcase
{
    public RacerShowcase() => ChampionId = 5;
}
