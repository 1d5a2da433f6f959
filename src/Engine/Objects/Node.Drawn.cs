namespace Tumbrix.Engine;

public sealed partial class Node
{
    /// <summary>Set while the node moves in physics steps.</summary>
    internal StepPose? StepPose { get; private set; }

    internal bool IsStepped
    {
        get => StepPose is not null;
        set
        {
            if (value != IsStepped)
                StepPose = value ? StepPose.AddTo(this) : null;
        }
    }

    /// <summary>From this node's space to where it is drawn: between the last two steps, if it or one above it moves in steps.</summary>
    internal Matrix4x4 DrawnMatrix
    {
        get
        {
            var shift = Vector3.Zero;
            for (var n = this; n is not null; n = n.Above)
            {
                if (n.StepPose is not { } pose)
                    continue;
                if (pose.IsTurning)
                    return DrawnBelow;
                if (!pose.IsMoving)
                    continue;
                var way = pose.Place - n.m_Position;
                shift += n.Above is null ? way : Vector3.TransformNormal(way, n.Above.WorldMatrix);
            }
            var world = WorldMatrix;
            world.Translation += shift;
            return world;
        }
    }

    /// <summary>The long way, needed only where something turns.</summary>
    private Matrix4x4 DrawnBelow
    {
        get
        {
            var own = Matrix4x4.CreateScale(m_Scale) * Matrix4x4.CreateFromQuaternion(StepPose?.Turn ?? m_Rotation);
            own.Translation = StepPose?.Place ?? OwnPosition;
            return Above is null ? own : own * Above.DrawnBelow;
        }
    }
}
