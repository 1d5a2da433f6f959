/*
 * Answers from which texture, and where on it, a sprite can be drawn. Find either points to the
 * sprite's own texture or reserves a spot on a shared page at one of nine sizes, remembered by
 * sprite and size. Page.TryPlace only books the spot and queues the work; files are read and
 * copied when a drawer asks for the page's Id. When the last allowed page is full, Reset drops
 * them all and raises Version.
 */
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>
/// Small pictures side by side on few textures, so that a whole canvas is one draw call. Each lies there about as large as it
/// is shown: a large one drawn small would flicker. Finding a place needs no window; the pixels follow when something is drawn.
/// </summary>
internal static unsafe class PictureAtlas
{
    /// <summary>
    /// Gap keeps bilinear filtering from mixing in a neighbour's pixels.
    /// </summary>
    private const int Size = 2048,
        Largest = 520,
        Gap = 2,
        MostPages = 3;

    public sealed class Page : IPictureSource
    {
        private readonly Queue<(Sprite Sprite, int X, int Y, int Width, int Height)> m_ToUpload = new();
        private Texture2D m_Texture;
        private int m_X,
            m_Y,
            m_Row;

        public uint Id
        {
            get
            {
                Upload();
                return m_Texture.Id;
            }
        }

        /// <summary>
        /// Fills the page in rows, in the order of arrival. Pictures 500 wide begin at 0, 502, 1004
        /// and 1506; a fifth would begin at 2008 and pass 2048, so it opens a new row below the
        /// tallest of the old one.
        /// </summary>
        public bool TryPlace(Sprite sprite, int width, int height, out Vector4 area)
        {
            area = default;
            if (m_X + width > Size)
            {
                m_X = 0;
                m_Y += m_Row;
                m_Row = 0;
            }
            if (m_Y + height > Size)
                return false;
            m_ToUpload.Enqueue((sprite, m_X, m_Y, width, height));
            area = new Vector4(m_X, m_Y, m_X + width, m_Y + height) / Size;
            m_X += width + Gap;
            m_Row = Math.Max(m_Row, height + Gap);
            return true;
        }

        private void Upload()
        {
            if (m_Texture.Id == 0)
            {
                var blank = Raylib.GenImageColor(Size, Size, new Color(0, 0, 0, 0));
                m_Texture = Raylib.LoadTextureFromImage(blank);
                Raylib.UnloadImage(blank);
                Raylib.SetTextureFilter(m_Texture, TextureFilter.Bilinear);
            }
            if (m_ToUpload.Count > 0)
                UploadWaiting();
        }

        private void UploadWaiting()
        {
            var waiting = m_ToUpload.ToArray();
            m_ToUpload.Clear();
            var pictures = new Raylib_cs.Image[waiting.Length];
            // Reading and scaling run on several threads, each writing only its own index; the
            // upload stays on the calling thread, because graphics calls need the one that holds
            // the context.
            Parallel.For(0, waiting.Length, i => pictures[i] = Read(waiting[i].Sprite, waiting[i].Width, waiting[i].Height));
            for (int i = 0; i < waiting.Length; i++)
            {
                Raylib.UpdateTextureRec(m_Texture, new Rectangle(waiting[i].X, waiting[i].Y, waiting[i].Width, waiting[i].Height), pictures[i].Data);
                Raylib.UnloadImage(pictures[i]);
            }
        }

        private static Raylib_cs.Image Read(Sprite sprite, int width, int height)
        {
            var image = sprite.Texture.ReadFile();
            // Left, top, width and height in pixels, unlike the area from TryPlace, which holds
            // left, top, right and bottom.
            var a = sprite.Area;
            if (a.Z < image.Width || a.W < image.Height)
                Raylib.ImageCrop(ref image, new Rectangle(a.X, a.Y, a.Z, a.W));
            if (image.Width != width || image.Height != height)
                Raylib.ImageResize(ref image, width, height);
            // UiBatch blends premultiplied colours, so the pixels must arrive multiplied.
            Raylib.ImageAlphaPremultiply(ref image);
            return image;
        }
    }

    private static readonly Dictionary<(Sprite, int), (Page, Vector4)> s_Places = [];
    private static readonly List<Page> s_Pages = [];

    /// <summary>Changes when pictures moved.</summary>
    public static int Version { get; private set; }

    /// <summary>The texture that has the picture, and where: left, top, right, bottom, 0 to 1.</summary>
    public static (IPictureSource Source, Vector4 Area) Find(Sprite sprite, Vector2 shown)
    {
        var size = sprite.Size;
        if (!sprite.Texture.IsFromFile || size.X > Largest || size.Y > Largest)
        {
            var whole = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
            var a = sprite.Area;
            var area = new Vector4(a.X / whole.X, a.Y / whole.Y, (a.X + a.Z) / whole.X, (a.Y + a.W) / whole.Y);
            // Upside down, a top of 0 and a bottom of 0.25 become 1 and 0.75.
            return (sprite.Texture, sprite.Texture.IsUpsideDown ? area with { Y = 1 - area.Y, W = 1 - area.W } : area);
        }
        // Steps of the square root of 2; a picture may be drawn a little larger than it lies there.
        float part = MathF.Max(shown.X / size.X, shown.Y / size.Y) / 1.12f;
        // Step 0 keeps the full size, step 8 a sixteenth. For a sprite of 200 by 100 shown at 100
        // by 50, part is 0.5 / 1.12 = 0.446, -2 * log2 of it is 2.33, the step 2 and the stored
        // width 100. The floor of 0.01 keeps the logarithm finite when the shown size is 0.
        int step = part >= 1 ? 0 : Math.Clamp((int)(-2 * MathF.Log2(MathF.Max(part, 0.01f))), 0, 8);
        if (s_Places.TryGetValue((sprite, step), out var known))
            return known;
        float scale = MathF.Pow(2, -step / 2f);
        int width = Math.Max(1, (int)MathF.Round(size.X * scale)),
            height = Math.Max(1, (int)MathF.Round(size.Y * scale));
        foreach (var page in s_Pages)
            if (page.TryPlace(sprite, width, height, out var place))
                return s_Places[(sprite, step)] = (page, place);
        if (s_Pages.Count == MostPages)
            Reset();
        s_Pages.Add(new());
        // Can't fail: the page is empty and no side is above 520.
        s_Pages[^1].TryPlace(sprite, width, height, out var first);
        return s_Places[(sprite, step)] = (s_Pages[^1], first);
    }

    public static void Reset()
    {
        s_Places.Clear();
        s_Pages.Clear();
        Version++;
    }
}
