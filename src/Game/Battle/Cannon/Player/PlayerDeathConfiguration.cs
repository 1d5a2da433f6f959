namespace Tumbrix.Battle;

/// <summary>What is shown when the player's line is crossed.</summary>
public sealed class PlayerDeathConfiguration
{
    public bool IsExplosionEnabled,
        IsCameraFocusEnabled;
}
