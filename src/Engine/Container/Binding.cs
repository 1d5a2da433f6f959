namespace Tumbrix.Engine;

/// <summary>How one service is made, and under which types it serves. There is one instance for each container.</summary>
public abstract class Binding
{
    internal Container Home = null!;
    internal readonly Type Class;
    internal object?[] Arguments = [];
    internal Type? Receiver;
    internal int Place;
    internal bool IsEager,
        AsInterfaces,
        AsSelf,
        IsReplacement;
    internal Func<Container, object>? Source;
    internal object? Made;
    internal bool IsMaking,
        IsGiven;

    private protected Binding(Type type) => Class = type;

    internal IEnumerable<Type> ServesAs
    {
        get
        {
            if (!AsInterfaces || AsSelf)
                yield return Class;
            if (!AsInterfaces)
                yield break;
            var real = Made?.GetType() ?? Class;
            foreach (var i in real.GetInterfaces())
                yield return i;
        }
    }

    /// <summary>What came from outside, and nodes, are ended by others.</summary>
    internal bool IsOwned => Made is not null and not Component && !IsGiven;

    internal bool StartsWithScene => IsEager || typeof(IInitialize).IsAssignableFrom(Class) || typeof(ITick).IsAssignableFrom(Class);
}

public sealed class Binding<T> : Binding
{
    internal Binding()
        : base(typeof(T)) { }

    /// <summary>It serves under its interfaces instead of its class; with <see cref="Self"/> under both.</summary>
    public Binding<T> Interfaces()
    {
        AsInterfaces = true;
        return this;
    }

    public Binding<T> Self()
    {
        AsSelf = true;
        return this;
    }

    /// <summary>Made at the start of the scene, not when first asked for.</summary>
    public Binding<T> Eager()
    {
        IsEager = true;
        return this;
    }

    /// <summary>Further arguments of the constructor, matched by type.</summary>
    public Binding<T> Args(params object?[] arguments)
    {
        Arguments = arguments;
        return this;
    }

    /// <summary>Only this class, or one derived from it, receives the service.</summary>
    public Binding<T> OnlyFor<TReceiver>()
    {
        Receiver = typeof(TReceiver);
        return this;
    }

    /// <summary>Whoever asks for one such service gets this one, though the scene binds another. Without this, two are an error.</summary>
    public Binding<T> Replaces()
    {
        IsReplacement = true;
        return this;
    }

    /// <summary>Initialize and Tick run by this number (0 if not given), then by order of binding.</summary>
    public Binding<T> Order(int place)
    {
        Place = place;
        return this;
    }
}
