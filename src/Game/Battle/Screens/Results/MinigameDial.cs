namespace Tumbrix.Battle;

/// <summary>The segments of the dial on the success screen.</summary>
public sealed class MinigameDial : Asset
{
    public List<MinigameResultSegment> Segments = [];

    public override IEnumerable<string> Validate()
    {
        float covered = -180;
        foreach (var segment in Segments.OrderBy(segment => segment.MinMaxRotation.X))
        {
            if (segment.MinMaxRotation.X > covered)
                yield return $"nothing lies between {covered} and {segment.MinMaxRotation.X} degrees";
            covered = MathF.Max(covered, segment.MinMaxRotation.Y);
        }
        if (covered < 180)
            yield return $"nothing lies between {covered} and 180 degrees";
    }
}

public sealed class MinigameResultSegment
{
    /// <summary>Lowest and highest angle in degrees; both belong to it.</summary>
    public Vector2 MinMaxRotation;
    public float Multiplier = 2;
}
