/*
 * Raises OnCrossed for each touch that OnUnitTouch is told of, but shakes the camera and raises
 * OnCameraShakeFinished only for the first touch after a chunk starts. OnCreate hands this
 * component to the bridge and arms the shake on onStartChunk; CrossLine disarms it. Both signals
 * are static, so a listener needs no reference to the line.
 */
namespace Tumbrix.Battle;

/// <summary>The line before the cannon. An enemy that reaches it loses the chunk; the ground shakes once for each chunk.</summary>
public sealed class PlayerLine : Component
{
    private const float ShakeSeconds = 1.5f;

    private static readonly ShakeShape s_Shake = new()
    {
        Strength = 0.3f,
        Sustain = 0.2f,
        Decay = 0.6f,
    };

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private PlayerLineBridge m_Bridge = null!;
    /// <summary>
    /// False until the first onStartChunk, so a crossing before that raises OnCrossed alone.
    /// </summary>
    private bool m_CanTriggerCameraShake;

    public static Signal OnCrossed { get; } = new();

    public static Signal OnCameraShakeFinished { get; } = new();

    public PlayerLineBridge Bridge => m_Bridge;

    protected override void Build(Builder b) =>
        b.With<GeoRectangleTrigger>(out var area, a =>
            {
                a.Width = 1;
                a.Height = 2 * Arena.HalfWidth + 2;
                a.CanInteractWithEnemy = true;
            })
            .With(out m_Bridge, bridge => bridge.RectangleTrigger = area)
            .Model("player-line");

    public void OnUnitTouch() => Run(CrossLine());

    public void ShakeCamera() => Camera.Shake(s_Shake, Position, -Vector3.UnitY);

    protected override void OnCreate()
    {
        m_Bridge.Init(this);
        m_GameEventsDispatcher.onStartChunk.Listen(this, _ => m_CanTriggerCameraShake = true);
    }

    private IEnumerator<Wait> CrossLine()
    {
        OnCrossed.Invoke();
        if (!m_CanTriggerCameraShake)
            yield break;
        // Cleared before the wait: touches during the 1.5 seconds end at the break above, so
        // neither the shake nor its finish is doubled.
        m_CanTriggerCameraShake = false;
        ShakeCamera();
        yield return Wait.Seconds(ShakeSeconds);
        OnCameraShakeFinished.Invoke();
    }
}
