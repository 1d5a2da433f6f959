using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>Everything a designer makes, read from the folder content by name.</summary>
public static partial class Content
{
    private static readonly Dictionary<string, object> s_Loaded = [];
    private static readonly HashSet<string> s_Told = [];
    private static Dictionary<string, string>? s_Types;
    private static string? s_Folder;
    private static List<string>? s_Problems;
    private static bool s_ReleaseAsked;

    /// <summary>So begins every line about a fault in a file.</summary>
    internal const string FaultIn = "content/";

    /// <summary>The nearest folder "content" at or above the program.</summary>
    public static string Folder
    {
        get
        {
            if (s_Folder is not null)
                return s_Folder;
            for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
                if (Directory.Exists(Path.Combine(at.FullName, "content")))
                    return s_Folder = Path.Combine(at.FullName, "content");
            throw new DirectoryNotFoundException("The folder 'content' is missing beside the game.");
        }
        set
        {
            s_Folder = value;
            Reset();
        }
    }

    public static bool Exists(string file) => File.Exists(PathOf(file));

    public static string PathOf(string file) => Path.Combine(Folder, file);

    /// <summary>A text file whole, tables included; empty when it is missing.</summary>
    public static string Text(string file)
    {
        try
        {
            return File.ReadAllText(PathOf(file));
        }
        catch (IOException e)
        {
            Report(file, 0, e is FileNotFoundException or DirectoryNotFoundException ? "is missing" : e.Message);
            return "";
        }
    }

    // Assets

    public static T? Get<T>(string name)
        where T : Asset => (T?)Load(typeof(T), name);

    /// <summary>Every asset of a class, by path.</summary>
    public static IReadOnlyList<T> All<T>()
        where T : Asset
    {
        var found = new List<T>();
        foreach (var (path, type) in Types())
            if (Classes.Find(type, typeof(T)) is not null && Get<T>(path) is { } asset)
                found.Add(asset);
        return found;
    }

    /// <summary>Every asset of a class in one folder, without a look at all the others: for what the first picture needs.</summary>
    public static IEnumerable<T> AllIn<T>(string folder)
        where T : Asset
    {
        if (!Directory.Exists(PathOf(folder)))
            yield break;
        foreach (string path in Directory.EnumerateFiles(PathOf(folder), "*.json").Order(StringComparer.Ordinal))
            if (TypeIn(path) == typeof(T).Name && Get<T>(NameOf(path)) is { } asset)
                yield return asset;
    }

    /// <summary>A template from a file, or from a component class of that name.</summary>
    public static Template<T>? Template<T>(string name)
        where T : Component => (Template<T>?)Load(typeof(Template<T>), name);

    internal static object? Load(Type type, string name)
    {
        bool isTemplate = typeof(ITemplate).IsAssignableFrom(type);
        string key = isTemplate ? $"{name}:{type}" : name;
        if (s_Loaded.TryGetValue(key, out var known))
        {
            if (type.IsInstanceOfType(known))
                return known;
            Report(name, 0, $"is a {known.GetType().Name}, not a {type.Name}");
            return null;
        }
        if (isTemplate)
            return LoadTemplate(type, name, key);

        if (s_Files.ContainsKey(type))
            return ReadFile(type, name);
        string file = name + ".json";
        if (!Exists(file))
        {
            Report(file, 0, "is missing");
            return null;
        }
        var json = Parse(file);
        if (json is null)
            return null;
        string? own = (string?)json["type"];
        var real = own is null ? type : Classes.Find(own, type);
        if (real is null || real.IsAbstract)
        {
            Report(file, LineOf(json), $"'{own}' is no {type.Name}");
            return null;
        }
        var asset = (Asset)Activator.CreateInstance(real)!;
        asset.Path = name;
        s_Loaded[key] = asset;
        json.Remove("type");
        ContentJson.Populate(json, asset, file);
        return asset;
    }

    private static object? LoadTemplate(Type type, string name, string key)
    {
        // An interface asks for any template of that class: the plain one will do.
        if (type.IsInterface)
            type = typeof(Template<>).MakeGenericType(type.IsGenericType ? type.GetGenericArguments()[0] : typeof(Component));
        var part = type.GetGenericArguments()[0];
        var file = NodeFile.Find(name, part);
        if (file is null)
        {
            Report(name, 0, $"is neither a file nor a class of the kind {part.Name}");
            return null;
        }
        return s_Loaded[key] = Activator.CreateInstance(
            type,
            System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic,
            null,
            [file],
            null
        )!;
    }

