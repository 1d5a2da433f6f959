namespace Tumbrix.Battle;

public sealed class ChampionPassiveExtraCircleTrigger : ChampionPassiveExtraTrigger<GeoCircleTrigger>
{
    public float Radius = 1;

    protected override void Describe(GeoCircleTrigger trigger) => trigger.Radius = Radius;
}
