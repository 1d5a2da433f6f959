/*
 * Runs a strike in three steps: the funnel drops in, rages for Parameters.Stat seconds, then
 * leaves. While it rages, structures in the circle take damage at a fixed beat, and units are
 * handed to Apply, which marks each one and books a delayed hit. OnUpdate carries out the booked
 * hits and lifts the marks, so a unit still in the circle can be booked again. Leave empties both
 * collections, which makes the object ready for another strike.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A whirlwind stands on a circle, picks off the enemies in it and batters their towers. The card's number is its seconds.</summary>
public sealed class AlienUltimate : ChampionUltimate, IUnitCommand
{
    /// <summary>The model's scale for each metre of the circle's radius.</summary>
    private const float FunnelSize = 0.62f;

    public float Radius = 3;
    public NumberProgression DamageToUnitsPerSecondProgression;
    public int DamageToStructuresPerSecond;
    public NumberProgression SpecialDamageToStructuresPerSecond = NumberProgression.Linear(4000, 40.40404f);
    public int AmountOfHitsPerSecondToStructures = 2;

    /// <summary>Least and most seconds from a unit's entering to its hit.</summary>
    public Vector2 AttackDurationInterval = new(0.2f, 0.6f);
    public string DeathFx = "",
        DeathSound = "",
        IdleSound = "";

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly CircleColliderData m_CircleColliderData = new();
    private readonly List<AttackData> m_Attacks = [];
    private readonly HashSet<GenerationalId> m_Marked = [];
    /// <summary>
    /// Holds this object as the one command, so that no array is made in each frame of the strike.
    /// </summary>
    private readonly IUnitCommand[] m_Mark;
    private Timeline m_TimelineIn = null!,
        m_TimelineIdle = null!,
        m_TimelineOut = null!;
    private Particles m_Dust = null!;
    /// <summary>
    /// Set before the first command is applied, because Apply works out its damage from it.
    /// </summary>
    private int m_DamageToUnitsPerSecond;

    private readonly record struct AttackData(GenerationalId Unit, double Due, int Damage);

    public AlienUltimate() => m_Mark = [this];

    /// <summary>
    /// The idle loop turns the gale by 1080 degrees, three full turns, so it ends at the angle
    /// where it begins again. The funnel's size is taken from Radius here, at building time.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Child("Funnel", c => c.Scale(0).Model(out _, "gale", gale => (gale.Name, gale.Scale) = ("Gale", new(Radius * FunnelSize))))
            .Particles(out m_Dust, "fx/gale-dust")
            .Timeline(out m_TimelineIn, 0.4f, k =>
                k.ScaleTo("Funnel", 1, Ease.OutBack, from: 0).LocalMoveTo("Funnel", 0, Axis.Y, Ease.InQuad, from: 6)
            )
            .Timeline(out m_TimelineIdle, 0.9f, k =>
                k.LocalTurnTo("Funnel/Gale", 1080, from: 0).PunchRotation("Funnel", new(5, 0, 9), 2).At(0, () => Sound.Post(IdleSound, this)).Loop()
            )
            .Timeline(out m_TimelineOut, 0.6f, k =>
                k.ScaleTo("Funnel", 0, Ease.InBack).LocalMoveTo("Funnel", 7, Axis.Y, Ease.InQuad).LocalTurnTo("Funnel/Gale", 720, from: 0)
            );

    protected override void OnCreate() => m_Effects.Prepare(DeathFx);

    protected override IEnumerable<Wait> AnimateUltimate()
    {
        for (m_TimelineIn.Begin(); m_TimelineIn.IsPlaying; )
            yield return Wait.Frame;
        m_TimelineIdle.Begin();
        m_Dust.Play();
        Shake(Position);

        int level = Parameters.Level;
        // Damage per second is split over the hits: at 2 hits a second the cooldown is 0.5 and
        // each hit carries half. The lower bound of 1 keeps a setting of 0 from dividing by zero.
        float cooldown = 1f / Math.Max(1, AmountOfHitsPerSecondToStructures),
            toNextHit = 0;
        int damage = Num.Round(cooldown * DamageToStructuresPerSecond),
            special = Num.Round(cooldown * SpecialDamageToStructuresPerSecond.GetValueAtLevel(level));
        m_DamageToUnitsPerSecond = DamageToUnitsPerSecondProgression.GetIntegerValueAtLevel(level);
        // Refreshed once, after the arrival, so the circle stays put for the whole strike.
        m_CircleColliderData.Refresh(Position.xz(), Radius);

        for (float elapsed = 0; elapsed < Parameters.Stat && HasGround; elapsed += Time.Delta)
        {
            GameController.ApplyCommandsToAllUnitsInside(allyUnits: false, m_Mark, m_CircleColliderData);
            // Time left over is carried on, so the beat does not depend on the frame rate. With a
            // cooldown of 0.5, a first frame of 1.2 seconds hits three times and leaves 0.3 to
            // wait.
            for (toNextHit -= Time.Delta; toNextHit <= 0; toNextHit += cooldown)
                DamageStructures(damage, special, m_CircleColliderData);
            yield return Wait.Frame;
        }
    }

    protected override IEnumerable<Wait> Leave()
    {
        m_TimelineIdle.Stop();
        m_Dust.Stop();
        for (m_TimelineOut.Begin(); m_TimelineOut.IsPlaying; )
            yield return Wait.Frame;
        // Hits that fall due during the exit still land; the rest are dropped here. A mark left
        // behind would keep that unit from being booked in a later strike.
        m_Attacks.Clear();
        m_Marked.Clear();
    }

    /// <summary>A unit in the circle is hit a moment later, with the damage of that moment.</summary>
    void IUnitCommand.Apply(UnitOpti unit)
    {
        // The command reaches a unit in every frame that it stands in the circle, and the mark
        // lets one hit at a time be pending.
        if (!m_Marked.Add(unit.Id))
            return;
        float delay = Rng.Float(AttackDurationInterval.X, AttackDurationInterval.Y);
        // Damage grows with the wait, so the rate per second holds whatever the delay: at 50 a
        // second, 0.4 seconds give 20.
        m_Attacks.Add(new(unit.Id, Time.Now + delay, Math.Max(1, Num.Round(delay * m_DamageToUnitsPerSecond))));
    }

    protected override void OnUpdate()
    {
        // Goes backwards, so that removing an entry does not skip the next one.
        for (int i = m_Attacks.Count - 1; i >= 0; i--)
        {
            var attack = m_Attacks[i];
            if (attack.Due >= Time.Now)
                continue;
            m_Attacks.RemoveAt(i);
            m_Marked.Remove(attack.Unit);
            TryAttackUnit(attack.Unit, attack.Damage);
        }
    }

    private void TryAttackUnit(GenerationalId unitId, int damage)
    {
        // The unit may have died or gone during the delay, and then the hit is dropped. Its life
        // is read before the damage, as the test for a kill below needs the earlier value.
        if (GameController.GetUnit(unitId) is not { } unit || GameController.GetAttackable(unitId) is not { CurrentLife: > 0 and int life })
            return;
        GameController.InflictDamageToUnit(unitId, TeamId, damage, DamageSource.Ultimate, DamageType.ChampionAttack);
        // Damage equal to the life left counts as a kill: 20 against 20 plays the death effect, 19
        // does not.
        if (damage < life)
            return;
        m_Effects.Play(DeathFx, unit.Position);
        Sound.Post(DeathSound, this);
    }
}
