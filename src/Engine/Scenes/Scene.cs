namespace Tumbrix.Engine;

/// <summary>One loaded scene: a tree and the services that live as long as it does.</summary>
public sealed class Scene
{
    internal Scene(int number, string name, Container? parent)
    {
        Number = number;
        Name = name;
        Root = new Node(name)
        {
            OwnScene = this,
            IsRoot = true,
            OwnActive = false,
        };
        Container = new Container(parent, Root);
    }

    public int Number { get; }

    public string Name { get; }

    public Node Root { get; }

    public bool IsLoaded { get; internal set; }

    /// <summary>Creates nodes in this scene, with its services.</summary>
    public Instantiator Instantiator => Container.Instantiator;

    internal Container Container { get; }
}
