/*
 * Plays whole dig levels without a screen and checks digging, units, gates, camera, loss and loot.
 * Start builds a DigShowcase for a level and lets it settle, Seconds moves the run forward, and
 * Cut digs as a stroke would. Tests then read the squad, the sand, the loot and the count of
 * losses from the showcase and its controller. Logged errors are gathered along the way and fail
 * the test when it is disposed, even if its own assertions held.
 */
using Tumbrix.Minigames;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

/// <summary>The dig game, in its own levels.</summary>
public sealed class DigTests : IDisposable
{
    /// <summary>
    /// The seed is fixed so that the random strokes and unit places come out alike from run to run.
    /// </summary>
    private readonly Headless m_Run = Headless.Start(seed: 1);
    private readonly List<string> m_Errors = [];

    public DigTests() =>
        Log.Written += line =>
        {
            if (line.Kind >= LogKind.Error)
                m_Errors.Add(line.Text);
        };

    public static TheoryData<string> Levels => ["first-dig", "two-ways", "saw-dunes", "frozen-mill", "sugar-vault", "star-deep"];

    /// <summary>
    /// The run is torn down before the list is checked, so errors logged during the teardown count
    /// too.
    /// </summary>
    public void Dispose()
    {
        m_Run.Dispose();
        Assert.Empty(m_Errors);
    }

    /// <summary>
    /// Repeats is off so that a finished or lost level doesn't begin anew under the test. One
    /// second has already been played when this returns, which matters to tests that count time.
    /// </summary>
    private DigShowcase Start(
        string level = "first-dig",
        bool playsItself = false,
        bool rich = false,
        string ally = "tumbler",
        string enemy = "tumbler"
    )
    {
        var showcase = m_Run.Create<DigShowcase>(
            b => new DigShowcase.Services().Install(b),
            s =>
            {
                s.File = $"dig/levels/{level}";
                s.PlaysItself = playsItself;
                s.TakesRichWay = rich;
                s.AllyMob = $"mobs/{ally}";
                s.EnemyMob = $"mobs/{enemy}";
                s.Repeats = false;
            }
        );
        Seconds(1);
        return showcase;
    }

    /// <summary>
    /// A second is 50 frames, so Seconds(0.5f) plays 25.
    /// </summary>
    private void Seconds(float seconds) => m_Run.Frames(Num.Round(seconds * 50));

    /// <summary>
    /// Gives back how much sand the stroke removed, which is 0 on ground already dug.
    /// </summary>
    private static float Cut(DigShowcase dig, Vector2 from, Vector2 to, float radius = 0.8f) =>
        dig.Controller.RuntimeCircleClipper.CutRoundedLine(from, to, radius, playFxAlongTheLine: true);

