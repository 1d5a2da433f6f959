/*
 * Runs the whole game as a prepared player and checks what its services hold: that a reload
 * releases the objects of the game before it, and which null implementations stay bound. Reload
 * hands the first test nothing but weak references, so a target that outlives the collections
 * names what was kept. The second test finds the null types by reflection and asks the running
 * services for each interface behind them.
 */
using System.Runtime.CompilerServices;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class WholeGameTests
{
    [Fact]
    public void A_reload_lets_go_of_the_game_before_it()
    {
        using var menu = new MenuRun(player: "day-60");

        var before = Reload(menu);
        // The scene has to vanish first, or the next wait could be met by the old one, still
        // loaded.
        menu.Until(() => Scenes.Find(SceneNumbers.Meta) is null);
        menu.Until(() => Scenes.Find(SceneNumbers.Meta) is { IsLoaded: true });
        menu.Run.Frames(200);

        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();

        Assert.Empty(before.Select(service => service.Target?.GetType().Name).OfType<string>());
    }

    [Fact]
    public void A_player_of_sixty_days_has_no_null_twin_but_for_what_is_over_or_has_no_service()
    {
        using var menu = new MenuRun(player: "day-60");
        var types = typeof(GameReloadManager).Assembly.GetTypes();
        // Keeps the interfaces declared in the game's own assembly, so one of the platform's is
        // not looked up as a service.
        var doors = types.Where(IsNullTwin).SelectMany(twin => twin.GetInterfaces()).Intersect(types);
        var bound = doors.SelectMany(door => AllBoundAs(door, menu.Services)).Select(service => service.GetType());
        Assert.Equal(
            [nameof(NullPreludeSeasonManager), nameof(NullRemoteMessagingFacade)],
            bound.Where(IsNullTwin).Select(twin => twin.Name).Distinct().Order()
        );
    }

    private static bool IsNullTwin(Type type) => type.Name.StartsWith("Null");

    private static IEnumerable<object> AllBoundAs(Type door, Instantiator services)
    {
        var resolve = typeof(Instantiator).GetMethod(nameof(Instantiator.Resolve))!;
        return (IEnumerable<object>)resolve.MakeGenericMethod(typeof(IReadOnlyList<>).MakeGenericType(door)).Invoke(services, null)!;
    }

    // In a method of its own, so that no local of the test keeps the services alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference[] Reload(MenuRun menu)
    {
        menu.Services.Resolve<GameReloadManager>().TrySafeReload();
        return [new(menu.Services.Resolve<PlayerData>()), new(menu.Frame), new(menu.Services.Resolve<ArmoryManager>())];
    }
}
