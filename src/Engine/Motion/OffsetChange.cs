namespace Tumbrix.Engine;

/// <summary>Adds to a property what the way says, on top of whatever else moves it; so several add up.</summary>
internal sealed class OffsetChange(Thing target, Property property, Func<float, Vector3> way) : Change(target)
{
    private Vector3 m_Added;

    /// <summary>The way up and down again, several times.</summary>
    public static Func<float, Vector3> Jump(float height, int count) =>
        part =>
        {
            float jump = part * count % 1;
            return part == 1 ? default : new(0, height * 4 * jump * (1 - jump), 0);
        };

    public override void Begin() => m_Added = default;

    public override void Set(float part)
    {
        var offset = way(part);
        if (offset == m_Added)
            return;
        property.Write(Target!, property.Read(Target!) + new Vector4(offset - m_Added, 0));
        m_Added = offset;
    }
}

/// <summary>Swings a property about its start value, less and less, and ends there.</summary>
internal sealed class PunchChange(Thing target, Property property, Vector3 by, int vibrato, float elasticity) : Change(target)
{
    private Vector4 m_Start;

    public override void Begin() => m_Start = property.Read(Target!);

    public override void Set(float part)
    {
        float swing = part == 1 ? 0 : (1 - part) * MathF.Sin(MathF.PI * Math.Max(1, vibrato) * part);
        property.Write(Target!, m_Start + new Vector4(by * (swing < 0 ? swing * elasticity : swing), 0));
    }
}
