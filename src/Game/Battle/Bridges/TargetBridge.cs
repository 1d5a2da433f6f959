using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The bridge of something that units run to: the world hears when it moves.</summary>
public abstract class TargetBridge : ElementBridge
{
    private const float SqrMoved = 1e-10f;

    private Vector3 m_LastPosition;

    protected void NotePosition() => m_LastPosition = Position;

    protected void PushPosition()
    {
        var position = Position;
        if (Vector3.DistanceSquared(position, m_LastPosition) < SqrMoved)
            return;
        m_LastPosition = position;
        GameController.UpdateTargetPosition(EntityId, position);
    }
}
