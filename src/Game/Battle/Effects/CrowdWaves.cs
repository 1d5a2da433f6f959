namespace Tumbrix.Battle;

/// <summary>A blow on the road runs through the crowds as a ring of hopping toys. It is only seen: for the world they stay where they are.</summary>
public sealed class CrowdWaves(GameControllerBridge driver)
{
    /// <summary>Metres a second.</summary>
    private const float Speed = 20;

    /// <summary>The nearest toys hop so many metres high, and those at the end of its reach not at all.</summary>
    public void Send(Vector3 place, float reach, float height)
    {
        foreach (var mob in driver.Units.Mobs)
        {
            float distance = Vector2.Distance(mob.Position.xz(), place.xz());
            if (distance < reach && !mob.IsDead)
                mob.Hop(height * (1 - distance / reach), after: distance / Speed);
        }
    }
}
