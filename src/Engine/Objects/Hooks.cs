/*
 * Finds by reflection which hooks a component class overrides and caches them by type, so that
 * Component.Call can skip the rest.
 */
using System.Reflection;

namespace Tumbrix.Engine;

[Flags]
internal enum Hooks
{
    None = 0,
    Create = 1,
    Enable = 2,
    Disable = 4,
    Start = 8,
    Step = 16,
    Update = 32,
    LateUpdate = 64,
    SceneClosing = 128,
    Destroy = 256,
}

/// <summary>Which hooks a class overrides, found once for each class.</summary>
internal static class HookTable
{
    private static readonly Dictionary<Type, Hooks> s_Known = [];

    public static Hooks Of(Type type)
    {
        if (s_Known.TryGetValue(type, out var hooks))
            return hooks;
        // Each name but None needs a parameterless, non-public On method in Component, as OnStep
        // for Step; without one the lookup gives null and this throws.
        foreach (var hook in Enum.GetValues<Hooks>())
            if (
                hook != Hooks.None
                && type.GetMethod($"On{hook}", BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component)
            )
                hooks |= hook;
        return s_Known[type] = hooks;
    }
}