    /// <summary>
    /// The range asks for at least 1500 on the safe way and strictly more on the rich one, as its
    /// upper end is rich - 1.
    /// </summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Both_ways_of_a_level_reach_the_castle_and_the_rich_one_pays_more(string level)
    {
        int safe = Play(rich: false),
            rich = Play(rich: true);
        Assert.InRange(safe, 1500, rich - 1);

        int Play(bool rich)
        {
            var dig = Start(level, playsItself: true, rich);
            // Looks once a second and gives up after 60 seconds or at the first loss, so a stuck
            // level fails with the squad's place instead of hanging.
            for (int second = 0; second < 60 && !dig.HasReachedCastle && dig.TimesLost == 0; second++)
                Seconds(1);
            Assert.True(dig.HasReachedCastle, $"rich: {rich}, stuck at {dig.Controller.Allies!.CenterPosition}");
            // Loot is read only after seven more seconds, so what still comes in after the arrival
            // is counted. The showcase is then destroyed to let the second play begin afresh.
            Seconds(7);
            dig.DestroyNow();
            return dig.Loot.Bricks + dig.Loot.Coins;
        }
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_safe_way_is_safe_for_the_frailest_toys_against_the_toughest(string level)
    {
        var dig = Start(level, playsItself: true, ally: "bolt", enemy: "tin");
        Seconds(18);
        Assert.True(dig.HasReachedCastle);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void With_all_sand_gone_nothing_holds_a_unit_back(string level)
    {
        var controller = Start(level).Controller;
        int height = controller.Level.Height;
        // The box is given by its centre and full size: from -6 to 6 across and from 1 below the
        // level to 1 above its height.
        controller.RuntimeCircleClipper.CutBoxHoleAt(new(0, height / 2f), new(12, height + 2), 0);
        // Gates are switched off so that they add no units to those placed here.
        foreach (var gate in controller.AllBelow(new List<CastleRaidMultiplierGate>()))
            gate.Active = false;
        // No unit is left behind by the camera, and none drifts out of a pocket after its squad.
        controller.CameraDistanceToDeathZone = -1000;
        var squad = controller.Allies!;
        squad.UseCenterGravityForce = false;
        // Sets a row of 21 units from -4.7 to 4.7 just above the start of each chunk, so that a
        // ledge anywhere across the width would catch one.
        foreach (var chunk in controller.Level.Chunks)
            for (float x = -4.7f; x < 4.8f; x += 0.47f)
                controller.AddUnitToSquad(squad, new(x, chunk.Position.Y + 0.4f));
        Seconds(40);
        // Comparing places rather than units makes a failure print where they got stuck.
        Assert.Empty(squad.Units.Where(unit => unit.Place.Y < height).Select(unit => unit.Place));
    }

    [Fact]
    public void Wild_strokes_leave_no_unit_in_the_sand_and_no_crumb_in_the_way()
    {
        var dig = Start();
        var (sand, squad) = (dig.Controller.DiggableSand, dig.Controller.Allies!);
        for (int i = 0; i < 150; i++)
            dig.Controller.AddUnitToSquad(squad, new Vector2(0, 4.6f) + Rng.InDisc());
        // The first four strokes go round a square and leave an island about 1.4 wide, since the
        // radius of 0.8 eats into it from each side. The rest run far outside the level and
        // include two of no length, which the cutter must bear.
        Vector2[] ring = [new(-4, 1), new(-1, 1), new(-1, 4), new(-4, 4), new(-4, 0), new(-90, -40), new(-90, -40), new(4, 2), new(4, 2)];
        for (int i = 1; i < ring.Length; i++)
            Cut(dig, ring[i - 1], ring[i]);
        Assert.True(sand.Holds(new(-2.5f, 2.5f)), "a large island stays");

        // Because of i % 3 every third stroke has no length. The check follows each stroke, so a
        // failure points to the one that buried a unit.
        for (int i = 0; i < 150; i++)
        {
            var from = new Vector2(Rng.Float(-6, 6), Rng.Float(0, 13));
            Cut(dig, from, from + Rng.InDisc() * (i % 3), Rng.Float(0.1f, 0.8f));
            m_Run.Frames(2);
            Assert.DoesNotContain(squad.Units, unit => sand.Holds(unit.Place));
        }
        var polys = sand.AllBelow(new List<Poly>());
        // A thin piece may remain only along the seams, and a piece smaller than 0.1 only if it
        // joins another.
        Assert.DoesNotContain(polys, poly =>
            poly.IsThin && !poly.LiesAlongSeams || poly.Area < 0.1f && !polys.Exists(other => other != poly && other.Joins(poly))
        );
    }

    [Fact]
    public void A_hair_of_sand_between_two_strokes_gives_way()
    {
        var dig = Start();
        // The first box ends at 6.5 and the second begins at 6.525, which leaves a strip of 0.025.
        // The point at 6.51 lies inside it.
        dig.Controller.RuntimeCircleClipper.CutBoxHoleAt(new(-3.5f, 6), new(2.4f, 1), 0);
        dig.Controller.RuntimeCircleClipper.CutBoxHoleAt(new(-3.5f, 7.025f), new(2.4f, 1), 0);
        Assert.False(dig.Controller.DiggableSand.Holds(new(-3.5f, 6.51f)));
    }

    [Fact]
    public void A_finger_digs_where_it_lands_and_along_its_way_and_dug_ground_gives_nothing()
    {
        var dig = Start();
        var sand = dig.Controller.DiggableSand;
        float y = Camera.Main!.Position.Y;
        m_Run.Press(new(140, 960));
        m_Run.Frames(2);
        Assert.False(sand.Holds(new(-4, y)));
        // Proves that the upper point is still sand after the press, so that its loss below can
        // only come from the move.
        Assert.True(sand.Holds(new(-4, y + 3)));

        m_Run.Move(new(140, 1460));
        m_Run.Frames(2);
        Assert.False(sand.Holds(new(-4, y + 3)));
        // This stroke stays within the finger's track and is narrower than a usual one, so there
        // must be nothing left to dig.
        Assert.Equal(0, Cut(dig, new(-4, y + 1), new(-4, y + 3), 0.5f));
    }

    [Fact]
    public void A_gate_multiplies_each_unit_once()
    {
        var dig = Start();
        // Both strokes share the bend at (-1.7, 8.4), so they form one open channel for the squad.
        // A unit multiplied twice would push the count past 30.
        Cut(dig, new(0, 5.5f), new(-1.7f, 8.4f));
        Cut(dig, new(-1.7f, 8.4f), new(-1.7f, 13));
        Seconds(8);
        Assert.Equal(30, dig.Controller.Allies!.Units.Count);
    }

    [Fact]
    public void Damage_wears_a_unit_down_and_it_dies_once_in_each_life()
    {
        var dig = Start();
        var squad = dig.Controller.Allies!;
        var unit = squad.Units[0];
        int deaths = 0;
        unit.OnDeathEvent += _ => deaths++;
        // The unit begins with 100 health, and its attack falls along with it to 70.
        unit.ReceiveDamage(30, DamageSource.Mob);
        Assert.Equal((70, 70), (unit.Health, unit.AttackDamage));

        unit.ReceiveDamage(70, DamageSource.Structure);
        // The second blow meets a unit that is already dead and must not raise its death event
        // again.
        unit.ReceiveDamage(70, DamageSource.Structure);
        Seconds(0.5f);
        // Units are reused: after half a second the dead one comes back as the same object.
        // Clearing it away and calling Die once more must add neither a death nor a second loss.
        Assert.Same(unit, dig.Controller.AddUnitToSquad(squad, new(0, 4.6f)));
        squad.ClearUnits();
        unit.Die(0);
        Assert.Equal((1, 1), (deaths, dig.TimesLost));
    }

    [Fact]
    public void A_squad_to_which_a_gate_owes_copies_is_not_lost()
    {
        var dig = Start();
        var squad = dig.Controller.Allies!;
        var gate = dig.Below<CastleRaidMultiplierGate>()!;
        // The gate is entered by hand, and the squad is emptied before the copies have come out.
        // An empty squad is a loss only when nothing more is owed, so the second clearing does
        // count.
        gate.OnEnter(squad.Units[0]);
        squad.ClearUnits();
        Assert.Equal(0, dig.TimesLost);
        Seconds(0.5f);
        Assert.Equal(gate.StartMultiplier - 2, squad.Units.Count);
        squad.ClearUnits();
        Assert.Equal(1, dig.TimesLost);
    }

    [Fact]
    public void A_level_that_was_left_is_lost_no_more()
    {
        var dig = Start();
        // Stop has to come before the clearing, since emptying the squad of a running level loses
        // it.
        dig.Controller.Stop();
        dig.Controller.ClearUnits();
        Seconds(7);
        Assert.Equal(0, dig.TimesLost);
    }

    [Fact]
    public void A_squad_that_stays_out_of_the_picture_loses_after_the_grace_time()
    {
        var dig = Start();
        // The offsets and the very high speed carry the camera away from the squad at once. No
        // loss after 4 seconds and one after 8 puts the end of the grace time between them.
        dig.Controller.SquadCamera.CameraOffset = -30;
        dig.Controller.SquadCamera.FrontOffset = 30;
        dig.Controller.SquadCamera.MaxCameraSpeed = 1000;
        Seconds(4);
        Assert.Equal(0, dig.TimesLost);
        Seconds(4);
        Assert.Equal(1, dig.TimesLost);
    }

    [Fact]
    public void Who_runs_ahead_stays_in_the_picture_though_most_are_stuck()
    {
        var dig = Start();
        // Opens a pocket high above the start for a single unit. The camera must end near it,
        // between 17 and 24, although the rest of the squad is still far below.
        Cut(dig, new(0, 22), new(0, 24), 1);
        dig.Controller.AddUnitToSquad(dig.Controller.Allies!, new(0, 22));
        Seconds(4);
        Assert.InRange(dig.Controller.SquadCamera.Position.Y, 17, 24);
    }

    [Fact]
    public void A_unit_that_stands_below_the_picture_is_left_behind()
    {
        var dig = Start();
        var squad = dig.Controller.Allies!;
        Cut(dig, new(0, 11.6f), new(0, 14.4f), 1);
        // The 30 units are put within 0.7 of the pocket's centre, inside its radius of 1. Raising
        // the camera leaves the units from the start below the picture, so only these 30 may
        // remain.
        for (int i = 0; i < 30; i++)
            dig.Controller.AddUnitToSquad(squad, new Vector2(0, 13) + Rng.InDisc() * 0.7f);
        dig.Controller.SquadCamera.CameraOffset = 9;
        Seconds(12);
        Assert.Equal(30, squad.Units.Count);
    }

    /// <summary>
    /// At 300 per brick, 700 damage breaks 2 bricks and keeps 100, so 200 more breaks a third. A
    /// league of 2 doubles the bricks, and 0 counts as 1. A damage per brick of 0 works as 100,
    /// giving 7 and then 9. In the last row all 10 bricks fall at once, worth 40, and further
    /// damage gives nothing.
    /// </summary>
    [Theory]
    [InlineData(300, 1, 2, 3)]
    [InlineData(300, 2, 4, 6)]
    [InlineData(0, 1, 7, 9)]
    [InlineData(300, 0, 2, 3)]
    [InlineData(1, 4, 40, 40)]
    public void A_pile_keeps_the_damage_that_made_no_whole_brick(int damagePerBrick, float league, int after700, int after200More)
    {
        var dig = Start();
        dig.Loot.LeagueMultiplier = league;
        var pile = dig.Below<CastleRaidBrickPile>()!;
        // The values are set before Init, so the pile starts from them and not from what the level
        // gave it.
        pile.Bricks = 10;
        pile.DamagePerBrick = damagePerBrick;
        pile.Init(dig.Controller);
        pile.TakeDamage(700);
        Assert.Equal(after700, dig.Loot.Bricks);
        pile.TakeDamage(200);
        Assert.Equal(after200More, dig.Loot.Bricks);
    }
}
