using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Only to be seen: it flies to a place with an ease for each axis, so that one of them can make the arc.</summary>
public sealed class TweenedProjectile : PooledVisualFX
{
    public Ease EaseX,
        EaseY,
        EaseZ;

    public void InitTween(Vector3 targetPosition, float duration, float delay, Action? onComplete)
    {
        this.MoveTo(targetPosition.X, duration, Axis.X).Ease(EaseX).After(delay);
        this.MoveTo(targetPosition.Y, duration, Axis.Y).Ease(EaseY).After(delay);
        this.MoveTo(targetPosition.Z, duration, Axis.Z).Ease(EaseZ).After(delay).Then(() => onComplete?.Invoke());
    }
}
