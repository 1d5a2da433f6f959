/*
 * Prepares, on one background thread, the methods and constructors of GameController's whole
 * assembly and of BattleScene's own namespace.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Core;

/// <summary>Compiles the code of a battle while the loading picture shows: the first touch must not wait for the compiler.</summary>
internal static class CodeWarmUp
{
    /// <summary>
    /// DeclaredOnly leaves an inherited method to the type that declares it, so it isn't gone
    /// through again for each subclass.
    /// </summary>
    private const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void Start() => new Thread(Compile) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Compiler" }.Start();

    private static void Compile()
    {
        foreach (var type in typeof(GameController).Assembly.GetTypes().Concat(typeof(BattleScene).Assembly.GetTypes().Where(type => type.Namespace == typeof(BattleScene).Namespace)))
        {
            // Open generics can't be prepared without their type arguments, so they are compiled
            // on first use.
            if (type.ContainsGenericParameters) continue;
            foreach (var method in type.GetMethods(All).Cast<MethodBase>().Concat(type.GetConstructors(All)))
                if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
