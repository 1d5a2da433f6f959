using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>The block above the armory's cards, which offers more of them.</summary>
internal static class ArmoryBannerBuilder
{
    public static readonly Vector2 ButtonSize = new(280, 100),
        ButtonPlace = new(-30, 0);

    /// <summary>Leaves the right end free for a button.</summary>
    public static Builder ArmoryBanner(this Builder b, out Image picture, string? sprite, string titleKey, string textKey) =>
        b.Size(1008, 180)
            .Child("Frame", c => c.Fill(-6).Panel("frame", p => p.Radius = 42))
            .With<RaysGround>(x =>
            {
                x.Look = "pack";
                x.Radius = 36;
            })
            .Image(out picture, sprite, size: new(204, 204), at: new(14, 14), pin: Align.Left)
            .Label("section", titleKey, Align.Left, new(450, 60), new(232, 40), Align.Left)
            .Label("card-note", textKey, Align.Left, new(450, 76), new(232, -32), Align.Left);
}
