namespace Tumbrix.Engine;

/// <summary>Creates nodes and plain objects with the services of one container.</summary>
public sealed class Instantiator
{
    private readonly Container m_Container;

    internal Instantiator(Container container, Node root)
    {
        m_Container = container;
        Root = root;
    }

    /// <summary>The top of its scene: nodes without a parent appear here.</summary>
    public Node Root { get; }

    public T Create<T>(Thing? parent = null, Action<T>? values = null)
        where T : Component, new() => Create(Template<T>.Plain, parent, values);

    public T Create<T>(ITemplate<T> template, Thing? parent = null, Action<T>? values = null)
        where T : Component
    {
        // Built below nothing, so that no hook runs before the tree is whole.
        var making = new Making();
        var part = (T)template.Make(null, making, null);
        making.Finish(this);
        values?.Invoke(part);
        part.SetParent(parent ?? Ui.ParentFor(part.Node, Root));
        return part;
    }

    /// <summary>A plain object; constructor parameters that no extra argument fits come from the container.</summary>
    public T New<T>(params object[] arguments) => (T)m_Container.New(typeof(T), arguments);

    public T Resolve<T>()
        where T : class => (T)m_Container.Resolve(typeof(T), null)!;

    public void Inject(object target)
    {
        if (target is Component c)
        {
            if (c.Instantiator is not null)
                return;
            c.Instantiator = this;
        }
        m_Container.InjectFields(target);
    }
}
