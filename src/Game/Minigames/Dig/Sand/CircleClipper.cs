namespace Tumbrix.Minigames;

/// <summary>A piece of a chunk that is cut out of the sand when the level starts.</summary>
public interface IClipInitializable
{
    void Init(RuntimeCircleClipper clipper);
}

/// <summary>A round hollow.</summary>
public sealed class CircleClipper : Component, IClipInitializable, ICheckedContent
{
    public float Radius = 1;
    public bool MultiplyByXScale;

    /// <summary>Draws it out along the node's x, into a line with round ends.</summary>
    public float Length;

    public void Init(RuntimeCircleClipper clipper)
    {
        var half = Right.AsVector2() * Length / 2;
        var middle = Position.AsVector2();
        clipper.CutRoundedLine(middle - half, middle + half, MultiplyByXScale ? Radius * Scale.X : Radius, playFxAlongTheLine: false);
    }

    public IEnumerable<string> Validate()
    {
        if (Radius < 0.1f)
            yield return "the Radius is at least 0.1";
    }
}
