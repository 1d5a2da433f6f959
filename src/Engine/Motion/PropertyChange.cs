namespace Tumbrix.Engine;

/// <summary>Leads a property, or one axis of it, to a value.</summary>
internal sealed class PropertyChange(Thing target, Property property, Vector4 to, Axis axis = Axis.All, Vector4? from = null) : Change(target)
{
    private Vector4 m_From,
        m_Others;

    public override void Begin()
    {
        m_Others = property.Read(Target!);
        m_From = from ?? m_Others;
        // The end is taken as written, so that 360 is a whole turn; the start is the nearest name of the angle to 0.
        if (property.IsAngles && from is null)
            m_From = new(Num.DeltaAngle(0, m_From.X), Num.DeltaAngle(0, m_From.Y), Num.DeltaAngle(0, m_From.Z), 0);
    }

    public override void Set(float part)
    {
        var value = part switch
        {
            0 => m_From,
            1 => to,
            _ when property.IsRotation => Quaternion.Slerp(m_From.AsQuaternion(), to.AsQuaternion(), part).AsVector4(),
            _ => m_From + (to - m_From) * part,
        };
        if (axis != Axis.All)
        {
            var all = property.IsAngles ? m_Others : property.Read(Target!);
            all[(int)axis - 1] = value[(int)axis - 1];
            value = all;
        }
        property.Write(Target!, value);
    }
}
