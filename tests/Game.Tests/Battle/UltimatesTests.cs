/*
 * Plays real levels to check the champion's ultimate: how it charges, how it is aimed, what it
 * hits and how it is cleared away. Begin equips a card and starts a level, Aim fills the charge
 * and taps the button, and Strike adds the tap on the target. While a strike lives, its
 * ChampionUltimateController can be found among the live components, so tests wait for that list
 * to become empty. Time scale and charge are shared by the whole level, and several tests check
 * that both are left in order.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class UltimatesTests : IDisposable
{
    /// <summary>
    /// In the units of Tap, in which the screen is 1920 high, as the conversion in Strike shows.
    /// </summary>
    private static readonly Vector2 s_Button = new(969, 127);

    private readonly RealLevel m_Game = new();

    private UltimateProgressController Charge => m_Game.Get<UltimateProgressController>();

    public void Dispose() => m_Game.Dispose();

    private void Begin(string card, bool canRevive = false)
    {
        m_Game.Equip(card);
        m_Game.Start(canRevive: canRevive);
        m_Game.BeginQuietly();
    }

    private void Aim()
    {
        // The charge must be full before the tap, or the button would have nothing to start.
        Charge.IncreaseUltimateProgress(1);
        m_Game.Tap(s_Button);
    }

    /// <summary>At a place of the chunk.</summary>
    private void Strike(float x, float z)
    {
        // Aiming comes first, since the second tap counts as a target only while the ultimate is
        // being aimed. The place goes from chunk to world to pixels, and is then scaled to a
        // height of 1920.
        Aim();
        var pixel = Camera.Main!.ToScreen(m_Game.Level.CurrentChunk!.LDChunk!.ToWorld(new(x, 0, z)));
        m_Game.Tap(new Vector2(pixel.X, pixel.Y) * 1920 / Screen.Height);
    }

    [Fact]
    public void Whole_seconds_and_single_sparks_add_up_to_exactly_full()
    {
        var charge = new UltimateProgressController();
        charge.Init(new(1, default, default, NumberOfKilledUnitsToFillUltimate: 100, PercentageIncrementPerSecond: 1, AutoAim: false));
        // Time counts in whole seconds with the rest carried over: 0.999 gives nothing, 2.3 gives
        // two seconds and 3.01 gives three, so 0.03 at one percent each.
        charge.UpdateTimedIncrement(0.999f);
        Assert.Equal(0, charge.UltimateProgress);
        charge.UpdateTimedIncrement(1.301f);
        charge.UpdateTimedIncrement(0.71f);
        Assert.Equal(0.03f, charge.UltimateProgress, 0.0001f);
        for (int i = 0; i < 97; i++)
            charge.IncrementUltimateIfPossible(1);
        // Compared without tolerance: 0.03 and 97 kills at a hundredth each must reach 1 itself,
        // as rounding errors from repeated adding could leave the bar just short of full.
        Assert.Equal(1, charge.UltimateProgress);
    }

    [Fact]
    public void Only_what_the_players_champion_fells_charges_it_and_only_when_the_sparks_land()
    {
        Begin("marbles");
        // The gain over time is switched off so that kills alone count. With 10 kills to fill, the
        // two by the player's champion make 0.2; the mob's kill and the other team's add nothing.
        Charge.Init(Charge.UltimateParameters! with { NumberOfKilledUnitsToFillUltimate = 10, PercentageIncrementPerSecond = 0 });
        foreach (
            var (team, source) in new[] { (0, DamageSource.Champion), (0, DamageSource.Champion), (0, DamageSource.Mob), (1, DamageSource.Champion) }
        )
            GameController.InflictDamageToUnit(m_Game.Put(1 - team, 0, 20), team, 99999, source, DamageType.Normal);
        // Nothing is credited at the moment of the kill; the charge rises during the second that
        // follows.
        Assert.Equal(0, Charge.UltimateProgress);
        m_Game.Wait(1);
        Assert.Equal(0.2f, Charge.UltimateProgress, 0.001f);
    }

    [Fact]
    public void The_champions_bar_stays_clear_of_its_button_at_the_far_right()
    {
        Begin("marbles");
        m_Game.Level.PlayerController.Cannon.MovingElement.SetMovement(new(Arena.HalfWidth, 0, 0));
        m_Game.Wait(1.5f);
        // The bar is pinned by its right end.
        var end = RealLevel.All<ShootFeverDisplay>()[0].HintText.Parent!.Position;
        var button = RealLevel.All<ChampionUltimateBar>()[0];
        // The lower bound shows that the bar did follow the cannon to the right half, the upper
        // one that it stops before the button's left edge.
        Assert.InRange(end.X, Screen.Width / 2f, button.ToWorld(new(-button.Rect.Width / 2, 0, 0)).X);
    }

    [Theory]
    [InlineData("home")]
    [InlineData("defeat")]
    [InlineData("revive")]
    [InlineData("won")]
    public void However_the_aiming_is_cut_short_time_runs_again_and_nothing_strikes(string way)
    {
        Begin("marbles", canRevive: way == "revive");
        Aim();
        // The finger stays down while the aiming is cut short and is lifted only afterwards, so
        // that this release could be mistaken for the choice of a target.
        m_Game.Run.Press(new(500, 900));
        m_Game.Wait(0.5f);
        Assert.Equal(0.025f, Time.Scale, 0.001f);

        if (way == "home")
            RealLevel.All<GameScreen>()[0].Properties!.OnHomeButtonPressed();
        else
            m_Game.Get<CheatsManager>().DoShortcut([way == "won" ? Key.N : Key.D]);
        m_Game.Run.Release();
        // Looks after each single frame, because a strike that appears and ends between two longer
        // waits would go unseen.
        for (int i = 0; i < 200; i++)
        {
            m_Game.Run.Frames(1, RealLevel.Frame);
            Assert.Empty(RealLevel.All<ChampionUltimateController>());
        }
        // A cut-off aim costs nothing: the charge is still full.
        Assert.Equal((1f, 1f, false), (Time.Scale, Charge.UltimateProgress, Charge.IsBeingAimed));
    }

    [Fact]
    public void Play_goes_on_after_a_strike_though_somebody_else_holds_time()
    {
        Begin("marbles");
        // Starts as NONE, so the assertion below holds only if a change to ROUND_PLAY was really
        // reported after the listener was added.
        var phase = GameSubPhase.NONE;
        m_Game.Get<GameEventsDispatcher>().onGameSubPhaseChanged.Listen(new(), now => phase = now);
        Strike(0, 20);
        // The test itself acts as the other holder and asks for a scale of 0. The end of the
        // aiming must not wait for time to run at full speed.
        m_Game.Get<TimeScaleManager>().AnimateToTimeScale(this, 0, 0);
        m_Game.Wait(0.3f);
        Assert.Equal(GameSubPhase.ROUND_PLAY, phase);
        // The strike has used up the charge; the small margin leaves room for what the passing
        // time adds again.
        Assert.InRange(Charge.UltimateProgress, 0, 0.05f);
    }

    [Theory]
    [InlineData("marbles", true)]
    [InlineData("gale", false)]
    public void It_fells_the_enemies_where_it_was_aimed_and_goes(string card, bool isLane)
    {
        Begin(card);
        // One enemy at the target, one nearer on the same line, one at the same depth but to the
        // side, and one unit of the player close to the target. A lane strike also takes the one
        // on the line, while the other kind leaves it alive.
        var (there, before, beside, own) = (m_Game.Put(1, -3, 26.5f), m_Game.Put(1, -3, 14), m_Game.Put(1, 4, 26.5f), m_Game.Put(0, -2, 24.5f));
        int Life() => m_Game.Level.GetOpponents().Sum(tower => tower.AttackableComponent.CurrentLife);
        int life = Life();
        Strike(-3, 26.5f);
        m_Game.Until(() => RealLevel.All<ChampionUltimateController>().Count == 0);
        Assert.Equal([false, !isLane, true, true], new[] { there, before, beside, own }.Select(RealLevel.Lives));
        Assert.True(Life() < life, "no tower was hit");
    }

    [Theory]
    [InlineData("marbles", 0)]
    [InlineData("gale", 0)]
    [InlineData("rainbow", 3)]
    public void A_second_strike_takes_the_same_ultimate_and_acts_like_the_first(string card, int left)
    {
        Begin(card);
        var used = new HashSet<ChampionUltimateController>();
        foreach (int x in (int[])[-3, 3])
        {
            // The enemy is put down 0.8 seconds after the strike, so it meets an ultimate already
            // at work. Two cards leave none alive, and the rainbow gate makes three out of one.
            Strike(x, 20);
            used.Add(RealLevel.All<ChampionUltimateController>().Single());
            m_Game.Wait(0.8f);
            m_Game.Put(1, x, 20);
            m_Game.Wait(1.2f);
            Assert.Equal(left, GameController.GetUnitCount(1));
            // The field is emptied so that the count of the second round starts from zero, and the
            // wait lets the first strike be put away before the next asks for it.
            GameController.DespawnAllUnitsInstantly();
            m_Game.Until(() => RealLevel.All<ChampionUltimateController>().Count == 0);
        }
        // The set holds one entry after two strikes, so the second got the same object back.
        // Anything the first left in it would show in the second count.
        Assert.Single(used);
    }

    [Fact]
    public void A_whirlwind_that_outlives_its_boss_spares_the_next_one_before_the_first_touch()
    {
        m_Game.Equip("gale");
        m_Game.Start("boss");
        m_Game.BeginQuietly();
        var boss = m_Game.Level.GetOpponents()[0];
        Strike(0, m_Game.Level.CurrentChunk!.LDChunk!.ToLocal(boss.Position).Z);
        m_Game.Wait(0.8f);
        // Looping over a copy keeps the loop valid even if a fallen opponent leaves the list.
        foreach (var opponent in m_Game.Level.GetOpponents().ToArray())
            opponent.TakeDamageFromGameController(0, int.MaxValue / 4, DamageSource.Mob);
        m_Game.Until(() => RealLevel.All<GameInput>()[0] is { IsDisabled: false } && m_Game.Level.GetOpponents()[0] != boss);
        // The whirlwind has to be still alive here, or the unchanged life below would prove
        // nothing.
        Assert.Single(RealLevel.All<ChampionUltimateController>());
        int life = m_Game.Level.GetOpponents()[0].AttackableComponent.CurrentLife;
        m_Game.Wait(2);
        Assert.Equal(life, m_Game.Level.GetOpponents()[0].AttackableComponent.CurrentLife);
    }

    [Fact]
    public void The_rage_needs_no_aim_and_leaves_nothing_behind()
    {
        Begin("windup");
        // The unit is looked up anew on each call, so the comparison uses its present damage and
        // not an earlier reading.
        var toy = m_Game.Put(0, 0, 5);
        (int, float) Strength() =>
            (GameController.GetUnit(toy.EntityId).DamageToUnits, m_Game.Level.PlayerController.Cannon.Shooter.CurrentChargeSpeedMultiplier);
        var before = Strength();
        Aim();
        m_Game.Wait(1);
        // Time at full speed shows that the tap on the button alone set it off, without the slow
        // motion of aiming.
        Assert.Equal(1, Time.Scale);
        Assert.True(Strength() is (> 100, > 1));
        m_Game.Until(() => RealLevel.All<ChampionUltimateController>().Count == 0);
        m_Game.Wait(2);
        Assert.Equal(before, Strength());
        Assert.Empty(RealLevel.All<EffectController>());

        // Its button went and came within one frame, which must not cost it its key.
        m_Game.Get<CheatsManager>().DoShortcut([Key.C]);
        Assert.Equal(1, Charge.UltimateProgress);
    }

    [Fact]
    public void The_summoned_gate_keeps_to_the_road_and_copies_until_the_level_ends()
    {
        Begin("rainbow");
        // The target lies at -9, left of the road, and the gate must be pulled in to between -4
        // and -3. A unit put right on it then becomes three.
        Strike(-9, 20);
        m_Game.Wait(1);
        var gate = m_Game.Level.CurrentChunk!.LDChunk!.ToLocal(RealLevel.All<SummonGateUltimate>()[0].Position);
        m_Game.Put(0, gate.X, gate.Z);
        m_Game.Wait(0.5f);
        Assert.Equal(3, GameController.GetUnitCount(0));
        Assert.InRange(gate.X, -4, -3);

        RealLevel.All<GameScreen>()[0].Properties!.OnHomeButtonPressed();
        // No wait stands between leaving and this check, so the gate must go at once and not over
        // later frames.
        Assert.Empty(RealLevel.All<ChampionUltimateController>());
    }

    [Fact]
    public void A_strike_that_fails_is_put_away_all_the_same()
    {
        Begin("marbles");
        Log.Handler = _ => { };
        var strike = m_Game.Get<Instantiator>().Create(new Template<FailingUltimate>());
        int ends = 0;
        strike.OnUltimateFinished += () => ends++;
        // Finishing raises ends to 1 and the request to destroy raises it to 2, which switches the
        // strike off. If the request came first it would find 1 and leave the strike active, and a
        // repeated event would push the count past 2.
        strike.OnUltimateRequestDestroy += () => strike.Active = ++ends < 2;
        strike.TriggerUltimate(Charge.UltimateParameters!, default);
        m_Game.Wait(0.1f);
        Assert.Equal((2, false), (ends, strike.Active));
    }

    private sealed class FailingUltimate : ChampionUltimate
    {
        protected override IEnumerable<Wait> AnimateUltimate()
        {
            // The wait lets the animation start properly and fail on its next step. Leave fails in
            // the same way, so both the strike and its clearing away are broken off.
            yield return Wait.Frame;
            throw new InvalidOperationException();
        }

        protected override IEnumerable<Wait> Leave() => AnimateUltimate();
    }
}
