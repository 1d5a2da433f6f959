namespace Tumbrix.UI;

/// <summary>Plays the screen's own clips; without a name, none.</summary>
public sealed class AnimatorTransition : UITransition
{
    public string OpenClip = "Show", CloseClip = "Hide";

    public override void AnimateOpen(Thing target, Action whenDone) => Run(Play(target, OpenClip, whenDone));

    public override void AnimateClose(Thing target, Action whenDone) => Run(Play(target, CloseClip, whenDone));

    private static IEnumerator<Wait> Play(Thing target, string clip, Action whenDone)
    {
        if (clip.Length > 0 && target.Get<Animator>() is { } animator) yield return animator.Play(clip);
        whenDone();
    }
}
