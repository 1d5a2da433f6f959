namespace Tumbrix.Battle;

/// <summary>One of the ways that a guide sends units: in its node's direction, or to an opponent while that one stands.</summary>
public sealed class GuideDirection : Component
{
    /// <summary>Its weight among the others.</summary>
    public float Chances = 1;
    public Opponent? Target;

    public bool IsOpenTo(int teamId) => Target is null || Target.AttackableComponent.IsAlive && Target.TeamId != teamId;
}
