namespace Tumbrix.Engine;

/// <summary>A description of a tree, from which any number of copies can be made.</summary>
public interface ITemplate
{
    /// <summary>The class of the top component, known without building.</summary>
    Type Class { get; }

    string Name { get; }

    internal Component Make(Node? parent, Making making, Action<Component>? values);
}

public interface ITemplate<out T> : ITemplate
    where T : Component
{
    /// <summary>One copy that is built, but never injected or active: read values, size and markers there before you create.</summary>
    T Sample { get; }
}

/// <summary>A template of a component class, with values of its own, or from a file under content.</summary>
public sealed class Template<T> : ITemplate<T>
    where T : Component
{
    private readonly Action<T>? m_Values;
    private readonly NodeFile? m_File;
    private T? m_Sample;

    public Template(Action<T>? values = null) => m_Values = values;

    internal Template(NodeFile file) => m_File = file;

    internal static Template<T> Plain { get; } = new();

    public Type Class => m_File?.Class ?? typeof(T);

    public string Name => m_File?.Path ?? typeof(T).Name;

    public T Sample
    {
        get
        {
            if (m_Sample is not null)
                return m_Sample;
            var making = new Making();
            m_Sample = (T)((ITemplate)this).Make(null, making, null);
            making.Finish(null);
            return m_Sample;
        }
    }

    Component ITemplate.Make(Node? parent, Making making, Action<Component>? values)
    {
        if (m_File is not null)
            return m_File.Make(parent, making, values);
        var node = new Node(typeof(T).Name, parent);
        if (parent is not null)
            node.Layer = parent.Layer;
        var part = Activator.CreateInstance<T>();
        making.Add(node, part, c =>
        {
            m_Values?.Invoke((T)c);
            values?.Invoke(c);
        });
        return part;
    }

    public override string ToString() => Name;
}
