/*
 * Lays out samples of the named text, button, card and paper styles on one still page, with no
 * state and no handlers. Build places the blocks by hand from the top edge downwards, and calls
 * Card once for each card tier. The samples also cover a button that is not interactable, rich
 * text markup, line wrapping, and Cyrillic and Hebrew letters.
 */
namespace Tumbrix.Engine;

/// <summary>The styles of texts, buttons, cards and paper side by side.</summary>
internal sealed class LookPage : Component
{
    /// <summary>
    /// Negative y moves a block down from the top, and no outer column spaces the blocks, so each
    /// offset has to clear the height above it. The text column starts at 30 and is 440 high,
    /// ending at 470; the button row runs from 520 to 650, the cards from 710 to 1010 and the sheet
    /// from 1060 to 1480. Making one block taller means moving those below it.
    /// </summary>
    protected internal override void Build(Builder b) =>
        b.Column(
                c =>
                    c.Text("title", "Tumble x25")
                        .Text("heading", "Tumble x25")
                        .Text("button", "Tumble x25")
                        .Text("number", "Tumble x25")
                        .Text("body", "The quick toy rolls on")
                        .Text("label", "The quick toy rolls on")
                        .Text("small", "The quick toy rolls on"),
                gap: 8,
                align: Align.TopLeft,
                size: new(560, 440),
                at: new(36, -30),
                pin: Align.TopLeft
            )
            .Column(
                c =>
                    c.Button(out _, "confirm", "Spend", "icons/coin", size: new(404, 120))
                        .Button(out _, "video", "Watch", "icons/video", size: new(404, 120))
                        .Button(out _, "neutral", "Neutral", size: new(404, 120)),
                gap: 30,
                size: new(404, 420),
                at: new(-36, -30),
                pin: Align.TopRight
            )
            .Row(
                r =>
                    r.Button(out _, "play", "Play", values: p => p.TextStyle = "button", size: new(300, 120))
                        .Button(out _, "tin", "Not yet", size: new(280, 120))
                        .Button(out _, "neutral", "Greyed", "icons/star", values: g => g.Interactable = false, size: new(280, 120))
                        .Button(out _, "close", icon: "icons/close"),
                gap: 26,
                size: new(1010, 130),
                at: new(0, -520),
                pin: Align.Top
            )
            .Row(
                r =>
                {
                    // Tiers count from 1 because Card divides by the tier and puts it into a style
                    // name. Four cards of 234 and three gaps of 22 make 1002, which fits the row's
                    // 1010; a fifth would not.
                    for (int i = 1; i <= 4; i++)
                        r.Child($"Card{i}", c => Card(c, i));
                },
                gap: 22,
                size: new(1010, 300),
                at: new(0, -710),
                pin: Align.Top
            )
            .Child("Sheet", c =>
                c.Size(1008, 420)
                    .Pin(Align.Top)
                    .At(0, -1060)
                    .Panel("paper")
                    .Text("paper-title", "A panel of paper", size: new(900, 70), at: new(0, -30), pin: Align.Top)
                    .Text(
                        "body",
                        "Rich <color=red>colour</color>, <b>bold</b>, <size=150%>size</size>, <sprite index=0> <font=\"display\" material=\"gold\">gold</font></material> and a longer line that has to be wrapped: the panel is too narrow.",
                        size: new(880, 110),
                        at: new(0, -110),
                        pin: Align.Top
                    )
                    .Text("body", "Привет, мир! שלום עולם 123", size: new(880, 50), at: new(0, -230), pin: Align.Top)
                    .Child("Bar", x =>
                        x.Size(700, 44)
                            .At(0, -130)
                            .Panel("bar")
                            .Child("In", y => y.Fill(6).Panel("bar-fill", p => p.Fill = 0.6f))
                            .Text("tag", "12/20")
                    )
            );

    /// <summary>
    /// The tier picks the panel style, "card-1" to "card-4", and drives the numbers: tier 3 shows
    /// level 27 and a bar filled to a third. Only tier 2 loads the "materials/locked" material; the
    /// others pass null. The "12/20" on the bar is fixed text and does not follow the fill, unlike
    /// the paper sheet's bar, where 0.6 matches 12/20.
    /// </summary>
    private static void Card(Builder c, int tier) =>
        c.Size(234, 292)
            .Panel($"card-{tier}")
            .Image(
                "pictures/cards/jack",
                i => i.Material = tier == 2 ? Content.Get<Material>("materials/locked") : null,
                size: new(200, 200),
                at: new(0, -14),
                pin: Align.Top
            )
            .Child("Level", l => l.Size(56, 50).Pin(Align.TopLeft).At(10, -10).Panel("chip").Text("badge", $"{9 * tier}"))
            .Child("Bar", x =>
                x.Size(202, 44)
                    .Pin(Align.Bottom)
                    .At(0, 26)
                    .Panel("bar")
                    .Child("In", y => y.Fill(6).Panel("bar-fill", p => p.Fill = 1f / tier))
                    .Text("tag", "12/20")
            );
}
