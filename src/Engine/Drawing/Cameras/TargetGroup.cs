namespace Tumbrix.Engine;

/// <summary>Stands in the weighted middle of its members, for a camera to follow.</summary>
public sealed class TargetGroup : Component
{
    private readonly List<(Thing Member, float Weight)> m_Members = [];

    /// <summary>Adds a member, or changes its weight.</summary>
    public void SetMember(Thing member, float weight)
    {
        int at = m_Members.FindIndex(m => m.Member == member);
        if (at < 0)
            m_Members.Add((member, weight));
        else
            m_Members[at] = (member, weight);
        Refresh();
    }

    protected override void OnUpdate() => Refresh();

    private void Refresh()
    {
        var sum = Vector3.Zero;
        float weights = 0;
        foreach (var (member, weight) in m_Members)
        {
            if (!member.Alive || weight <= 0)
                continue;
            sum += member.DrawnWorld.Translation * weight;
            weights += weight;
        }
        if (weights > 0)
            Position = sum / weights;
    }
}
