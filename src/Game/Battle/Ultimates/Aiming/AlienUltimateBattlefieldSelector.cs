namespace Tumbrix.Battle;

/// <summary>A spot below the finger. It keeps to the road, so that no charge is thrown into the sea.</summary>
public sealed class AlienUltimateBattlefieldSelector : UltimateBattlefieldSelectorBase
{
    public float Radius = 1.5f;

    /// <summary>Metres by which it is wider than deep: for what stands across the road.</summary>
    public float Stretch;

    /// <summary>Metres that its middle stays away from the kerbs, and from the cannon.</summary>
    public float Margin = 1,
        Nearest = 3;

    private Platform Platform => Level.CurrentChunk!.Platform!;

    public void UpdatePosition(Vector3 worldPosition)
    {
        var place = Platform.ToLocal(worldPosition);
        float side = Arena.HalfWidth - Margin;
        LocalPosition = new(Math.Clamp(place.X, -side, side), 0, Math.Clamp(place.Z, Nearest, Platform.EndTr.LocalPosition.Z));
    }

    protected override void Init()
    {
        SetShape(new(2 * Radius + Stretch, 2 * Radius), Radius);
        UpdatePosition((Platform.StartTr.Position + Platform.EndTr.Position) / 2);
    }

    protected override void UpdatePositionInternal(Vector2 pixelPosition)
    {
        var ray = Camera.Main!.Ray(pixelPosition);
        if (ray.Meets(new(Platform.Up, -Vector3.Dot(Platform.Up, Platform.Position)), out float distance))
            UpdatePosition(ray.At(distance));
    }
}
