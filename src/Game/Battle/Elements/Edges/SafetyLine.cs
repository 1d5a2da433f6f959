/*
 * Kills each enemy that its trigger reports, by way of a bridge that gets OnUnitTouch as its
 * callback in OnCreate. ActivateInChunk passes the chunk's switch on to that bridge.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Behind it nobody can lose: every enemy that touches it falls, a champion as well.</summary>
public sealed class SafetyLine : Component, IChunkElement
{
    private UnitTouchBridge m_Bridge = null!;
    private TouchedModel m_Model = null!;

    public void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    protected override void Build(Builder b) =>
        b.With<GeoRectangleTrigger>(out var area, a =>
            {
                a.Width = 1.2f;
                // The rectangle's Height runs across the road, from one side of the arena to the
                // other; its Width is the depth of the strip.
                a.Height = 2 * Arena.HalfWidth;
                a.CanInteractWithEnemy = true;
            })
            .With(out m_Bridge, bridge => bridge.Trigger = area)
            .Use(out m_Model, m => (m.File, m.Squash) = ("player-line", 0));

    protected override void OnCreate() => m_Bridge.Init(OnUnitTouch);

    private void OnUnitTouch(UnitOpti unit)
    {
        GameController.KillUnit(unit.Id, DeathAnim.Normal);
        m_Model.Touch();
        Sound.Post("unitHit", this);
    }
}
