namespace Tumbrix.Engine;

/// <summary>A named place in the tree of a scene. What it does is in its components.</summary>
public sealed partial class Node : Thing
{
    internal static readonly List<Component> NoParts = [];

    internal readonly List<Node> ChildNodes = [];
    internal List<Component> Parts = NoParts;
    internal Scene? OwnScene;
    internal string OwnName;
    internal int OwnLayer;
    internal bool IsKept;

    private Vector3 m_Position,
        m_Scale = Vector3.One;
    private Quaternion m_Rotation = Quaternion.Identity;
    private Matrix4x4 m_World = Matrix4x4.Identity;
    private Quaternion m_WorldRotation = Quaternion.Identity;
    private bool m_IsStale = true;

    public Node(string name, Thing? parent = null)
    {
        Node = this;
        OwnName = name;
        if (parent is not null)
            MoveUnder(parent.Node, keepWorld: false);
    }

    internal Node? ParentNode { get; private set; }

    internal bool OwnActive { get; set; } = true;

    internal bool IsActiveInTree { get; private set; }

    internal bool IsAlive { get; private set; } = true;

    internal Node Top
    {
        get
        {
            var n = this;
            while (n.ParentNode is { } up)
                n = up;
            return n;
        }
    }

    /// <summary>Changes with every movement of the node or of one above it: lets caches see that they are old.</summary>
    internal int PlaceVersion { get; private set; }

    public override string ToString() => ParentNode is null ? OwnName : $"{ParentNode}/{OwnName}";

    // Tree

    internal bool IsBelow(Node other)
    {
        for (var n = ParentNode; n is not null; n = n.ParentNode)
            if (n == other)
                return true;
        return false;
    }

    internal int SiblingIndex
    {
        get => ParentNode?.ChildNodes.IndexOf(this) ?? 0;
        set
        {
            if (ParentNode is not { } parent)
                return;
            parent.ChildNodes.Remove(this);
            parent.ChildNodes.Insert(Math.Clamp(value, 0, parent.ChildNodes.Count), this);
            parent.RaiseChildrenChanged();
        }
    }

    internal void MoveUnder(Node? parent, bool keepWorld)
    {
        if (!IsAlive || parent == ParentNode)
            return;
        if (parent is { IsAlive: false })
        {
            Log.Error($"{this} can't go below {parent}, which is destroyed.", this);
            return;
        }
        for (var n = parent; n is not null; n = n.ParentNode)
            if (n == this)
            {
                Log.Error($"{this} can't go below itself.", this);
                return;
            }
        var (place, turn) = keepWorld ? (WorldPosition, WorldRotation) : default;

        var old = ParentNode;
        old?.ChildNodes.Remove(this);
        old?.RaiseChildrenChanged();
        ParentNode = parent;
        parent?.ChildNodes.Add(this);
        parent?.Placement?.Adopt(this);
        parent?.RaiseChildrenChanged();
        MarkMoved();
        if (keepWorld)
        {
            WorldPosition = place;
            WorldRotation = turn;
        }
        RefreshActivity();
    }

    private void RaiseChildrenChanged()
    {
        Placement?.ChildrenChanged();
        foreach (var part in Parts)
            part.OnChildrenChanged();
    }

    internal void Add(Component part)
    {
        if (ReferenceEquals(Parts, NoParts))
            Parts = new(2);
        part.Node = this;
        Parts.Add(part);
        part.OnAdded();
    }

    /// <summary>For a component that nobody built with its tree: if that lives already, it begins at once.</summary>
    internal T AddLate<T>(T part)
        where T : Component
    {
        Add(part);
        if (IsActiveInTree)
        {
            part.CreateIfDue();
            part.RefreshOn();
        }
        return part;
    }

    // Activity

    internal void SetActive(bool active)
    {
        if (!IsAlive || OwnActive == active)
            return;
        OwnActive = active;
        ParentNode?.RaiseChildrenChanged();
        RefreshActivity();
    }

    /// <summary>True at the top of a loaded scene; below it activity follows from the parents.</summary>
    internal bool IsRoot { get; set; }

    internal void RefreshActivity()
    {
        bool active = OwnActive && IsAlive && (IsRoot || ParentNode is { IsActiveInTree: true });
        if (active == IsActiveInTree)
            return;
        var parts = Lists<Component>.Take();
        if (active)
        {
            Wake(parts);
            foreach (var part in parts)
                part.CreateIfDue();
            foreach (var part in parts)
                part.RefreshOn();
        }
        else
        {
            Sleep(parts);
            foreach (var part in parts)
                part.StopAll();
            foreach (var part in parts)
                part.RefreshOn();
            foreach (var part in parts)
                part.AfterDeactivation();
        }
        Lists<Component>.Return(parts);
    }

    private void Wake(List<Component> parts)
    {
        IsActiveInTree = true;
        parts.AddRange(Parts);
        foreach (var child in ChildNodes)
            if (child.OwnActive && child.IsAlive)
                child.Wake(parts);
    }

    private void Sleep(List<Component> parts)
    {
        IsActiveInTree = false;
        parts.AddRange(Parts);
        foreach (var child in ChildNodes)
            if (child.IsActiveInTree)
                child.Sleep(parts);
    }

