/*
 * Cuts one rectangle out of the sand, centred on the node and turned by RotationDegrees alone,
 * since the node's own rotation and scale are not read.
 */
namespace Tumbrix.Minigames;

/// <summary>A hollow with corners.</summary>
public sealed class BoxClipper : Component, IClipInitializable, ICheckedContent
{
    public float Width = 1,
        Height = 1,
        RotationDegrees;

    public void Init(RuntimeCircleClipper clipper) => clipper.CutBoxHoleAt(Position.AsVector2(), new(Width, Height), RotationDegrees);

    public IEnumerable<string> Validate()
    {
        if (Width < 0.1f || Height < 0.1f)
            yield return "Width and Height are at least 0.1";
    }
}
