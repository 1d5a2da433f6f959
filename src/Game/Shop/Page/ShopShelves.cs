/*
 * Puts toys on three shelves at each side of the wares. OnUpdate works out how many toys one shelf
 * can hold in the present window, and only when that number changes does it destroy the shelves
 * and create new ones. Each Shelf draws its board and the toys it is handed.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Toys on shelves to both sides of the wares. Only as many are put up as the window has room for.</summary>
public sealed class ShopShelves : Component
{
    private const float Start = PageWings.Inside + 110,
        ToySize = 300,
        Overhang = 24;

    private static readonly float[] s_Heights = [330, -110, -550];
    private static readonly string[] s_Toys =
    [
        "knight",
        "mob-party",
        "popper",
        "wizard",
        "bubble",
        "mob",
        "mob-cap",
        "drum",
        "mob-nut",
        "twin",
        "jack",
        "mob-tin",
        "mob-pot",
        "horn",
        "bell",
        "racer",
        "mob-crown",
        "whirl",
    ];

    private int m_PerShelf;

    protected override void Build(Builder b) => b.Fill();

    protected override void OnUpdate()
    {
        // Rounded down, and never below 0 in a narrow window. With 1000 units between Start and
        // the window's edge, (1000 - 48) / 300 gives 3 toys.
        int perShelf = Math.Max(0, (int)((Rect.Width / 2 - Start - 2 * Overhang) / ToySize));
        if (perShelf == m_PerShelf)
            return;
        m_PerShelf = perShelf;
        foreach (var shelf in Children.ToArray())
            shelf.Destroy();
        for (int i = 0; perShelf > 0 && i < 2 * s_Heights.Length; i++)
        {
            // Place p on shelf i takes toy (6p + i) % 18: shelf 1 gets 1, 7 and 13. No toy appears
            // twice until a shelf holds more than three.
            var toys = Enumerable.Range(0, perShelf).Select(place => s_Toys[(place * 2 * s_Heights.Length + i) % s_Toys.Length]).ToArray();
            var shelf = Create(new Template<Shelf>(x => x.Toys = toys), this);
            float aside = (Start + Rect.Width / 2 - Overhang) / 2;
            // Even shelves go left and odd ones right, in pairs of one height: shelf 3 hangs right
            // at -110.
            shelf.Rect.Anchored = new(i % 2 == 0 ? -aside : aside, s_Heights[i / 2]);
        }
    }

    private sealed class Shelf : Component
    {
        public string[] Toys = [];

        protected override void Build(Builder b)
        {
            b.Size(Toys.Length * ToySize + 2 * Overhang, 52).Panel("shop-shelf", p => p.CatchesHits = false);
            foreach (var (i, toy) in Toys.Index())
                b.Image("pictures/cards/" + toy, image => image.CatchesHits = false, new(ToySize), new(Overhang + i * ToySize, 6), Align.BottomLeft);
        }
    }
}
