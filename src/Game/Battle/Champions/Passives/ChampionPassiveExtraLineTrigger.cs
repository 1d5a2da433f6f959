namespace Tumbrix.Battle;

public sealed class ChampionPassiveExtraLineTrigger : ChampionPassiveExtraTrigger<GeoLineTrigger>
{
    /// <summary>To his side, and ahead.</summary>
    public Vector2 Point1,
        Point2;

    protected override void Describe(GeoLineTrigger trigger)
    {
        trigger.Point1 = Point1;
        trigger.Point2 = Point2;
    }
}
