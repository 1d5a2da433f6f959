/*
 * Lays out one tilted brick for each entry of s_Bricks, from left to right around the centre. A
 * letter is added or changed in that table alone, as the total width follows from it.
 */
namespace Tumbrix.UI;

/// <summary>The name of the game in building bricks.</summary>
public sealed class Logo : Component
{
    private const float Height = 176,
        Gap = 14;

    private static readonly (char Letter, string Colour, float Width, float Turn)[] s_Bricks =
    [
        ('T', "red", 130, 5),
        ('u', "sun", 130, -4),
        ('m', "leaf", 156, 3),
        ('b', "blue", 130, -3),
        ('r', "violet", 130, 4),
        ('i', "brick", 92, -5),
        ('x', "red", 130, 3),
    ];

    protected override void Build(Builder b)
    {
        // The sum counts a gap after the last brick too, so one is taken off: 898 + 98 - 14 = 982.
        // The row starts at -491, and the first brick's middle is at -426.
        float width = s_Bricks.Sum(x => x.Width + Gap) - Gap,
            x = -width / 2;
        b.Size(width, Height);
        for (int i = 0; i < s_Bricks.Length; i++)
        {
            var (letter, colour, own, turn) = s_Bricks[i];
            float middle = x + own / 2,
                drop = i % 2 == 0 ? 0 : -12;
            b.Child($"Brick{i}", c =>
            {
                c.Size(own, Height)
                    .At(middle, drop)
                    .Panel("brick", p =>
                    {
                        p.Face = Palette.Of(colour);
                        // Each colour in the table needs a partner in the palette with "Dark"
                        // after its name.
                        p.Edge = Palette.Of(colour + "Dark");
                        p.Studs = own < 100 ? 1 : 2;
                        p.Radius = 34;
                    })
                    .Text(out _, "hero", t => (t.Value, t.Size) = (letter.ToString(), 138), size: new(own, Height), at: new(0, 12));
                c.Node.LocalEuler = new(0, 0, turn);
            });
            x += own + Gap;
        }
    }
}
