namespace Tumbrix.Battle;

/// <summary>Remote record: from where a battle is seen.</summary>
public sealed class GameplayCameraSettings
{
    /// <summary>From the cannon, in metres.</summary>
    public float ZOffset = -28.34f,
        YOffset = 37.44f;

    /// <summary>Downwards, in degrees.</summary>
    public float XRotation = 44;

    /// <summary>Vertical, in degrees.</summary>
    public float FOV = 30;

    /// <summary>The picture leans towards the cannon while a chunk is fought.</summary>
    public bool IsLateralMovementEnabled;
}
