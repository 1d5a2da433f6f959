/*
 * Builds a grid of buttons and shows exactly the page whose button was pressed last. SetTabs
 * creates the buttons, sizes the grid and opens the first page; after that, Open switches the
 * pages and colours, and Current tells the owner which index is open.
 */
namespace Tumbrix.DevTools;

/// <summary>Buttons that each show one page, four to a line. The first page is open at first.</summary>
public sealed class TabManager : Component
{
    private const int PerLine = 4;
    private const float Gap = 14;

    private static readonly Vector2 s_Cell = new(238, 76);
    private static readonly Rgba s_SelectedColor = Palette.Of("#F0524F"),
        s_UnselectedColor = Palette.Of("sun");

    private readonly List<(Button Button, Thing Page)> m_Tabs = [];
    private Grid m_Buttons = null!;

    public int Current { get; private set; }

    protected override void Build(Builder b) => b.Size(1000, s_Cell.Y).Grid(out m_Buttons, _ => { }, s_Cell, PerLine, Gap);

    /// <summary>
    /// Call it once, with at least one tab: indexes count from 0 and m_Tabs is only appended to.
    /// </summary>
    public void SetTabs(params (string Caption, Thing Page)[] tabs)
    {
        foreach (var (index, (caption, page)) in tabs.Index())
        {
            var button = Create(new Template<Button>(x => (x.Style, x.Caption) = ("low", caption)), m_Buttons);
            button.Name = caption + "Tab";
            button.OnClick(() => Open(index));
            m_Tabs.Add((button, page));
        }
        // Rounds the lines up and leaves out the gap below the last. Five tabs need (5 + 3) / 4 =
        // 2 lines, so 2 × (76 + 14) - 14 = 166.
        Rect.Height = (tabs.Length + PerLine - 1) / PerLine * (s_Cell.Y + Gap) - Gap;
        Open(0);
    }

    public void Open(int index)
    {
        var open = m_Tabs[index].Page;
        Current = index;
        foreach (var (button, page) in m_Tabs)
        {
            page.Active = page == open;
            button.Panel!.Face = page == open ? s_SelectedColor : s_UnselectedColor;
        }
    }
}
