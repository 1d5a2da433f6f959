/*
 * Runs the debug tools headless: option lists built from a record's fields, the storage behind
 * them, time shortcuts and on-screen displays. Edits go in through the options, and a second
 * provider or panel then stands in for a restart, so a value can only come back from storage.
 */
using Tumbrix.Core;
using Tumbrix.DevTools;

namespace Tumbrix.Tests;

public sealed class DebugToolsTests
{
    private class TuningBase
    {
        public int Inherited = 1;
    }

    /// <summary>
    /// Only Count, Share, Word and Day become options; the inherited field, the constant and the
    /// array are left out. The order matters too, since a test below reaches Count as option 1,
    /// after the switch at 0.
    /// </summary>
    private sealed class Tuning : TuningBase
    {
        public const int Fixed = 1;
        public int Count = 3;
        public float Share = 0.5f;
        public string Word = "a";
        public DayOfWeek Day = DayOfWeek.Monday;
        public int[] Steps = [1];
    }

    private static (ConfigurationProvider<Tuning> Provider, List<DebugOption> Options) Open()
    {
        var provider = new ConfigurationProvider<Tuning>(new LocalConfig(new()));
        return (provider, [.. new DebugPanelCustomOptions(provider).Options]);
    }

    [Fact]
    public void Edits_of_a_record_are_there_again_after_a_restart()
    {
        using var run = Headless.Start();
        var options = Open().Options;
        Assert.Equal(["Use cheats config", "Count", "Share", "Word", "Day"], options.Select(o => o.Name));
        // The switch and the four fields are set as text in list order. The word "12" checks that
        // a string looking like a number stays a string.
        foreach (var (option, value) in options.Zip(["on", "7", "0.25", "12", "Friday"]))
            Assert.True(option.TrySet(value));

        var config = Open().Provider.Config;

        Assert.Equal((7, 0.25f, "12", DayOfWeek.Friday), (config.Count, config.Share, config.Word, config.Day));
    }

    /// <summary>
    /// An entry is ignored when its field is gone or its stored type differs, as with String for
    /// the int Count, so Count keeps 3. Only the text cut off in mid-JSON moves to Tuning.bad; an
    /// empty file stays.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("""{ "Tuning...Gone": { "Type": "Int32", "Value": "9" }, "Tuning...Count": { "Type": "String", "Value": "9" } }""", false)]
    [InlineData("""{ "Tuning...Count": """, true)]
    public void What_fits_no_field_changes_nothing_and_an_unreadable_file_is_put_aside(string stored, bool isPutAside)
    {
        using var run = Headless.Start();
        Files.Replace("Tuning", stored);

        Assert.Equal(3, Open().Options[1].Get());
        Assert.Equal(isPutAside, Files.Exists("Tuning.bad"));
    }

    [Fact]
    public void Cheat_records_whose_files_have_one_name_keep_their_own_switches()
    {
        using var run = Headless.Start();
        CheatConfiguration[] cheats = [Content.Get<CheatConfiguration>("music/cheats")!, Content.Get<CheatConfiguration>("champions/cheats")!];
        new DebugPanelCustomOptions(cheats).Options.First().TrySet("on");
        // Clearing the switch in memory means that only the stored "on" can bring it back when the
        // panel is built again. The second record must stay off although its file is also called
        // cheats.
        cheats[0].ShouldOverrideKnobwise = false;

        _ = new DebugPanelCustomOptions(cheats);

        Assert.Equal([true, false], cheats.Select(cheat => cheat.ShouldOverrideKnobwise));
    }

    [Fact]
    public void The_keypad_slows_the_game_to_a_standstill_and_no_further()
    {
        using var run = Headless.Start();
        var cheats = new CheatsManager();
        var time = new TimeScaleManager { Pace = 0.3f };
        TimeShorcuts.AddShortcuts(cheats, time);
        cheats.Tick();
        // Five steps down from 0.3 pass zero if nothing stops them. Stopping at 0 lets one step up
        // give exactly 0.1, where a negative scale would still be below that.
        for (int i = 0; i < 5; i++)
            cheats.DoShortcut([Key.KeypadMinus]);
        cheats.DoShortcut([Key.KeypadPlus]);
        Assert.Equal(0.1f, Time.Scale);
        cheats.DoShortcut([Key.KeypadPeriod]);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void The_displays_name_the_cohorts_and_take_turns()
    {
        using var run = Headless.Start();
        Files.Replace("services.json", """{ "publisher": { "cohorts": ["Control", "B"] } }""");
        var scene = run.Create<DebugDisplaysShowcase>(new LocalServices().Install);
        // Four presses over three targets go once round and one further, which leaves the second
        // active.
        for (int i = 0; i < 4; i++)
        {
            run.Type(Key.O);
            run.Frames();
        }

        // Control is not listed, so B is the only cohort shown.
        Assert.Equal("Ab tests: B, ", scene.Below<AbTestDisplay>()!.Below<Text>()!.Value);
        Assert.Equal([false, true, false], scene.Below<DebugActivationLoop>()!.TargetObjects.Select(node => node.Active));
        Assert.Null(scene.Below<DebugInfo>());
    }
}
