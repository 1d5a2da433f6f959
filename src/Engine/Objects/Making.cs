namespace Tumbrix.Engine;

/// <summary>One tree in the making: its components, and what can only be set once the tree is whole.</summary>
internal sealed class Making
{
    private readonly List<Component> m_Parts = [];
    private readonly List<Action> m_References = [];

    public T Add<T>(Node node, Action<T>? values)
        where T : Component, new()
    {
        var part = new T();
        Add(node, part, values is null ? null : c => values((T)c));
        return part;
    }

    public void Add(Node node, Component part, Action<Component>? values)
    {
        node.Add(part);
        m_Parts.Add(part);
        values?.Invoke(part);
        part.Build(new Builder(node, this));
    }

    /// <summary>References to other nodes are filled in when all of them exist.</summary>
    public void Later(Action setReference) => m_References.Add(setReference);

    public void Finish(Instantiator? injector)
    {
        foreach (var set in m_References)
            set();
        if (injector is null)
            return;
        foreach (var part in m_Parts)
            injector.Inject(part);
    }
}
