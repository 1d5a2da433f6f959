namespace Tumbrix.Core;

/// <summary>
/// Lets another camera look at the world for a while, such as that of a cannon on offer, and then the scene's own one again: the player's base or
/// the level. Where a point is seen, and what lies below a finger, <see cref="Camera.Main"/> knows.
/// </summary>
public sealed class CameraManager(Instantiator instantiator)
{
    private readonly Queue<(VirtualCamera? Camera, Action? Done)> m_QueuedTransitions = new();
    private readonly EffectsController m_EffectsController = new(instantiator, () => Camera.Main);
    private VirtualCamera? m_Guest;
    private bool m_IsTransitioning;

    /// <summary>Set by whoever shows the cannon, for as long as it stands there.</summary>
    public VirtualCamera? CannonSpecialOfferCamera { get; set; }

    public void TransitionToDiorama(Action? done = null) => QueueTransitionTo(null, done);

    public void TransitionToCannonSpecialOfferCamera(Action? done = null) => QueueTransitionTo(CannonSpecialOfferCamera, done);

    /// <summary>Calls back and switches, both at once. If the callback asks for another camera, that one is switched to instead. None is the scene's own.</summary>
    public void QueueTransitionTo(VirtualCamera? camera, Action? done)
    {
        m_QueuedTransitions.Enqueue((camera, done));
        if (m_IsTransitioning)
            return;
        m_IsTransitioning = true;
        try
        {
            while (m_QueuedTransitions.TryDequeue(out var next))
            {
                camera = next.Camera;
                next.Done?.Invoke();
            }
        }
        finally
        {
            m_IsTransitioning = false;
            Show(camera);
        }
    }

    public void ShowEffect(ITemplate<EffectController> effect) => m_EffectsController.ShowEffect(effect);

    public void HideEffect(ITemplate<EffectController> effect) => m_EffectsController.HideEffect(effect);

    private void Show(VirtualCamera? camera)
    {
        if (m_Guest.IsAlive())
            m_Guest.Enabled = false;
        m_Guest = camera;
        if (m_Guest.IsAlive())
            m_Guest.Enabled = true;
    }
}
