using System.Reflection;

namespace Tumbrix.Engine;

/// <summary>Finds the components that can be opened alone.</summary>
internal static class Showcases
{
    public static IEnumerable<string> Names => All().Select(s => s.Name);

    /// <summary>Defines the scene as number 0 and loads it.</summary>
    public static bool Open(string name)
    {
        var type = All().FirstOrDefault(s => s.Name == name).Type;
        if (type is null) return false;
        var services = type.GetCustomAttribute<ShowcaseAttribute>()!.Services;
        Scenes.Define(0, name, installers: services is null ? [] : [(Installer)Activator.CreateInstance(services, nonPublic: true)!], build: b => s_Use.MakeGenericMethod(type).Invoke(null, [b]));
        Scenes.Load(0);
        return true;
    }

    private static readonly MethodInfo s_Use = typeof(Showcases).GetMethod(nameof(Use), BindingFlags.Static | BindingFlags.NonPublic)!;

    private static void Use<T>(Builder b) where T : Component, new() => b.Use<T>();

    private static IEnumerable<(string Name, Type Type)> All() =>
        new[] { typeof(Showcases).Assembly, Assembly.GetEntryAssembly()! }.SelectMany(a => a.GetTypes())
            .Select(t => (t.GetCustomAttribute<ShowcaseAttribute>()?.Name!, t)).Where(s => s.Item1 is not null).OrderBy(s => s.Item1, StringComparer.Ordinal);
}
