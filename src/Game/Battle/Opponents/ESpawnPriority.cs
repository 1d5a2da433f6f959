namespace Tumbrix.Battle;

/// <summary>How large a part of each wave an opponent fires.</summary>
public enum ESpawnPriority
{
    LOW = 0,
    MEDIUM = 1,
    HIGH = 2,

    /// <summary>It never fires.</summary>
    NONE = 3,
}
