using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Describes a new node and what is below it. Everything seen or pressed adds its own method in its own file.</summary>
public sealed partial class Builder
{
    internal Builder(Node node, Making making)
    {
        Node = node;
        Making = making;
    }

    /// <summary>The node in hand.</summary>
    public Node Node { get; }

    internal Making Making { get; }

    // The node in hand

    public Builder At(float x, float y, float z = 0) => At(new Vector3(x, y, z));

    public Builder At(Vector3 place)
    {
        // An interface node counts from its anchors, whatever size its parent will have.
        if (Node.Placement is Rect rect)
        {
            rect.Anchored = new(place.X, place.Y);
            Node.Place(Node.RawPosition with { Z = place.Z });
        }
        else
            Node.LocalPosition = place;
        return this;
    }

    public Builder Turn(float yaw)
    {
        Node.LocalRotation = Euler.Yaw(yaw);
        return this;
    }

    public Builder Turn(Vector3 angles)
    {
        Node.LocalEuler = angles;
        return this;
    }

    public Builder Scale(float scale) => Scale(new Vector3(scale));

    public Builder Scale(Vector3 scale)
    {
        Node.Scale = scale;
        return this;
    }

    public Builder Layer(int layer)
    {
        Node.SetLayer(layer);
        return this;
    }

    public Builder Inactive()
    {
        Node.Active = false;
        return this;
    }

    /// <summary>Adds a component to the node in hand; its own Build runs here, after the values are set.</summary>
    public Builder With<T>(out T part, Action<T>? values = null)
        where T : Component, new()
    {
        part = Making.Add(Node, values);
        return this;
    }

    public Builder With<T>(Action<T>? values = null)
        where T : Component, new() => With(out _, values);

    // Children

    public Builder Child(out Node child, Action<Builder>? contents = null, [CallerArgumentExpression(nameof(child))] string name = "")
    {
        child = new Node(NameOf(name, "Node"), Node) { Layer = Node.Layer };
        contents?.Invoke(new Builder(child, Making));
        return this;
    }

    public Builder Child(string name, Action<Builder>? contents = null)
    {
        var child = new Node(name, Node) { Layer = Node.Layer };
        contents?.Invoke(new Builder(child, Making));
        return this;
    }

    /// <summary>A child from a template, or from the class alone.</summary>
    public Builder Use<T>(out T part, ITemplate<T> template, Action<T>? values = null, [CallerArgumentExpression(nameof(part))] string name = "")
        where T : Component
    {
        part = (T)template.Make(Node, Making, values is null ? null : c => values((T)c));
        part.Name = NameOf(name, part.Name);
        return this;
    }

    public Builder Use<T>(ITemplate<T> template, Action<T>? values = null)
        where T : Component => Use(out _, template, values, "");

    public Builder Use<T>(out T part, Action<T>? values = null, [CallerArgumentExpression(nameof(part))] string name = "")
        where T : Component, new() => Use(out part, Template<T>.Plain, values, name);

    public Builder Use<T>(Action<T>? values = null)
        where T : Component, new() => Use(out _, Template<T>.Plain, values, "");

    /// <summary>A child with one component, named after the variable that takes it: what the methods of the visible components are made of.</summary>
    internal Builder AddChild<T>(out T part, string variable, Action<T>? values)
        where T : Component, new()
    {
        var child = new Node(NameOf(variable, typeof(T).Name), Node) { Layer = Node.Layer };
        part = Making.Add(child, values);
        return this;
    }

    /// <summary>"m_Ok" becomes "Ok"; what takes no variable keeps the other name.</summary>
    internal static string NameOf(string variable, string otherwise)
    {
        string name = variable[(variable.LastIndexOfAny([' ', '.']) + 1)..];
        if (name.Length > 2 && name[1] == '_')
            name = name[2..];
        if (name.Length == 0 || name == "_" || !char.IsLetter(name[0]))
            return otherwise;
        return char.ToUpperInvariant(name[0]) + name[1..];
    }
}
