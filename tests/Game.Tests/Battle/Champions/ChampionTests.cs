/*
 * Plays the champion showcase without a window and checks how champions walk, strike, die and come
 * back, along with the special skills of single ones. Start picks the champion by number and must
 * come first, since Champion and Enemy add their units to the crowds of the scene it creates. Time
 * passes only in Frames, so a unit that was added or killed shows its effects after some frames.
 * Many tests end by asking for a champion again: the same bridge object is used once more, and
 * nothing of its former life may be left in it.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class ChampionTests : FreshWorld
{
    private const float Frame = 1 / 60f;

    private readonly Headless m_Run = Headless.Start(seed: 3);
    private ChampionShowcase m_Scene = null!;

    public override void Dispose()
    {
        m_Run.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Neither enemies nor a player of its own come from the scene, so every unit and every touch
    /// is the test's doing. The values are set on creation, before the first two frames run.
    /// </summary>
    private void Start(int champion = 0)
    {
        m_Scene = m_Run.Create<ChampionShowcase>(
            b => new CannonShowcase.Services().Install(b),
            s =>
            {
                s.ChampionId = champion;
                s.EnemyRate = 0;
                s.PlaysItself = false;
            }
        );
        m_Run.Frames(2, Frame);
    }

    /// <summary>
    /// Adds the unit directly, without cannon or charge, and takes the bridge from its data. Which
    /// behaviour it carries depends on the number given to Start.
    /// </summary>
    private ChampionBridge Champion(float z = 5)
    {
        var id = m_Scene.Player.CrowdController.AddUnit(new(0, 0, z), Vector3.UnitZ, UnitType.CHAMPION);
        return (ChampionBridge)GameController.GetUnit(id.EntityId).Bridge!;
    }

    private GenerationalId Enemy(float x, float z) => m_Scene.Enemies.AddUnit(new(x, 0, z), -Vector3.UnitZ, UnitType.NORMAL);

    /// <summary>
    /// Works only for champions whose behaviour is a ChampionBehaviourSimple; for others the cast
    /// throws. The blob and the car are read through their own types instead.
    /// </summary>
    private static ChampionBehaviourSimple.State StateOf(ChampionBridge champion) => ((ChampionBehaviourSimple)champion.Behaviour).CurrentState;

    [Fact]
    public void A_full_charge_and_a_lifted_finger_send_a_champion_who_clears_his_way()
    {
        Start();
        m_Run.Press(new(540, 500));
        m_Run.Frames(240, Frame);
        Assert.True(m_Scene.Player.Cannon.ShootFever.IsFeverFull);
        m_Run.Release();
        m_Run.Frames(1, Frame);
        // Single also fails if the release sent two.
        var champion = Assert.Single(Scenes.All(new List<ChampionBridge>()));
        m_Run.Frames(60, Frame);
        Assert.Equal(ChampionBehaviourSimple.State.Walking, StateOf(champion));

        // The three stand 3 ahead of where he is now, one in his way and two 1.6 to the sides, so
        // his blow must be wide as well as strong.
        float z = champion.Position.Z + 3;
        var enemies = new[] { Enemy(-1.6f, z), Enemy(1.6f, z), Enemy(0, z) };
        m_Run.Frames(50, Frame);
        Assert.DoesNotContain(enemies, enemy => GameController.GetUnit(enemy) is not null);
        m_Run.Frames(120, Frame);
        // He must have walked past the line on which they stood, and not stay in his attack once
        // nobody is left.
        Assert.True(champion.Position.Z > z, "he stands still");
    }

    [Fact]
    public void Between_two_strikes_he_waits_for_his_weapon()
    {
        Start();
        var champion = Champion(z: 20);
        var states = new List<ChampionBehaviourSimple.State>();
        var since = new List<int>();
        // Packs the frames into runs: states[i] lasted since[i] frames. The same state on the next
        // frame lengthens the last run, another one opens a new run.
        for (int frame = 0; frame < 300; frame++)
        {
            m_Run.Frames(1, Frame);
            if (states.Count > 0 && states[^1] == StateOf(champion))
            {
                since[^1]++;
                continue;
            }
            states.Add(StateOf(champion));
            since.Add(1);
        }
        // A tower holds him for good: he strikes, waits, strikes.
        int first = states.IndexOf(ChampionBehaviourSimple.State.Attacking);
        Assert.Equal(
            [ChampionBehaviourSimple.State.Attacking, ChampionBehaviourSimple.State.Idling, ChampionBehaviourSimple.State.Attacking],
            states.Slice(first, 3)
        );
        float cooldown = champion.Below<ChampionBehaviourSimple>()!.AttackCooldown;
        // The run after the first strike is the wait. It may be up to three frames longer than the
        // cooldown, as states change only on whole frames.
        Assert.InRange(since[first + 1] * Frame, cooldown - Frame, cooldown + 3 * Frame);
        // Two strikes of 1100 take 2200, so at most 27800 of the 30000 may be left.
        Assert.True(m_Scene.Tower.AttackableComponent.CurrentLife < 30000 - 2 * 1100 + 1, "the tower took too little");
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void Where_a_tower_stops_him_his_blows_reach_it(int who)
    {
        Start(who);
        Champion(z: 12);
        // Ten seconds to reach the tower and be stopped by it. The life is read only then, so the
        // loss in the next three seconds comes from blows dealt while standing there.
        m_Run.Frames(600, Frame);
        int life = m_Scene.Tower.AttackableComponent.CurrentLife;
        m_Run.Frames(180, Frame);
        Assert.True(m_Scene.Tower.AttackableComponent.CurrentLife < life, "he strikes the air");
    }

    [Theory]
    [InlineData("damage")]
    [InlineData("area")]
    [InlineData("instant")]
    [InlineData("disappear")]
    [InlineData("in his own blow")]
    [InlineData("world off")]
    public void A_champion_who_dies_in_any_way_is_gone(string way)
    {
        Start();
        var champion = Champion(z: 20);
        // The longer run lets him reach the tower and begin a blow, so that he is removed in the
        // middle of it.
        m_Run.Frames(way == "in his own blow" ? 40 : 10, Frame);
        var id = champion.UnitDataId;
        int life = m_Scene.Tower.AttackableComponent.CurrentLife;
        switch (way)
        {
            case "damage":
                GameController.InflictDamageToUnit(id, 1, int.MaxValue, DamageSource.Mob, DamageType.Normal);
                break;
            case "area":
                // The circle lies around the place where he was added. After ten frames he is
                // still well inside its radius of 5.
                var area = new CircleColliderData();
                area.Refresh(new(0, 20), 5);
                new AreaDamage(DamageSource.Champion, DamageType.ChampionAttack, 100000, 100000, 0).Inflict(1, area);
                break;
            case "disappear":
                GameController.KillUnit(id, DeathAnim.Disappear);
                break;
            default:
                // Serves three of the cases: instant, in his own blow, and world off.
                GameController.DespawnAllUnitsInstantly();
                break;
        }
        if (way == "world off")
            GameController.Enabled = false;
        m_Run.Frames(120, Frame);
        // Both sides must forget him: the unit is gone from the count, and his bridge from the
        // scene, even when the world was switched off right after.
        Assert.Equal(0, GameController.GetUnitCount(0));
        Assert.Empty(Scenes.All(new List<ChampionBridge>()));
        // Only one who falls in the fight deals a last blow.
        if (way is not ("damage" or "area"))
            Assert.Equal(life, m_Scene.Tower.AttackableComponent.CurrentLife);

        // The switch is static and must be on again before a new unit can live.
        GameController.Enabled = true;
        // The bridge of the dead champion is used again, so health and state must start afresh:
        // full life, and walking after a second, whatever way he died.
        Assert.Same(champion, Champion());
        Assert.Equal(1, champion.HealthFactor);
        m_Run.Frames(60, Frame);
        Assert.Equal(ChampionBehaviourSimple.State.Walking, StateOf(champion));
    }

    [Fact]
    public void The_wizard_shoots_at_the_nearest_and_hits_the_place_of_one_who_is_gone()
    {
        Start(champion: 3);
        Champion();
        m_Run.Frames(30, Frame);
        var near = Enemy(1, 15);
        Projectile? spell = null;
        // Waits for the first projectile, at most two seconds, so that the target can be killed
        // while the spell is in flight.
        for (int i = 0; i < 120 && spell is null; i++)
        {
            m_Run.Frames(1, Frame);
            spell = Scenes.All(new List<Projectile>()).FirstOrDefault();
        }
        Assert.NotNull(spell);
        GameController.KillUnit(near, DeathAnim.Instant);
        m_Run.Frames(2, Frame);
        // The dead unit's data can still be read by EntityId, while a lookup by the full id gives
        // null. The new enemy takes the Z where the target fell, and only a spell that flies on to
        // that place can hit it.
        var neighbour = Enemy(1, GameController.GetUnit(near.EntityId).Position.Z);
        m_Run.Frames(60, Frame);
        Assert.False(spell.ActiveInTree);
        Assert.Null(GameController.GetUnit(neighbour));
    }

    [Fact]
    public void Jack_throws_his_bombs_ahead()
    {
        Start(champion: 2);
        var jack = Champion();
        m_Run.Frames(30, Frame);
        float z = jack.Position.Z;
        // The enemy that must fall stands 5.4 ahead, and the other far off to the side and 20
        // ahead, so bombs that hit everything would fail too.
        var hit = Enemy(-1, z + 5.4f);
        var missed = Enemy(5, z + 20);
        m_Run.Frames(75, Frame);
        Assert.Null(GameController.GetUnit(hit));
        Assert.NotNull(GameController.GetUnit(missed));
    }

    [Fact]
    public void He_gives_his_life_for_a_structure_that_is_beaten_and_stands()
    {
        Start();
        m_Scene.Tower.SetEndLevelSequenceState();
        GameController.DEBUG_KILL_ALL_OPPONENTS();
        int taken = 0;
        // Keeps only the latest damage, so the check below is about the last hit and not about a
        // sum.
        m_Scene.Tower.OnTakenDamage += damage => taken = damage;
        // The tower is already beaten and no opponent is left when he arrives, so his end comes
        // from the structure alone.
        Champion(z: 18);
        m_Run.Frames(240, Frame);
        Assert.Empty(Scenes.All(new List<ChampionBridge>()));
        // What only counts against such a structure.
        Assert.Equal(4000, taken);
    }

    [Fact]
    public void The_drummer_gives_courage_only_to_those_around_him()
    {
        Start(champion: 1);
        var drummer = Champion();
        var near = m_Scene.Player.CrowdController.AddUnit(new(1, 0, 6), Vector3.UnitZ, UnitType.NORMAL);
        // Ten further along the road than the other unit, which stands about 1.4 from the drummer.
        var far = m_Scene.Player.CrowdController.AddUnit(new(1, 0, 16), Vector3.UnitZ, UnitType.NORMAL);
        m_Run.Frames(4, Frame);
        Assert.Equal((150, 100), (GameController.GetUnit(near.EntityId).DamageToUnits, GameController.GetUnit(far.EntityId).DamageToUnits));
        // The bonus is not for good: it must be taken back within six frames after he is gone.
        GameController.KillUnit(drummer.UnitDataId, DeathAnim.Disappear);
        m_Run.Frames(6, Frame);
        Assert.Equal(100, GameController.GetUnit(near.EntityId).DamageToUnits);
    }

    [Fact]
    public void The_blob_swallows_until_he_bursts_and_they_all_change_sides()
    {
        Start(champion: 4);
        var champion = Champion();
        var blob = (ChampionBigBlobBehaviour)champion.Behaviour;
        m_Scene.Enemies.AddUnit(new(1, 0, 7), -Vector3.UnitZ, UnitType.GIANT);
        Enemy(-1, 7);
        m_Run.Frames(4, Frame);
        // A giant counts as ten and a normal unit as one, which makes 11.
        Assert.Equal((11, 40), (blob.TotalAbsorbedUnits, blob.MaximumAbsorbedUnits));

        // 31 more make 42 and pass the 40 he can hold, so he bursts.
        for (int i = 0; i < 31; i++)
            Enemy(i / 20f, champion.Position.Z + 2);
        m_Run.Frames(30, Frame);
        // The giant, the normal unit and the 31 come out as 33 units of the player. Here they
        // count by head, not by weight, and the blob himself is no longer among them.
        Assert.Equal((33, 0), (GameController.GetUnitCount(0), GameController.GetUnitCount(1)));
        Assert.Same(champion, Champion());
        Assert.Equal(0, blob.TotalAbsorbedUnits);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_worn_out_car_becomes_a_whole_robot_unless_the_field_is_cleared(bool isCleared)
    {
        Start(champion: 5);
        var champion = Champion();
        var racer = (VolkronChampionBehaviour)champion.Behaviour;
        // Far more than his life, yet it does not end him: the car begins to transform. Clearing
        // the field in that moment must end him for good, without a robot appearing later.
        GameController.InflictDamageToUnit(champion.UnitDataId, 1, 99999, DamageSource.Mob, DamageType.Normal);
        m_Run.Frames(10, Frame);
        Assert.Equal(VolkronChampionBehaviour.State.Transforming, racer.CurrentState);
        if (isCleared)
            GameController.DespawnAllUnitsInstantly();
        m_Run.Frames(45, Frame);

        Assert.Equal(isCleared ? 0 : 1, GameController.GetUnitCount(0));
        if (isCleared)
            return;
        var life = GameController.GetAttackable(champion.UnitDataId.EntityId);
        Assert.Equal((VolkronChampionBehaviour.State.Robot, 2200, 2200), (racer.CurrentState, life.CurrentLife, champion.Data.DamageToUnits));
        // The second life is the last. After it the bridge can be used again and has to start as a
        // car, not as a robot.
        GameController.InflictDamageToUnit(champion.UnitDataId, 1, 99999, DamageSource.Mob, DamageType.Normal);
        m_Run.Frames(90, Frame);
        Assert.Same(champion, Champion());
        Assert.Equal(VolkronChampionBehaviour.State.Car, racer.CurrentState);
    }

    [Theory, InlineData(-1, 0), InlineData(1, 0), InlineData(-1, 1.2f), InlineData(1, 1.2f)]
    public void The_car_drifts_to_the_free_side_before_it_meets_a_wall(int side, float radius)
    {
        Start(champion: 5);
        Scenes.All(new List<Gate>())[0].Destroy();
        var wall = new Template<GroundShape>(shape => (shape.Size, shape.Radius) = (new(2.4f, 1), radius));
        // With a width of 2.4 and its centre at 1.2 to one side, the wall reaches from the middle
        // of the road to 2.4 and leaves the other side free.
        m_Scene.Node.Scene!.Instantiator.Create(wall, m_Scene, shape => shape.Position = new(side * 1.2f, 0, 12));
        var car = Champion(z: 2);
        // Stops at 9.8, ahead of the wall at 12, so the car must have moved aside before it
        // touches anything.
        for (int i = 0; i < 200 && car.Position.Z < 9.8f; i++)
            m_Run.Frames(1, Frame);
        // The sign makes both directions comparable: with the wall on the right, an X of -1 counts
        // as 1.
        Assert.InRange(-side * car.Position.X, 0.6f, 3);
    }

    [Fact]
    public void A_further_shape_is_hit_like_the_champion_himself()
    {
        Start();
        var champion = Champion();
        var shape = champion.Node.Scene!.Instantiator.Create(new Template<ChampionPassiveExtraCircleTrigger>(s => s.Radius = 3), champion);
        shape.Init(null!, champion.Data);
        var enemy = Enemy(3.2f, 5);
        m_Run.Frames(6, Frame);
        Assert.Null(GameController.GetUnit(enemy));
        // The blow is paid for like one with his own body: this enemy costs him a fifth of his
        // health.
        Assert.Equal(0.8f, champion.HealthFactor, 0.001f);

        // The counter-test: at the same distance to the side an enemy now lives, so it was the
        // added shape that killed the first.
        shape.Deinit();
        enemy = Enemy(3.2f, champion.Position.Z);
        m_Run.Frames(6, Frame);
        Assert.NotNull(GameController.GetUnit(enemy));
    }

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void A_tap_ends_only_the_players_own_champion(int team, bool ends)
    {
        Start();
        var id = (team == 0 ? m_Scene.Player.CrowdController : m_Scene.Enemies).AddUnit(new(0, 0, 10), Vector3.UnitZ, UnitType.CHAMPION);
        var champion = (ChampionBridge)GameController.GetUnit(id.EntityId).Bridge!;
        var touch = champion.Node.Scene!.Instantiator.Create<ChampionKillOnTouch>(champion);
        touch.Init(null!, champion.Data);
        // The tap is called directly and holds no position, so the outcome depends only on the
        // champion's team.
        touch.OnClick(null!);
        m_Run.Frames(3, Frame);
        Assert.Equal(ends, champion.IsDead);
    }

    [Fact]
    public void The_life_that_a_blow_took_is_seen_for_a_moment()
    {
        // The delay of 0.5 seconds is 30 frames, and the frames below are counted from the first
        // hit.
        var bar = m_Run.Create<ChampionHealthBar>(values: b => b.BackgroundBarShrinkingDelay = 0.5f);
        var panels = bar.AllBelow(new List<Panel>());
        bar.Init(1);
        m_Run.Frames(60, Frame);
        bar.SetFactor(0.6f);
        m_Run.Frames(6, Frame);
        // A second hit makes the wait no longer.
        bar.SetFactor(0.3f);
        m_Run.Frames(22, Frame);
        // 28 frames after the first hit the bar behind still shows the full life, while the one in
        // front is already at 0.3.
        Assert.Equal((1f, 0.3f), (panels[1].Fill, panels[2].Fill));
        // Now it is 36 frames since the first hit and the bar behind is shrinking. Had the second
        // hit started the wait anew, it would only just be over.
        m_Run.Frames(8, Frame);
        Assert.InRange(panels[1].Fill, 0.4f, 0.98f);
        Assert.Equal(0.6f * 0.92156863f, bar.ColorOf(0.3f).G, 0.001f);
    }
}
