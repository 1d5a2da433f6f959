/*
 * Checks what power-ups do in a real level, when they are given away and what analytics report
 * about them. Each test case gets its own instance of the class and thus its own RealLevel, whose
 * tracking writes to a fake that the tests read. Most tests start the "fort" chunk, act through
 * the managers and look at the cannons, gates or reports.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class PowerUpsTests : IDisposable
{
    private readonly FakeAnalytics m_Analytics = new();
    private readonly RealLevel m_Game;

    /// <summary>
    /// The fake has to exist before the level is built, which holds because field initialisers run
    /// before the constructor's body.
    /// </summary>
    public PowerUpsTests() => m_Game = new(b => b.Instance(new TrackingManager(m_Analytics, new())).Replaces());

    private PowerUpsManager PowerUps => m_Game.Get<PowerUpsManager>();

    public void Dispose() => m_Game.Dispose();

    /// <summary>
    /// Sums up the level in four numbers, such that using any one of the power-ups changes the
    /// result.
    /// </summary>
    private (int Cannons, float FireRate, float Charged, int Gates) Might()
    {
        var cannon = m_Game.Level.PlayerController.Cannon;
        // Sets the same charge before each reading, so GetChargePercent differs only by what a
        // power-up does to it.
        cannon.ShootFever.SetCurrentFeverCharge(1);
        return (
            RealLevel.All<Cannon>().Count,
            cannon.Shooter.CurrentChargeSpeedMultiplier,
            cannon.ShootFever.GetChargePercent,
            m_Game.Level.GetGates(includeInactive: true, []).Sum(gate => gate.CurrentMultiplier)
        );
    }

    [Theory]
    [InlineData(EPowerUpType.DoubleShoot, "doublecannon:1,10xbooster:0,doublefirerate:0,supercharge:0")]
    [InlineData(EPowerUpType.Gate, "doublecannon:0,10xbooster:1,doublefirerate:0,supercharge:0")]
    [InlineData(EPowerUpType.FireRate, "doublecannon:0,10xbooster:0,doublefirerate:1,supercharge:0")]
    [InlineData(EPowerUpType.FasterFever, "doublecannon:0,10xbooster:0,doublefirerate:0,supercharge:1")]
    public void One_is_used_in_a_level_is_reported_and_is_gone_in_the_next(EPowerUpType type, string report)
    {
        PowerUps.AddPowerUp(type, 3, EGameLocation.cheating);
        m_Game.Start("fort");
        var plain = Might();
        // The second use in the same level must cost nothing and add nothing: of 3 owned, 2 remain
        // and the report says 1.
        PowerUps.UseOwnedPowerUp(type, EGameLocation.gameplay);
        PowerUps.UseOwnedPowerUp(type, EGameLocation.gameplay);
        Assert.Equal(2, PowerUps.GetPowerUpAmount(type));
        Assert.NotEqual(plain, Might());

        m_Game.End();
        Assert.Equal(report, Assert.IsType<GameFinishedParameters>(m_Analytics.Games[^1]).eventContextProperties["boosters_used"]);
        m_Game.Start("fort");
        Assert.Equal(plain, Might());
    }

    /// <summary>A gate that outgrows its bounds would be lowered by what promises to double it.</summary>
    [Theory, InlineData("power-ups/gate-factor"), InlineData("elements/super-gates")]
    public void The_largest_gate_of_all_chunks_can_be_doubled(string gates)
    {
        // Matches the text of the files, so it relies on exactly one space after the colon.
        int largest = Directory
            .EnumerateFiles(Content.PathOf("chunks"), "*.json")
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), "\"StartMultiplier\": ([0-9]+)"))
            .Max(match => int.Parse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture));
        // The lower bound of 4 demands a largest gate of at least 2, so a search that finds only
        // ones fails.
        Assert.InRange(2 * largest, 4, Content.Get<GateMultiplierData>(gates)!.MinMaxFinalMultiplier.Y);
    }

    [Fact]
    public void The_second_cannon_breaks_off_its_burst_when_the_fight_ends()
    {
        m_Game.Equip("twin");
        m_Game.Start("fort", canRevive: true);
        PowerUps.UsePowerUp(EPowerUpType.DoubleShoot);
        int shots = 0;
        // Counts only the added cannon's shots. Single also makes sure that there is exactly one
        // besides the player's.
        RealLevel.All<Cannon>().Single(cannon => cannon != m_Game.Level.PlayerController.Cannon).Shooter.OnUnitCreated += _ => shots++;
        m_Game.Run.Press(new(540, 500));
        // Stops right after the first shot, while the rest of the burst is still to come.
        m_Game.Until(() => shots == 1);

        m_Game.Get<CheatsManager>().DoShortcut([Key.D]);
        // The press is never released, so half a second would be enough for further shots to show.
        m_Game.Wait(0.5f);
        Assert.Equal(1, shots);
    }

    [Fact]
    public void The_second_cannon_falls_with_the_first()
    {
        m_Game.Start("fort");
        PowerUps.UsePowerUp(EPowerUpType.DoubleShoot);
        m_Game.BeginQuietly();
        // The enemy appears 2 in front of the player's line. BeginQuietly has cleared the field,
        // so nothing stops it.
        GameController.SpawnUnit(UnitType.NORMAL, 1, 1, m_Game.Level.PlayerController.PlayerLine.ToWorld(new(0, 0, 2)), Vector3.UnitZ);
        // Both cannons stay in the scene when they fall, and only their models are switched off.
        m_Game.Until(() => RealLevel.All<Cannon>() is [_, _] cannons && cannons.TrueForAll(cannon => !((Component)cannon.Model).Active));
    }

    [Theory]
    [InlineData(2, false, 0, false, 0)]
    [InlineData(2, true, 0, true, 1)]
    [InlineData(3, true, 0, true, 1)]
    [InlineData(3, true, 1, true, 0)]
    [InlineData(3, false, 0, true, 0)]
    public void The_first_bonus_level_gives_one_of_each_however_often_it_offers(int level, bool isBonus, int bonusLevels, bool offers, int gift)
    {
        // Who closes the game in the middle of it plays it again.
        for (int i = 0; i < 2; i++)
        {
            // Level 2 offers only as a bonus level, level 3 always. The gift needs a bonus level
            // with none before it, so (3, true, 1) offers but gives 0.
            PowerUps.StartLevel(null!, level, isBonus, bonusLevels);
            Assert.Equal((offers, offers), (PowerUps.TryOffer(), PowerUps.TryOffer()));
        }
        // Two starts with two offers each still leave one of each kind, not four.
        Assert.All(Enum.GetValues<EPowerUpType>(), type => Assert.Equal(gift, PowerUps.GetPowerUpAmount(type)));
    }

    [Fact]
    public void A_level_that_is_left_reports_its_chunks_and_no_rewards()
    {
        m_Game.Start("fort");
        m_Game.BeginQuietly();
        // These 70 coins are earned but must be missing from the report, because the level is left
        // and not won.
        m_Game.Get<GameplayRewardsManager>().AddCoins(70, notifyCoinsChange: false);
        m_Game.Get<CheatsManager>().DoShortcut([Key.N]);
        RealLevel.All<GameScreen>()[0].Properties!.OnHomeButtonPressed();
        m_Game.End();

        // The "5" is the player level that RealLevel sets.
        Assert.Equal(("5", TrackingGameMode.normal), m_Analytics.Games[0] is GameStartedParameters start ? (start.level, start.gameMode) : default);
        var end = Assert.IsType<GameFinishedParameters>(m_Analytics.Games[1]);
        var context = end.eventContextProperties;
        Assert.Equal((TrackingGameEndReason.quit, false), (end.gameEndReason, end.status));
        // The shortcut finished one chunk, and the round holds the same chunk twice, hence a
        // second entry named "chunks/fort" and no third.
        Assert.Equal([1, 0, "chunks/fort"], new[] { context["chunks_finished"], context["reward_coins"], context["chunk_second"] });
        Assert.DoesNotContain("chunk_third", context.Keys);
    }
}
