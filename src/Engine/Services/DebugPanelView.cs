/*
 * Draws the options that DebugPanel collects as a sheet over the active scene, either as a list of
 * pages or as the rows of one page. Show stores the wanted page in static state and creates a new
 * view, which copies the page and builds itself from it. Changing pages therefore replaces the
 * whole view. The static page outlives the view, so F1 comes back to where the sheet was closed.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tumbrix.Engine;

/// <summary>The options of the debug panel in pages, one for each feature. F1 opens and closes it in a development build.</summary>
internal sealed class DebugPanelView : Component
{
    private const int OverEverything = 30_000;

    /// <summary>
    /// May still refer to a view that was destroyed since, for instance by its close button, so it
    /// is tested with IsAlive.
    /// </summary>
    private static DebugPanelView? s_Open;

    /// <summary>The page that was shown last; null is the list of pages.</summary>
    private static string? s_Page;

    /// <summary>
    /// Copied while the view is constructed, so Show has to set s_Page before it calls Create.
    /// </summary>
    private readonly string? m_Page = s_Page;
    private Button m_Close = null!,
        m_Back = null!;

    /// <summary>Once a frame, after the keys are known.</summary>
    public static void Poll()
    {
        if (!Keys.Down(Key.F1))
            return;
        // The remembered page may have lost its options when their source was removed; the list of
        // pages then opens instead of an empty sheet.
        if (s_Open.IsAlive())
            s_Open.Destroy();
        else
            Show(DebugPanel.Options.Any(o => o.Category == s_Page) ? s_Page : null);
    }

    public static void Show(string? page)
    {
        if (!Device.IsDevelopment || Scenes.Active is not { } scene)
            return;
        // A click on a page or on the back button gets here while the old view is open, and
        // without this two sheets would overlap.
        if (s_Open.IsAlive())
            s_Open.Destroy();
        s_Page = page;
        s_Open = scene.Instantiator.Create<DebugPanelView>();
    }

    public static void Reset()
    {
        s_Open = null;
        s_Page = null;
    }

    protected internal override void Build(Builder b) =>
        b.Canvas(
            c =>
                c.Child("Sheet", s =>
                    s.Fill(36)
                        .Panel("paper")
                        .Text("paper-title", Words(m_Page ?? "Debug panel"), size: new(600, 70), at: new(0, -40), pin: Align.Top)
                        .Button(
                            out m_Back,
                            "neutral",
                            "Pages",
                            values: x => x.Active = m_Page is not null,
                            size: new(200, 90),
                            at: new(30, -30),
                            pin: Align.TopLeft
                        )
                        .Button(out m_Close, "close", icon: "icons/close", at: new(-30, -24), pin: Align.TopRight)
                        .Scroll(
                            out _,
                            list => list.Column(m_Page is null ? Pages : Rows, gap: 10),
                            size: new(940, 1640),
                            at: new(0, 50),
                            pin: Align.Bottom
                        )
                ),
            order: OverEverything
        );

    protected override void OnCreate()
    {
        // Build has to run before this, since it assigns both buttons.
        m_Close.OnClick(Destroy);
        m_Back.OnClick(() => Show(null));
    }

    private static void Pages(Builder b)
    {
        // Two pages share a row: five categories give rows of 2, 2 and 1.
        foreach (string[] pair in DebugPanel.Options.Select(o => o.Category).Distinct().Order(StringComparer.Ordinal).Chunk(2))
            b.Row(
                r =>
                {
                    // Words only changes the caption; Show needs the category as it is, because
                    // Rows compares it with that of each option.
                    foreach (string page in pair)
                        r.Button(out _, "tin", Words(page), values: x => x.OnClick(() => Show(page)), size: new(440, 100), name: page);
                },
                gap: 20,
                size: new(900, 110)
            );
    }

    private void Rows(Builder b)
    {
        foreach (var option in DebugPanel.Options.Where(o => o.Category == m_Page))
            b.Child(option.Name, r => Row(r.Size(900, 110), option));
    }

    private static void Row(Builder b, DebugOption option)
    {
        var place = new Vector2(-10, 0);
        if (option.Type == typeof(void))
        {
            b.Button(out var press, "neutral", Words(option.Name), size: new(880, 100));
            press.OnClick(() => option.Set!(null));
            return;
        }
        b.Text(out _, "label", t => (t.Value, t.Align) = (Words(option.Name), Align.Left), size: new(500, 60), at: new(20, 0), pin: Align.Left);
        if (option.Type == typeof(bool))
        {
            // An option without a setter gets a toggle that can't be pressed, and the handler
            // below relies on that when it calls Set untested.
            b.Toggle(out var toggle, (bool)option.Get()!, t => t.Interactable = option.Set is not null, at: place, pin: Align.Right);
            toggle.Changed += on => option.Set!(on);
        }
        else if (option.Set is null)
            b.Text("label", Shown(option), size: new(360, 60), at: place, pin: Align.Right);
        else if (option.Type.IsEnum)
        {
            b.Button(out var next, "tin", Shown(option), size: new(360, 100), at: place, pin: Align.Right);
            next.OnClick(() =>
            {
                var values = Enum.GetValues(option.Type);
                // Steps to the next value and wraps: of three values, index 2 leads to 3 % 3 = 0.
                // A value the enum doesn't define has index -1 and leads to the first.
                option.Set(values.GetValue((Array.IndexOf(values, option.Get()) + 1) % values.Length));
                // Read back through Get, so the caption shows what the setter kept.
                next.Caption = Shown(option);
            });
        }
        else
        {
            b.TextInput(out var input, values: t => t.Value = Shown(option), size: new(360, 100), at: place, pin: Align.Right);
            // Half a number is none yet, and changes nothing.
            input.Changed += text => option.TrySet(text);
        }
    }

    /// <summary>A name from the code, with room between its words.</summary>
    private static string Words(string name) => Regex.Replace(name, "(?<=[a-z])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])", " ");

    /// <summary>
    /// Invariant because TrySet parses that way: a half is "0.5" in every language. A null value
    /// gives an empty text.
    /// </summary>
    private static string Shown(DebugOption option) => Convert.ToString(option.Get(), CultureInfo.InvariantCulture) ?? "";
}
