/*
 * Builds a fixed page of sample widgets: text styles, buttons, four cards and a paper sheet with
 * rich, wrapped and mixed-direction text. Build describes the whole tree in one chain and leaves
 * each card to Card, which derives the card's look from its tier. Nothing on the page changes
 * after building.
 */
namespace Tumbrix.Engine;

/// <summary>Everything the interface can show, on one page: ./play --scene ui.</summary>
[Showcase("ui")]
internal sealed class UiShowcase : Component
{
    private Button m_Play = null!;
    private Text m_Count = null!;

    /// <summary>
    /// The veil comes first so that the rest is painted over it. Offsets count from the pinned edge
    /// with Y upwards, so negative values go down from the top. The three big buttons fill their
    /// column exactly: 3 * 120 + 2 * 30 = 420. The mixed line begins with a Cyrillic letter, so it
    /// reads from the left and only the Hebrew in it is turned.
    /// </summary>
    protected internal override void Build(Builder b) => b
        .Child("Back", c => c.Fill().Panel("veil", p => p.Face = new(0.87f, 0.965f, 0.99f)))
        .Text("paper-heading", "Type", size: new(400, 50), at: new(36, -40), pin: Align.TopLeft)
        .Column(c => c.Text("title", "Tumble x25").Text("heading", "Tumble x25").Text("button", "Tumble x25").Text("number", "Tumble x25").Text("body", "The quick toy rolls on").Text("label", "The quick toy rolls on").Text("small", "The quick toy rolls on"),
            gap: 8, align: Align.Left, size: new(560, 560), at: new(36, -100), pin: Align.TopLeft)
        .Column(c => c
            .Button(out _, "confirm", "Spend", "icons/coin", size: new(404, 120))
            .Button(out _, "video", "Watch", "icons/video", size: new(404, 120))
            .Button(out _, "neutral", "Neutral", size: new(404, 120)), gap: 30, size: new(404, 420), at: new(-36, -110), pin: Align.TopRight)
        .Row(r => r
            .Button(out m_Play, "play", "Play", size: new(300, 120))
            .Button(out _, "tin", "Not yet", size: new(280, 120))
            .Button(out _, "neutral", "Pressed", size: new(280, 120))
            .Button(out _, "close", icon: "icons/close"), gap: 26, size: new(1010, 130), at: new(0, -640), pin: Align.Top)
        .Row(r =>
        {
            // The lambda captures the loop's single variable, so it has to run before i moves on.
            // Four cards of 234 with gaps of 22 take 1002 of the 1010 units.
            for (int i = 1; i <= 4; i++) r.Child($"Card{i}", c => Card(c, i));
        }, gap: 22, size: new(1010, 300), at: new(0, -840), pin: Align.Top)
        .Child("Sheet", c => c.Size(1008, 640).Pin(Align.Bottom).At(0, 60).Panel("paper")
            .Text("paper-title", "A panel of paper", size: new(900, 70), at: new(0, -40), pin: Align.Top)
            .Text(out m_Count, "body", t => t.Value = "Rich <color=red>colour</color>, <b>bold</b>, <size=150%>size</size>, <sprite index=0> and a longer line that has to be wrapped because the panel isn't that wide.", size: new(880, 200), at: new(0, -120), pin: Align.Top)
            .Text("body", "Привет, мир! שלום עולם 123", size: new(880, 50), at: new(0, -330), pin: Align.Top)
            .Child("Bar", x => x.Size(700, 44).At(0, -80).Panel("bar").Child("In", y => y.Fill(6).Panel(out _, "bar-fill", p => p.Fill = 0.6f)).Text("badge", "12/20")));

    /// <summary>
    /// Tier picks the panel "card-1" to "card-4", the level 9 to 36 and the bar's fill: tier 4
    /// gives 0.25. The 1f keeps the division from being a whole-number one, which would give 0 from
    /// tier 2 on. The "12/20" is fixed and doesn't follow the fill.
    /// </summary>
    private static void Card(Builder c, int tier) => c.Size(234, 292).Panel($"card-{tier}")
        .Image("pictures/cards/jack", size: new(200, 200), at: new(0, -14), pin: Align.Top)
        .Child("Level", l => l.Size(56, 50).Pin(Align.TopLeft).At(10, -10).Panel("chip").Text("badge", $"{9 * tier}"))
        .Child("Bar", x => x.Size(202, 44).Pin(Align.Bottom).At(0, 26).Panel("bar").Child("In", y => y.Fill(6).Panel("bar-fill", p => p.Fill = 1f / tier)).Text("badge", "12/20"));
}
