/*
 * A press and a release only set a flag; while it is set, every update asks the Shooter to fire,
 * and its charge decides whether a burst leaves.
 */
namespace Tumbrix.Battle;

/// <summary>Fires for as long as the finger is held.</summary>
public sealed class InputShooter : Component
{
    public Shooter Shooter = null!;

    private bool m_IsInputDown;

    protected override void OnEnable()
    {
        GameInput.OnInputDown.Listen(WhileOn, Press);
        GameInput.OnInputUp.Listen(WhileOn, Release);
    }

    /// <summary>
    /// A release while disabled goes unheard, so the flag is dropped here.
    /// </summary>
    protected override void OnDisable() => m_IsInputDown = false;

    protected override void OnUpdate()
    {
        if (m_IsInputDown)
            Shooter.FireAllUnits();
    }

    private void Press(Vector3 position) => m_IsInputDown = true;

    private void Release(Vector3 position) => m_IsInputDown = false;
}
