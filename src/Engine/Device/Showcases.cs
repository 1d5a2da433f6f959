using System.Reflection;

namespace Tumbrix.Engine;

/// <summary>Finds the components that can be opened alone.</summary>
internal static class Showcases
{
    /// <summary>It needs a data folder of its own.</summary>
    public static bool StartsPlayer(string? name) =>
        name is not null && All().Any(s => s.Name == name && s.Type.GetCustomAttribute<ShowcaseAttribute>()!.StartsPlayer);

    public static IEnumerable<string> Names => All().SelectMany(s => ShowsFiles(s.Type) ? FilesIn(s.Name) : [s.Name]);

    /// <summary>False when there is none of this name.</summary>
    public static bool Open(string name)
    {
        var type = All()
            .FirstOrDefault(s =>
                ShowsFiles(s.Type) ? name.StartsWith(s.Name + '/', StringComparison.Ordinal) && Content.Exists(name + ".json") : s.Name == name
            )
            .Type;
        if (type is null)
            return false;
        type.GetCustomAttribute<ShowcaseAttribute>()!.Open(b => s_Use.MakeGenericMethod(type).Invoke(null, [b, name]));
        return true;
    }

    private static readonly MethodInfo s_Use = typeof(Showcases).GetMethod(nameof(Use), BindingFlags.Static | BindingFlags.NonPublic)!;

    private static void Use<T>(Builder b, string name)
        where T : Component, new() =>
        b.Use<T>(part =>
        {
            if (part is IFileShowcase files)
                files.File = name;
        });

    private static bool ShowsFiles(Type type) => typeof(IFileShowcase).IsAssignableFrom(type);

    private static IEnumerable<string> FilesIn(string folder) =>
        Directory
            .EnumerateFiles(Content.PathOf(folder), "*.json")
            .Select(file => $"{folder}/{Path.GetFileNameWithoutExtension(file)}")
            .Order(StringComparer.Ordinal);

    private static IEnumerable<(string Name, Type Type)> All() =>
        new[] { typeof(Showcases).Assembly, Assembly.GetEntryAssembly()! }
            .SelectMany(a => a.GetTypes())
            .Select(t => (t.GetCustomAttribute<ShowcaseAttribute>()?.Name!, t))
            .Where(s => s.Item1 is not null)
            .OrderBy(s => s.Item1, StringComparer.Ordinal);
}
