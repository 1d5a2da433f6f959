/*
 * Plays the cannon showcase without a window and checks steering, firing, charging, looks, the
 * transporter and the alarm. A test calls Start for a running cannon, acts through Press, Move and
 * Release or straight on the cannon, then lets time pass with Frames, because the simulation moves
 * only there. What a frame count means in seconds depends on the step given with it. Results are
 * read from the cannon and its player, from event handlers that count units, and from the static
 * GameController, whose crowd 0 is the player's and crowd 1 the enemy's.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class CannonTests : FreshWorld
{
    /// <summary>
    /// With this step 60 frames are one second, so the frame counts in the tests can be read as
    /// times: 300 is five seconds, 20 a third of one.
    /// </summary>
    private const float Frame = 1 / 60f;

    private readonly Headless m_Run = Headless.Start(seed: 3);

    public override void Dispose()
    {
        m_Run.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Enemies are switched off with a rate of 0, so that a test meets only those it adds itself.
    /// Two frames have already run when the cannon is handed out, and the times in the tests count
    /// from there.
    /// </summary>
    private Cannon Start(int cannonId = 0)
    {
        var scene = m_Run.Create<CannonShowcase>(new CannonShowcase.Services().Install, s => (s.CannonId, s.EnemyRate) = (cannonId, 0));
        m_Run.Frames(2, Frame);
        return scene.Player.Cannon;
    }

    [Fact]
    public void ThePressFiresAndTheDragSteersWithinTheSameFrame()
    {
        var cannon = Start();
        m_Run.Press(new(540, 500));
        m_Run.Frames(1, Frame);
        Assert.Equal(1, GameController.GetUnitCount(0));

        // A tenth of the window's height, at a speed that no finger outruns.
        m_Run.Move(new(540 + 19.2f, 500));
        m_Run.Frames(1, Frame);
        // The product is about 0.348. One frame after the move the cannon must already be there,
        // within 0.02, so a delay of a frame would fail.
        Assert.Equal(0.01f * 5.3589835f * 6.5f, cannon.LocalPosition.X, 0.02f);

        // This drag asks for more than the road allows. The cannon needs several frames for the
        // way and must end at its limit of 4.3, not beyond it.
        m_Run.Move(new(1080, 500));
        m_Run.Frames(20, Frame);
        Assert.Equal(4.3f, cannon.LocalPosition.X, 0.001f);
    }

    /// <summary>
    /// Cases with two more numbers set the frame rate and the boost. At 10 frames a second and high
    /// boosts several units can be due within one frame, and none of them may be lost.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(0, 10, 2)]
    [InlineData(1, 10, 2)]
    [InlineData(0, 60, 13)]
    [InlineData(1, 60, 20)]
    public void HeldFireSendsWhatTheCardPromises(int cannonId, int fps = 60, int boost = 1)
    {
        var cannon = Start(cannonId);
        int fired = 0;
        cannon.Shooter.OnUnitCreated += id => fired++;
        m_Run.Press(new(540, 500));
        cannon.Shooter.CurrentChargeSpeedMultiplier = boost;
        // 60 * fps frames of 1 / fps seconds make one minute at any frame rate. A long run keeps
        // the part of a burst cut off at its end small against the 6 percent allowed.
        m_Run.Frames(60 * fps, 1f / fps);
        float promised = 60 * boost * cannon.Config.AmountOfUnitsPerSecond(1);
        Assert.InRange(fired / promised, 0.94f, 1.06f);
    }

    /// <summary>
    /// The charge must depend on the time spent firing and not on the number of shots, survive a
    /// release that is ignored, and be spent by the next release that counts.
    /// </summary>
    [Fact]
    public void AFullChargeWaitsForTheFingerAndIsKeptBetweenFights()
    {
        var cannon = Start();
        var sent = new List<UnitType>();
        cannon.ShootFever.OnTriggerFeverBehaviour += sent.Add;
        m_Run.Press(new(540, 500));
        // 6 seconds of fire are needed, at any fire rate.
        m_Run.Frames(300, Frame);
        // Five of the six seconds are 0.83 of the charge.
        Assert.InRange(cannon.ShootFever.GetChargePercent, 0.75f, 0.9f);
        cannon.ApplyCannonModifier(new FireRatePowerUpCannonModifier(2));
        // Two more seconds make seven, which is enough although the doubled fire rate began only
        // after the fifth.
        m_Run.Frames(120, Frame);
        Assert.True(cannon.ShootFever.IsFeverFull);

        // Input is shut off before the finger lifts, so this release must send nothing and leave
        // the charge whole. Turning the two lines round would send the champion here.
        cannon.SetIgnoreInput(true);
        m_Run.Release();
        m_Run.Frames(1, Frame);
        Assert.Empty(sent);
        cannon.SetIgnoreInput(false);
        // A new press is needed, since the earlier finger is already up. Its release sends one
        // champion and empties the charge.
        m_Run.Press(new(540, 500));
        m_Run.Frames(1, Frame);
        m_Run.Release();
        m_Run.Frames(1, Frame);
        Assert.Equal([UnitType.CHAMPION], sent);
        Assert.Equal(0, cannon.ShootFever.GetChargePercent);
    }

    [Fact]
    public void FactorsOnTheFireRateMultiplyAndEachEndsAlone()
    {
        var cannon = Start();
        var powerUp = new FireRatePowerUpCannonModifier(2);
        cannon.ApplyCannonModifier(powerUp);
        cannon.ApplyCannonModifier(new RageCannonModifier(1.5f, 1));
        m_Run.Frames(30, Frame);
        // A second rage while one is running adds no factor of its own: the result stays 2 * 1.5 =
        // 3 and does not become 15.
        cannon.ApplyCannonModifier(new RageCannonModifier(5, 9));
        Assert.Equal(3, cannon.Shooter.CurrentChargeSpeedMultiplier, 0.001f);
        cannon.RemoveCannonModifier(powerUp);
        Assert.Equal(1.5f, cannon.Shooter.CurrentChargeSpeedMultiplier, 0.001f);
        // That makes 80 frames since the first rage and 50 since the second. A rage of one second
        // counted from the first would have ended at frame 60, so the second call must have
        // started the time anew.
        m_Run.Frames(50, Frame);
        Assert.Equal(1.5f, cannon.Shooter.CurrentChargeSpeedMultiplier, 0.001f);
        // 70 frames after the second rage the time is over, and the factor is back at 1. The 9 of
        // the second rage has not made it longer.
        m_Run.Frames(20, Frame);
        Assert.Equal(1, cannon.Shooter.CurrentChargeSpeedMultiplier, 0.001f);
    }

    [Fact]
    public void TheMostImportantLookShowsAndTheOthersComeBack()
    {
        // The path of the usual material is taken before any look is applied, because the last
        // step must bring exactly that one back.
        var cannon = Start();
        var body = cannon.Below<Model>()!;
        var usual = body.Material!;
        var seen = new List<string>();
        foreach (
            var (type, show) in new[]
            {
                (MaterialType.FireRatePowerUp, true),
                (MaterialType.Rage, true),
                (MaterialType.Rage, true),
                (MaterialType.Rage, false),
                (MaterialType.FireRatePowerUp, false),
            }
        )
        {
            // Rage is shown twice but hidden once, and the fire rate look returns at once. Showing
            // a look again must therefore not be counted as a second request.
            cannon.Model.ApplyVisuals(show, type);
            seen.Add(body.Material!.Path);
        }
        Assert.Equal(
            ["materials/cannon-fire-rate", "materials/cannon-rage", "materials/cannon-rage", "materials/cannon-fire-rate", usual.Path],
            seen
        );
    }

    /// <summary>It can be chosen when the fight has begun, and takes no lane from the main one: at the end of the road it goes behind that.</summary>
    [Fact]
    public void ASecondCannonFollowsTheFirstWhichStillReachesTheKerb()
    {
        var cannon = Start();
        m_Run.Press(new(540, 500));
        m_Run.Frames(1, Frame);
        m_Run.Move(new(640, 500));
        m_Run.Frames(30, Frame);
        // The copy is made while the cannon stands away from the middle, so a copy placed from the
        // middle of the road instead of from the cannon would be noticed.
        float place = cannon.LocalPosition.X;
        var copy = cannon.Above<HumanPlayerController>()!.CreateCannon(main: false);
        copy.ApplyDoubleCannon(cannon);
        // The copy starts 2 to the right of the main cannon, which itself must not be moved by it.
        Assert.Equal((place, place + 2), (cannon.LocalPosition.X, copy.LocalPosition.X));

        m_Run.Move(new(1080, 500));
        m_Run.Frames(30, Frame);
        Assert.Equal(4.3f, cannon.LocalPosition.X, 0.001f);
        // At the kerb there is no room for the 2 beside it, so the copy shares X with the main
        // cannon and stands 2 behind. X is rounded since a tuple is compared exactly.
        Assert.Equal((4.3f, -2), (MathF.Round(copy.LocalPosition.X, 3), copy.LocalPosition.Z));
    }

    /// <summary>
    /// Each row holds a gun, the number of units one call must send, and their times in seconds
    /// after that call. Without any delay both units leave at 0, and a gun that starts uncharged
    /// sends nothing.
    /// </summary>
    public static TheoryData<ShootConfig, int, double[]> Bursts =>
        new()
        {
            // The units of a burst leave before the next one is due.
            {
                new()
                {
                    // With gaps of 0.5 the third unit would leave only after a full second. The
                    // expected times squeeze the gaps to a third of a second.
                    MagazineCapacity = 3,
                    DelayBetweenUnitFired = 0.5f,
                    IsChargingOnStart = false,
                },
                3,
                [0, 1 / 3d, 2 / 3d]
            },
            {
                new()
                {
                    // The wait of 0.2 comes once, before the first unit, and the gaps of 0.1
                    // follow: 0.2, 0.3, 0.4.
                    MagazineCapacity = 3,
                    DelayBetweenUnitFired = 0.1f,
                    DelayBeforeUnitFired = 0.2f,
                    IsChargingOnStart = false,
                },
                3,
                [0.2, 0.3, 0.4]
            },
            // No time is left to wait first.
            {
                new()
                {
                    // One unit more than in the row before, and the wait is given up while the
                    // gaps of 0.1 stay.
                    MagazineCapacity = 4,
                    DelayBetweenUnitFired = 0.1f,
                    DelayBeforeUnitFired = 0.2f,
                    IsChargingOnStart = false,
                },
                4,
                [0, 0.1, 0.2, 0.3]
            },
            {
                new() { MagazineCapacity = 2, IsChargingOnStart = false },
                2,
                [0, 0]
            },
            {
                new() { MagazineCapacity = 5, IsFullyChargedOnStart = false },
                0,
                []
            },
        };

    [Theory]
    [MemberData(nameof(Bursts))]
    public void ABurstKeepsItsTimes(ShootConfig config, int charge, double[] times)
    {
        var crowd = Start().Above<HumanPlayerController>()!.CrowdController;
        var left = new Node("Left", crowd) { LocalPosition = new(-3, 0, 0) };
        var right = new Node("Right", crowd) { LocalPosition = new(3, 0, 0) };
        // A separate gun is built below the crowd, so that each row can bring its own config. It
        // fires from two nodes at -3 and 3, which lets the X of a unit tell which one it left.
        var shooter = crowd.Scene!.Instantiator.Create<Shooter>(crowd, s => (s.Config, s.FirePositions) = (config, [left, right]));
        shooter.Init(crowd);
        double start = Time.Now;
        var fired = new List<(double At, float X)>();
        // Time and place are noted at the moment of creation, before the unit has walked on.
        shooter.OnUnitCreated += id => fired.Add((Time.Now - start, GameController.GetUnit(id.EntityId).Position.X));
        shooter.FireAllUnits();
        // One second in steps of 0.01, fine enough to tell gaps of 0.1 apart.
        m_Run.Frames(100, 0.01f);

        Assert.Equal(charge, fired.Count);
        // A unit leaves on a frame and so may be a little late, up to 0.035, but practically never
        // early.
        for (int i = 0; i < times.Length; i++)
            Assert.InRange(fired[i].At, times[i] - 0.001, times[i] + 0.035);
        // The fire positions take turns from the first one: -3, 3, -3 and so on.
        Assert.Equal(Enumerable.Range(0, charge).Select(i => i % 2 == 0 ? -3f : 3f), fired.Select(f => f.X));
    }

    /// <summary>Gaps end with whole frames, but a fast gun must not lose bursts by them.</summary>
    [Theory, InlineData(1), InlineData(2.3f), InlineData(4.7f)]
    public void AGunThatSpacesItsBurstsFiresAsMuchAsItsCardSays(float faster)
    {
        var gun = Start(cannonId: 1).Shooter;
        gun.CurrentChargeSpeedMultiplier = faster;
        int fired = 0;
        gun.OnUnitCreated += _ => fired++;
        m_Run.Press(new(540, 500));
        m_Run.Frames(300, Frame);
        // 300 frames are five seconds. The charge speed is read after the multiplier was set, so
        // it already contains it, and multiplying by faster again would count it twice.
        float promised = 300 * Frame * gun.CurrentChargeSpeed * gun.Config.AverageMagazineCapacity;
        Assert.InRange(fired / promised, 0.97f, 1.05f);
    }

    [Fact]
    public void AFrozenGunKeepsTheRestOfItsBurst()
    {
        var cannon = Start(cannonId: 1);
        int fired = 0;
        cannon.Shooter.OnUnitCreated += id => fired++;
        // The first unit leaves within this call. Input is shut off before a frame can pass, so
        // the rest of the burst has to wait, and a whole second later the count is still 1.
        cannon.Shooter.FireAllUnits();
        cannon.SetIgnoreInput(true);
        m_Run.Frames(60, Frame);
        Assert.Equal(1, fired);
        cannon.SetIgnoreInput(false);
        Assert.True(cannon.Shooter.CanFire);

        // The rest may go at once, and the next charge counts from there: a quarter of a second for this gun.
        m_Run.Frames(2, Frame);
        // No frame lies between these calls, so the third unit cannot come from a new charge: it
        // belongs to the burst that was interrupted twice.
        cannon.Shooter.FireAllUnits();
        cannon.SetIgnoreInput(true);
        cannon.SetIgnoreInput(false);
        cannon.Shooter.FireAllUnits();
        Assert.Equal(3, fired);
        // 20 frames are a third of a second, more than the quarter this gun needs.
        m_Run.Frames(20, Frame);
        Assert.True(cannon.Shooter.CanFire);
    }

    [Fact]
    public void TheCarrierPassesThePadAndStopsExactlyAtTheNextChunk()
    {
        var cannon = Start();
        var player = cannon.Above<HumanPlayerController>()!;
        Vector3[] places = [default, new(0, 0, 4), new(3, 0, 4), new(3, 0, 9)];
        // Every point gets a rotation of its own, so that the check below also notices a carrier
        // that stops at the right place but turned the wrong way.
        var path = places.Select((place, i) => new Node($"Point{i}", player) { Position = place, Rotation = Maths.Euler.Yaw(30 * i) }).ToArray();
        player.Transporter.Initialize(cannon, path);
        m_Run.Press(new(540, 500));
        m_Run.Move(new(700, 500));
        m_Run.Frames(10, Frame);
        int arrived = 0;
        // The first move goes past point 1, the pad, and ends at point 2, with one call of the
        // handler for the whole way. The delay of 0.3 seconds is 18 frames, so after the next 20
        // the carrier is on its way.
        player.Transporter.MoveToNextPoint(() => arrived++, delay: 0.3f);
        m_Run.Frames(20, Frame);
        // Steering means nothing on the way.
        m_Run.Move(new(900, 500));
        m_Run.Frames(200, Frame);
        // Compared without tolerance: the carrier must be set onto the point at the end and not
        // merely come near it.
        Assert.Equal((1, path[2].Position, path[2].Rotation), (arrived, player.Transporter.Position, player.Transporter.Rotation));

        // One point is left, then none: it still arrives.
        player.Transporter.MoveToNextPoint(() => arrived++, delay: 0);
        m_Run.Frames(150, Frame);
        Assert.Equal((2, path[3].Position), (arrived, player.Transporter.Position));
        // No point is left. The handler must be called all the same, or whoever waits for the
        // arrival would wait for ever, and the carrier stays where it is.
        player.Transporter.MoveToNextPoint(() => arrived++, delay: 0);
        m_Run.Frames(80, Frame);
        Assert.Equal((3, path[3].Position), (arrived, player.Transporter.Position));
    }

    [Fact]
    public void TheAlarmGrowsWithTheNearestEnemyAndEndsWithTheLast()
    {
        var cannon = Start();
        var player = cannon.Above<HumanPlayerController>()!;
        var driver = player.Scene!.Instantiator.Resolve<GameControllerBridge>();
        // At 20 the enemy is still too far away to start the alarm, and it walks towards the
        // player along falling Z.
        var enemy = driver.Units.GetCrowdController(1)!.AddUnit(new(2, 0, 20), -Vector3.UnitZ, UnitType.NORMAL);
        m_Run.Frames(30, Frame);
        Assert.False(player.PlayerAlarm.IsRunning);
        WalkTo(9);
        Assert.InRange(player.PlayerAlarm.ThreatLevel, 0.01f, 0.9f);
        // Two seconds before the line.
        WalkTo(2 * driver.GetUnitData(1, UnitType.NORMAL)!.Speed);
        // The distance is taken from the speed of the unit, so the full threat is tied to the time
        // left and holds if the speed is changed.
        Assert.Equal(1, player.PlayerAlarm.ThreatLevel);

        // Killing the only enemy must stop the alarm and also bring the level back from 1 to 0.
        GameController.KillUnit(enemy, DeathAnim.Instant);
        m_Run.Frames(30, Frame);
        Assert.Equal((false, 0f), (player.PlayerAlarm.IsRunning, player.PlayerAlarm.ThreatLevel));

        void WalkTo(float ahead)
        {
            // Stops at the first frame on which the enemy is no further than ahead. The limit of
            // 1000 frames keeps a unit that stands still from hanging the test.
            for (int i = 0; i < 1000 && GameController.GetUnit(enemy)!.Value.Position.Z > ahead; i++)
                m_Run.Frames(1, Frame);
        }
    }
}
