using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>Swings between the ends of a path in x and y, and takes the fixed bodies below it along.</summary>
public sealed class MoveOnSpline2D : MoveOnSpline
{
    public MoveOnSpline2D() => Rail = "";

    public override void MoveToRatio(float ratio)
    {
        LocalPosition = Path.Point(ratio) with { Z = LocalPosition.Z };
        LocalEuler = new(0, 0, Num.SignedAngle(Vector2.UnitX, Path.Tangent(ratio).AsVector2()));
    }

    protected override IEnumerable<string> CheckPath()
    {
        if (Path is not { Length: > 0 })
            yield return "needs a Path with a length";
    }
}
