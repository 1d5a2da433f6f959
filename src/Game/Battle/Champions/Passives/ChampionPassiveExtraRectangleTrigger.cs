namespace Tumbrix.Battle;

public sealed class ChampionPassiveExtraRectangleTrigger : ChampionPassiveExtraTrigger<GeoRectangleTrigger>
{
    /// <summary>Metres ahead, and to the side.</summary>
    public float Length = 1,
        Width = 1;

    protected override void Describe(GeoRectangleTrigger trigger)
    {
        trigger.Width = Length;
        trigger.Height = Width;
    }
}
