namespace Tumbrix.Battle;

/// <summary>Effects and moving things that are shown and hidden together.</summary>
public sealed class VisualFeedbackGroup : Component
{
    public List<Particles> VFX = [];

    /// <summary>Nodes whose clip of that name plays while the group is shown.</summary>
    public List<Animator> Animators = [];
    public string AnimBoolName = "Visible";

    public void Show() => Set(true);

    public void Hide() => Set(false);

    private void Set(bool shown)
    {
        foreach (var effect in VFX)
        {
            if (shown)
                effect.Play();
            else
                effect.Stop();
        }
        foreach (var animator in Animators)
            animator.Set(AnimBoolName, shown);
    }
}
