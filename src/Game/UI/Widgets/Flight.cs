namespace Tumbrix.UI;

/// <summary>How small icons fly from where something was won to its counter: few of them, close behind each other.</summary>
public sealed class Flight : Asset
{
    /// <summary>The picture; its life is the time in the air.</summary>
    public string Effect = "";

    /// <summary>The time in the air counts for each unit of the way: far counters take longer.</summary>
    public bool LifetimeDependingOnDistance;

    /// <summary>However large the amount is, no more pieces than this carry it.</summary>
    public int MostPieces = 12;

    /// <summary>Seconds between two pieces.</summary>
    public float Gap = 0.045f;

    /// <summary>Degrees: they set out this way, within so wide an angle.</summary>
    public float ShapeDirection = 90,
        ShapeAngle = 360;

    /// <summary>How far they would fly by themselves, as a part of the way to the target. Over their life.</summary>
    public MinMax SpeedFactor = 0.5f;

    /// <summary>How much the target has drawn them in. Over their life, from 0 to 1.</summary>
    public MinMax AttractionCurve = Curve.EaseInOut;

    public string LeaveSound = "",
        ArriveSound = "";

    public int AmountPerPiece(int amount) => Math.Max(1, (int)MathF.Ceiling(amount / (float)MostPieces));

    public override IEnumerable<string> Validate()
    {
        if (Content.Get<Effect>(Effect) is null)
            yield return $"there is no effect '{Effect}'";
        if (MostPieces < 1 || Gap <= 0)
            yield return "MostPieces and Gap must be above 0";
    }
}
