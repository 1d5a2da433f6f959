/*
 * Builds services by reflection and hands them to each other through constructors and injected
 * members. Bindings are first collected by Add and Adopt, and Seal then files them by type. After
 * that MakeEager, Initialize and Tick run the scene, in this order, until Dispose ends it. A
 * request goes through Resolve, which searches from this container up through its parents; Find
 * chooses the binding, and Make builds it once in its home container. ResolveException gathers the
 * names on the way back out, so that a failure shows who needed what.
 */
using System.Collections;
using System.Reflection;

namespace Tumbrix.Engine;

/// <summary>
/// The services of one scene: one instance of each, made when first asked for. It sees the services of its parents.
/// </summary>
public sealed class Container : IDisposable
{
    /// <summary>
    /// What is injected depends on the type alone, so the containers share the result of the
    /// reflection.
    /// </summary>
    private static readonly Dictionary<Type, (FieldInfo[] Fields, PropertyInfo[] Properties)> s_Injected = [];

    private readonly List<Binding> m_All = [];
    /// <summary>
    /// Without a list of types, the binding itself tells at Seal what it serves as; an export
    /// brings its own list.
    /// </summary>
    private readonly List<(Binding Binding, Type[]? As)> m_Offers = [];
    /// <summary>
    /// Filled by Seal, so before that Find has nothing to offer from this container.
    /// </summary>
    private readonly Dictionary<Type, List<Binding>> m_ByType = [];
    private readonly Container? m_Parent;
    private readonly Lifetime m_Lifetime;
    private ITick[] m_Ticks = [];
    private bool m_IsSealed;

    internal Container(Container? parent, Node root, Lifetime? lifetime = null)
    {
        m_Parent = parent;
        m_Lifetime = lifetime ?? new();
        Root = root;
        Instantiator = new Instantiator(this, root);
    }

    internal Node Root { get; }

    internal Instantiator Instantiator { get; }

    // Binding

    internal Binding<T> Add<T>(Binding<T> binding)
    {
        // The home makes the service, so its dependencies are looked up from there, whoever asks
        // for it.
        binding.Home = this;
        m_All.Add(binding);
        m_Offers.Add((binding, null));
        return binding;
    }

    /// <summary>For private bindings: their services live as long as this container's own.</summary>
    internal Container MakeInner() => new(this, Root, m_Lifetime);

    /// <summary>
    /// The inner container is sealed first, since Find sees nothing before. Its parent is this
    /// container, so private services can use those here, while the way back is open only to the
    /// exported one. A binding limited by OnlyFor isn't found here, as no receiver is named.
    /// </summary>
    internal void Adopt(Container inner, Type service)
    {
        inner.Seal();
        var core = inner.Find(service, null) ?? throw new InvalidOperationException($"An export of {service.Name} binds nothing under it.");
        // The inner services live with this container, but only the exported one is seen here.
        m_All.AddRange(inner.m_All);
        // A class Foo with IFoo and IDisposable, exported as IFoo, is offered as IFoo and
        // IDisposable; Distinct drops the second IFoo.
        m_Offers.Add((core, [.. core.Class.GetInterfaces().Prepend(service).Distinct()]));
    }

    private void Register(Type type, Binding binding)
    {
        if (!m_ByType.TryGetValue(type, out var list))
            m_ByType[type] = list = [];
        // An instance bound as IFoo with both Interfaces and Self names IFoo twice. Filed twice,
        // it would look like two rival services to Find.
        if (!list.Contains(binding))
            list.Add(binding);
    }

    /// <summary>All is bound: from now on services can be asked for.</summary>
    internal void Seal()
    {
        if (m_IsSealed)
            return;
        m_IsSealed = true;
        // What is replaced by a binding of its own class is never made.
        var replaced = m_All.Where(b => b.IsReplacement).Select(b => b.Class).ToHashSet();
        // This concerns bindings of the very same class. Two classes behind one interface both
        // stay, and Find prefers the replacement when asked.
        m_All.RemoveAll(b => !b.IsReplacement && replaced.Contains(b.Class));
        m_Offers.RemoveAll(offer => !m_All.Contains(offer.Binding));
        foreach (var (binding, types) in m_Offers)
        foreach (var type in types ?? binding.ServesAs)
            Register(type, binding);
    }

    // Life

    internal void MakeEager()
    {
        foreach (var binding in m_All.ToArray())
            if (binding.StartsWithScene || binding.Made is IInitialize or ITick)
                Make(binding, null);
    }

    /// <summary>
    /// Needs MakeEager before it, because it takes only what is made by now; a service made later
    /// gets neither Initialize nor Tick from here. The sorting is stable, so equal places keep the
    /// order of binding, and an object bound twice is called once.
    /// </summary>
    internal void Initialize()
    {
        var made = m_All.Where(b => b.Made is not null).OrderBy(b => b.Place).Select(b => b.Made!).Distinct().ToArray();
        m_Ticks = [.. made.OfType<ITick>()];
        foreach (var service in made.OfType<IInitialize>())
        {
            // A failure is logged and the remaining services still start.
            try
            {
                service.Initialize();
            }
            catch (Exception e)
            {
                Log.Exception(e, service);
            }
        }
    }

