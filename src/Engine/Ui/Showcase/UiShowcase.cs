/*
 * Puts three showcase pages behind a bar of tabs, with counters and a popup button above. Build
 * makes all pages at once, and Show later switches between them by activating one and restyling
 * the tabs. The gear button opens a SamplePopup, whose confirmation leads to Reward, which plays
 * confetti and raises the coin counter.
 */
namespace Tumbrix.Engine;

/// <summary>Everything the interface can show, on three pages: ./play --scene ui.</summary>
[Showcase("ui")]
internal sealed class UiShowcase : Component
{
    /// <summary>
    /// Pages and tabs share one index: 0 is Look, 1 is List and 2 is Controls. A new page needs
    /// both arrays enlarged and a Tab call with the same index.
    /// </summary>
    private readonly Node[] m_Pages = new Node[3];
    private readonly Panel[] m_Tabs = new Panel[3];
    private Text m_Coins = null!;
    private Particles m_Confetti = null!;
    private long m_Owned = 1240;

    protected internal override void Build(Builder b) =>
        b.Child("Back", c => c.Fill().Panel("veil", p => p.Face = new(0.87f, 0.965f, 0.99f)))
            .Child("Pages", c =>
                c.Strip(Align.Center, 1080, start: 196, end: 150)
                    .Child(out m_Pages[0], p => p.With<LookPage>())
                    .Child(out m_Pages[1], p => p.With<ListPage>())
                    .Child(out m_Pages[2], p => p.With<ControlsPage>())
            )
            .Row(
                r =>
                    r.Child("Coins", c => Pill(c, "icons/coin", out m_Coins))
                        .Child("Bricks", c => Pill(c, "icons/brick", out _))
                        .Button(out _, "square", icon: "icons/gear", values: g => g.Clicked += ShowPopup),
                gap: 40,
                align: Align.Right,
                size: new(1008, 110),
                at: new(0, -28),
                pin: Align.Top
            )
            .Child("Nav", n => n.Strip(Align.Bottom, 196, -50, -50)
                    .Panel("nav")
                    .Row(
                        r =>
                        {
                            Tab(r, 0, "home", "Look");
                            Tab(r, 1, "league", "List");
                            Tab(r, 2, "gear", "Controls");
                        },
                        size: new(1080, 210),
                        at: new(0, 14),
                        pin: Align.Bottom,
                        stretch: Axes.Horizontal,
                        pad: new Edges(16, 0)
                    ))
            .Particles(out m_Confetti, "fx/canvas-confetti");

    protected override void OnCreate()
    {
        // Replaces the "312" that Pill writes into every counter; the bricks counter keeps it.
        m_Coins.Number = m_Owned;
        // Nothing in Build hides a page, so this first call leaves only the Look page active.
        Show(0);
    }

    /// <summary>
    /// The tab's panel is stored for Show to fade, and the click handler captures this call's own
    /// index.
    /// </summary>
    private void Tab(Builder r, int index, string icon, string name) =>
        r.Child(name, t =>
            t.Size(300, 190)
                .Panel(out m_Tabs[index], "nav-on")
                .With<PointerRelay>(p => p.Clicked += _ => Show(index))
                .Image($"icons/{icon}", size: new(110, 110), at: new(0, 30))
                .Text("label", name, size: new(280, 40), at: new(0, 24), pin: Align.Bottom)
        );

    private static void Pill(Builder c, string icon, out Text number) =>
        c.Size(260, 76)
            .Panel("pill")
            .Image(icon, size: new(94, 94), at: new(-16, 0), pin: Align.Left)
            .Text(out number, "counter", t => t.Value = "312", size: new(150, 60), at: new(30, 0));

    private void Show(int page)
    {
        for (int i = 0; i < m_Pages.Length; i++)
        {
            m_Pages[i].Active = i == page;
            // Only the highlight panel's alpha drops to 0; the tab's node stays active and can
            // still be clicked.
            m_Tabs[i].Alpha = i == page ? 1 : 0;
            // The label is found by the node name "Text", so Tab must keep a text child of that
            // name, or this throws.
            m_Tabs[i].Node.Find("Text")!.Get<Text>()!.Color = i == page ? Palette.Of("ink") : new(0.81f, 0.88f, 1);
        }
    }

    /// <summary>
    /// Each click creates a new popup and subscribes to that one, so one confirmation pays one
    /// reward.
    /// </summary>
    private void ShowPopup() => Create<SamplePopup>(this, p => p.Confirmed += Reward);

    private void Reward()
    {
        m_Confetti.Play();
        // The sum is stored first and then shown: 1240 becomes 1740. The 500 matches the amount in
        // the popup's text.
        m_Coins.Number = m_Owned += 500;
        m_Coins.PunchScale(new(0.2f), 0.4f, 2);
    }
}
