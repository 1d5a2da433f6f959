/*
 * Runs a thrown bomb from flight to blast on one timeline, which starts when the component is
 * created and ends by destroying it. The component itself stays at the landing point while its
 * child travels there from From, so Position is the centre of the blast all along. Init supplies
 * team, radius, damage and push, and has to be called before the fuse runs out.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Comes in a high arc, hisses for a moment, and blows up.</summary>
public sealed class Bomb : Component
{
    /// <summary>The blast at which its effect has the usual size.</summary>
    public float ReferenceRadiusExplosion = 1;

    /// <summary>From where it was thrown, seen from where it lands.</summary>
    public Vector3 From;
    public float FlightHeight = 2.5f,
        FlightSeconds = 0.5f,
        FuseSeconds = 0.2f;
    public string Effect = "",
        SoundEvent = "";

    private static readonly ShakeShape s_Shake = new()
    {
        Strength = 0.2f,
        Sustain = 0.06f,
        Decay = 0.3f,
    };

    [Inject]
    private CrowdWaves m_Waves = null!;

    private readonly CircleColliderData m_Area = new();
    private Timeline m_Life = null!;
    private Particles m_Blast = null!;
    private AreaDamage m_Damage;
    private float m_RadiusExplosion,
        m_PushIntensity;
    private int m_TeamId;

    protected override void Build(Builder b)
    {
        // With the defaults the ball lands at 0.5 s, blows up at 0.7 s and the component goes at
        // 2.2 s; the 1.5 s in between let the effect play, as it would vanish with its owner.
        // Build reads these fields, so later changes to them do not move the timeline.
        float lands = FlightSeconds,
            explodes = lands + FuseSeconds;
        b.Child("Way", w => w.Child("Ball", c => c.Scale(1.6f).Model("bomb")))
            .Particles(out m_Blast, "fx/" + Effect)
            .Timeline(out m_Life, explodes + 1.5f, k =>
                k.LocalMoveTo("Way", Vector3.Zero, from: From, seconds: lands)
                    .Jump("Ball", FlightHeight, seconds: lands)
                    .LocalTurnTo("Ball", 360, Axis.X, from: 0, seconds: lands)
                    .PunchScale("Ball", new(0.45f), 3, at: lands, seconds: FuseSeconds)
                    .Active("Ball", false, at: explodes)
                    .At(explodes, Explode)
                    .At(explodes + 1.5f, Disappear)
            );
    }

    public void Init(int teamId, float radiusExplosion, AreaDamage damage, float pushIntensity)
    {
        m_TeamId = teamId;
        m_RadiusExplosion = radiusExplosion;
        m_Damage = damage;
        m_PushIntensity = pushIntensity;
        // A radius of 3 with a reference of 1.5 doubles the effect's size; the reference must not
        // be 0.
        m_Blast.Scale = new(radiusExplosion / ReferenceRadiusExplosion);
    }

    protected override void OnCreate() => m_Life.Play();

    public void Explode()
    {
        // The area is a circle on the ground plane, so the height of the bomb plays no part in who
        // is inside.
        m_Area.Refresh(Position.xz(), m_RadiusExplosion);
        m_Damage.Inflict(m_TeamId, m_Area, new BoostAwayFromPositionCommand(m_PushIntensity, Position, MovementOpti.BoostSource.HitBoost));
        m_Blast.Play();
        m_Waves.Send(Position, reach: 2 * m_RadiusExplosion, height: 1.6f);
        Camera.Shake(s_Shake, Position, -Vector3.UnitY);
        Sound.Post(SoundEvent, this);
    }

    public void Disappear() => Destroy();
}
