/*
 * Checks what the widgets of a level show: coins, dial, slot machine, rewards and rivals.
 * CanvasWith puts one widget on a canvas in a headless game, frames drive its animation, and the
 * asserts read texts and active panels from the tree. Where a widget needs the game's services, a
 * Trial is put in use before the canvas is created.
 */
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Tests;

/// <summary>What a player reads off the screens of a level.</summary>
public sealed class BattleScreensTests
{
    /// <summary>Few coins fly one by one, many in ten bursts, and the sum is right in the end.</summary>
    [Theory]
    [InlineData(7, 0, 7)]
    [InlineData(23, 13, 10)]
    [InlineData(1000, 990, 10)]
    public void Coins_fly_to_their_counter(int coins, int atOnce, int bursts)
    {
        using var run = Headless.Start();
        run.Use(new Trial());
        var canvas = run.Create<CanvasWith<EarnedCoinsDisplay>>();
        int lastEmitted = 0,
            finished = 0;
        canvas.Part.AddCoins(coins, new(100, 100, 0), () => finished++, () => lastEmitted++);
        run.Frames();
        // What isn't left to the bursts is counted within the first frame: 23 coins show 13 and
        // leave 10 to fly.
        Assert.Equal(atOnce, Shown(canvas));
        // A burst leaves every 0.05 seconds and a frame lasts 0.02, so ten bursts take 25 frames,
        // with two to spare. The last coins are then still in the air, so only the first of the
        // two callbacks has come.
        run.Frames((int)(bursts * 0.05f / 0.02f) + 2);
        Assert.Equal((1, 0), (lastEmitted, finished));
        run.Frames(60);
        Assert.Equal((coins, 1), (Shown(canvas), finished));
    }

    [Fact]
    public void New_coins_bring_the_earlier_ones_in_at_once()
    {
        using var run = Headless.Start();
        run.Use(new Trial());
        var canvas = run.Create<CanvasWith<EarnedCoinsDisplay>>();
        int finished = 0;
        canvas.Part.AddCoins(30, default, () => finished++);
        run.Frames(5);
        canvas.Part.AddCoins(5, default);
        run.Frames();
        // The second call ends the first flight: its 30 coins are counted and its callback comes,
        // while the 5 new ones still fly.
        Assert.Equal((30, 1), (Shown(canvas), finished));
        run.Frames(60);
        Assert.Equal(35, Shown(canvas));
    }

    /// <summary>
    /// 357.5 degrees gives the same as 0, so the field at the top reaches across the turn of the
    /// circle.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(357.5f, 3)]
    [InlineData(351, 2)]
    [InlineData(15, 1.5f)]
    [InlineData(180, 1.5f)]
    public void The_dial_gives_what_lies_under_its_arrow(float degrees, float multiplier)
    {
        using var run = Headless.Start();
        var dial = run.Create<CanvasWith<RewardedEndMinigameController>>().Part;
        var arrow = dial.Find("Middle/RotationArrow")!;
        arrow.LocalEuler = new(0, 0, degrees);
        dial.GetResultAndStop();
        // The arrow is moved after the stop, and the second call must not replace the first
        // result.
        arrow.LocalEuler = new(0, 0, 12);
        dial.GetResultAndStop();
        Assert.Equal(multiplier, dial.GameResultMultiplier);

        // After the next level it swings again.
        dial.Show();
        run.Frames(5);
        var before = arrow.LocalRotation;
        run.Frames(5);
        Assert.NotEqual(before, arrow.LocalRotation);
    }

    /// <summary>It stops in the middle of its window at what it has promised.</summary>
    [Fact]
    public void The_slot_machine_stops_at_what_was_drawn()
    {
        // The seed makes the draws the same in every run.
        using var run = Headless.Start(seed: 1);
        var machine = run.Create<CanvasWith<MultiplierSlotMachineUI>>().Part;
        for (int i = 0; i < 5; i++)
        {
            Multiplier? ended = null;
            // Play returns the result at once, and the callback repeats it when the reels have
            // stopped, within 60 frames.
            var drawn = machine.Play(end => ended = end);
            run.Frames(60);
            Assert.Equal(drawn, ended);
            // The slot nearest to the machine's own position is the one the player sees in the
            // window.
            var middle = machine.AllBelow(new List<MultiplierSlot>()).MinBy(slot => Vector3.Distance(slot.Position, machine.Position))!;
            Assert.Equal($"x{drawn.MultiplierAmount}", middle.Below<Text>()!.Value);
        }
    }

