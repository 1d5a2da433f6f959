namespace Tumbrix.Engine;

/// <summary>What an installer fills.</summary>
public sealed class Bindings
{
    private readonly Container m_Container,
        m_Visible;

    internal Bindings(Container container, Container visible)
    {
        m_Container = container;
        m_Visible = visible;
    }

    public Binding<T> Bind<T>() => m_Container.Add(new Binding<T>());

    public Binding<T> Instance<T>(T instance)
        where T : notnull
    {
        var binding = m_Container.Add(new Binding<T>());
        binding.Made = instance;
        binding.IsGiven = true;
        return binding;
    }

    /// <summary>A component of the scene's own tree.</summary>
    public Binding<T> FromScene<T>()
        where T : Component
    {
        var binding = m_Container.Add(new Binding<T>());
        binding.Source = c => c.Root.Below<T>(inactive: true) ?? throw new InvalidOperationException($"The scene has no {typeof(T).Name}.");
        return binding;
    }

    /// <summary>Private bindings, of which one service comes out, under T and all interfaces of the class bound to it.</summary>
    public void Export<T>(Action<Bindings> install)
        where T : class
    {
        var inner = m_Container.MakeInner();
        install(new Bindings(inner, m_Visible));
        m_Container.Adopt(inner, typeof(T));
    }

    /// <summary>A service of the scenes above; those of this one are not there yet.</summary>
    public T Get<T>()
        where T : class => (T)(m_Visible.Resolve(typeof(T), null) ?? throw new InvalidOperationException($"Nobody above offers {typeof(T).Name}."));
}
