/*
 * Answers whether an enemy unit or a structure is in a rectangle that moves and turns with this
 * component; the answers use the rectangle as UpdateArea last laid it, so call Init for the team
 * first and UpdateArea before asking.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The rectangle in which a champion notices enemies.</summary>
public sealed class ChampionTargetDetector : Component
{
    /// <summary>From the champion: to his side, and ahead.</summary>
    public Vector2 DetectionOffset,
        DetectionSize;

    private readonly RectangleColliderData m_DetectionCollider = new();
    private int m_TeamId;

    public void Init(int teamId) => m_TeamId = teamId;

    public void UpdateArea() => ChampionsColliderHelper.UpdateCollider(m_DetectionCollider, this, DetectionOffset, DetectionSize);

    /// <summary>
    /// For team 0 allyUnits is false, for any other team true.
    /// </summary>
    public bool ExistsEnemyUnitInArea() => GameController.ExistUnitInside(allyUnits: m_TeamId != 0, m_DetectionCollider);

    public bool ExistsStructureInArea() =>
        GameController.ExistAttackableStructureInside(applyToAllies: m_TeamId != 0, applyToEnemies: m_TeamId == 0, m_DetectionCollider);
}
