namespace Tumbrix.Core;

/// <summary>Ends its node some time after it was first active.</summary>
public sealed class SelfDestroy : Component
{
    /// <summary>Seconds of game time.</summary>
    public float Delay = 1;

    protected override void OnCreate() => Node.Destroy(after: Delay);
}
