namespace Tumbrix.Core;

/// <summary>Comes with its clip "Show" and goes with "Hide".</summary>
public class EffectController : Component
{
    public void Show() => Anim.Play("Show");

    public void HideAndDestroy() => Run(Leave());

    private IEnumerator<Wait> Leave()
    {
        yield return Anim.Play("Hide");
        Destroy();
    }
}
