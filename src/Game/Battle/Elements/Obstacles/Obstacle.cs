using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A structure that units run into. The plain kind cannot be damaged, and the unit that touches it is lost.</summary>
public class Obstacle : Effector, IChunkElement
{
    public ObstacleType Type;

    private ObstacleBridge m_Bridge = null!;

    public event Action? Activated, Deactivated;

    protected ObstacleBridge Bridge => m_Bridge;

    protected override void Build(Builder b)
    {
        var shape = b.Node.Get<GeoTrigger>();
        b.With(out m_Bridge, bridge =>
        {
            bridge.LineTrigger = shape as GeoLineTrigger;
            bridge.RectangleTrigger = shape as GeoRectangleTrigger;
            bridge.CircleTrigger = shape as GeoCircleTrigger;
        });
    }

    public virtual void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    /// <summary>Answers whether the hit destroyed it.</summary>
    public virtual bool TakeDamageFromGameController(int damage) => false;

    public override void ChangeActiveState(bool active)
    {
        m_Bridge.SetActive(active);
        (active ? Activated : Deactivated)?.Invoke();
    }

    protected override void OnCreate() => m_Bridge.Init(this, -1, interactWithAlly: true, interactWithEnemy: false, specialDamageTaken: false, isDeathProtected: false);
}
