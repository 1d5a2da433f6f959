/*
 * Lists and opens components that carry a ShowcaseAttribute. Everything starts from All, which
 * searches the component classes anew at each enumeration; NamesOf then turns a class into the
 * names it answers to: its own, or one per content file for an IFileShowcase. Open looks a name up
 * among these and hands the attribute a builder that adds the component.
 */
using System.Reflection;

namespace Tumbrix.Engine;

/// <summary>Finds the components that can be opened alone.</summary>
public static class Showcases
{
    /// <summary>It needs a data folder of its own.</summary>
    public static bool StartsPlayer(string? name) =>
        name is not null && All().Any(s => s.Name == name && s.Type.GetCustomAttribute<ShowcaseAttribute>()!.StartsPlayer);

    public static IEnumerable<string> Names => All().SelectMany(NamesOf);

    /// <summary>False when there is none of this name.</summary>
    public static bool Open(string name, Action start)
    {
        // The default of the tuple has a null Type, so an unknown name ends in the null test
        // below.
        var type = All().FirstOrDefault(s => NamesOf(s).Contains(name)).Type;
        if (type is null)
            return false;
        // The class is known only while running, so Use is closed over it by reflection.
        type.GetCustomAttribute<ShowcaseAttribute>()!.Open(b => s_Use.MakeGenericMethod(type).Invoke(null, [b, name]), start);
        return true;
    }

    private static readonly MethodInfo s_Use = typeof(Showcases).GetMethod(nameof(Use), BindingFlags.Static | BindingFlags.NonPublic)!;

    private static void Use<T>(Builder b, string name)
        where T : Component, new() =>
        b.Use<T>(part =>
        {
            // The component gets the full name, such as folder/file, the same form that NamesOf
            // returns.
            if (part is IFileShowcase files)
                files.File = name;
        });

    private static IEnumerable<string> NamesOf((string Name, Type Type) showcase)
    {
        if (!typeof(IFileShowcase).IsAssignableFrom(showcase.Type))
            return [showcase.Name];
        var kind = showcase.Type.GetCustomAttribute<ShowcaseAttribute>()!.Files;
        // Without a class in Files, each JSON file of the folder counts; otherwise only those
        // whose content type has that class's name.
        return FilesIn(showcase.Name).Where(file => kind is null || Content.TypeIn(Content.PathOf(file + ".json")) == kind.Name);
    }

    private static IEnumerable<string> FilesIn(string folder) =>
        Directory
            .EnumerateFiles(Content.PathOf(folder), "*.json")
            .Select(file => $"{folder}/{Path.GetFileNameWithoutExtension(file)}")
            .Order(StringComparer.Ordinal);

    /// <summary>
    /// Ordinal order keeps the list, and which class wins a shared name, independent of the
    /// system's language.
    /// </summary>
    private static IEnumerable<(string Name, Type Type)> All() =>
        Classes
            .All(typeof(Component))
            .Select(t => (t.GetCustomAttribute<ShowcaseAttribute>()?.Name!, t))
            .Where(s => s.Item1 is not null)
            .OrderBy(s => s.Item1, StringComparer.Ordinal);
}
