/*
 * Boosts units that touch a rectangular trigger, along a direction stored beforehand rather than
 * read at the touch. Build sizes the trigger and the pad's model from the same Size, and OnCreate
 * hooks the touch handler to the bridge, which passes each touched unit on.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A pad that throws units forward, along its own direction.</summary>
public sealed class Turbo : Effector, IChunkElement, ICheckedContent
{
    /// <summary>Metres to the side and forward.</summary>
    public Vector2 Size = new(2.2f);

    /// <summary>In multiples of the unit's running speed, and seconds.</summary>
    public float SpeedMultiplier = 2.5f,
        Duration = 0.9f;
    public string BoostSfx = "turbo";

    private UnitTouchBridge m_Bridge = null!;
    private TouchedModel m_Pad = null!;
    /// <summary>
    /// Taken on creation and again at each ActivateInChunk call, so turning the pad in between does
    /// not change the push.
    /// </summary>
    private Vector3 m_Direction;

    public void ActivateInChunk(bool activate)
    {
        m_Direction = Forward;
        m_Bridge.ActivateInChunk(activate);
    }

    protected override void Build(Builder b) =>
        b.With<GeoRectangleTrigger>(out var area, a =>
            {
                // The trigger's width runs along the pad's forward axis, hence the swap of X and
                // Y.
                a.Width = Size.Y;
                a.Height = Size.X;
                a.CanInteractWithAlly = a.CanInteractWithEnemy = true;
            })
            .With(out m_Bridge, bridge => bridge.Trigger = area)
            .Use(out m_Pad, pad =>
            {
                pad.File = "turbo";
                pad.Light = 0.12f;
                // The model has scale 1 at a Size of 2.2; a Size of 4.4 by 2.2 doubles it sideways
                // only.
                pad.Scale = new(Size.X / 2.2f, 1, Size.Y / 2.2f);
            });

    protected override void OnCreate()
    {
        m_Direction = Forward;
        m_Bridge.Init(OnUnitTouch);
    }

    /// <summary>
    /// Wrapped before the cast so that the float stays small and precise: at 601 seconds the pose
    /// time is 1.
    /// </summary>
    protected override void OnUpdate() => m_Pad.Model.Pose("live", (float)(Time.Now % 600));

    private void OnUnitTouch(UnitOpti unit)
    {
        MovementController.BoostUnit(unit.Id, SpeedMultiplier, Duration, m_Direction, MovementOpti.BoostSource.Turbo, ignoreUnitBaseSpeed: false);
        (unit.Bridge as UnitBridgeBase)?.OnTurbo();
        m_Pad.Touch();
        Sound.Post(BoostSfx, this);
    }

    public IEnumerable<string> Validate()
    {
        if (Size.X <= 0 || Size.Y <= 0)
            yield return "has no Size that units can touch";
        if (SpeedMultiplier <= 0 || Duration <= 0)
            yield return "SpeedMultiplier and Duration must be above 0";
        foreach (string problem in Arena.CheckReach(this, Size.X / 2))
            yield return problem;
    }
}
