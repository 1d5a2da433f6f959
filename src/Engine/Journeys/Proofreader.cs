using System.Text.RegularExpressions;

namespace Tumbrix.Engine;

/// <summary>Finds labels that a player could not read well: broken, spilling, cut off, on top of each other, or never filled in.</summary>
public sealed partial class Proofreader
{
    /// <summary>Pixels by which two things may touch.</summary>
    private const float Slack = 2;

    /// <summary>The part of a label that pictures may hide.</summary>
    private const float MostHidden = 0.3f;

    private readonly List<Drawn> m_Drawn = [];

    /// <summary>What is wrong with the texts that are on the screen right now.</summary>
    /// <param name="inMotion">Also those that pictures lie on. In a still they may be on their way.</param>
    public static List<(Text Label, string What)> Faults(bool inMotion = false)
    {
        Ui.Layout();
        var reader = new Proofreader();
        foreach (var canvas in Ui.Canvases.Where(c => c.Rect.Root is { InWorld: false }))
            reader.Collect(canvas.Rect, canvas);
        return [.. reader.Read(inMotion)];
    }

    private void Collect(Rect rect, Canvas canvas)
    {
        if (rect.Canvas is { } own && own != canvas)
            return;
        for (var graphic = rect.Graphics; graphic is not null; graphic = graphic.NextOnNode)
            if (graphic is (Text { Length: > 0, Shown: > 0 } or Panel or Image) and { IsOn: true, Alpha: > 0.5f } && Opacity(rect) > 0.5f)
                m_Drawn.Add(new(graphic, Box.Of(rect, graphic is Text text ? text.Ink : rect.Bounds), MaskOf(rect)));
            else if (graphic is ParticleGraphic { IsOn: true } particles && Opacity(rect) > 0.5f)
                m_Drawn.AddRange(particles.Pieces().Select(piece => new Drawn(particles, Box.Of(rect, piece), MaskOf(rect))));
        foreach (var node in rect.Node.ChildNodes)
            if (node.OwnActive && node.Placement is Rect child)
                Collect(child, canvas);
    }

    private IEnumerable<(Text, string)> Read(bool inMotion)
    {
        var window = new Box(default, new(Screen.Width, Screen.Height));
        for (int i = 0; i < m_Drawn.Count; i++)
        {
            var (graphic, ink, mask) = m_Drawn[i];
            if (graphic is not Text label || !m_Drawn[i].Seen.Holds(ink.Middle) || !window.Holds(ink.Middle) || IsCovered(ink.Middle, i))
                continue;
            if (label.Rich && Unfilled().IsMatch(label.Value))
                yield return (label, "shows a key or a placeholder");
            // A field shows the end of what is typed.
            if (label.Node.Above<TextInput>() is not null)
                continue;
            if (label.BreaksAWord)
                yield return (label, "is broken in the middle of a word");
            if (mask is null && !window.Grown(Slack).Holds(ink))
                yield return (label, "leaves the window");
            if (mask is { } cut && label.Node.Above<Scroll>() is null && !cut.Grown(Slack).Holds(ink))
                yield return (label, "is cut off");
            if (IsAnEndCovered(i))
                yield return (label, "is partly hidden");
            if (inMotion && PartUnderPictures(i) > MostHidden)
                yield return (label, "lies under pictures");
            if (Spills(i))
                yield return (label, "spills over its panel");
            foreach (var other in LabelsUnder(i))
                yield return (label, $"overlaps \"{other.Value}\"");
        }
    }

    /// <summary>What is in a list may pass below what stands beside it, but not below its own neighbours.</summary>
    private bool IsAnEndCovered(int index)
    {
        var (_, ink, mask) = m_Drawn[index];
        var core = ink.Grown(-Slack);
        return IsEndCovered(core.Min.X) || IsEndCovered(core.Max.X);

        bool IsEndCovered(float x) =>
            m_Drawn.Skip(index + 1).Any(d => (mask is null || d.Mask == mask) && IsSolid(d.Graphic) && d.Seen.Holds(ink.Middle with { X = x }));
    }

    /// <summary>The labels drawn earlier that share room with this one and can be seen there.</summary>
    private IEnumerable<Text> LabelsUnder(int index)
    {
        for (int below = 0; below < index; below++)
        {
            if (m_Drawn[below].Graphic is not Text other)
                continue;
            var shared = m_Drawn[below].Seen.Cut(m_Drawn[index].Seen);
            if (shared.Size is { X: > Slack, Y: > Slack } && !IsCovered(shared.Middle, below))
                yield return other;
        }
    }

