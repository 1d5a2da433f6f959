/*
 * Turns the laid-out letters into quads on a brush. AskForPictures only tells the atlas which
 * glyphs are wanted; Paint then fits the lines to the rect, looks the glyphs up and walks the
 * shown letters once per pass. Each of the two steps remembers the atlas version it last served
 * and is skipped while that stays the same. Read sets both versions back to -1, so a changed text
 * asks and looks up again.
 */
namespace Tumbrix.Engine;

public sealed partial class Text
{
    /// <summary>The atlas's versions for which the letters have their pictures, and have asked for them.</summary>
    private int m_AtlasVersion = -1,
        m_AskedVersion = -1;

    private enum Pass
    {
        Shadow,
        Outline,
        Face,
    }

    internal override void Paint(ref Brush brush)
    {
        var (min, max) = Rect.Bounds;
        // Must come before the letters are looked at: it reads a changed text again, which also
        // makes FindPictures run.
        Lay(max.X - min.X);
        if (m_Layout.Letters.IsEmpty || m_Shown <= 0)
            return;
        FindPictures();
        // Each pass is painted for all letters, so that no outline covers a neighbour's face.
        if (m_Shadow > 0)
            PaintLines(ref brush, Pass.Shadow);
        if (m_Outline > 0)
            PaintLines(ref brush, Pass.Outline);
        PaintLines(ref brush, Pass.Face);
    }

    private void PaintLines(ref Brush brush, Pass pass)
    {
        var (min, max) = Rect.Bounds;
        // The layout measures in parts of the letter size, so this factor, shrinking included,
        // turns its lengths into canvas units.
        float size = m_Size * m_Layout.Scale;
        float height = m_LineHeight * size;
        var font = Fonts.File(Fonts.Number(m_Font));
        var align = m_Align.Point();
        // Y grows upwards. With 100 units of height, two lines of 40 and align.Y at 0.5, 20 are
        // free and the block starts 10 below the top edge.
        float top = max.Y - (max.Y - min.Y - LineCount * height) * (1 - align.Y);
        // Centres ascent plus descent in the line, then goes down by the ascent. At size 100,
        // height 115, ascent 0.8 and descent 0.2 the baseline lies 7.5 + 80 below the top.
        float baseline = top - (height - (font.Ascent + font.Descent) * size) / 2 - font.Ascent * size;
        var letters = m_Layout.Letters;
        for (int row = 0; row < LineCount; row++)
        {
            var line = m_Layout.Lines[row];
            var start = new Vector2(min.X + (max.X - min.X - line.Width * size) * align.X, baseline - row * height);
            if (pass == Pass.Shadow)
                start.Y -= m_Shadow * size;
            // First and End count through the whole text, so m_Shown cuts off later rows too.
            // Places come from the full layout, so letters don't move as more are shown.
            for (int i = line.First; i < Math.Min(line.End, m_Shown); i++)
                PaintLetter(ref brush, in letters[i], start, size, pass);
        }
    }

    private void PaintLetter(ref Brush brush, in Letter letter, Vector2 start, float size, Pass pass)
    {
        var at = start + new Vector2(letter.X * size, 0);
        if (letter.Sprite is not null)
        {
            // Pictures get no shadow or outline, and take only the alpha of Color, so they fade
            // with the text but keep their colours.
            if (pass == Pass.Face)
                brush.Picture(
                    letter.Sprite,
                    at + new Vector2(0.03f, -0.2f) * size,
                    at + new Vector2(1.09f, 0.86f) * size,
                    new(0, 0, 1, 1),
                    new(1, 1, 1, Color.A),
                    new(1, 1, 1, Color.A),
                    0,
                    1
                );
            return;
        }
        var glyph = letter.Picture;
        if (glyph.IsBlank)
            return;
        float own = size * letter.Size;
        Vector2 min = at + glyph.Min * own,
            max = at + glyph.Max * own;
        if (pass != Pass.Face)
        {
            var dark = pass == Pass.Shadow ? m_ShadowColor : m_OutlineColor;
            dark = dark.WithAlpha(dark.A * Color.A);
            // The outline is a part of the text's size, but the growth is one of the letter's own:
            // 0.06 at letter size 1.5 becomes 0.04, which is equally wide on the canvas. The
            // shadow grows along with it.
            brush.Letter(min, max, glyph.Source, m_Outline * LetterField.GrowPerEm / letter.Size, dark, dark);
            return;
        }
        Rgba top = Color,
            foot = Color;
        // A tag's colour goes before the gradient. Its lower colour takes the alpha of the upper
        // one.
        if (letter.Color is { } tagged)
        {
            top = tagged.WithAlpha(tagged.A * Color.A);
            foot = (letter.Lower ?? tagged).WithAlpha(tagged.A * Color.A);
        }
        else if (m_Gradient is { } g)
        {
            top = Color * g.Upper;
            foot = Color * g.Lower;
        }
        // A gradient runs over the height of a capital, whatever the letter's own box is.
        var upper = top == foot ? top : Rgba.Lerp(foot, top, Num.Clamp01(glyph.Max.Y / CapitalHeight));
        // A box from -0.2 to 0.36 gets the foot colour below, as the negative part is clamped to
        // 0, and the halfway mix above, as 0.36 / 0.72 is 0.5.
        var lower = top == foot ? top : Rgba.Lerp(foot, top, Num.Clamp01(glyph.Min.Y / CapitalHeight));
        brush.Letter(min, max, glyph.Source, 0, upper, lower);
    }

    /// <summary>Lets the atlas make all missing letters of all texts in one go, before the first is drawn.</summary>
    internal void AskForPictures()
    {
        // Needs no width, since line breaks don't change which glyphs are wanted. It comes before
        // the comparison because reading resets the asked version.
        Read();
        if (m_AskedVersion == GlyphAtlas.Version)
            return;
        m_AskedVersion = GlyphAtlas.Version;
        foreach (ref readonly var letter in m_Layout.Letters)
            if (letter is { Sprite: null, Code: not '\n' })
                GlyphAtlas.Ask(letter.Font, letter.Code);
    }

    private void FindPictures()
    {
        if (m_AtlasVersion == GlyphAtlas.Version)
            return;
        foreach (ref var letter in m_Layout.Letters)
            if (letter is { Sprite: null, Code: not '\n' })
                letter.Picture = GlyphAtlas.Find(letter.Font, letter.Code);
        m_AtlasVersion = GlyphAtlas.Version;
    }
}
