namespace Tumbrix.Engine;

/// <summary>Plays the clips that are declared in Build, beside what they move.</summary>
public sealed class Animator : Component
{
    internal static Animator AddTo(Node node)
    {
        var animator = new Animator();
        node.Add(animator);
        if (node.ActiveInTree) { animator.CreateIfDue(); animator.RefreshOn(); }
        return animator;
    }
}
