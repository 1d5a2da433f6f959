namespace Tumbrix.Engine;

/// <summary>Switches a node on or off, and back when the clip runs back.</summary>
internal sealed class SwitchChange(Node node, bool on) : Change(node)
{
    private bool m_Was;

    public override void Begin() => m_Was = node.Active;

    public override void Set(float part) => node.Active = part > 0 ? on : m_Was;
}

/// <summary>Poses a model as its own animation has it, at its own speed.</summary>
internal sealed class AnimationChange(Node node, string animation, float seconds) : Change(node)
{
    // A builder puts a model on a node of its own, often below the one that is named.
    private readonly Model? m_Model = node.Below<Model>(inactive: true);
    private readonly CrowdUnit? m_Unit = node.Below<CrowdUnit>(inactive: true);

    public override void Begin() => m_Unit?.Play(animation);

    public override void Set(float part) => m_Model?.Pose(animation, part * seconds);
}
