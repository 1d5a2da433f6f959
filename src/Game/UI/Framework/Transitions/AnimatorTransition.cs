namespace Tumbrix.UI;

/// <summary>Plays the screen's own clips; without a name, none.</summary>
public sealed class AnimatorTransition : UITransition
{
    public string OpenClip = "Show",
        CloseClip = "Hide";

    public override void AnimateOpen(Thing target, Action whenDone) => Animate(target, OpenClip, whenDone);

    public override void AnimateClose(Thing target, Action whenDone) => Animate(target, CloseClip, whenDone);

    private void Animate(Thing target, string clip, Action whenDone)
    {
        if (ActiveInTree)
            Run(Play(target, clip, whenDone));
        else
            whenDone();
    }

    private static IEnumerator<Wait> Play(Thing target, string clip, Action whenDone)
    {
        // Also for a screen that is switched off meanwhile: else the interface would stay blocked.
        try
        {
            if (clip.Length > 0 && target.Get<Animator>() is { } animator)
                yield return animator.Play(clip);
        }
        finally
        {
            if (target.Alive)
                whenDone();
        }
    }
}