    /// <summary>The event multiplies first, then the video, if the event lets it.</summary>
    [Theory]
    [InlineData(true, 1.5f, "10", "30", "x4.5")]
    [InlineData(false, 1.5f, "10", "10", "x1.5")]
    [InlineData(true, 1, "7", "21", "x3")]
    public void What_an_event_gathered_is_multiplied(bool isMultiplicative, float ownMultiplier, string counted, string multiplied, string label)
    {
        using var run = Headless.Start();
        var rewards = run.Create<CanvasWith<RewardsList>>().Part;
        var parameters = new RewardListParameters { ExtraRewards = [new(null, 7, isMultiplicative, ownMultiplier)] };
        rewards.ResetRewards();
        rewards.SetupRewardsVisibility(parameters);
        // Starts the animation, which goes on only as frames run.
        rewards.Run(rewards.ShowWithAnimation(parameters));
        run.Frames(60);
        // Inactive texts are read too. There must be exactly two: the amount, then the multiplier.
        var texts = rewards.Below<ExternalRewardElement>()!.AllBelow(new List<Text>(), inactive: true);
        // 7 times 1.5 is 10.5 and shows as 10.
        Assert.Equal(counted, texts[0].Value);
        rewards.Run(rewards.ApplyMultiplierWithAnimation(new(0, 0), 3));
        run.Frames(30);
        // The video's 3 multiplies the amount already cut to 10, which gives 30 and not 31, while
        // the label shows the full 1.5 times 3. An event that isn't multiplicative keeps both as
        // they were.
        Assert.Equal([multiplied, label], texts.Select(text => text.Value));
    }

    /// <summary>It tells of the match that is, and of each later one.</summary>
    [Fact]
    public void The_rivals_side_follows_the_match()
    {
        using var run = Headless.Start(seed: 1);
        run.Use(new Trial());
        var side = run.Create<CanvasWith<RivalConfigurator>>().Part;
        Assert.False(side.Active);
        // The panel follows this same instance, so setting up a match here is enough to change it.
        var matches = Scenes.Find(-1)!.Instantiator.Resolve<MatchMaker>();
        foreach (
            var (mode, shown) in new[]
            {
                (GameMode.MultiFaction, "RivalVsTwo"),
                (GameMode.Bonus, "RivalBonus"),
                (GameMode.CastleRaid, "RivalBoss"),
                (GameMode.AI, "RivalVsOne"),
            }
        )
        {
            matches.SetupMatchMaker(new NullTruePvp(), mode);
            // Exactly one panel is active, so the one of the match before must have closed.
            Assert.Equal([shown], side.Children.Where(panel => panel.Active).Select(panel => panel.Name));
        }
        // The last mode above was AI, and it is that rival's name which has to show.
        Assert.Contains(matches.CurrentMatch!.Rivals![0].UserProfile.Name, side.AllBelow(new List<Text>()).Select(text => text.Value));
    }

    /// <summary>Others can be asked about, and are told of once the server has answered; the player himself can't.</summary>
    [Theory, InlineData(false, "id"), InlineData(true, null)]
    public void The_server_tells_more_of_a_rival(bool isPlayer, string? told)
    {
        using var run = Headless.Start();
        // Installed with the Trial before the widget exists, so that the lookup finds it when
        // asked.
        var others = new OtherPlayers();
        run.Use(new Trial(others.Install));
        var rival = run.Create<CanvasWith<RivalUI>>().Part;
        var profile = new UserProfile("id", "Bo", UserType.Normal, isPlayer, null, null, null, default);
        rival.Instantiator.Resolve<OpponentLookup>().Show(profile, rival, showAttackButton: true);
        run.Frames(3);
        Assert.Equal(told, others.Told);
    }

    /// <summary>
    /// Reads the first text on the canvas. Larger sums carry a separator, as in "1,000", which a
    /// plain parse would refuse.
    /// </summary>
    private static int Shown(Component canvas) =>
        int.Parse(
            canvas.Node.AllBelow(new List<Text>())[0].Value,
            System.Globalization.NumberStyles.AllowThousands,
            System.Globalization.CultureInfo.InvariantCulture
        );

    /// <summary>
    /// Build creates the part and the frame, and OnCreate relies on that frame. Values may set up
    /// the part as it is made.
    /// </summary>
    private sealed class CanvasWith<T> : Component
        where T : Component, new()
    {
        private T m_Part = null!;

        private UIFrame m_Frame = null!;

        public Action<T>? Values { get; set; }

        public T Part => m_Part;

        protected override void Build(Builder b) =>
            b.Canvas(c => c.Use(out m_Part, Values)).Use(out m_Frame, new Template<UIFrame>(f => f.Settings = Content.Get<UISettings>("ui/frame")!));

        protected override void OnCreate()
        {
            // The frame gets its screens before Init, here a single message popup on the toast
            // layer.
            m_Frame.AddScreens(new() { Layers = [new() { LayerId = ELayerId.Toast, Screens = [new() { Prefab = new Template<MessagePopup>() }] }] });
            m_Frame.Init(Instantiator);
        }
    }
}
