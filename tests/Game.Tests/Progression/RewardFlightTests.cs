/*
 * Checks that the counters for coins, stars and power-ups keep step with the particles that fly to
 * or from them. The wallet already holds the final balance when a flight begins, so the counter
 * has to show the older amount and reach the balance as the pieces land. Start builds a page with
 * the coin and star counters around a shared player, and the tests then emit particles and advance
 * frames of 0.02 seconds. Callbacks for landing and ending must come even if a flight is cut
 * short.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class RewardFlightTests
{
    private static readonly CoinsRewardDefinition s_Coins = new();
    private static readonly StarsRewardDefinition s_Stars = new();

    /// <summary>
    /// Static and shared by the tests, so Start sets both balances again before each use.
    /// </summary>
    private static readonly PlayerData s_Player = new();

    private static (SpendCurrencyDisplay Coins, StarsCollector Stars, RewardsEmitter Emitter) Start(
        Headless run,
        ParticlesEmissionManager? resources = null
    )
    {
        var emitter = new RewardsEmitter();
        s_Player.Coins = 3000;
        s_Player.Stars = 100;
        var wallet = new CurrencyManager(s_Player);
        var stars = new StarsManager(s_Player);
        var frame = run.Create(new Template<UIFrame>(f => f.Settings = Content.Get<UISettings>("ui/frame")!));
        var page = run.Create(new Template<Page>(), b =>
        {
            // The emitter, the wallet and the rest must be registered here for the page's
            // components to find the same objects that the test holds.
            b.Instance(emitter);
            b.Instance(resources ?? new());
            b.Instance(frame);
            b.Instance(wallet);
            b.Instance(stars);
        });
        return (page.Coins, page.Stars, emitter);
    }

    [Fact]
    public void Coins_land_in_a_few_pieces_and_the_counter_ends_at_the_balance()
    {
        using var run = Headless.Start();
        var (coins, _, emitter) = Start(run);
        var landed = new List<int>();
        int ended = 0;
        emitter.EmitParticles(s_Coins, 1000, new(540, 900, 0), landed.Add, () => ended++);
        // The 3000 already include the win, so the counter begins at 3000 - 1000.
        Assert.Equal(2000, Shown(coins));
        run.Frames(90, 0.02f);
        // 1000 does not divide evenly by 12, so the pieces differ in size, but their sum must
        // still be exact.
        Assert.Equal((12, 1000, 1, 3000), (landed.Count, landed.Sum(), ended, Shown(coins)));

        // The test takes the money itself; EmitSpending only shows it. The counter stays at 3000
        // until the pieces leave, then ends at 2750, and the landed total grows from 1000 to 1250.
        s_Player.Coins -= 250;
        coins.EmitSpending(new(540, 900, 0), 250, landed.Add);
        Assert.Equal(3000, Shown(coins));
        run.Frames(90, 0.02f);
        Assert.Equal((1250, 2750), (landed.Sum(), Shown(coins)));
    }

    [Fact]
    public void What_is_paid_while_won_coins_still_fly_in_is_not_shown_twice()
    {
        using var run = Headless.Start();
        var (coins, _, emitter) = Start(run);
        emitter.EmitParticles(s_Coins, 1000, new(540, 900, 0));
        // After 0.4 seconds the win is still in the air. Two payments and a fresh Init fall into
        // that time, and the counter must still end at 3000 - 400 - 250 = 2350.
        run.Frames(20, 0.02f);
        s_Player.Coins -= 400;
        coins.EmitSpending(new(540, 900, 0), 400);
        s_Player.Coins -= 250;
        coins.EmitSpending(new(540, 900, 0), 250);
        coins.Init();
        run.Frames(120, 0.02f);
        Assert.Equal(2350, Shown(coins));
    }

    [Fact]
    public void A_counter_that_appears_for_its_coins_counts_up_to_the_balance_and_not_beyond()
    {
        using var run = Headless.Start();
        var (coins, _, emitter) = Start(run);
        coins.AutoVisibility = true;
        // The counter is hidden when the coins set off. It must start at 2000, because starting
        // from the balance would take it to 4000.
        coins.SetCoinsDisplayVisibility(false);
        emitter.EmitParticles(s_Coins, 1000, new(540, 900, 0));
        Assert.Equal(2000, Shown(coins));
        run.Frames(90, 0.02f);
        Assert.Equal(3000, Shown(coins));
    }

    [Fact]
    public void Coins_that_were_paid_leave_the_counter_from_what_it_held()
    {
        using var run = Headless.Start();
        // The page must get this same manager, or its counter would not hear of the particles
        // emitted below.
        var resources = new ParticlesEmissionManager();
        var (coins, _, _) = Start(run, resources);
        int ended = 0;
        s_Player.Coins -= 400;
        resources.EmmitParticles(ParticleType.Coins, 400, new(540, 900, 0), onAllParticlesEnd: () => ended++);
        Assert.Equal((3000, 0), (Shown(coins), ended));
        run.Frames(90, 0.02f);
        Assert.Equal((2600, 1), (Shown(coins), ended));
    }

    [Fact]
    public void Whoever_waits_is_told_even_when_the_counter_goes_away()
    {
        using var run = Headless.Start();
        var (coins, stars, emitter) = Start(run);
        int landed = 0,
            ended = 0;
        emitter.EmitParticles(s_Stars, 30, default, n => landed += n, () => ended++);
        run.Frames(10, 0.02f);
        // Switching the counter off in mid-flight settles the rest at once: all 30 stars count as
        // landed and the end is told once.
        stars.Active = false;
        Assert.Equal((30, 1), (landed, ended));
        // Neither an inactive counter nor an amount of 0 may swallow the end callback, so ended
        // goes from 1 to 3 without another frame.
        emitter.EmitParticles(s_Stars, 30, default, null, () => ended++);
        emitter.EmitParticles(s_Coins, 0, default, null, () => ended++);
        Assert.Equal(3, ended);
    }

    [Fact]
    public void Power_ups_have_a_counter_while_they_come()
    {
        using var run = Headless.Start();
        var emitter = new RewardsEmitter();
        var counter = run.Create(new Template<PowerUpsCollector>(), b => b.Instance(emitter));
        // Searches hidden components too, since the number is not active until something is on its
        // way.
        var number = counter.Below<Text>(inactive: true)!;
        Assert.False(number.ActiveInTree);
        emitter.EmitParticles(new PowerUpRewardType(), 3, default);
        Assert.Equal((true, "0"), (number.ActiveInTree, number.Value));
        run.Frames(60, 0.02f);
        Assert.Equal((true, "3"), (number.ActiveInTree, number.Value));
        run.Frames(40, 0.02f);
        Assert.False(number.ActiveInTree);
    }

    /// <summary>
    /// Includes inactive components because one test hides the display before reading it.
    /// </summary>
    private static int Shown(SpendCurrencyDisplay coins) => coins.Below<CoinsDisplay>(inactive: true)!.Amount;

    private sealed class Page : Component
    {
        public SpendCurrencyDisplay Coins = null!;
        public StarsCollector Stars = null!;

        [Inject]
        public CurrencyManager Wallet = null!;

        [Inject]
        public StarsManager StarsManager = null!;

        /// <summary>
        /// Coins and Stars are filled while the page is built, so Start can read them once Create
        /// has returned.
        /// </summary>
        protected override void Build(Builder b) => b.Canvas(c => c.Use(out Coins, x => x.FollowsWallet = true).Use(out Stars));
    }
}
