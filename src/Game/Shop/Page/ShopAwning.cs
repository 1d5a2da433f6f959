/*
 * Draws the roof at the top of the shop's page from a masked cloth of stripes, a tilted sign and a
 * chip with the play money note.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The striped roof with the shop's sign, and the word that nothing here costs real money.</summary>
public sealed class ShopAwning : Component
{
    /// <summary>So far down nothing shines through between its stripes.</summary>
    public const float Covered = 140;

    /// <summary>Enough for the widest window.</summary>
    private const int Stripes = 41;
    private const float Height = 204,
        StripeWidth = 114,
        ShadowRoom = 30,
        AboveTheWindow = 300;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, Height)
            .Child("Cloth", c => c.Fill(new Edges(0, -ShadowRoom, 0, -AboveTheWindow)).With<Mask>().Child("Stripes", BuildStripes))
            .Child("Sign", c =>
                c.Size(280, 104)
                    .Pin(Align.Top)
                    .At(-364, -60)
                    .Turn(new Vector3(0, 0, 3))
                    .Panel("shop-sign")
                    .Child("Rim", r => r.Fill(10).Panel("shop-sign-rim"))
                    .Label("shop-sign", "NavBar_Shop", size: new(240, 84))
            )
            .Child("PlayMoney", c =>
                c.Size(0, 46)
                    .Fit(Axes.Horizontal)
                    .Pin(Align.Bottom)
                    .At(0, -34)
                    .Panel("chip")
                    .Row(r => r.Label("caption", "StandIn_PlayMoney"), pad: new Edges(22, 0))
            );

    private static void BuildStripes(Builder b)
    {
        // Takes back the 30 that the cloth reaches below the strip, so the stripes end at its edge
        // and the mask leaves room for their shadow.
        b.Fill(new Edges(0, ShadowRoom, 0, 0));
        // Steps of 114 + 6 = 120 from the middle: stripe 0 stands at -2400, stripe 20 at 0 and
        // stripe 40 at 2400.
        for (int i = 0; i < Stripes; i++)
            b.Child("Stripe", s =>
                s.Strip(Align.Center, StripeWidth).At((i - Stripes / 2) * (StripeWidth + 6), 0).Panel(i % 2 == 0 ? "shop-stripe" : "shop-stripe-pale")
            );
    }
}
