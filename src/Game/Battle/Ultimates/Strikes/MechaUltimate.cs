/*
 * Flies a plane along the lane and turns the distance flown into blasts. The ultimate itself stays
 * at the marker while its child root moves in local Z, and that one coordinate decides when a
 * blast falls and when each phase ends. AnimateUltimate measures the lane, sets the damage, resets
 * the plane and blasts at even spacing; Leave then flies on from where that stopped. Leave needs
 * the lane length, and the unit command the damage, that AnimateUltimate stored in fields.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A biplane flies up a lane and rains marbles on it. The card's number is their damage to each unit.</summary>
public sealed class MechaUltimate : ChampionUltimate, IUnitCommand
{
    /// <summary>Metres: it comes from behind the cannon.</summary>
    private const float StartsAt = -5,
        FlightHeight = 5.5f;

    /// <summary>Wing span by the width of the lane.</summary>
    private const float Span = 1.35f;

    public float UltimateWidth = 3.5f;
    public int Explosions = 8;

    /// <summary>Metres a second.</summary>
    public float MechaSpeed = 20;

    /// <summary>Metres beyond the lane, so that it leaves the picture.</summary>
    public float ExtraMileFlight = 15;
    public int BaseDamageToStructures = 2000;
    public NumberProgression SpecialDamageProgressionToStructures = NumberProgression.Linear(20000, 202.0202f);
    public string Effect = "",
        ExplosionSound = "";

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly RectangleColliderData m_Area = new();
    private readonly IUnitCommand[] m_Hit;
    private Node m_MechaRoot = null!;
    private Model m_Plane = null!;
    private Particles m_Rain = null!;
    private Timeline m_Propeller = null!,
        m_Sway = null!,
        m_Climb = null!;
    private float m_LaneLength;
    private int m_Damage;

    /// <summary>
    /// A field initializer cannot use this, so the constructor fills the array. Each blast passes
    /// the same one and makes no new one.
    /// </summary>
    public MechaUltimate() => m_Hit = [this];

    private float Flown => m_MechaRoot.LocalPosition.Z;

    /// <summary>From the cannon to the far rim of what ends the road, along the forward axis of <paramref name="relativeTo"/>.</summary>
    public static (float Length, float Offset) CalculatePlatformHeightAndInitialOffset(Thing relativeTo, Level level)
    {
        var platform = level.CurrentChunk!.Platform!;
        // The first end that exists wins: the level's ultimate end, then the step pad, then the
        // platform's end. Only the pad has a radius, so a pad 30 m away with radius 2 gives a
        // length of 32.
        var (target, radius) =
            level.GetNextUltimateEndTransform() is { } end ? (end.Position, 0)
            : platform.StepBase is { } pad ? (pad.Position, pad.Radius)
            : (platform.EndTr.Position, 0);
        // X is cleared so that the measure starts on the marker's own axis, however far to the
        // side the cannon stands.
        var start = relativeTo.ToLocal(level.PlayerController.Transporter.Position) with { X = 0 };
        return (radius + Vector3.Distance(relativeTo.ToWorld(start), target), start.Z);
    }

    protected override void Build(Builder b) =>
        b.Child(out m_MechaRoot, root => root.Model(out m_Plane, "biplane", plane =>
                    {
                        // The timelines find the model by the path "MechaRoot/Plane", so this name
                        // and those paths must change together.
                        plane.Name = "Plane";
                        plane.Scale = new(UltimateWidth * Span);
                        plane.Shadow = 0.4f;
                    })
                    .Particles(out m_Rain, "fx/marble-rain"))
            .Timeline(out m_Sway, 1.2f, k => k.PunchRotation("MechaRoot", new(0, 0, 14), 2).Loop())
            .Timeline(out m_Propeller, 0.25f, k => k.Animate("MechaRoot/Plane", "live").Loop())
            .Timeline(out m_Climb, 1, k => k.LocalMoveTo("MechaRoot/Plane", 9, Axis.Y, Ease.InQuad).LocalTurnTo("MechaRoot/Plane", -35, Axis.X));

    protected override void OnCreate() => m_MechaRoot.Stepped = true;

    protected override IEnumerable<Wait> AnimateUltimate()
    {
        (m_LaneLength, float offset) = CalculatePlatformHeightAndInitialOffset(this, Level);
        // With no explosions set, this still divides by 1 and gives a single blast in mid-lane.
        float spacing = m_LaneLength / Math.Max(1, Explosions);
        int special = SpecialDamageProgressionToStructures.GetIntegerValueAtLevel(Parameters.Level);
        m_Damage = Num.Round(Parameters.Stat);
        TakeOff();

        // A lane of 40 m with 8 explosions and offset 0 has a spacing of 5: blasts fall at 2.5,
        // 7.5 and so on to 37.5.
        for (float next = offset + spacing / 2; Flown <= m_LaneLength; Fly())
        {
            if (Flown > next)
            {
                // The blast is placed at the planned point, not at the plane, so the length of a
                // step does not shift the pattern.
                Explode(ToWorld(new(0, 0, next)), spacing, special);
                next += spacing;
            }
            yield return Wait.Step;
        }
    }

    protected override IEnumerable<Wait> Leave()
    {
        m_Rain.Stop();
        m_Sway.Stop();
        m_Climb.Begin();
        // The distance goes on from the last phase: 15 m more at 20 m/s take 0.75 s.
        for (; Flown <= m_LaneLength + ExtraMileFlight; Fly())
            yield return Wait.Step;
    }

    void IUnitCommand.Apply(UnitOpti unit) =>
        GameController.InflictDamageToUnit(unit.Id, TeamId, m_Damage, DamageSource.Ultimate, DamageType.ChampionAttack);

    /// <summary>From behind the cannon and level, wherever its last flight ended.</summary>
    private void TakeOff()
    {
        // The same plane flies again in a later strike, so what the sway did to the root and the
        // climb to the model is undone here.
        m_MechaRoot.LocalPosition = new(0, FlightHeight, StartsAt);
        m_Plane.LocalPosition = Vector3.Zero;
        m_Plane.LocalRotation = m_MechaRoot.LocalRotation = Quaternion.Identity;
        m_Rain.Play();
        m_Propeller.Begin();
        m_Sway.Begin();
    }

    private void Fly() => m_MechaRoot.LocalPosition += new Vector3(0, 0, MechaSpeed * Time.Delta);

    private void Explode(Vector3 place, float length, int specialDamage)
    {
        m_Area.Refresh(place, Forward, Right, new(UltimateWidth, length));
        GameController.ApplyCommandsToAllUnitsInside(allyUnits: false, m_Hit, m_Area);
        DamageStructures(BaseDamageToStructures, specialDamage, m_Area);
        m_Effects.Play(Effect, place + new Vector3(0, 0.2f, 0));
        Sound.Post(ExplosionSound, this);
        Shake(place);
    }
}
