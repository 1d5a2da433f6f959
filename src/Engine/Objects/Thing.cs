namespace Tumbrix.Engine;

/// <summary>What a node offers, and each of its components as its own. So a component will do wherever a node is asked for.</summary>
public abstract partial class Thing
{
    public Node Node { get; internal set; } = null!;

    public string Name
    {
        get => Node.OwnName;
        set => Node.OwnName = value;
    }

    /// <summary>0 to 31, for drawing and physics.</summary>
    public int Layer
    {
        get => Node.OwnLayer;
        set => Node.OwnLayer = value;
    }

    /// <summary>The node's own flag; <see cref="ActiveInTree"/> counts its parents too.</summary>
    public bool Active
    {
        get => Node.OwnActive;
        set => Node.SetActive(value);
    }

    public bool ActiveInTree => Node.IsActiveInTree;

    /// <summary>False from the moment of <see cref="Destroy()"/> on.</summary>
    public bool Alive => Node.IsAlive;

    public Node? Parent => Node.ParentNode;

    public IReadOnlyList<Node> Children => Node.ChildNodes;

    public Scene? Scene => Node.Top.OwnScene;

    /// <summary>Place among the siblings; a higher one is drawn later.</summary>
    public int Index
    {
        get => Node.SiblingIndex;
        set => Node.SiblingIndex = value;
    }

    public void ToFront() => Node.SiblingIndex = int.MaxValue;

    public void ToBack() => Node.SiblingIndex = 0;

    public void SetLayer(int layer, bool deep = true)
    {
        Node.OwnLayer = layer;
        if (!deep)
            return;
        foreach (var child in Node.ChildNodes)
            child.SetLayer(layer);
    }

    public void SetParent(Thing? parent, bool keepWorld = false) => Node.MoveUnder(parent?.Node, keepWorld);

    // Place

    public Vector3 Position
    {
        get => Node.WorldPosition;
        set => Node.WorldPosition = value;
    }

    public Quaternion Rotation
    {
        get => Node.WorldRotation;
        set => Node.WorldRotation = value;
    }

    public Vector3 Euler
    {
        get => Maths.Euler.FromRotation(Rotation);
        set => Rotation = Maths.Euler.ToRotation(value);
    }

    public Vector3 LocalPosition
    {
        get => Node.OwnPosition;
        set => Node.OwnPosition = value;
    }

    public Quaternion LocalRotation
    {
        get => Node.OwnRotation;
        set => Node.OwnRotation = value;
    }

    public Vector3 LocalEuler
    {
        get => Maths.Euler.FromRotation(LocalRotation);
        set => LocalRotation = Maths.Euler.ToRotation(value);
    }

    public Vector3 Scale
    {
        get => Node.OwnScale;
        set => Node.OwnScale = value;
    }

    public Vector3 WorldScale => Node.ScaleInWorld;

    /// <summary>From this node's space to the world, as a row-vector matrix.</summary>
    public Matrix4x4 World => Node.WorldMatrix;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 world) => Node.FromWorld(world);

    /// <summary>Moves along the node's own axes.</summary>
    public void Move(Vector3 by) => Position += Vector3.Transform(by, Rotation);

    /// <summary>This node's place in the space of an ancestor, also while the ancestor is scaled to 0.</summary>
    public Vector3 PlaceIn(Thing ancestor) => Node.PointIn(ancestor.Node, Vector3.Zero);

    /// <summary>Moves in physics steps, and so is drawn with all below it between its last two places. Bodies and shapes always do.</summary>
    public bool Stepped
    {
        get => Node.IsStepped;
        set => Node.IsStepped = value;
    }

    /// <summary>As <see cref="World"/>, but where the node is drawn between two physics steps.</summary>
    public Matrix4x4 DrawnWorld => Node.DrawnMatrix;

    // Search

    /// <summary>The first component of this class or interface on the node itself.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var c in Node.Parts)
            if (c is T t)
                return t;
        return null;
    }

    /// <summary>On this node or the nearest above it.</summary>
    public T? Above<T>()
        where T : class
    {
        for (var n = Node; n is not null; n = n.ParentNode)
            if (n.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>On this node or the first below it; parents first, siblings in order.</summary>
    public T? Below<T>(bool inactive = false)
        where T : class
    {
        if (!inactive && !Node.OwnActive)
            return null;
        if (Node.Get<T>() is { } own)
            return own;
        foreach (var child in Node.ChildNodes)
            if (child.Below<T>(inactive) is { } found)
                return found;
        return null;
    }

    public List<T> AllBelow<T>(List<T> list, bool inactive = false)
        where T : class
    {
        if (!inactive && !Node.OwnActive)
            return list;
        foreach (var c in Node.Parts)
            if (c is T t)
                list.Add(t);
        foreach (var child in Node.ChildNodes)
            child.AllBelow(list, inactive);
        return list;
    }

    /// <summary>The node at a path of names such as "Yard/Left"; ".." leads up, "." stays.</summary>
    public Node? Find(string path)
    {
        var at = Node;
        foreach (string step in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = step switch
            {
                "." => at,
                ".." => at.ParentNode,
                _ => at.ChildNodes.Find(n => n.OwnName == step),
            };
            if (at is null)
                return null;
        }
        return at;
    }

    // End

    /// <summary>Takes the whole tree out at once; OnDisable and OnDestroy follow at the end of the frame.</summary>
    public void Destroy() => Node.Doom();

    public void Destroy(float after) => Graveyard.Schedule(Node, after);

    public void DestroyNow() => Node.DoomNow();

    /// <summary>The whole tree, up to the scene's own top, stays when the scene closes.</summary>
    public void Keep()
    {
        var top = Node;
        while (top.ParentNode is { IsRoot: false } up)
            top = up;
        top.IsKept = true;
    }
}

public static class ThingExtensions
{
    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Thing? thing) => thing is { Node.IsAlive: true };
}
