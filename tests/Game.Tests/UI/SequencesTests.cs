/*
 * Checks in which order waiting sequences play, what stops them and what happens when one fails.
 * Each Trigger writes its name with an opening bracket when it starts and with a closing one when
 * it ends, so the list of strings shows order, overlap and sequences cut short. The first test
 * drives a SequencesRunner alone; the others start the game up to the main menu and use its home
 * page.
 */
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class SequencesTests
{
    /// <summary>
    /// A failing trigger throws after its first frame, so its closing bracket never appears. One
    /// that breaks asks the runner to stop after it has ended.
    /// </summary>
    private sealed class Trigger(string name, List<string> seen, bool isDue = true, bool breaks = false, bool fails = false)
        : ISequenceTrigger,
            IReadyToTriggerSequence
    {
        public Signal OnSequenceReadyToTrigger { get; } = new();

        public SequenceOrder Order { get; init; } = SequenceOrder.Story;
        public bool IsDue { get; set; } = isDue;
        public bool ShouldTriggerSequence => IsDue;
        public bool ShouldBreakSequenceAfterComplete => breaks;

        public void GetReady()
        {
            // Set before the signal, because a listener may ask at once whether the sequence is
            // due.
            IsDue = true;
            OnSequenceReadyToTrigger.Invoke();
        }

        public IEnumerator<Wait> TriggerSequence()
        {
            seen.Add($"{name}(");
            // The frame between both entries gives other sequences or a press the chance to come
            // in between.
            yield return Wait.Frame;
            if (fails)
                throw new InvalidOperationException("meant to fail");
            seen.Add($"{name})");
        }
    }

    private sealed class Owner : Component;

    [Fact]
    public void What_is_due_plays_in_order_each_to_its_end_and_a_failure_holds_nobody_up()
    {
        using var run = Headless.Start();
        Log.Handler = _ => { };
        var seen = new List<string>();
        var runner = new SequencesRunner([]);
        var gone = new Trigger("gone", seen);
        // Added out of order on purpose. Construction puts a first, and those with the same order
        // play as they were added. hidden is not due, so its break doesn't count; bad fails and b
        // still follows; b breaks, so never and late don't start.
        foreach (
            var t in new[]
            {
                new("late", seen) { Order = SequenceOrder.NewSeason },
                new("hidden", seen, isDue: false, breaks: true),
                gone,
                new("bad", seen, fails: true),
                new("b", seen, breaks: true),
                new Trigger("never", seen),
                new("a", seen) { Order = SequenceOrder.Construction },
            }
        )
            runner.Add(t);
        runner.Remove(gone);
        run.Create<Owner>().Run(runner.Run());
        run.Frames(20);
        Assert.Equal(["a(", "a)", "bad(", "b(", "b)"], seen);
    }

    [Fact]
    public void The_home_page_plays_what_becomes_ready_also_after_a_press_that_led_nowhere()
    {
        using var menu = new MenuRun();
        var runner = menu.Services.Resolve<HomeScreenSequenceRunner>();
        var seen = new List<string>();
        var result = new Trigger("result", seen, isDue: false);
        runner.AddTriggerSequence(result, until: menu.Menu);
        result.GetReady();
        // The player presses play while it shows, and a feature keeps him here.
        menu.Menu.SetPlayButtonModifiedAction(_ => { }, "Duel");
        // The press cuts the sequence off after its first step, which is why its closing bracket
        // is missing below.
        menu.Menu.HomeScreen.PlayButtonSelector.OnPlayButtonPressed();
        menu.Run.Frames(5);
        Assert.Equal(["result("], seen);
        // The cut must not leave the runner stuck: the same trigger now plays from its start to
        // its end.
        result.GetReady();
        menu.Run.Frames(5);
        Assert.Equal(["result(", "result(", "result)"], seen);
        Assert.True(menu.Menu.HomeScreen.ActiveInTree);
    }

    [Fact]
    public void An_arrival_shows_the_home_page_even_when_something_before_it_fails()
    {
        using var menu = new MenuRun();
        Log.Handler = _ => { };
        var seen = new List<string>();
        // prelude breaks after its end, so battle and gifts don't play. The arrival is told all
        // the same, and attack's failure doesn't keep bricks from playing.
        Trigger[] triggers =
        [
            new("prelude", seen, breaks: true) { Order = SequenceOrder.PreludePresentation },
            new("battle", seen) { Order = SequenceOrder.BattlePresentation },
            new("gifts", seen) { Order = SequenceOrder.Gifts },
            new("attack", seen, fails: true) { Order = SequenceOrder.RevengedAttack },
            new("bricks", seen) { Order = SequenceOrder.Construction },
        ];
        var sequences = new MainMenuSequenceManager(new(triggers));
        sequences.Arrived.Listen(new(), () => seen.Add("arrived"));
        menu.Menu.Run(sequences.RunEnterMainMenuSequence(menu.Menu, menu.Services.Resolve<MetaManager>()));
        // Checked before any frame: the sequence hides the home page as soon as it starts, and it
        // must be back at the end.
        Assert.False(menu.Menu.HomeScreen.ActiveInTree);
        menu.Run.Frames(20);
        Assert.Equal(["attack(", "bricks(", "bricks)", "prelude(", "prelude)", "arrived"], seen);
        Assert.True(menu.Menu.HomeScreen.ActiveInTree);
    }
}