    internal void Tick()
    {
        foreach (var service in m_Ticks)
        {
            try
            {
                service.Tick();
            }
            catch (Exception e)
            {
                Log.Exception(e, service);
            }
        }
    }

    /// <summary>
    /// Ticking and the shared lifetime end first, so that cancellation is signalled before the
    /// services go. They are then disposed in reverse: with places 0, 0 and 5, the one at 5 goes
    /// first, then the later of the two at 0.
    /// </summary>
    public void Dispose()
    {
        m_Ticks = [];
        m_Lifetime.Dispose();
        foreach (var service in m_All.Where(b => b.IsOwned).OrderBy(b => b.Place).Select(b => b.Made!).Distinct().Reverse())
        {
            if (service is not IDisposable disposable)
                continue;
            try
            {
                disposable.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e, service);
            }
        }
    }

    // Resolving

    internal object? Resolve(Type type, Type? receiver)
    {
        // These three depend on the container that is asked. A service is built in its home, so it
        // receives the lifetime of its own scene even when a child scene asked for it.
        if (type == typeof(Instantiator))
            return Instantiator;
        if (type == typeof(Lifetime))
            return m_Lifetime;
        if (type == typeof(Container))
            return this;
        // The nearest container wins, so a child's binding hides its parent's without an error;
        // rivals count only within one container.
        for (var c = this; c is not null; c = c.m_Parent)
            if (c.Find(type, receiver) is { } binding)
                return c.Make(binding, receiver);
        // Reached only if nobody bound the generic type itself, so an explicitly bound list goes
        // before a collected one.
        return type.IsGenericType ? ResolveGeneric(type, receiver) : null;
    }

    private Binding? Find(Type type, Type? receiver)
    {
        if (!m_ByType.TryGetValue(type, out var list))
            return null;
        // The usual case, answered without building any lists.
        if (list is [{ Receiver: null } only])
            return only;
        // Bindings made for this receiver go before general ones, and only within the chosen group
        // does a replacement push out the rest. Two replacements still end in the error below.
        var own = receiver is null ? [] : list.FindAll(b => b.Receiver?.IsAssignableFrom(receiver) == true);
        var offers = own.Count > 0 ? own : list.FindAll(b => b.Receiver is null);
        if (offers.Exists(b => b.IsReplacement))
            offers.RemoveAll(b => !b.IsReplacement);
        if (offers.Count < 2)
            return offers.FirstOrDefault();
        string classes = string.Join(" and ", offers.Select(b => (b.Made?.GetType() ?? b.Class).Name));
        throw new ResolveException(type, $"is bound more than once, to {classes}; take one away, or say that it Replaces() the other");
    }

    private object? ResolveGeneric(Type type, Type? receiver)
    {
        var kind = type.GetGenericTypeDefinition();
        var of = type.GetGenericArguments()[0];
        if (kind == typeof(IReadOnlyList<>) || kind == typeof(IEnumerable<>) || kind == typeof(IReadOnlyCollection<>))
        {
            // An array serves as all three kinds of collection. With nothing bound it is empty and
            // not null, so a wanted list never counts as missing.
            var found = new List<object>();
            CollectAll(of, receiver, found);
            var array = Array.CreateInstance(of, found.Count);
            for (int i = 0; i < found.Count; i++)
                array.SetValue(found[i], i);
            return array;
        }
        // The type argument is known only at run time, hence the call by reflection. It merely
        // creates the delegate; the service is looked up when that is used.
        if (kind == typeof(Lazy<>) || kind == typeof(Func<>))
            return typeof(Container)
                .GetMethod(kind == typeof(Lazy<>) ? nameof(LazyOf) : nameof(FuncOf), BindingFlags.NonPublic | BindingFlags.Instance)!
                .MakeGenericMethod(of)
                .Invoke(this, [receiver]);
        return null;
    }

    private Lazy<T> LazyOf<T>(Type? receiver) => new(FuncOf<T>(receiver));

    /// <summary>
    /// A missing service shows up only when the function is called, not when its owner is made.
    /// This delay also lets two services refer to each other.
    /// </summary>
    private Func<T> FuncOf<T>(Type? receiver) => () => (T)(Resolve(typeof(T), receiver) ?? throw Missing(typeof(T), receiver));

    /// <summary>
    /// Parents come first, then this container in the order of registration. Unlike in Find,
    /// general and receiver-bound services are both taken, and a replacement doesn't push out the
    /// others.
    /// </summary>
    private void CollectAll(Type type, Type? receiver, IList found)
    {
        m_Parent?.CollectAll(type, receiver, found);
        if (!m_ByType.TryGetValue(type, out var list))
            return;
        foreach (var binding in list)
            if (binding.Receiver is null || receiver is not null && binding.Receiver.IsAssignableFrom(receiver))
                found.Add(Make(binding, receiver)!);
    }

    private object Make(Binding binding, Type? receiver)
    {
        if (binding.Made is { } made)
            return made;
        // An exported binding is filed here but belongs to the inner container, which alone sees
        // its private dependencies.
        if (binding.Home != this)
            return binding.Home.Make(binding, receiver);
        // If A needs B and B needs A, the second request for A arrives while A is still marked,
        // and the message reads A → B → A.
        if (binding.IsMaking)
            throw new ResolveException(binding.Class, "needs itself; break the circle with Lazy<T> or Func<T>");
        binding.IsMaking = true;
        try
        {
            made = binding.Source is { } source ? source(this) : New(binding.Class, binding.Arguments);
            if (made is Component c)
                Instantiator.Inject(c);
            // Set only after injection, so a circle through an injected field is caught too. After
            // a failure it stays empty, and the next request tries again.
            binding.Made = made;
            return made;
        }
        catch (ResolveException e)
        {
            throw e.Through(binding.Class);
        }
        finally
        {
            binding.IsMaking = false;
        }
    }

    /// <summary>Takes the constructor with the most parameters; extra arguments come first, then services, then defaults.</summary>
    internal object New(Type type, object?[] arguments)
    {
        if (type.IsAbstract)
            throw new ResolveException(type, "can't be made; bind a class or a function");
        var constructor = type.GetConstructors(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance)
            .MaxBy(c => c.GetParameters().Length)!;
        var parameters = constructor.GetParameters();
        var values = new object?[parameters.Length];
        // A copy, from which each argument is taken once: of two strings, the first goes to the
        // first string parameter and the second to the next.
        var left = new List<object?>(arguments);
        for (int i = 0; i < parameters.Length; i++)
        {
            var wanted = parameters[i].ParameterType;
            int given = left.FindIndex(a => a is not null && wanted.IsInstanceOfType(a));
            if (given >= 0)
            {
                values[i] = left[given];
                left.RemoveAt(given);
                continue;
            }
            // The class being made is the receiver, which is what OnlyFor is compared with.
            values[i] = Resolve(wanted, type);
            if (values[i] is not null)
                continue;
            if (!parameters[i].HasDefaultValue)
                throw Missing(wanted, type);
            values[i] = parameters[i].DefaultValue;
        }
        try
        {
            // Without this flag reflection would wrap the exceptions, and the catch below would
            // miss a ResolveException.
            object made = constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, values, null);
            InjectFields(made);
            return made;
        }
        catch (ResolveException e)
        {
            throw e.Through(type);
        }
    }

    /// <summary>
    /// Runs after the constructor, so injected members aren't filled yet while it executes. Here a
    /// service that can't be found is an error, with no default to fall back on.
    /// </summary>
    internal void InjectFields(object target)
    {
        var type = target.GetType();
        if (!s_Injected.TryGetValue(type, out var members))
            s_Injected[type] = members = MembersOf(type);
        foreach (var field in members.Fields)
            field.SetValue(target, Resolve(field.FieldType, type) ?? throw Missing(field.FieldType, type));
        foreach (var property in members.Properties)
            property.SetValue(target, Resolve(property.PropertyType, type) ?? throw Missing(property.PropertyType, type));
    }

    private static (FieldInfo[], PropertyInfo[]) MembersOf(Type type)
    {
        // Reflection on a derived class leaves out the private members of its bases, so each level
        // is asked for its own. Inserting at the front puts those of the base first.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new List<FieldInfo>();
        var properties = new List<PropertyInfo>();
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
        {
            fields.InsertRange(0, t.GetFields(own).Where(f => f.IsDefined(typeof(InjectAttribute))));
            properties.InsertRange(0, t.GetProperties(own).Where(p => p.IsDefined(typeof(InjectAttribute))));
        }
        return ([.. fields], [.. properties]);
    }

    private static ResolveException Missing(Type service, Type? receiver)
    {
        var e = new ResolveException(service, "is bound nowhere");
        return receiver is null ? e : e.Through(receiver);
    }
}

/// <summary>Stops the start, and tells the chain of names that led to what is missing.</summary>
public sealed class ResolveException : Exception
{
    private readonly Type m_Service;
    private readonly string m_Problem;
    /// <summary>
    /// Runs from the innermost class outwards, as the exception rises; Message turns it round. If
    /// Shop needs Wallet and Wallet needs an unbound IClock, it holds Wallet, Shop and reads Shop →
    /// Wallet → IClock.
    /// </summary>
    private readonly List<Type> m_Chain = [];

    internal ResolveException(Type service, string problem)
    {
        m_Service = service;
        m_Problem = problem;
    }

    public override string Message => $"{string.Join(" → ", m_Chain.AsEnumerable().Reverse().Append(m_Service).Select(t => t.Name))} {m_Problem}.";

    internal ResolveException Through(Type by)
    {
        // New and Make can both report the same class, which should appear once.
        if (m_Chain.LastOrDefault() != by)
            m_Chain.Add(by);
        return this;
    }
}