    // End

    internal void Doom()
    {
        if (!IsAlive)
            return;
        ParentNode?.ChildNodes.Remove(this);
        ParentNode?.RaiseChildrenChanged();
        var parts = Graveyard.TakeList();
        Kill(parts);
        foreach (var part in parts)
            part.StopAll();
        Graveyard.Add(parts);
    }

    internal void DoomNow()
    {
        if (!IsAlive)
            return;
        Doom();
        Graveyard.BuryLast();
    }

    private void Kill(List<Component> parts)
    {
        IsAlive = false;
        IsActiveInTree = false;
        parts.AddRange(Parts);
        foreach (var child in ChildNodes)
            child.Kill(parts);
    }

    // Place

    /// <summary>Where the interface decides the place, it is asked to bring it up to date before anybody reads it.</summary>
    internal IPlacement? Placement { get; set; }

    /// <summary>Its own place is its place in the world, whatever is above it: a canvas on the screen.</summary>
    internal bool IgnoresParents { get; set; }

    private Node? Above => IgnoresParents ? null : ParentNode;

    /// <summary>The local position as it was last written, without asking the layout.</summary>
    internal Vector3 RawPosition => m_Position;

    internal Vector3 OwnPosition
    {
        get
        {
            Placement?.Refresh();
            return m_Position;
        }
        set
        {
            if (m_Position == value)
                return;
            m_Position = value;
            Placement?.Moved();
            Change();
        }
    }

    /// <summary>For the interface's layout: changes the place without telling the layout about it.</summary>
    internal void Place(Vector3 position)
    {
        if (m_Position == position)
            return;
        m_Position = position;
        Change();
    }

    internal Quaternion OwnRotation
    {
        get => m_Rotation;
        set
        {
            if (m_Rotation == value)
                return;
            m_Rotation = value;
            Change();
        }
    }

    internal Vector3 OwnScale
    {
        get => m_Scale;
        set
        {
            if (m_Scale == value)
                return;
            m_Scale = value;
            Change();
        }
    }

    internal Vector3 WorldPosition
    {
        get => WorldMatrix.Translation;
        set => OwnPosition = Above is { } parent ? parent.FromWorld(value) : value;
    }

    internal Quaternion WorldRotation
    {
        get
        {
            _ = WorldMatrix;
            return m_WorldRotation;
        }
        set => OwnRotation = Above is { } parent ? Quaternion.Normalize(Quaternion.Conjugate(parent.WorldRotation) * value) : value;
    }

    internal Vector3 ScaleInWorld
    {
        get
        {
            var s = m_Scale;
            for (var n = Above; n is not null; n = n.Above)
                s *= n.m_Scale;
            return s;
        }
    }

    internal Matrix4x4 WorldMatrix
    {
        get
        {
            Refresh();
            return m_World;
        }
    }

    /// <summary>Makes its place in the world that of all the places above it.</summary>
    internal void Refresh()
    {
        Placement?.Refresh();
        if (!m_IsStale)
            return;
        var own = Matrix4x4.CreateScale(m_Scale) * Matrix4x4.CreateFromQuaternion(m_Rotation);
        own.Translation = m_Position;
        if (Above is { } parent)
        {
            m_World = own * parent.WorldMatrix;
            m_WorldRotation = parent.m_WorldRotation * m_Rotation;
        }
        else
        {
            m_World = own;
            m_WorldRotation = m_Rotation;
        }
        m_IsStale = false;
    }

    internal Vector3 FromWorld(Vector3 world)
    {
        var p = Above is { } parent ? parent.FromWorld(world) : world;
        Placement?.Refresh();
        p -= m_Position;
        if (!m_Rotation.IsIdentity)
            p = Vector3.Transform(p, Quaternion.Conjugate(m_Rotation));
        return m_Scale == Vector3.One ? p : new(Divide(p.X, m_Scale.X), Divide(p.Y, m_Scale.Y), Divide(p.Z, m_Scale.Z));

        static float Divide(float a, float b) => b == 0 ? 0 : a / b;
    }

    internal Vector3 PointIn(Node ancestor, Vector3 point)
    {
        for (var n = this; n is not null && n != ancestor; n = n.ParentNode)
            point = Vector3.Transform(point * n.m_Scale, n.m_Rotation) + n.OwnPosition;
        return point;
    }

    private void Change()
    {
        Placement?.Disturb();
        MarkMoved();
    }

    internal void MarkMoved()
    {
        PlaceVersion++;
        // A stale node has only stale ones below it, unless somebody read them since; a read makes its parents fresh first.
        if (m_IsStale)
            return;
        m_IsStale = true;
        foreach (var child in ChildNodes)
            child.MarkMoved();
    }
}

/// <summary>Decides a node's place in its stead, as layout does in the interface.</summary>
internal interface IPlacement
{
    void Refresh();

    /// <summary>Somebody wrote the local position.</summary>
    void Moved();

    /// <summary>The node stands or looks different from before.</summary>
    void Disturb();

    /// <summary>A child was added, removed, moved among its siblings or switched on or off.</summary>
    void ChildrenChanged();

    /// <summary>A node has just become a child.</summary>
    void Adopt(Node child);
}
