using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// The kerb of a road, which keeps crowds from the water. While there are too many units, those that touch it are lost.
/// So is an enemy whom his own wave has squeezed around its far end: he would march to the player beside the road.
/// </summary>
public sealed class PlatformEdge : Component, IChunkElement
{
    private const float Kerb = 1,
        Beside = 1.4f;

    public float Length = 40;

    private UnitTouchBridge m_Bridge = null!,
        m_BesideBridge = null!;
    private GameControllerBridge? m_GameControllerBridge;

    public void ActivateInChunk(bool activate)
    {
        m_Bridge.ActivateInChunk(activate);
        m_BesideBridge.ActivateInChunk(activate);
    }

    protected override void Build(Builder b) =>
        b.With<GeoRectangleTrigger>(out var area, a =>
            {
                a.Width = Length;
                a.Height = 0.2f;
                a.CanInteractWithAlly = a.CanInteractWithEnemy = true;
            })
            .With(out m_Bridge, bridge => bridge.Trigger = area)
            .Child("Wall", wall => wall.At(Kerb / 2, 0).With<GroundShape>(shape => (shape.Size, shape.Height) = (new(Kerb, Length), 3)))
            .Child("Beside", beside =>
                beside
                    .At(Kerb + Beside / 2, 0)
                    .With<GeoRectangleTrigger>(out var area, a => (a.Width, a.Height, a.CanInteractWithEnemy) = (Length, Beside, true))
                    .With(out m_BesideBridge, bridge => bridge.Trigger = area)
            );

    protected override void OnCreate()
    {
        ActivateInChunk(false);
        m_Bridge.Init(OnUnitTouch);
        m_BesideBridge.Init(OnUnitBeside);
    }

    // Roads are also built where no battle is.
    protected override void OnStart() => m_GameControllerBridge = Scenes.All(new List<GameControllerBridge>()).FirstOrDefault();

    private void OnUnitTouch(UnitOpti unit)
    {
        if (m_GameControllerBridge is { ShouldLimitUnits: true } && GameController.GetAttackable(unit.Id.EntityId).CurrentLife > 0)
            GameController.KillUnit(unit.Id, DeathAnim.Instant);
    }

    // A large body on the road reaches over the kerb.
    private void OnUnitBeside(UnitOpti unit)
    {
        if (ToLocal(unit.Position).X > 0 && GameController.GetAttackable(unit.Id.EntityId).CurrentLife > 0)
            GameController.KillUnit(unit.Id, DeathAnim.Instant);
    }
}
