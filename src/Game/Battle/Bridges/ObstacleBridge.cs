/*
 * Connects an Obstacle to the simulation world. Init stores the obstacle with its registration
 * values, takes a trigger from the line, rectangle and circle fields, and calls Register;
 * AddToWorld reads what Init stored. While registered, updates push the trigger, and the position
 * too if units run to the obstacle. Damage and lost units are passed straight on to the obstacle.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed class ObstacleBridge : TargetBridge, IObstacleBridge
{
    /// <summary>The player's units run to it.</summary>
    public bool IsTargetOpti;
    public GeoLineTrigger? LineTrigger;
    public GeoRectangleTrigger? RectangleTrigger;
    public GeoCircleTrigger? CircleTrigger;

    private GeoTrigger? m_Trigger;
    private Obstacle? m_Obstacle;
    private int m_HealthPoints;
    private bool m_InteractWithAlly,
        m_InteractWithEnemy,
        m_SpecialDamageTaken,
        m_IsDeathProtected;

    public IGeoTriggerBridge? Trigger => m_Trigger;

    protected override bool CanRegister => m_Obstacle is not null;

    /// <summary>An obstacle that comes back, after its chunk or its node was off, has these values again.</summary>
    public void Init(
        Obstacle obstacle,
        int healthPoint,
        bool interactWithAlly,
        bool interactWithEnemy,
        bool specialDamageTaken,
        bool isDeathProtected
    )
    {
        // Takes the present position as the baseline, so PushPosition stays silent until the node
        // is at least 0.00001 away from it.
        NotePosition();
        m_Obstacle = obstacle;
        m_HealthPoints = healthPoint;
        m_InteractWithAlly = interactWithAlly;
        m_InteractWithEnemy = interactWithEnemy;
        m_SpecialDamageTaken = specialDamageTaken;
        m_IsDeathProtected = isDeathProtected;
        m_Trigger = OnlyTrigger("Obstacle", LineTrigger, RectangleTrigger, CircleTrigger);
        // Comes last, since CanRegister and AddToWorld read the fields set above.
        Register();
    }

    public void SetActive(bool active) => m_Trigger?.SetActive(active);

    public bool TakeDamageFromGameController(int damage) => m_Obstacle!.TakeDamageFromGameController(damage);

    public void OnUnitLost() => m_Obstacle!.OnUnitLost();

    protected override GenerationalId AddToWorld() =>
        GameController.RegisterObstacle(
            EntityId,
            m_Obstacle!.Type,
            this,
            m_SpecialDamageTaken,
            m_IsDeathProtected,
            IsTargetOpti,
            m_HealthPoints,
            m_InteractWithAlly,
            m_InteractWithEnemy
        );

    protected override void RemoveFromWorld() => GameController.UnregisterObstacle(EntityId);

    protected override void OnUpdate()
    {
        if (!IsRegistered)
            return;
        Push(m_Trigger, EntityId);
        if (IsTargetOpti)
            PushPosition();
    }
}
