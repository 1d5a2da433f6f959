namespace Tumbrix.Minigames;

/// <summary>The ring under a finger, as wide as its cut.</summary>
public sealed class DigRing : Component
{
    public float Radius = 0.75f;

    protected override void Build(Builder b) =>
        b.Canvas(c => c.Scale(Radius / 100).Child("Ring", ring => ring.Size(200, 200).Panel("dig-ring")), world: true);
}
