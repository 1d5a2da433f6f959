/*
 * Moves a hand icon to the cannon's screen position in each late update, and leaves it where it
 * was while there is no level, living cannon or main camera.
 */
using Tumbrix.Battle;

namespace Tumbrix.DevTools;

/// <summary>A hand that follows the cannon, as a player's would.</summary>
public sealed class PlayerTracker : Component
{
    [Inject]
    private LevelManager m_Levels = null!;

    protected override void Build(Builder b) => b.Size(0, 0).Image("icons/hand", x => x.CatchesHits = false, size: new(180), at: new(30, -90));

    protected override void OnLateUpdate()
    {
        if (m_Levels.CurrentLevel?.PlayerController.Cannon is { Alive: true } cannon && Camera.Main is { } camera)
            Position = camera.ToScreen(cannon.Position) with { Z = 0 };
    }
}
