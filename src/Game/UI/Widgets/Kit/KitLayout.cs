using System.Runtime.CompilerServices;
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>What holds the pieces of the kit together: labels, headings, plates and lists.</summary>
public static class KitLayout
{
    public const float AnswerHeight = 124;

    /// <summary>Of a page's contents, in any window.</summary>
    public const float PageWidth = 1080;

    /// <summary>That of a tablet: controls around a scene stand no further apart.</summary>
    public const float SceneWidth = 1440;

    /// <summary>Of the rays behind a whole screen: they reach the sides of a wide window.</summary>
    public const float RaysSize = 3600;

    /// <summary>Fills its parent, but in a wide window only the middle of it, so that what holds on to its corners stays near the rest.</summary>
    public static Builder FillMiddle(this Builder b, float width = SceneWidth)
    {
        b.Node.Rect.MostWidth = width;
        return b.Fill();
    }

    /// <summary>A text by its key.</summary>
    public static Builder Label(
        this Builder b,
        string style,
        string key,
        Align? align = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null
    ) => b.Label(out _, style, key, align, size, at, pin, "Label");

    /// <summary>With an empty key the text is left to its owner.</summary>
    public static Builder Label(
        this Builder b,
        out Text text,
        string style,
        string key,
        Align? align = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(text))] string name = ""
    )
    {
        b.Text(out text, style, size: size, at: at, pin: pin, name: name);
        text.Value = key.Length > 0 ? Localization.GetTranslation(key) : "";
        text.Align = align ?? text.Align;
        return b;
    }

    /// <summary>The heading of a section on a colour: a word, a line, and perhaps something at its end.</summary>
    public static Builder Heading(this Builder b, string key, Action<Builder>? end = null) => b.Line(60, r =>
        {
            r.Label("section", key).Child("Rule", c => c.Strip(Align.Top, 8).Panel("frame", p => p.Face = Rgba.White.WithAlpha(0.3f)));
            end?.Invoke(r);
        });

    /// <summary>Pieces side by side, over the whole width.</summary>
    public static Builder Line(this Builder b, float height, Action<Builder> contents, float gap = FeatureFrame.Gap, Align align = Align.Center) =>
        b.Row(r => contents(r.Strip(Align.Top, height)), gap, align: align);

    /// <summary>Takes the room that a row or a column has left over.</summary>
    public static Builder Spacer(this Builder b) => b.Child("Spacer", c =>
        {
            bool isInRow = b.Node.Get<Row>() is not null;
            c.Size(0, 0).Flex(isInRow ? 1 : 0, isInRow ? 0 : 1);
        });

    /// <summary>A tile over the whole width, as high as the column of pieces on it. Styles: "plate", "plate-gold" and their kin, or "well".</summary>
    public static Builder Plate(this Builder b, string style, Action<Builder> contents, float gap = 18) =>
        b.Column(c => contents(c.Flex().Panel(style)), gap, pad: new Edges(26, 30));

    /// <summary>The one yellow button of a screen, with room for its studs.</summary>
    public static Builder ActionButton(
        this Builder b,
        out Button button,
        string key,
        string? icon = null,
        [CallerArgumentExpression(nameof(button))] string name = ""
    )
    {
        b.Row(out var room, r => r.Button(out _, "action", Localization.GetTranslation(key), icon, name: name), pad: new Edges(0, 0, 0, 30));
        button = room.Children[0].Get<Button>()!;
        return b;
    }

    /// <summary>A button at the foot of a notice; two fit on a line.</summary>
    public static Builder Answer(
        this Builder b,
        out Button button,
        string style,
        string key,
        [CallerArgumentExpression(nameof(button))] string name = ""
    ) => b.Button(out button, style, Localization.GetTranslation(key), size: new(420, AnswerHeight), name: name);

    /// <summary>A red sticker on the upper right corner, such as "Best value".</summary>
    public static Builder Sticker(this Builder b, out Text text, string key)
    {
        b.Child(out var sticker, c =>
            c.Size(0, 48)
                .Fit(Axes.Horizontal)
                .Pin(Align.TopRight)
                .At(10, 14)
                .Ignore()
                .Turn(new Vector3(0, 0, -5))
                .Panel("badge", p => p.Radius = 20)
                .Row(r => r.Label("badge", key), pad: new Edges(18, 0))
        );
        text = sticker.Below<Text>(inactive: true)!;
        return b;
    }

    /// <summary>A column that scrolls. Without a height it takes what room is left.</summary>
    public static Builder ScrollColumn(
        this Builder b,
        out Scroll scroll,
        Action<Builder> contents,
        float? height = null,
        [CallerArgumentExpression(nameof(scroll))] string name = ""
    )
    {
        var pad = new Edges(FeatureFrame.Margin, FeatureFrame.Gap + 8);
        b.Child(out var room, c => c.Scroll(out _, s => s.Column(contents, FeatureFrame.Gap, pad, Align.Top)).AsListRoom(height), name);
        scroll = room.Below<Scroll>(inactive: true)!;
        return b;
    }

    /// <summary>A list that recycles its rows: a <see cref="RankingList"/>, or an <see cref="InfiniteScrollContent{T}"/> of any row.</summary>
    public static Builder List<T>(
        this Builder b,
        out T list,
        Action<T>? values = null,
        float? height = null,
        [CallerArgumentExpression(nameof(list))] string name = ""
    )
        where T : Component, new()
    {
        b.Child(out var room, c => c.With(values).AsListRoom(height), name);
        list = room.Get<T>()!;
        return b;
    }

    /// <summary>Makes the node in hand a plate that answers to a press only once it has a handler.</summary>
    public static Builder PressablePlate(this Builder b, out Button plate, Action<Builder> contents)
    {
        b.With(out plate, x =>
        {
            x.Style = "tile";
            x.Contents = contents;
        });
        plate.Panel!.Style = "plate";
        plate.Enabled = false;
        return b;
    }

    public static void EnableWith(this Button button, Action handler)
    {
        button.OnClick(handler);
        button.Enabled = true;
    }

    /// <summary>The yellow ring around a tile of that corner radius; hidden at first.</summary>
    public static Builder ReadyRing(this Builder b, out Node ring, float radius) =>
        b.Child(out ring, c => c.Fill(-6).Panel("ring", p => p.Radius = radius + 6).Inactive());

    /// <summary>The tick on the upper right corner of what is claimed or chosen.</summary>
    public static Builder CheckMark(this Builder b, out Node mark, float size, Vector2 at) =>
        b.Child(out mark, c => c.Size(size, size).Pin(Align.TopRight).At(at.X, at.Y).Panel("mark-on").Image("icons/check", size: new(size * 0.73f)));

    private static void AsListRoom(this Builder b, float? height) =>
        b.With<ListRoom>(room =>
        {
            room.Window = b.Node.Below<Scroll>(inactive: true)!;
            room.Height = height;
        });
}
