/*
 * Checks how the container binds, injects, runs and reports services, on small private classes.
 * Each test starts a headless run, creates a component with its bindings, and then asks the
 * component or its scene's Instantiator for services. Horn and Mute share one interface so that a
 * test can tell by the sound which of them was given.
 */
namespace Tumbrix.Engine.Tests;

public class ContainerTests
{
    private interface IHorn
    {
        string Sound { get; }
    }

    private sealed class Horn : IHorn
    {
        public string Sound => "toot";
    }

    private sealed class Mute : IHorn
    {
        public string Sound => "";
    }

    /// <summary>
    /// Records its own life in Seen, beginning with the sound of the horn that it was given, so one
    /// list shows both the injection and the order of calls.
    /// </summary>
    private sealed class Key(IHorn horn) : ITick, IInitialize, IDisposable
    {
        public readonly List<string> Seen = [horn.Sound];

        public void Initialize() => Seen.Add("initialize");

        public void Tick() => Seen.Add("tick");

        public void Dispose() => Seen.Add("dispose");
    }

    private sealed class Toy : Component
    {
        [Inject]
        public Key Key = null!;

        [Inject]
        public IReadOnlyList<IHorn> Horns = null!;
    }

    private sealed class Witness : Component;

    private sealed class Egg(Hen hen)
    {
        public Hen Hen => hen;
    }

    private sealed class Hen(Egg egg)
    {
        public Egg Egg => egg;
    }

    [Fact]
    public void ServicesLiveWithTheirScene()
    {
        using var run = Headless.Start();
        var toy = run.Create<Toy>(b =>
        {
            // Replaces settles who answers a request for a single IHorn: Key gets Mute and its ""
            // although Horn is exported too. The list still holds both.
            b.Bind<Mute>().Interfaces().Replaces();
            b.Export<IHorn>(inner => inner.Bind<Horn>().Interfaces());
            b.Bind<Key>();
        });
        run.Frames(2);
        Assert.Equal(["", "toot"], toy.Horns.Select(h => h.Sound));
        var key = toy.Key;
        Assert.Equal(["", "initialize", "tick", "tick"], key.Seen);
        // The dispose entry is looked for after one more frame, not straight after Unload.
        Scenes.Unload(toy.Scene!.Number);
        run.Frames();
        Assert.Equal("dispose", key.Seen[^1]);
    }

    [Fact]
    public void TwoBindingsAreAnErrorForWhoAsksForOne()
    {
        using var run = Headless.Start();
        var services = run.Create<Witness>(b =>
        {
            b.Bind<Mute>().Interfaces();
            b.Bind<Horn>().Interfaces();
        }).Scene!.Instantiator;
        // The same two bindings are fine for a list; asking for one IHorn throws.
        Assert.Equal(2, services.Resolve<IReadOnlyList<IHorn>>().Count);
        Assert.Contains("IHorn is bound more than once, to Mute and Horn", Assert.Throws<ResolveException>(services.Resolve<IHorn>).Message);
    }

    [Fact]
    public void TellsWhatIsMissingAndWhatGoesInCircles()
    {
        using var run = Headless.Start();
        var toy = run.Create<Toy>(b =>
        {
            b.Bind<Mute>().Interfaces();
            b.Bind<Key>();
            b.Bind<Egg>();
            b.Bind<Hen>();
        });
        // Creating the scene with the circle succeeds; the error comes when Egg is resolved.
        Assert.Contains("Egg → Hen → Egg", Assert.Throws<ResolveException>(() => toy.Scene!.Instantiator.Resolve<Egg>()).Message);
        // Nothing is bound here, so the chain stops at the missing Hen.
        Assert.Contains("Egg → Hen", Assert.Throws<ResolveException>(() => run.Create<Witness>().Scene!.Instantiator.New<Egg>()).Message);
    }
}
