namespace Tumbrix.Engine;

/// <summary>Fades everything below its node, or takes it out of reach.</summary>
public sealed class Group : Component
{
    private float m_Alpha = 1;

    /// <summary>Multiplies with the groups above.</summary>
    public float Alpha
    {
        get => m_Alpha;
        set
        {
            if (m_Alpha == value)
                return;
            m_Alpha = value;
            Rect.Disturb();
        }
    }

    /// <summary>Otherwise the controls below do nothing; they still catch hits.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Otherwise the finger reaches what lies behind.</summary>
    public bool CatchesHits { get; set; } = true;

    internal override void OnAdded() => Rect.Group = this;

    /// <summary>How much of a node can be seen: its group's alpha, or a single graphic's own.</summary>
    internal static float AlphaOf(Node node) =>
        node.Placement is Rect { Group: { } group } ? group.Alpha
        : IsSingle(node) ? node.Get<IColored>()!.Color.A
        : 1;

    /// <summary>A node with others below it gets a group for this.</summary>
    internal static void SetAlpha(Node node, float alpha)
    {
        if (node.Placement is Rect { Group: { } known })
        {
            known.Alpha = alpha;
            return;
        }
        if (IsSingle(node))
        {
            node.Get<IColored>()!.Color = node.Get<IColored>()!.Color.WithAlpha(alpha);
            return;
        }
        if (node.Placement is null)
            return;
        node.AddLate(new Group { m_Alpha = alpha });
    }

    private static bool IsSingle(Node node) =>
        node.Placement is Rect rect ? node.ChildNodes.Count == 0 && rect.Graphics is { NextOnNode: null } : node.Get<IColored>() is not null;

    protected override void OnEnable() => Rect.Disturb();

    protected override void OnDisable() => Rect.Disturb();
}

public sealed partial class Builder
{
    /// <summary>A group on the node in hand.</summary>
    public Builder Group(out Group group, float alpha = 1)
    {
        group = Making.Add<Group>(Node, g => g.Alpha = alpha);
        return this;
    }
}
