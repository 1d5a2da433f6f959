using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The strike of an ultimate. It sleeps in its template until the player lets go, and strikes many times in a level.</summary>
public abstract class ChampionUltimate : Component
{
    /// <summary>Only the player has ultimates.</summary>
    protected const int TeamId = 0;

    public string SoundEvent = "";

    private static readonly ShakeShape s_Shake = new() { Strength = 0.2f, Sustain = 0.06f };

    [Inject]
    private LevelManager m_LevelManager = null!;

    [Inject]
    private CrowdWaves m_Waves = null!;

    // Made once: in the thick of a fight a strike allocates nothing.
    private IEnumerable<Wait>? m_Steps,
        m_Acting,
        m_Leaving;
    private Routine? m_Routine,
        m_Act,
        m_Departure;
    private LevelChunk? m_Chunk;

    /// <summary>It acts no more.</summary>
    public event Action? OnUltimateFinished;

    /// <summary>Nor is it seen any more.</summary>
    public event Action? OnUltimateRequestDestroy;

    protected UltimateParameters Parameters { get; private set; } = null!;

    protected Level Level => m_LevelManager.CurrentLevel!;

    /// <summary>False once its chunk has sunk: the cannon comes by now.</summary>
    protected bool HasGround => Level.CurrentChunk == m_Chunk;

    public void TriggerUltimate(UltimateParameters ultimateParameters, Vector3 areaSelectorLocalPosition)
    {
        Parameters = ultimateParameters;
        m_Chunk = Level.CurrentChunk;
        LocalPosition = areaSelectorLocalPosition;
        Active = true;
        Sound.Post(SoundEvent, this);
        Haptics.Play(Haptic.Heavy);
        Run(m_Steps ??= Strike(), ref m_Routine);
    }

    /// <summary>All that it does to the fight. It stands where the marker stood.</summary>
    protected abstract IEnumerable<Wait> AnimateUltimate();

    /// <summary>What is still seen of it afterwards.</summary>
    protected abstract IEnumerable<Wait> Leave();

    /// <summary>Both parts are routines of their own: if one fails, the ultimate is still put away.</summary>
    private IEnumerable<Wait> Strike()
    {
        Run(m_Acting ??= AnimateUltimate(), ref m_Act);
        yield return m_Act;
        OnUltimateFinished?.Invoke();
        Run(m_Leaving ??= Leave(), ref m_Departure);
        yield return m_Departure;
        OnUltimateRequestDestroy?.Invoke();
    }

    protected static void DamageStructures(int damage, int specialDamage, GeometryCollision.ICollider area) =>
        GameController.ApplyDamageAttackableStructures(
            applyToAllies: false,
            applyToEnemies: true,
            TeamId,
            damage,
            specialDamage,
            DamageSource.Ultimate,
            area
        );

    protected void Shake(Vector3 place)
    {
        Camera.Shake(s_Shake, place, -Vector3.UnitY);
        m_Waves.Send(place, reach: 10, height: 2.4f);
    }
}
