namespace Tumbrix.Battle;

internal static class ResultTile
{
    /// <summary>The tile of one reward on a result screen: its picture, its sum, and what multiplied it.</summary>
    public static Builder RewardTile(this Builder b, out Image icon, out Text amountText, out MultiplierLabel multiplier, string? sprite = null) =>
        b.Size(220, 236)
            .Panel("tile")
            .Image(out icon, sprite, size: new(142, 142), at: new(0, 32))
            .Text(out amountText, "paper-heading", t => t.Size = 48, size: new(200, 60), at: new(0, -68))
            .Use(out multiplier, x =>
            {
                x.Rect.Pin(Align.TopLeft);
                x.Rect.Anchored = new(-2, 16);
            });
}
