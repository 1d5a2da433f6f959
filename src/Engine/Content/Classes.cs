/*
 * Keeps an index of the program's own concrete classes by their short name, and answers from it
 * which class a name means for a wanted kind. The index is built at the first question and again
 * after another own assembly has been loaded.
 */
using System.Reflection;

namespace Tumbrix.Engine;

/// <summary>Finds the classes that content files name.</summary>
internal static class Classes
{
    /// <summary>
    /// Classes of different namespaces can share a name, so each name holds a list, and Find takes
    /// the first that fits the kind.
    /// </summary>
    private static Dictionary<string, List<Type>> s_ByName = [];
    private static volatile bool s_IsStale = true;

    // Assemblies are loaded when they are first needed, by any thread.
    static Classes() =>
        AppDomain.CurrentDomain.AssemblyLoad += (_, load) =>
        {
            if (IsOwn(load.LoadedAssembly))
                s_IsStale = true;
        };

    public static bool IsOwn(Assembly assembly) => assembly.FullName!.StartsWith("Tumbrix", StringComparison.Ordinal);

    public static Type? Find(string name, Type kind) => ByName().TryGetValue(name, out var types) ? types.Find(kind.IsAssignableFrom) : null;

    /// <summary>In order of their names.</summary>
    public static IEnumerable<Type> All(Type kind) =>
        ByName().Values.SelectMany(types => types).Where(kind.IsAssignableFrom).OrderBy(t => t.Name, StringComparer.Ordinal);

    private static Dictionary<string, List<Type>> ByName()
    {
        if (s_IsStale)
        {
            // Cleared before the scan, so that an assembly loaded during it marks the index as
            // stale again.
            s_IsStale = false;
            s_ByName = AppDomain
                .CurrentDomain.GetAssemblies()
                .Where(IsOwn)
                .SelectMany(a => a.GetTypes())
                .Where(t => !t.IsAbstract && !t.IsGenericTypeDefinition)
                .GroupBy(t => t.Name)
                .ToDictionary(g => g.Key, g => g.ToList());
        }
        return s_ByName;
    }
}
