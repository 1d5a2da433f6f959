using System.Reflection;
using System.Runtime.CompilerServices;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Shell;

/// <summary>Compiles the code of a battle before it is needed: the first touch, wave and champion must not wait for the compiler.</summary>
internal static class CodeWarmUp
{
    private const BindingFlags All =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void Start()
    {
        var battle = typeof(GameController)
            .Assembly.GetTypes()
            .Concat(typeof(BattleScene).Assembly.GetTypes().Where(type => type.Namespace == typeof(BattleScene).Namespace));
        Compile(battle, null);
        var start = new Lifetime();
        InitialState.OnGameLoaded.Listen(start, CompileRest);

        // The rest waits until the game has loaded: it is the larger part, and the start needs every core.
        void CompileRest()
        {
            start.Dispose();
            Compile(battle.Concat(typeof(Rng).Assembly.GetTypes()).Concat(typeof(Thing).Assembly.GetTypes()), []);
        }
    }

    /// <param name="generics">Given, it gathers the lists and tables that the types keep, and these are compiled, too: each kind of item has code of its own.</param>
    private static void Compile(IEnumerable<Type> types, HashSet<Type>? generics) =>
        new Thread(() =>
        {
            try
            {
                foreach (var type in types)
                    if (!type.ContainsGenericParameters)
                        Compile(type, generics);
            }
            catch (Exception e)
            {
                // Nothing is lost: what isn't prepared is compiled when it is needed.
                Log.Warn($"Not all code could be prepared: {e.Message}");
            }
        })
        {
            IsBackground = true,
            Priority = ThreadPriority.BelowNormal,
            Name = "Compiler",
        }.Start();

    internal static void Compile(Type type, HashSet<Type>? generics)
    {
        var items = Array.ConvertAll(type.GenericTypeArguments, item => item.TypeHandle);
        foreach (var method in type.GetMethods(All).Cast<MethodBase>().Concat(type.GetConstructors(All)))
            // A foreign function is looked for in its library at once, and not every system has that library.
            if (!method.IsAbstract && !method.ContainsGenericParameters && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl))
                RuntimeHelpers.PrepareMethod(method.MethodHandle, items.Length > 0 ? items : null);
        if (generics is null)
            return;
        foreach (var field in type.GetFields(All))
            if (field.FieldType is { IsGenericType: true, IsInterface: false } kept && !kept.IsSubclassOf(typeof(Delegate)) && generics.Add(kept))
                Compile(kept, generics);
    }
}
