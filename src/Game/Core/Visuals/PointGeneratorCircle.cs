namespace Tumbrix.Core;

/// <summary>Marks places on the ground by children named "Point", which take the place of all that it had.</summary>
public abstract class PointGenerator : Component
{
    /// <summary>Moves each point by up to so many metres along x and z.</summary>
    public bool HasNoise;
    public float Noise = 0.3f;

    public abstract void Generate();

    public void Clear()
    {
        while (Children.Count > 0)
            Children[^1].DestroyNow();
    }

    protected override void OnCreate()
    {
        Clear();
        Generate();
    }

    protected void GeneratePoint(Vector3 place)
    {
        if (HasNoise)
            place += new Vector3(Rng.Float(-Noise, Noise), 0, Rng.Float(-Noise, Noise));
        _ = new Node("Point", this) { LocalPosition = place };
    }
}

/// <summary>Fills a fan with points, ring by ring.</summary>
public sealed class PointGeneratorCircle : PointGenerator, ICheckedContent
{
    /// <summary>Degrees from +x towards +z: the middle of the fan, and how far it opens to each side.</summary>
    public float AngleDirection,
        HalfAngle = 45;
    public float Radius = 4;

    /// <summary>Metres between two rings; along a ring the points are this offset over π apart.</summary>
    public float LineOffset = 1,
        PointOffset = 1;

    private bool HasSteps => LineOffset > 0 && PointOffset > 0;

    public override void Generate()
    {
        float first = float.DegreesToRadians(AngleDirection - HalfAngle),
            end = float.DegreesToRadians(AngleDirection + HalfAngle);
        for (float ring = LineOffset; HasSteps && ring < Radius; ring += LineOffset)
        for (float angle = first; angle < end; angle += PointOffset / (ring * MathF.PI))
            GeneratePoint(new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * ring);
    }

    public IEnumerable<string> Validate() => HasSteps ? [] : ["LineOffset and PointOffset are above 0"];
}
