using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;

namespace Tumbrix.Engine;

/// <summary>What developers can turn while the game runs. In a build for players the calls vanish.</summary>
public static class DebugPanel
{
    private static readonly List<(object Source, IReadOnlyList<DebugOption> Options)> s_Sources = [];

    /// <summary>Raised when a source came or went.</summary>
    public static event Action? Changed;

    /// <summary>Highest priority first, then in order of registration and declaration.</summary>
    public static IReadOnlyList<DebugOption> Options => [.. s_Sources.SelectMany(s => s.Options).OrderByDescending(o => o.Priority)];

    /// <summary>By its name, or as "Page/Name". Spaces in names may be left out.</summary>
    public static List<DebugOption> Find(string name) =>
        [.. Options.Where(o => o.Name.Replace(" ", "") == name || $"{o.Category}/{o.Name}".Replace(" ", "") == name)];

    /// <summary>Public properties become options and public methods buttons, unless the object lists its own. Its page is named after its class.</summary>
    [Conditional("DEVELOPMENT")]
    public static void Add(object source)
    {
        if (s_Sources.Exists(s => s.Source == source))
            return;
        s_Sources.Add((source, source is IOptionSource own ? [.. own.Options] : [.. Read(source)]));
        Changed?.Invoke();
    }

    [Conditional("DEVELOPMENT")]
    public static void Remove(object source)
    {
        if (s_Sources.RemoveAll(s => s.Source == source) > 0)
            Changed?.Invoke();
    }

    /// <summary>Opens the list of its pages.</summary>
    public static void Show() => DebugPanelView.Show(null);

    internal static void Reset()
    {
        s_Sources.Clear();
        Changed = null;
    }

    private static IEnumerable<DebugOption> Read(object source)
    {
        var type = source.GetType();
        string page = type.Name.Replace("Cheats", "").Replace("Options", "");
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var member in type.GetMembers(own).OrderBy(m => ((m as PropertyInfo)?.GetMethod ?? m).MetadataToken))
        {
            if (
                member is PropertyInfo { CanRead: true } p
                && p.GetIndexParameters().Length == 0
                && (
                    p.PropertyType.IsEnum
                    || Type.GetTypeCode(p.PropertyType) is TypeCode.Boolean or TypeCode.Int32 or TypeCode.Single or TypeCode.String
                )
            )
                yield return new(
                    p.Name,
                    p.PropertyType,
                    () => p.GetValue(source),
                    p.CanWrite && p.SetMethod!.IsPublic ? v => p.SetValue(source, v) : null,
                    page
                );
            else if (
                member is MethodInfo { IsSpecialName: false } m
                && m.GetParameters().Length == 0
                && m.GetBaseDefinition() == m
                && m.Name != "Dispose"
            )
                yield return DebugOption.Button(m.Name, () => m.Invoke(source, BindingFlags.DoNotWrapExceptions, null, null, null), page);
        }
    }
}

/// <summary>An object that lists its options itself.</summary>
public interface IOptionSource
{
    IEnumerable<DebugOption> Options { get; }
}

/// <summary>One line of the panel: a value of a simple type, or a button, whose type is void. Its category is its page.</summary>
public sealed record DebugOption(string Name, Type Type, Func<object?> Get, Action<object?>? Set, string Category = "", int Priority = 0)
{
    public static DebugOption Button(string name, Action press, string category = "", int priority = 0) =>
        new(name, typeof(void), () => null, _ => press(), category, priority);

    /// <summary>Presses a button, whatever the text. False when the text is no such value, or the option can only be read.</summary>
    public bool TrySet(string text)
    {
        object? value = null;
        try
        {
            if (Type == typeof(bool) && text is ("on" or "off"))
                value = text == "on";
            else if (Type != typeof(void))
                value = TypeDescriptor.GetConverter(Type).ConvertFromInvariantString(text);
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            return false;
        }
        Set?.Invoke(value);
        return Set is not null;
    }
}
