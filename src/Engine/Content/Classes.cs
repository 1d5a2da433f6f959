namespace Tumbrix.Engine;

/// <summary>Finds the classes that content files name.</summary>
internal static class Classes
{
    private static Dictionary<string, List<Type>> s_ByName = [];
    private static int s_Assemblies;

    public static Type? Find(string name, Type kind) => ByName().TryGetValue(name, out var types) ? types.Find(kind.IsAssignableFrom) : null;

    /// <summary>In order of their names.</summary>
    public static IEnumerable<Type> All(Type kind) =>
        ByName().Values.SelectMany(types => types).Where(kind.IsAssignableFrom).OrderBy(t => t.Name, StringComparer.Ordinal);

    private static Dictionary<string, List<Type>> ByName()
    {
        var loaded = AppDomain.CurrentDomain.GetAssemblies();
        if (loaded.Length != s_Assemblies)
        {
            s_Assemblies = loaded.Length;
            s_ByName = loaded
                .Where(a => a.GetName().Name!.StartsWith("Tumbrix", StringComparison.Ordinal))
                .SelectMany(a => a.GetTypes())
                .Where(t => !t.IsAbstract && !t.IsGenericTypeDefinition)
                .GroupBy(t => t.Name)
                .ToDictionary(g => g.Key, g => g.ToList());
        }
        return s_ByName;
    }
}
