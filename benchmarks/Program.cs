using Tumbrix.Bench;
using Tumbrix.Bench.Crowd;
using Tumbrix.Bench.Home;

// These take minutes or a window, and have options of their own.
if (args is ["play", .. var options])
    return Tumbrix.Bench.Play.PlayBench.Run(options);
if (args is ["days", .. var dayOptions])
    return Tumbrix.Bench.Days.DaysBench.Run(dayOptions);
if (args is ["frames"])
    return Tumbrix.Bench.Play.FramesBench.Run();

// ./bench home starts this program again for these.
if (args is [ScreensBench.Hand, .. var plays])
    return ScreensBench.Play(plays);
if (args is [IdleBench.Hand, var data])
    return IdleBench.Watch(data);

// One line a measurement. ./bench runs them all, ./bench NAME one of them.
(string Name, Action Run)[] programs =
[
    ("bases", BasesBench.Run),
    ("battle", BattleBench.Run),
    ("crowd", CrowdBench.Run),
    ("dig", DigBench.Run),
    ("drawing", DrawingBench.Run),
    ("home", HomeBench.Run),
    ("interface", InterfaceBench.Run),
    ("physics", PhysicsBench.Run),
    ("save", SaveBench.Run),
];

var chosen = programs.Where(p => args.Length == 0 || args.Contains(p.Name)).ToArray();
if (chosen.Length == 0)
{
    Console.Error.WriteLine($"There is {string.Join(", ", programs.Select(p => p.Name))}.");
    return 1;
}
foreach (var (name, run) in chosen)
{
    Console.WriteLine($"{name}:");
    run();
}
return 0;