    internal static JObject? Parse(string file)
    {
        try
        {
            using var reader = new JsonTextReader(new StreamReader(PathOf(file)));
            return JObject.Load(reader, new JsonLoadSettings { LineInfoHandling = LineInfoHandling.Load, CommentHandling = CommentHandling.Ignore });
        }
        catch (JsonReaderException e)
        {
            Report(file, e.LineNumber, e.Message);
        }
        catch (IOException e)
        {
            Report(file, 0, e.Message);
        }
        return null;
    }

    /// <summary>The reader adds a path and a line of its own, and has no words for a file that just ends.</summary>
    private static string Plain(string problem) =>
        problem.StartsWith("Error reading JObject", StringComparison.Ordinal)
            ? "is empty or cut off"
            : problem.Split(". Path ")[0].Split(" Path '")[0];

    internal static int LineOf(JToken token) => ((IJsonLineInfo)token).LineNumber;

    /// <summary>The class that each asset file names, by path, in order of path.</summary>
    private static Dictionary<string, string> Types()
    {
        if (s_Types is not null)
            return s_Types;
        s_Types = [];
        foreach (string path in Directory.EnumerateFiles(Folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            if (TypeIn(path) is { } type)
                s_Types[NameOf(path)] = type;
        return s_Types;
    }

    internal static string? TypeIn(string path)
    {
        using var reader = new JsonTextReader(new StreamReader(path));
        try
        {
            // The class stands first, so that a large file is not read whole only to find it.
            if (!reader.Read() || !reader.Read())
                Parse(Path.GetRelativePath(Folder, path));
            else if (reader.Value is "type")
                return reader.ReadAsString();
        }
        catch (JsonReaderException e)
        {
            Report(Path.GetRelativePath(Folder, path), e.LineNumber, e.Message);
        }
        return null;
    }

    private static string NameOf(string path) => Path.ChangeExtension(Path.GetRelativePath(Folder, path), null).Replace('\\', '/');

    // Check

    /// <summary>Loads everything and tells file and line of every fault.</summary>
    public static IReadOnlyList<string> Check()
    {
        s_Problems = [];
        try
        {
            foreach (var (path, type) in Types().ToArray())
            {
                var kind = Classes.Find(type, typeof(Asset));
                if (kind is null)
                {
                    Report(path + ".json", 1, $"no asset class is named '{type}'");
                    continue;
                }
                if (Load(kind, path) is not Asset asset)
                    continue;
                foreach (string problem in asset.Validate())
                    Report(path + ".json", 0, problem);
            }
            foreach (string path in Directory.EnumerateFiles(Folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                // A remote record may be a list, and is no tree of nodes.
                if (!Types().ContainsKey(NameOf(path)) && !NameOf(path).StartsWith("remote/", StringComparison.Ordinal))
                    NodeFile.Check(NameOf(path));
            foreach (var rule in Classes.All(typeof(IContentCheck)))
                s_Problems.AddRange([.. ((IContentCheck)Activator.CreateInstance(rule)!).Faults().Select(fault => fault.ToString()).Distinct()]);
            return s_Problems;
        }
        finally
        {
            s_Problems = null;
        }
    }

    /// <summary>A file that the game asked for was missing or wrong.</summary>
    public static bool HasFaults => s_Told.Count > 0;

    /// <summary>One clear line for each fault in a content file; the game goes on without the value.</summary>
    internal static void Report(string file, int line, string problem)
    {
        string text = $"{FaultIn}{file}{(line > 0 ? $":{line}" : "")}: {Plain(problem)}";
        if (s_Problems is not null)
        {
            if (!s_Problems.Contains(text))
                s_Problems.Add(text);
        }
        else if (s_Told.Add(text))
            Log.Error(text);
    }

    // Letting go

    /// <summary>Lets go of what nobody holds any more, at the end of the frame.</summary>
    public static void ReleaseUnused() => s_ReleaseAsked = true;

    internal static void Forget(string name) => s_Loaded.Remove(name);

    internal static void ReleaseAsked()
    {
        if (!s_ReleaseAsked)
            return;
        s_ReleaseAsked = false;
        var weak = s_Loaded.Select(p => (p.Key, Value: new WeakReference(p.Value))).ToArray();
        s_Loaded.Clear();
        GC.Collect();
        foreach (var (key, value) in weak)
            if (value.Target is { } alive)
                s_Loaded[key] = alive;
    }

    internal static void Reset()
    {
        s_Loaded.Clear();
        s_Told.Clear();
        s_Types = null;
        s_ReleaseAsked = false;
        Palette.Reset();
        StyleSheet.Reset();
        Fonts.Reset();
        NodeFile.Reset();
    }
}
