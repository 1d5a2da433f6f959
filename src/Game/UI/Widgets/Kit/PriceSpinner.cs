namespace Tumbrix.UI;

/// <summary>A ring of dots that turns in the place of a price which the store has not named yet.</summary>
public sealed class PriceSpinner : Component
{
    private const int Dots = 8;
    private const float Radius = 21,
        DotSize = 13,
        StepsPerSecond = 10;

    private Node m_Ring = null!;

    /// <summary>The button says the price, or spins while that is empty.</summary>
    public static void ShowPrice(Button button, string price)
    {
        button.Caption = price;
        var face = button.Label!.Parent!;
        var spinner = face.Below<PriceSpinner>(inactive: true) ?? (price.Length == 0 ? button.Instantiator.Create<PriceSpinner>(face) : null);
        spinner?.Active = price.Length == 0;
    }

    protected override void Build(Builder b) => b.Size(2 * Radius + DotSize, 2 * Radius + DotSize).Child(out m_Ring, BuildRing);

    protected override void OnUpdate() => m_Ring.LocalEuler = new(0, 0, -360f / Dots * (int)(Time.RealNow * StepsPerSecond % Dots));

    private static void BuildRing(Builder b)
    {
        for (int i = 0; i < Dots; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / Dots);
            var colour = Palette.Of("ink").WithAlpha(1 - (float)i / Dots);
            b.Image(
                values: dot =>
                {
                    dot.Color = colour;
                    dot.Radius = DotSize / 2;
                },
                size: new(DotSize),
                at: new Vector2(x, y) * Radius
            );
        }
    }
}