    /// <summary>A label may sit astride the upper or lower edge of the panel that it is part of, as a caption does; nothing else may stick out.</summary>
    private bool Spills(int index)
    {
        var (label, ink, _) = m_Drawn[index];
        int at = m_Drawn.FindLastIndex(index, d => d.Graphic is Panel && d.Box.Holds(ink.Middle) && label.Node.IsBelow(d.Graphic.Node));
        if (at < 0)
            return false;
        var panel = m_Drawn[at].Box.Grown(Slack);
        return IsWider((Text)label, m_Drawn[at].Graphic) || ((Text)label).LineCount > 1 && m_Drawn[index].Mask is null && !panel.Holds(ink);
    }

    /// <summary>As the panel sees it, which may be turned.</summary>
    private static bool IsWider(Text label, Graphic panel)
    {
        var (min, max) = label.Ink;
        float a = panel.Node.FromWorld(label.Node.ToWorld(new(min, 0))).X,
            b = panel.Node.FromWorld(label.Node.ToWorld(new(max, 0))).X;
        var bounds = panel.Rect.Bounds;
        return Math.Min(a, b) < bounds.Min.X - Slack || Math.Max(a, b) > bounds.Max.X + Slack;
    }

    private bool IsCovered(Vector2 point, int index) => m_Drawn.Skip(index + 1).Any(d => IsSolid(d.Graphic) && d.Seen.Holds(point));

    /// <summary>A panel, or a picture that stops the finger, such as the veil behind a popup.</summary>
    private static bool IsSolid(Graphic graphic) => graphic is Panel or Image { CatchesHits: true };

    /// <summary>What is as wide as the window is scenery, behind which things may stand.</summary>
    private float PartUnderPictures(int index)
    {
        var ink = m_Drawn[index].Seen;
        float hidden = 0;
        foreach (
            var above in m_Drawn.Skip(index + 1).Where(d => d.Graphic is ParticleGraphic or Image { Sprite: not null } && d.Box.Size.X < Screen.Width)
        )
        {
            // Most pictures have clear corners.
            var shared = above.Seen.Grown(-0.15f * MathF.Min(above.Box.Size.X, above.Box.Size.Y)).Cut(ink).Size;
            hidden += MathF.Max(0, shared.X) * MathF.Max(0, shared.Y);
        }
        return hidden / (ink.Size.X * ink.Size.Y);
    }

    private static float Opacity(Rect? rect) => rect is null ? 1 : (rect.Group is { Enabled: true } group ? group.Alpha : 1) * Opacity(rect.Parent);

    private static Box? MaskOf(Rect rect) =>
        rect.Parent is not { } parent ? null
        : !parent.CutsChildren ? MaskOf(parent)
        : MaskOf(parent) is { } outer ? outer.Cut(Box.Of(parent, parent.Bounds))
        : Box.Of(parent, parent.Bounds);

    [GeneratedRegex(@"\{\d+(:\w+)?\}|^[A-Za-z]+(_[A-Za-z0-9]+)+$")]
    private static partial Regex Unfilled();

    private readonly record struct Drawn(Graphic Graphic, Box Box, Box? Mask)
    {
        public Box Seen => Mask is { } mask ? Box.Cut(mask) : Box;
    }

    /// <summary>In window pixels.</summary>
    private readonly record struct Box(Vector2 Min, Vector2 Max)
    {
        public Vector2 Middle => (Min + Max) / 2;

        public Vector2 Size => Max - Min;

        public static Box Of(Rect rect, (Vector2 Min, Vector2 Max) own)
        {
            var a = rect.Node.ToWorld(new(own.Min, 0)).AsVector2();
            var b = rect.Node.ToWorld(new(own.Max, 0)).AsVector2();
            return new(Vector2.Min(a, b), Vector2.Max(a, b));
        }

        public Box Cut(Box other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

        public Box Grown(float by) => new(Min - new Vector2(by), Max + new Vector2(by));

        public bool Holds(Vector2 point) => point.X > Min.X && point.X < Max.X && point.Y > Min.Y && point.Y < Max.Y;

        public bool Holds(Box other) => Holds(other.Min) && Holds(other.Max);
    }
}
