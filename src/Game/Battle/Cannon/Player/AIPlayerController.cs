/*
 * Builds a cannon from a stand, a model, a shooter and a mover, and fires it without a finger.
 * Launch gives the crowd to the shooter and starts a routine that waits, raises m_Shooting and
 * begins the charge. While that flag is up, OnUpdate asks the shooter to fire. Sideways steering
 * goes straight to the mover and doesn't depend on the firing.
 */
namespace Tumbrix.Battle;

/// <summary>A cannon that stands in a chunk and that the enemy's brain drives.</summary>
public sealed class AIPlayerController : Component
{
    private const float LaunchDelay = 0.5f;

    /// <summary>It stands on a drum, so that it is seen above its own crowd.</summary>
    private const float StandHeight = 1.5f;

    /// <summary>
    /// Build hands this, File and MovementSpeed to the parts, so a value assigned afterwards
    /// doesn't reach them.
    /// </summary>
    public ShootConfig Config = null!;
    public string File = "cannon-popper";
    public float MovementSpeed = 4;

    private Model m_Model = null!;
    private Shooter m_Shooter = null!;
    private MovingElement m_MovingElement = null!;
    private ShootAnimator m_ShootAnimator = null!;
    private Routine? m_Launch;
    private bool m_Shooting;

    public Shooter Shooter => m_Shooter;

    protected override void Build(Builder b) => b.Child("Cannon", c => c.Child(out var muzzle, m => m.At(0, Cannon.MuzzleHeight, 2.2f))
                .Model("bumper", stand => stand.Scale = new(3.4f, 2, 3.4f))
                .Model(out m_Model, File, m =>
                {
                    m.LocalPosition = new(0, StandHeight, 0);
                    m.Scale = new(2.3f);
                    m.Shadow = 1;
                })
                .With(out m_Shooter, s =>
                {
                    s.Config = Config;
                    s.FirePositions = [muzzle];
                })
                .With(out m_ShootAnimator, a => a.Model = m_Model)
                .With(out m_MovingElement, m => m.MovementSpeed = MovementSpeed));

    public void Launch(CrowdController crowdController)
    {
        m_Shooter.Init(crowdController);
        // A launch that still waits out its delay ends here, else both routines would start the
        // charge.
        m_Launch?.Stop();
        m_Launch = Run(StartShooting());
    }

    public void Stop()
    {
        // Lowering the flag alone isn't enough: a routine still in its delay would raise it again.
        m_Launch?.Stop();
        m_Shooting = false;
    }

    /// <summary>The way that is still to go to the side.</summary>
    public void SetMovement(Vector3 position) => m_MovingElement.SetMovement(position);

    protected override void OnCreate()
    {
        m_Shooter.OnFireUnits += m_ShootAnimator.PlayFireUnitsAnimation;
        TeamColorModifier.Paint(m_Model, teamId: 1);
    }

    protected override void OnUpdate()
    {
        if (m_Shooting)
            m_Shooter.FireAllUnits();
    }

    private IEnumerator<Wait> StartShooting()
    {
        yield return Wait.Seconds(LaunchDelay);
        m_Shooting = true;
        m_Shooter.StartCharge();
    }
}
